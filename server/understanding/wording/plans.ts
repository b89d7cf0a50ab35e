import { CN_DIGITS, MEASURE_WORDS } from '../../../src/understand/chineseNumbers.ts';
import { HOUR } from './numerals.ts';
import type { Rewording } from './rewordings.ts';
import { SLIPS_IN_PLANS } from './slips.ts';

const WEEKDAY = '周[一二三四五六日天]';
const PART_OF_DAY = '[早晚]上|[上中下]午|傍晚|夜里';

/** How often: 每早, 逢周六, 一三五早上, 双周五. */
const REPEATS: readonly Rewording[] = [
  [/每([早晚])上?/g, '每天$1上'],
  [/每?逢(?=周)|[以往今]后每?(?=周[^，,。]*都)/g, '每'],
  [/(?<!周)每?(?=(?:一三五|二四六)[早晚上下])/g, '每周'],
  [new RegExp(`[单双](?=${WEEKDAY})`, 'g'), '每2周的'],
  [
    /每?(?<![上下这])周一[到至~-]周?[五六日天]|每?个?(?:上班|工作)的?日子?(?!程|志|报|记)/g,
    '每个工作日',
  ],
  [new RegExp(`(?<=每个?月的?)(${HOUR})(?=$|[，,。\\s])`, 'g'), '$1号'],
];

const DAY_OF_MONTH = '(?:[12]?\\d|3[01]|(?:[二三]?十)?[一二三四五六七八九]|[二三]?十)';

const DATES: readonly Rewording[] = [
  [/(?<![\d/])(1[0-2]|0?[1-9])\/([0-3]?\d)(?![\d/]|\s*[片个杯斤])/g, '$1月$2号'],
  // 26/12, 22.01. 8:30
  [/(?<![\d/])(?!24\/7)(1[3-9]|2\d|3[01])\/(1[0-2]|0?[1-9])(?![\d/])/g, '$2月$1号'],
  [/(?<![\d.])([12]?\d|3[01])\.(0[1-9]|1[0-2])\.?(?=,? \d{1,2}点)/g, '$2月$1号'],
  // 2.14晚上
  [
    new RegExp(
      `(?<![\\d.月号天])(1[0-2]|0?[1-9])[.-]([12]\\d|3[01]|0?[1-9])(?=${PART_OF_DAY})`,
      'g',
    ),
    '$1月$2号',
  ],
  // 5月20去体检
  [
    new RegExp(
      `(?<=(?<![\\d个历])(?:1[0-2]|[1-9]|十[一二]?|[一二三四五六七八九])月)(${DAY_OF_MONTH})(?![\\d.点号${MEASURE_WORDS}元块${CN_DIGITS}十])`,
      'g',
    ),
    '$1号',
  ],
  [/(?<=月)中旬/g, '15号'],
  [/(?<=月)的?第一天/g, '1号'],
  [/(?:年底|(?<=[今明]年))的?最后一天/g, '12月31号'],
  [/明后两?天/g, '明天'],
  // Beside a date its weekday tells nothing new.
  [
    new RegExp(
      `[上下这]*${WEEKDAY}[\\s，,、(（]*(?=(?:${HOUR}月)?${HOUR}号(?![楼线院店门桌]))`,
      'g',
    ),
    '',
  ],
  [new RegExp(`(?<=月\\S{1,3}号)[\\s，,、(（]*${WEEKDAY}[)）]?`, 'g'), ''],
  // Of several weekdays, the first: 周二、四晚上, 周二和周五.
  [/(?<=周.)(?:[和跟、]|，? and )(?:每?周.[和跟、]?)+/g, ''],
  [/(?<=\d号)(?:[和跟、]\d{1,2}号)+/g, ''],
  [new RegExp(`(?<=周[一二三四五六])[二三四五六日]+(?=${PART_OF_DAY})`, 'g'), ''],
  [/(?<=每个?周[一二三四五六日])[一二三四五六日、和]+(?![点月])/g, ''],
];

const BEHIND_DAY = `(?<=(?:天|周.|\\d号|${PART_OF_DAY}|\\b(?:at|for|around|about|until|till|now|alarm))[\\s,，]*)`;

/** Beside the days of a plan, numbers are hours. */
const CLOCKS: readonly Rewording[] = [
  // 五一19:30
  [/(?<=[一二三四五六七八九十])(?=\d{1,2}点)/g, ' '],
  // 周五 7.45, tomorrow 7 30
  [
    new RegExp(
      `${BEHIND_DAY}([01]?\\d|2[0-4])(?:\\.| (?=\\d[05]))([0-5]\\d)(?!\\d|\\s*[元块])`,
      'gi',
    ),
    '$1点$2',
  ],
  // 0600, at 730
  [/(?<![\d.])(0\d|(?<=\bat )\d\d?)([0-5]\d)(?![\d.])/gi, '$1点$2'],
  // tomorrow 1430, 1430 tomorrow
  [
    /(?<=(?:天|周.|[早晚]上|下午)\s?)(1\d|2[0-3])([1-5][05])(?![\d.]|\s*[元块])|(?<![\d.])(1\d|2[0-3])([1-5][05])(?=\s(?:[今明后]天|周.|\d+月))/g,
    '$1$3点$2$4',
  ],
  // 明天早上7出发
  [
    new RegExp(
      `(?<=[早晚]上|[上下中]午)\\s*(\\d{1,2})(?![\\d.点:]|\\s*[${MEASURE_WORDS}元块号月%])`,
      'g',
    ),
    '$1点',
  ],
  // till 7, alarm for 6, 7 not 8
  [
    /(?<=\b(?:till?|until|around|now|it's|alarm(?: for| at)?) )(\d{1,2})(?![\d.点月号]| [a-z]+s\b)|(?<![\d.点])(\d{1,2})(?= (?:not|instead of|rather than) \d)/g,
    '$1$2点',
  ],
  // swimming Sat 9-10
  [
    new RegExp(
      `${BEHIND_DAY}(\\d{1,2}) ?[-–] ?\\d{1,2}(?![\\d点号-]|\\s*[${MEASURE_WORDS}元块%])`,
      'gi',
    ),
    '$1点',
  ],
  [/\bfrom (\d{1,2}) to (\d{1,2})(?![\d.点]| [a-z])/g, 'from $1点 to $2点'],
  // Nobody says 04:30 for the afternoon.
  [/(?<![\d午上里])0([1-9])(?=点)/g, '上午$1'],
];

/** What only a plan means so, on top of the wording of all sentences. */
export const OF_PLANS: readonly Rewording[] = [
  // Dictation has blanks for commas.
  [/(?<=[一-龥])\s(?=[一-龥]|\d{1,2}[点号月])/g, '，'],
  ...REPEATS,
  ...DATES,
  ...CLOCKS,
  ...SLIPS_IN_PLANS,
];
