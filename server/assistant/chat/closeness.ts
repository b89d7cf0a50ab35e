import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { type Remembered, rememberedBy } from '../../memory/cards.ts';
import { type Relation, relationOf, trustOf } from '../../memory/relation.ts';
import { wordsOf } from '../../memory/words.ts';
import type { Language } from '../talk/topics.ts';
import { fitToSay, inLanguage } from './wording.ts';

/** She brings up no more memories in one reply. */
const MOST_MEMORIES = 2;
const MOST_WORDS = 5;

/** How she talks with a user. */
export interface Manner {
  relation: Relation;
  /** Few words are wanted. */
  isBrief: boolean;
}

/** What she also knows of the user whom she answers, as far as it matters for a line. */
export interface Closeness extends Manner {
  /** Words of the user's own. */
  words: string[];
  /** What the line reminds her of. */
  memories: Remembered[];
}

export function mannerWith(db: Database, userId: number): Manner {
  const relation = relationOf(db, userId);
  const isBrief = relation.style.len === 'short' || trustOf(db, userId).level === 'careful';
  return { relation, isBrief };
}

export function closenessTo(db: Database, user: User, line: string): Closeness {
  const manner = mannerWith(db, user.id);
  const isTaboo = tabooIn(manner.relation);
  return {
    ...manner,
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

const ASKS_BACK = /记得|remember|recall/i;
const WORDS = /\p{Script=Han}{2}|[\p{Script=Latin}]{4,}/gu;

/** Whether a line speaks of a thing; who asks whether she remembers it need not name it in full. */
function bringsUp(line: string, thing: string): boolean {
  const said = line.toLowerCase();
  const name = thing.toLowerCase();
  if (name.length < 2) return false;
  if (said.includes(name)) return true;
  return ASKS_BACK.test(line) && (name.match(WORDS) ?? []).some((word) => said.includes(word));
}

const FORBIDS =
  /^(?:请|千万)?(?:不要|不许|不准|不能|不谈|别)(?:再|跟我|和我)?(?:提起?|说起?|谈|聊|问)?|^(?:please )?(?:don['’]t|do not|never|no)(?: (?:mention|talk about|speak of|ask about|bring up))?/i;

/** Tells whether a text speaks of what the user doesn't want to hear. */
export function tabooIn({ taboos, bottoms }: Relation): (text: string) => boolean {
  const words = [...taboos, ...bottoms]
    .map((line) => line.trim().replace(FORBIDS, '').trim().toLowerCase())
    .filter(Boolean);
  return (text) => words.some((word) => text.toLowerCase().includes(word));
}

const ASKS_WHAT_SHE_KNOWS =
  /(?:了解|知道|记得|记住|晓得)(?:了|过)?我(?:的)?(?:什么|哪些|多少|啥)|what do you (?:know|remember) (?:about|of) me/i;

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

/** What she remembers, for who asks; what else it reminds her of stands behind her reply. */
export function withMemories(
  reply: string,
  line: string,
  { memories }: Closeness,
  language: Language,
): Told {
  const isAsked = ASKS_BACK.test(line);
  const told = memories
    .map((memory) => ({ memory, words: memory.fragments[0] ?? (isAsked ? memory.title : '') }))
    .filter(({ words }) => words && fitToSay(words));
  if (told.length === 0) return { text: reply, memories: [] };
  const quotes = told.map(({ words }) => inLanguage(language, `「${words}」`, `"${words}"`));
  const text = isAsked
    ? inLanguage(language, `记得，${quotes.join('、')}。`, `I remember: ${quotes.join(', ')}.`)
    : inLanguage(
        language,
        `${reply}上次你说${quotes.join('、')}。`,
        `${reply} Last time you said ${quotes.join(', ')}.`,
      );
  return { text, memories: told.map(({ memory }) => memory) };
}

/** So many of her last replies must have done without the name before she says it again. */
const NOT_AGAIN = 3;

/** A reply as the two have agreed that she talks: how long, under which names, with which last word. */
export function inTheirWay(
  reply: string,
  { relation, isBrief }: Manner,
  lately: readonly string[],
  language: Language,
): string {
  const { selfCall, partnerCall, style } = relation;
  const isFresh = (words: string) =>
    words !== '' && !lately.slice(-NOT_AGAIN).some((said) => said.includes(words));
  let said = isBrief ? (/^.+?(?:[。！？!?]|\.(?=\s|$))/su.exec(reply)?.[0] ?? reply) : reply;
  if (partnerCall) said = said.replaceAll(inLanguage(language, '糯糯', 'Pemmo'), partnerCall);
  if (isFresh(selfCall))
    said = inLanguage(language, `${selfCall}，${said}`, `${selfCall}: ${said}`);
  if (isFresh(style.catchphrase)) said += inLanguage(language, '', ' ') + style.catchphrase;
  return said;
}

/** A line without the name by which it calls her. */
export function withoutHerName(line: string, { partnerCall }: Relation): string {
  if (!partnerCall || !line.toLowerCase().startsWith(partnerCall.toLowerCase())) return line;
  return line.slice(partnerCall.length).replace(/^[\s,，、!！~：:]+/, '') || line;
}
