import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { type Remembered, rememberedBy } from '../../memory/cards.ts';
import { type Relation, relationOf, trustOf } from '../../memory/relation.ts';
import { wordsOf } from '../../memory/words.ts';
import type { Language } from '../talk/topics.ts';
import { dayInWords, fitToSay, inLanguage } from './wording.ts';

/** She brings up no more memories in one reply. */
const MOST_MEMORIES = 2;
const MOST_WORDS = 5;

/** What she knows of the user whom she answers, as far as it matters for a line. */
export interface Closeness {
  relation: Relation;
  /** Few words are wanted. */
  isBrief: boolean;
  /** Words of the user's own. */
  words: string[];
  /** What the line reminds her of. */
  memories: Remembered[];
}

export function closenessTo(db: Database, user: User, line: string): Closeness {
  const relation = relationOf(db, user.id);
  const isTaboo = tabooIn(relation);
  return {
    relation,
    isBrief: relation.style.len === 'short' || trustOf(db, user.id).level === 'careful',
    words: wordsOf(db, user.id)
      .filter(({ status, tag }) => status !== 'expired' && !isTaboo(tag))
      .slice(0, MOST_WORDS)
      .map(({ tag }) => tag),
    memories: rememberedBy(db, user)
      .filter((memory) => bringsUp(line, memory.thing))
      .filter(({ title, fragments }) => !isTaboo([title, ...fragments].join()))
      .slice(0, MOST_MEMORIES),
  };
}

