import type { Found } from '../words/found.ts';
import { COUNT, minutesIn } from './when.ts';

/** By how long something is moved, counted from its own time; below 0 it comes earlier. */
export interface Shift extends Found {
  minutes: number;
}

/** 推迟半小时, 往后挪一天, 提前两天; 推迟到两小时后 names a time. */
const CHINESE = new RegExp(
  '(?:(?<earlier>提[前早]|往?前[挪推调移提]?|早)|推[迟后]?|[延顺拖]+[后迟期]?|往?[后向]后?[挪推延调移]?|晚)' +
    `了?(?:个)?${COUNT}(?<unit>分钟|小时|[天周])(?![之以]?[后内])`,
);
/** back an hour, by two days, a week later */
const ENGLISH =
  /(?:\b(?:back|forward|out|by|for)\s+)*(?:\b(?<count>\d+|an?|one)\s+(?<unit>min|hour|hr|day|week|wk)(?:ute)?s?(?<half> and a half)?\b|(?<known>\d+)(?<is>分钟|小时|天|周)后)(?:\s+(?:later|earlier|forward|back)\b)?/i;
const EARLIER = /\b(?:earlier|forward|ahead|sooner|prepone)\b/i;
/** Of these the length is told from now on. */
const FROM_NOW = /\b(?:snooze|in (?:\d|an?\b|half)|from now|to|until|till)\b/i;
const UNITS: Readonly<Record<string, string>> = {
  min: '分钟',
  hour: '小时',
  hr: '小时',
  day: '天',
  week: '周',
  wk: '周',
};

/** By how long the words of a plan say that it is moved; null where they name its new time. */
export function findShift(said: string, sentence: string): Shift | null {
  const chinese = CHINESE.exec(said);
  if (chinese?.groups) {
    const minutes = minutesIn(chinese.groups);
    const end = chinese.index + chinese[0].length;
    return { at: chinese.index, end, minutes: chinese.groups.earlier ? -minutes : minutes };
  }
  const found = FROM_NOW.test(sentence) ? null : ENGLISH.exec(said);
  if (!found?.groups) return null;
  const { count, unit = '', known, is, half } = found.groups;
  const minutes = minutesIn({
    count: known ?? (/\d/.test(count ?? '') ? count : '1'),
    unit: is ?? UNITS[unit.toLowerCase()],
    half,
  });
  const end = found.index + found[0].length;
  return { at: found.index, end, minutes: EARLIER.test(sentence) ? -minutes : minutes };
}
