import { readFileSync } from 'node:fs';

export type Language = 'zh' | 'en';

/** Something that people say when they just talk. */
export interface Topic {
  topic: string;
  /** It allows no joke: her answer is said as it stands. */
  grave?: true;
  /** A pattern of words that speak of it, whatever else a line says. */
  about?: string;
  /** Ways in which they say it. */
  when: readonly string[];
  say: readonly string[];
  /** For when they go on about it in the next line. */
  then?: readonly string[];
}

interface Example {
  topic: Topic;
  /** How much all its parts weigh. */
  weight: number;
}

interface Talk {
  topics: readonly Topic[];
  /** How near a line is to each topic, at most 1; topics that have nothing in common with it are missing. */
  nearness: (line: string) => Map<Topic, number>;
}

const talks = new Map<Language, Talk>();

/** Everything that she can talk about in a language; read when it is first needed. */
export function talkIn(language: Language): Talk {
  const known = talks.get(language);
  if (known) return known;
  const file = new URL(`${language}.json`, import.meta.url);
  const talk = prepare(JSON.parse(readFileSync(file, 'utf8')));
  talks.set(language, talk);
  return talk;
}

function prepare(topics: readonly Topic[]): Talk {
  const examples: Example[] = [];
  const examplesWith = new Map<string, number[]>();
  for (const topic of topics) {
    for (const line of topic.when) {
      for (const part of partsOf(line)) {
        const places = examplesWith.get(part);
        if (places) places.push(examples.length);
        else examplesWith.set(part, [examples.length]);
      }
      examples.push({ topic, weight: 0 });
    }
  }
  // What stands in many lines tells little of what a line is about.
  const weigh = (part: string) =>
    Math.log(1 + examples.length / (1 + (examplesWith.get(part)?.length ?? 0)));
  for (const [part, places] of examplesWith) {
    for (const place of places) (examples[place] as Example).weight += weigh(part);
  }

  return {
    topics,
    nearness(line) {
      const shared = new Map<number, number>();
      let whole = 0;
      for (const part of partsOf(line)) {
        const weight = weigh(part);
        whole += weight;
        for (const place of examplesWith.get(part) ?? []) {
          shared.set(place, (shared.get(place) ?? 0) + weight);
        }
      }
      const near = new Map<Topic, number>();
      for (const [place, common] of shared) {
        const { topic, weight } = examples[place] as Example;
        near.set(topic, Math.max(near.get(topic) ?? 0, (2 * common) / (whole + weight)));
      }
      return near;
    },
  };
}

/** The parts by which lines are compared: characters and their pairs, words and their pieces. */
function partsOf(line: string): Set<string> {
  const parts = new Set<string>();
  const runs = line
    .normalize('NFKC')
    .toLowerCase()
    .match(/\p{Script=Han}+|[\p{L}\p{N}’']+|\p{Extended_Pictographic}/gu);
  for (const run of runs ?? []) {
    const isHan = /\p{Script=Han}/u.test(run);
    const text = isHan ? run : ` ${run.replace(/[’']/g, '')} `;
    const size = isHan ? 2 : 3;
    parts.add(text);
    if (isHan) for (const character of text) parts.add(character);
    for (let at = 0; at + size <= text.length; at += 1) parts.add(text.slice(at, at + size));
  }
  return parts;
}
