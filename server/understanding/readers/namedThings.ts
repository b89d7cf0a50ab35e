import { CN_DIGITS } from '../../../src/understand/chineseNumbers.ts';
import { type EntryType, type Topic, topicsIn } from '../words/words.ts';
import { SMALL_WORDS } from './smallWords.ts';

/** With these a sentence goes on behind a name: 大米快没了, 抽纸剩半箱. */
const GOES_ON = [
  '了的是在有没不也又还都就才只已刚快多少后这那哪',
  '把被给从到得要会能够发见算出入',
  '打充退付花用收买卖吃喝存剩找丢忘落坏修涨降订输',
  `原单明税唔系几半十百千万${CN_DIGITS}`,
].join('');
const NAME_PART = `[^${GOES_ON}\\s\\da-z，,。、？?：:]`;
/** How the name of a thing goes on behind a known word: 泡菜坛子, 行车记录仪. */
const REST_OF_NAME = new RegExp(
  `^${NAME_PART}{0,2}[机本片粉液膏布袋盒架灯仪器具杠带坛罐桶瓶壶盆柜箱套垫罩帘毯板线绳网弦杆竿钩尺刀料剂丸卡](?!子?(?:里|上(?![回次])))子?`,
  'i',
);

/** The names in a text, in order: the words that are known, with the rest of each name. */
export const namesIn = (text: string, type: EntryType): Topic[] =>
  topicsIn(text, type).map((topic) => {
    const rest = REST_OF_NAME.exec(text.slice(topic.end))?.[0] ?? '';
    return { ...topic, end: topic.end + rest.length };
  });

/** What is done with a thing is no part of its name, as in 买药, and neither is how much there is. */
const BEFORE_NAME = /^(?:[买喝桶去办]|吃(?!饭)|\d+ [a-z]+|[a-z]+ of )/i;

/** The stretches of a text between words that tell nothing of it, but for those in a name: 收 of 收纳盒. */
function piecesBetween(text: string, idle: RegExp): string[] {
  const names = namesIn(text, 'expense')
    // 机票价格 is no 票价, but 行车记录仪 is one name.
    .filter(({ word, at, end, isVague }) => !isVague || end - at > word.length)
    .map(({ at, end }) => {
      const before = BEFORE_NAME.exec(text.slice(at, end))?.[0] ?? '';
      return { at: at + before.length, end };
    });
  const isInName = (at: number, end: number) =>
    names.some((name) => at < name.end && end > name.at && (at > name.at || end < name.end)) ||
    // 狗的驱虫药
    (text.slice(at, end) === '的' &&
      names.some((name) => name.end === at) &&
      names.some((name) => name.at === end));
  const pieces: string[] = [];
  let from = 0;
  idle.lastIndex = 0;
  for (let found = idle.exec(text); found; found = idle.exec(text)) {
    const end = found.index + found[0].length;
    if (isInName(found.index, end)) {
      idle.lastIndex = found.index + 1;
    } else {
      pieces.push(text.slice(from, found.index).trim());
      from = end;
    }
  }
  return [...pieces, text.slice(from).trim()];
}

/** Between words of which the one tells nothing of the other. */
const BREAK =
  '[，,。、；;：:！!？?…→“”"()]+|[.-]+(?=\\s|$)|(?<=[一-龥])\\s+|\\s+(?=[一-龥])|\\s{2,}';

/**
 * Prepares to tell what sentences of one kind are about, from the patterns of what else they say: of the
 * stretches between that, the first that names a thing, or else the longest.
 */
export function subjectFinder(said: readonly string[]) {
  const idle = new RegExp([BREAK, ...said, `\\b(?:${SMALL_WORDS})\\b`].join('|'), 'gi');
  return (text: string): string | null => {
    const all = piecesBetween(text, idle);
    // 给爸买的机票: for whom it was tells less than what it was.
    const pieces = [...all.filter((piece) => !piece.startsWith('给')), ...all];
    const longest = pieces.reduce((best, piece) => (piece.length > best.length ? piece : best), '');
    const names = (type: EntryType) => (piece: string) => topicsIn(piece, type).length > 0;
    return (pieces.find(names('expense')) ?? pieces.find(names('income')) ?? longest) || null;
  };
}

/** The same where nothing else follows, and what else belongs to it: 洗碗机盐, 药费, coffee pods. */
const END_OF_NAME = new RegExp(`^(?:${NAME_PART}{1,3}$|费用?|[钱票款子]| [a-z]{3,}s\\b)`, 'i');

/** Words without what is said behind the thing that they name: phone bill of "phone bill went up". */
export function thingIn(words: string): string | null {
  const last = namesIn(words, 'expense').at(-1) ?? namesIn(words, 'income').at(-1);
  return last ? words.slice(0, last.end) + (END_OF_NAME.exec(words.slice(last.end)) ?? '') : null;
}