/** Not 记得带伞, which wants a reminder, nor "Remember the Blue Door Cafe". */
const ASKS_BACK =
  /记得.*(?:[吗么?？]|没有?$)|记不记得|(?:do|can|did|don['’]t) you (?:still )?(?:remember|recall)/i;
/** Pairs of Chinese characters, which overlap, and words of a good length. */
const PIECES = /(?=(\p{Script=Han}{2}))|(?<!\p{L})(\p{Script=Latin}{4,})/gu;

/** Whether somebody asks if she remembers something. */
export const asksBack = (line: string) => ASKS_BACK.test(line);

/** Whether a line speaks of a thing; who asks whether she remembers it need not name it in full. */
function bringsUp(line: string, thing: string): boolean {
  const said = line.toLowerCase();
  const name = thing.toLowerCase();
  if (name.length < 2) return false;
  if (said.includes(name)) return true;
  const pieces = [...name.matchAll(PIECES)].map(([, pair, word]) => pair ?? word ?? name);
  return asksBack(line) && pieces.some((piece) => said.includes(piece));
}

const FORBIDS =
  /^(?:请|千万)?(?:不要|不许|不准|不能|不谈|别)(?:再|跟我|和我)?(?:提起?|说起?|谈|聊|问)?|^(?:please )?(?:don['’]t|do not|never|no)\b(?: (?:mention|talk about|speak of|ask about|bring up))?/i;

/** Tells whether a text speaks of what the user doesn't want to hear. */
export function tabooIn({ taboos, bottoms }: Relation): (text: string) => boolean {
  const words = [...taboos, ...bottoms]
    .map((line) => line.trim().replace(FORBIDS, '').trim().toLowerCase())
    .filter(Boolean);
  return (text) => words.some((word) => text.toLowerCase().includes(word));
}

const ASKS_WHAT_SHE_KNOWS =
  /(?:了解|知道|记得|记住|晓得)(?:了|过)?我(?:的)?(?:什么|哪些|多少|啥)(?:事情?)?(?:呢|呀|啊|了)?[?？。！!]*$|^你都?(?:了解|知道|记得|记住)(?:了|过)?些?(?:什么|哪些|啥)[呢呀啊了]?[?？。！!]*$|what (?:do you|does (?:she|pemmo)) (?:know|remember) (?:about|of) me[?!. ]*$/i;

/** Answers who asks what she knows of them; null for any other line. */
export function whatSheKnows(line: string, { words }: Closeness, language: Language) {
  if (!ASKS_WHAT_SHE_KNOWS.test(line)) return null;
  const known = words.filter((word) => fitToSay(word));
  return known.length === 0
    ? inLanguage(
        language,
        '还不多。你多说几回，我就慢慢懂了。',
        'Not much yet. Talk with me for a while, and I will catch on.',
      )
    : inLanguage(
        language,
        `你常说起${known.join('、')}。都写在「她了解我什么」里，不想留就删。`,
        `You often mention ${known.join(', ')}. It is all under "What she knows about me"; delete what you like.`,
      );
}

/** A reply with the memories that it rests on. */
export interface Told {
  text: string;
  memories: Remembered[];
}

/** What she remembers, for who asks; otherwise a reply and, where there is time, what it reminds her of. */
export function withMemories(
  reply: string,
  line: string,
  { memories, isBrief }: Closeness,
  lately: readonly string[],
  language: Language,
): Told {
  const isAsked = asksBack(line);
  const told = memories.flatMap((memory) => {
    const words = wordsFor(memory, isAsked, language);
    const isOld = !isAsked && lately.some((said) => said.includes(words));
    return words && !isOld && fitToSay(words) ? [{ memory, words }] : [];
  });
  if (told.length === 0 || (isBrief && !isAsked)) {
    return { text: isBrief ? firstSentence(reply) : reply, memories: [] };
  }
  const all = told.map(({ words }) => words).join(inLanguage(language, '；', '; '));
  const text = isAsked
    ? inLanguage(language, `记得，${all}。`, `I remember: ${all}.`)
    : inLanguage(language, `${reply}上次${all}。`, `${reply} Last time ${all}.`);
  return { text, memories: told.map(({ memory }) => memory) };
}

/** What the user said of something or, only for who asks, when it was. */
function wordsFor(
  { day, title, fragments }: Remembered,
  isAsked: boolean,
  language: Language,
): string {
  const [quote] = fragments;
  if (quote) return inLanguage(language, `你说「${quote}」`, `you said "${quote}"`);
  if (!isAsked) return '';
  const when = dayInWords(language, day);
  return inLanguage(language, `${when}，「${title}」`, `"${title}", ${when}`);
}

const firstSentence = (text: string) => /^.+?(?:[。！？!?]|\.(?=\s|$))/su.exec(text)?.[0] ?? text;

/** So many of her last replies must have done without the name before she says it again. */
const NOT_AGAIN = 3;

/** A reply as the two have agreed that she talks: under which names, and with which last word. */
export function inTheirWay(
  reply: string,
  { selfCall, partnerCall, style }: Relation,
  lately: readonly string[],
  language: Language,
): string {
  const isFresh = (words: string) =>
    words !== '' && !lately.slice(-NOT_AGAIN).some((said) => said.includes(words));
  let said = reply;
  if (partnerCall) {
    // As a function: the name may hold what a pattern would fill in.
    said = said.replaceAll(inLanguage(language, '糯糯', 'Pemmo'), () => partnerCall);
  }
  if (isFresh(selfCall)) {
    said =
      language === 'en'
        ? said.replace(/([.!?]*)$/, (end) => `, ${selfCall}${end}`)
        : `${selfCall}，${said}`;
  }
  if (isFresh(style.catchphrase)) said += inLanguage(language, '', ' ') + style.catchphrase;
  return said;
}

/** A line without the name by which it calls her. */
export function withoutHerName(line: string, { partnerCall }: Relation): string {
  if (!partnerCall || !line.toLowerCase().startsWith(partnerCall.toLowerCase())) return line;
  const rest = line.slice(partnerCall.length);
  // A single letter may begin another word.
  const isCall = partnerCall.length > 1 || /^(?:[\s,，、!！~：:]|$)/.test(rest);
  return (isCall && rest.replace(/^[\s,，、!！~：:]+/, '')) || line;
}
