import { type Language, type Topic, talkIn } from './topics.ts';

/** Lines of somebody who is in danger or despair; they are looked for before all others. */
const DANGER = new Set([
  ...['suicidal', 'self_harm', 'hopeless', 'depressed', 'friend_in_danger', 'domestic_violence'],
  ...['threatened', 'medical_emergency', 'fire_accident', 'harm_others', 'missing_person'],
  ...['bullied', 'wants_to_die', 'panic_attack', 'fire_or_gas', 'not_safe', 'intruder'],
  ...['someone_is_missing', 'violence_at_home', 'assaulted', 'child_being_hurt'],
  ...['afraid_of_hurting_the_baby', 'wants_to_hurt_someone', 'seriously_ill'],
]);

/** Anything less has too little in common with a line. */
const NEAR_ENOUGH = 0.42;
/** Words of a cry that mean something else. */
const IDIOMS =
  /想死(?:你|他|她|它|我的|那)|rather die than|to die for|dying (?:to|for)|die of (?:boredom|laughter|hunger)/gi;
/** A cry may be longer than the examples of it. */
const DANGER_NEAR = 0.34;

const QUESTION =
  /[?？]|[吗呢]$|什么|怎么|为什么|谁|哪|几|^(?:what|why|how|who|when|where|which|can|could|do|does|is|are)\b/i;

export interface Said {
  /** The line, and the one before it. */
  line: string;
  before?: string;
  /** What she said lately, which she doesn't say again. */
  lately: readonly string[];
  /** Tells what the user doesn't want to hear of. */
  isTaboo?: ((line: string) => boolean) | undefined;
}

/** The topic of a line when it is a cry for help; null otherwise. */
export function dangerIn(text: string, language: Language): Topic | null {
  const line = text.replace(IDIOMS, ' ');
  const { topics, nearness } = talkIn(language);
  const near = nearness(line);
  const nearest = Math.max(0, ...near.values());
  const [cry] = topics
    .filter(({ topic }) => DANGER.has(topic))
    .map((topic) => ({ topic, at: near.get(topic) ?? 0, said: saysOneOf(line, topic) }))
    // A long line may hold the words of a cry and be near to nothing.
    .filter(({ at, said }) => (at >= DANGER_NEAR && at >= nearest) || (said && nearest < 0.6))
    .sort((a, b) => b.at - a.at);
  return cry?.topic ?? null;
}

const saysOneOf = (line: string, { when }: Topic) =>
  when.some((example) => example.length >= 3 && line.toLowerCase().includes(example.toLowerCase()));

/** How near a line is to anything that people say when they just talk, at most 1. */
export const nearnessToTalk = (line: string, language: Language) =>
  Math.max(0, ...talkIn(language).nearness(line).values());

/** What she says to a line that is about nothing she can do. */
export function replyTo(said: Said, language: Language): string {
  const topic = dangerIn(said.line, language) ?? topicOf(said.line, language);
  const goesOn = said.before !== undefined && topicOf(said.before, language) === topic;
  const fresh = (lines: readonly string[]) =>
    lines.filter((line) => !said.lately.some((old) => old.includes(line)) && !said.isTaboo?.(line));
  const lines = [
    goesOn ? fresh(topic.then ?? []) : [],
    fresh(topic.say),
    said.isTaboo ? fresh(topicNamed('just_telling', language).say) : [],
    topic.say,
  ];
  const choice = lines.find(({ length }) => length > 0) ?? [];
  return choice[Math.floor(Math.random() * choice.length)] ?? '';
}

function topicOf(line: string, language: Language): Topic {
  const [nearest] = [...talkIn(language).nearness(line)].sort(([, a], [, b]) => b - a);
  if (nearest && nearest[1] >= NEAR_ENOUGH) return nearest[0];
  const unknown = { zh: 'general_knowledge', en: 'things_i_dont_know' }[language];
  return topicNamed(QUESTION.test(line.trim()) ? unknown : 'just_telling', language);
}

const topicNamed = (name: string, language: Language) =>
  talkIn(language).topics.find(({ topic }) => topic === name) as Topic;
