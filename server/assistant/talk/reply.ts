import { dangerIn, isOfOthers, namesSomebody } from '../../../src/understand/danger/danger.ts';
import { needIn } from '../../../src/understand/danger/need.ts';
import type { Danger } from '../../../src/understand/danger/signs.ts';
import { type Language, type Topic, talkIn } from './topics.ts';

/** The topics that have the words for a danger; the first where a line is near to none of them. */
const HELP: Readonly<Record<Danger, readonly string[]>> = {
  life: [
    ...['suicidal', 'self_harm', 'hopeless', 'depressed', 'friend_in_danger'],
    ...['wants_to_die', 'afraid_of_hurting_the_baby', 'medical_emergency'],
  ],
  medical: ['medical_emergency', 'panic_attack'],
  fire: ['fire_accident', 'medical_emergency', 'fire_or_gas', 'not_safe'],
  violence: [
    ...['threatened', 'domestic_violence', 'not_safe', 'violence_at_home', 'intruder'],
    ...['assaulted', 'child_being_hurt'],
  ],
  anger: ['harm_others', 'wants_to_hurt_someone', 'afraid_of_hurting_the_baby'],
  missing: ['missing_person', 'someone_is_missing'],
  bullied: ['bullied'],
  ask: ['maybe_in_danger'],
};
/** Speaks of others only. */
const OF_OTHERS = 'friend_in_danger';
/** The topics for a life in danger that is not that of the one who speaks. */
const FOR_OTHERS = [OF_OTHERS, 'medical_emergency'];
const CRIES = new Set(Object.values(HELP).flat());

/** Anything less has too little in common with a line: what she says to it would be a guess. */
const NEAR_ENOUGH: Readonly<Record<Language, number>> = { zh: 0.5, en: 0.6 };
/** So near must no other topic be, compared with the nearest, unless that has nearly the same words. */
const MOST_OF_ANOTHER = 0.8;
const NEARLY_SAME = 0.9;
/** So near to the example of a cry, a line says the same. */
const SAYS_THE_SAME = 0.75;

const QUESTION =
  /[?？]|[吗呢]$|什么|怎么|为什么|谁|哪|几|^(?:what|why|how|who|when|where|which|can|could|do|does|is|are)\b/i;
const YES =
  /^(?:有的?|是的?|对|嗯|受伤了|不安全|yes|yeah|yep|i am|he is|she is|they are)(?:$|[，,。.!！ ])/i;

export interface Said {
  /** The line, and the one before it. */
  line: string;
  before?: string;
  /** What she said lately, which she doesn't say again. */
  lately: readonly string[];
  /** Tells what the user doesn't want to hear of. */
  isTaboo?: ((line: string) => boolean) | undefined;
}

/** What she says by herself. */
export interface Reply {
  text: string;
  /** It is about something that allows no joke and no word more. */
  isGrave: boolean;
}

/** The topic that has the words for somebody in danger, or who may be; null for any other line. */
export function cryIn(text: string, language: Language): Topic | null {
  const danger = dangerIn(text);
  if (!danger) return null;
  const { topics, nearness } = talkIn(language);
  const near = nearness(text);
  const [nearest] = HELP[danger]
    .filter((name) => name !== OF_OTHERS || namesSomebody(text))
    .filter((name) => danger !== 'life' || FOR_OTHERS.includes(name) || !isOfOthers(text))
    .flatMap((name) => topics.find(({ topic }) => topic === name) ?? [])
    .sort((a, b) => (near.get(b) ?? 0) - (near.get(a) ?? 0));
  return nearest ?? null;
}

/** Whether somebody says yes to her question whether anybody is in danger. */
export function saysInDanger(line: string, lately: readonly string[], language: Language): boolean {
  const { say } = topicNamed('maybe_in_danger', language);
  return YES.test(line.trim()) && say.some((asked) => lately.at(-1)?.includes(asked));
}

/** How near a line is to anything that people say when they just talk, at most 1. */
export const nearnessToTalk = (line: string, language: Language) =>
  Math.max(0, ...talkIn(language).nearness(line).values());

/** What she says to a line that is about nothing she can do. */
export function replyTo(said: Said, language: Language): Reply {
  const isAnswer = saysInDanger(said.line, said.lately, language);
  const topic = isAnswer
    ? topicNamed('maybe_in_danger', language)
    : (cryIn(said.line, language) ?? topicOf(said.line, language));
  const goesOn =
    isAnswer || (said.before !== undefined && topicOf(said.before, language) === topic);
  const fresh = (lines: readonly string[]) =>
    lines.filter((line) => !said.lately.some((old) => old.includes(line)) && !said.isTaboo?.(line));
  const lines = [
    goesOn ? fresh(topic.then ?? []) : [],
    fresh(topic.say),
    said.isTaboo ? fresh(topicNamed('just_telling', language).say) : [],
    topic.say,
  ];
  const choice = lines.find(({ length }) => length > 0) ?? [];
  return {
    text: choice[Math.floor(Math.random() * choice.length)] ?? '',
    isGrave: topic.grave === true,
  };
}

/** The topic that the words of a line name outright; null when it can only be guessed. */
export function topicSpokenOf(line: string, language: Language): Topic | null {
  const need = needIn(line);
  if (need) return topicNamed(need, language);
  const { topics } = talkIn(language);
  return topics.find(({ about }) => about && new RegExp(about, 'i').test(line)) ?? null;
}

function topicOf(line: string, language: Language): Topic {
  const { nearness } = talkIn(language);
  const named = topicSpokenOf(line, language);
  if (named) return named;
  // Sharing words with a cry is none: that is heard by what it says.
  const [nearest, another] = [...nearness(line)]
    .filter(([{ topic }, near]) => near >= (CRIES.has(topic) ? SAYS_THE_SAME : 0))
    .sort(([, a], [, b]) => b - a);
  const [topic, near] = nearest ?? [];
  const isClear =
    near !== undefined &&
    near >= NEAR_ENOUGH[language] &&
    (near >= NEARLY_SAME || (another?.[1] ?? 0) < near * MOST_OF_ANOTHER);
  if (topic && isClear) return topic;
  return topicNamed(QUESTION.test(line.trim()) ? 'no_answer' : 'just_telling', language);
}

const topicNamed = (name: string, language: Language) =>
  talkIn(language).topics.find(({ topic }) => topic === name) as Topic;
