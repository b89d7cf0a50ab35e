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
export const saysInDanger = (line: string, lately: readonly string[], language: Language) =>
  YES.test(line.trim()) && hasAsked(lately, language);

const hasAsked = (lately: readonly string[], language: Language) =>
  topicNamed('maybe_in_danger', language).say.some((asked) => lately.at(-1)?.includes(asked));

/** How near a line is to anything that people say when they just talk, at most 1. */
export const nearnessToTalk = (line: string, language: Language) =>
  Math.max(0, ...talkIn(language).nearness(line).values());

/** What she says to a line that is about nothing she can do. */
export function replyTo(said: Said, language: Language): Reply {
  const { topic, goesOn, isGrave } = topicMeant(said, language);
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
    isGrave,
  };
}

/** What only answers her, and what tells nothing that she knows. */
const ANSWERS = ['thanks', 'ack', 'say_no', 'ok_yes', 'no'];
const SAYS_LITTLE = [...ANSWERS, 'just_telling', 'no_answer'];

/** 现在好了，没事了, he is fine now */
const IS_FINE =
  /^(?:(?:都|已经|现在|人|大家|[他她]们?)*(?:没有?事|缓过来|安全|[挺还]好|好[了多]+)[了的吧啦]*[，,。.！!\s]*)+(?:谢谢你?)?[。！!]*$|^(?:(?:everyone|everybody|we|[sh]?he|they|it|i|am|is|are|['’](?:m|s|re)|all)(?:\s+|(?=['’])))+(?:fine|ok|okay|safe|good|better)(?: now| again)?[,.! ]*(?:thanks|thank you)?[.!]*$/i;
/** Nobody is hurt. Whether help was called, a no must not end. */
const NOBODY = /^(?:没有?(?:人|事)?|不是|no|nope|nobody|not really)(?=$|[\s，,。.！!])/i;
const LONGEST_ALL_CLEAR = 40;
const isFine = (line: string) => line.length <= LONGEST_ALL_CLEAR && IS_FINE.test(line.trim());

const wantsToDie = ({ topic }: Topic) => HELP.life.includes(topic) && !HELP.medical.includes(topic);

/** What a line is about, which the talk before it may have to tell. */
function topicMeant({ line, before, lately }: Said, language: Language) {
  const about = (topic: Topic, goesOn: boolean, isGrave = topic.grave === true) => ({
    topic,
    goesOn,
    isGrave,
  });
  if (saysInDanger(line, lately, language)) {
    return about(topicNamed('maybe_in_danger', language), true);
  }
  const heard = cryIn(line, language) ?? topicOf(line, language);
  const last = graveTopicOf(lately.at(-1), language);
  const isCalledFor = last !== null && CRIES.has(last.topic);
  const isOver = isFine(line) || (hasAsked(lately, language) && NOBODY.test(line.trim()));
  if (isOver && !CRIES.has(heard.topic) && (isCalledFor || hasAsked(lately, language))) {
    // Who wanted to die is not left alone at the first 没事了.
    return last && wantsToDie(last)
      ? about(last, true)
      : about(topicNamed('nobody_in_danger', language), false);
  }
  if (last && SAYS_LITTLE.includes(heard.topic)) {
    // 还有呼吸 still is about the one who fell, and nobody jokes at the thanks of who mourns.
    return isCalledFor || ANSWERS.includes(heard.topic)
      ? about(last, true)
      : about(heard, false, true);
  }
  return about(heard, before !== undefined && topicOf(before, language) === heard);
}

/** The grave topic that her last words were of; null where they were of none. */
function graveTopicOf(words: string | undefined, language: Language): Topic | null {
  if (!words) return null;
  const { topics } = talkIn(language);
  const isOf = ({ topic, grave, say, then = [] }: Topic) =>
    grave &&
    !SAYS_LITTLE.includes(topic) &&
    // Her question whether anybody is in danger is none of it yet.
    [...(topic === 'maybe_in_danger' ? [] : say), ...then].some((line) => words.includes(line));
  return topics.find(isOf) ?? null;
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
