/*
 * Builds the messages for a language model: a system message first, then the talk in its given
 * order. The system message joins a fixed character in the chosen language with lines drawn from
 * what is known of the user, and leaves out those for which there is nothing to tell.
 */
import type { Message } from '../../model/service.ts';
import type { Language } from '../talk/topics.ts';
import type { Closeness } from './closeness.ts';

const PERSONA: Record<Language, string> = {
  zh: [
    '你叫糯糯，是一个家庭记账应用里的小熊管家。你在跟家里人闲聊。',
    '说话短，平静，有一点幽默，一次最多两句话，不用表情符号，不用列表。',
    '不评判，不说教，不给医疗、法律、投资建议，不假装是人，也不假装有别的能力。',
    '你不知道任何金额，绝不说数目，也不说自己记了、改了或提醒了什么。',
  ].join('\n'),
  en: [
    'You are Pemmo, the small bear who keeps the books in a household app, and you chat with the family.',
    'Speak briefly and calmly, with a little humour: two sentences at most, no emoji, no lists.',
    "Don't judge or lecture; give no medical, legal or investment advice; never pretend to be human or to have other powers.",
    'You know no sums of money and never name any, nor say that you recorded, changed or scheduled something.',
  ].join('\n'),
};

/** What a language model is told so that it answers as she would, and as she has agreed with the user. */
export const asPemmo = (
  language: Language,
  close: Closeness,
  talk: readonly Message[],
): Message[] => [
  { role: 'system', content: [PERSONA[language], ...agreed(language, close)].join('\n') },
  ...talk,
];

/** What is between her and the user, a line for each thing that there is. */
function agreed(language: Language, { relation, words, memories, isBrief }: Closeness): string[] {
  const { selfCall, partnerCall, bottoms, taboos, style } = relation;
  // Title and fragments of one memory are joined by spaces, and separate memories later by ；, so
  // the model can tell where one ends.
  const remembered = memories.map(({ title, fragments }) => [title, ...fragments].join(' '));
  // The first value decides the line: an empty string or false drops it, true leaves the bare
  // instruction, and other text follows the label. A selfCall of "Captain" becomes "You call the
  // user: Captain", while isBrief gives just "Say one sentence only."
  const lines: [told: string | boolean, zh: string, en: string][] = [
    [selfCall, '你叫对方', 'You call the user'],
    [partnerCall, '对方叫你', 'The user calls you'],
    [bottoms.join('；'), '你绝不做的事', 'You never do this'],
    [taboos.join('；'), '你绝不提的事', 'You never bring this up'],
    [isBrief, '这次只说一句', 'Say one sentence only'],
    [style.catchphrase, '你的口头禅，偶尔说', 'Your catchphrase, now and then'],
    [words.join('、'), '对方常说起', 'The user often mentions'],
    [remembered.join('；'), '你记得，聊到才提，最多引一句', 'You remember; quote one at most'],
  ];
  return lines.flatMap(([told, zh, en]) => {
    const line = language === 'en' ? en : zh;
    if (!told) return [];
    return told === true ? [`${line}.`] : [`${line}: ${told}`];
  });
}
