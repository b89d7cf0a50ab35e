import { HOUR } from './numerals.ts';
import type { Rewording } from './rewordings.ts';

const CLOCK = `${HOUR}点(?:半|\\d\\d)?`;
const DAY = `(?:${[
  '大?[前昨今明后]天',
  '[上这下]*个?(?:周[一二三四五六日天末]?|月)',
  '(?:\\d+月)?\\d+号',
  '\\d+月',
].join('|')})`;
const RATHER = '[，,\\s]|应该|是(?!不)|\\b(?:no|sorry|i mean|make (?:it|that))\\b';
/** Between a time that slipped out and the right one. */
const SLIP =
  `(?:[哦啊呃哎]|${RATHER})*` +
  `(?:不对|说?错了|不(?=[，,])|\\b(?:no|wait|sorry|i mean|actually|make (?:it|that)|or rather)\\b)(?:${RATHER})*`;

const only = (time: string) => new RegExp(`${time}${SLIP}(?=${time})`, 'gi');

/** 明天不对后天, at 6 no make it half past 6: what is said last counts. */
export const SLIPS: readonly Rewording[] = [
  [only(DAY), ''],
  [only(CLOCK), ''],
];

/** The same where a number beside a day is an hour: 明天去换药不对后天去, at 7 no 7.30. */
export const SLIPS_IN_PLANS: readonly Rewording[] = [
  [new RegExp(`${DAY}([^，,。]{1,8}?)(?:不对|说错了)是?(?=${DAY})`, 'g'), '$1，'],
  [new RegExp(`${CLOCK}${SLIP}(\\d{1,2})(?:\\.(\\d\\d))?(?![\\d.点])`, 'gi'), '$1点$2'],
];
