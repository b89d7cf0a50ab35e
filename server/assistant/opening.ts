import { wallTime } from '../values/clock.ts';
import { type Language, talkIn } from './talk/topics.ts';

/** The topics whose replies can open a talk, with the hours at which they end. */
const TOPICS: Record<Language, readonly [until: number, topic: string][]> = {
  zh: [
    [5, 'sleepy'],
    [11, 'good_morning'],
    [18, 'afternoon'],
    [24, 'good_evening'],
  ],
  en: [
    [5, 'cant_sleep'],
    [11, 'good_morning'],
    [18, 'good_afternoon'],
    [24, 'good_evening'],
  ],
};

/** The line with which she opens the talk at an hour of the day; the same one all day, and nothing of what is taboo. */
export function openingLine(
  language: Language,
  now = wallTime(),
  isTaboo: (line: string) => boolean = () => false,
): string {
  const hour = Number(now.slice(11, 13));
  const [, name] = TOPICS[language].find(([until]) => hour < until) ?? [];
  const topic = talkIn(language).topics.find(({ topic }) => topic === name);
  const lines = (topic?.say ?? []).filter((line) => !isTaboo(line));
  return lines[Number(now.slice(8, 10)) % lines.length] ?? '';
}
