import { isChinese, simplified } from '../traditional.ts';
import { CHINESE } from './chinese.ts';
import { ENGLISH } from './english.ts';
import { type Danger, type Reader, readerOf } from './signs.ts';

const SIGNS = { zh: CHINESE, en: ENGLISH };
const readers: { zh?: Reader; en?: Reader } = {};

/** Made when a language is first heard, as most phones only hear one. */
function readerFor(language: 'zh' | 'en'): Reader {
  const reader = readers[language] ?? readerOf(SIGNS[language], language);
  readers[language] = reader;
  return reader;
}

const NUMERAL = '[一二两三四五六七八九十百千万]';
/** A sum: neither the 120 that somebody calls, nor a time, an age, a floor or a count of pills. */
const SUM = new RegExp(
  `(?<![\\d.:]|[打叫拨]|血压|血糖|[高低]压|心率|体温|(?:call|dial) )(?:\\d+(?:\\.\\d+)?|${NUMERAL}{2,}|${NUMERAL}[块元毛](?=${NUMERAL}|钱|$))(?![\\d.:]|${NUMERAL}|` +
    '[点分时小楼岁月天日号次度片粒颗个层斤公米人周年多%]|' +
    ' ?(?:[ap]m|hours?|minutes?|months?|weeks?|days?|years?|pills?|tablets|times|th|st|nd|floor)\\b)',
);

const SHORT = new Map([
  ['i am', 'im'],
  ['he is', 'hes'],
  ['she is', 'shes'],
  ['there is', 'theres'],
  ['can not', 'cant'],
  ['cannot', 'cant'],
  ['do not', 'dont'],
  ['does not', 'doesnt'],
  ['did not', 'didnt'],
  ['is not', 'isnt'],
  ['will not', 'wont'],
]);
const LONG_FORMS = new RegExp(`\\b(?:${[...SHORT.keys()].join('|')})\\b`, 'g');

/** A line in the one way of writing that the signs are looked for in. */
function plain(line: string): string {
  const text = simplified(line.normalize('NFKC')).toLowerCase().replace(/['’]/g, '');
  return isChinese(text)
    ? text.replace(/\s+/g, (_, at: number) => (/\d/.test(text.charAt(at - 1)) ? ' ' : ''))
    : text
        .replace(/\s+/g, ' ')
        .replace(LONG_FORMS, (words) => SHORT.get(words) ?? words)
        .trim();
}

/** Whether a line names a sum of money. */
export const hasSum = (line: string) => SUM.test(plain(line));

/** From these people recover, and say so. */
const MAY_BE_OVER: readonly Danger[] = ['medical', 'fire', 'missing'];

const signIn = (text: string, signs: Reader['sure']) =>
  signs.find(([, sign]) => sign.test(text))?.[0] ?? null;

/**
 * The danger that a line tells of, to whoever it is; null for all other lines. Server and phone go by the
 * same, so an emergency is heard wherever it is said, also without a connection.
 */
export function dangerIn(line: string): Danger | null {
  const text = plain(line);
  const { harmless, elsewhere, over, sure, unlessPaid } = readerFor(isChinese(text) ? 'zh' : 'en');
  const told = text
    .replace(harmless, '·')
    .split(/[，,。；;]/)
    .filter((clause) => !elsewhere.test(clause))
    .join('，');
  const danger = signIn(told, sure) ?? (SUM.test(text) ? null : signIn(told, unlessPaid));
  return danger && MAY_BE_OVER.includes(danger) && over.test(text) ? 'ask' : danger;
}

/** Whether a line names somebody else than the one who speaks. */
export function namesSomebody(line: string): boolean {
  const text = plain(line);
  return readerFor(isChinese(text) ? 'zh' : 'en').others.test(text);
}

/** Whether a line tells of others alone: 妈妈吃了好多降压药, my son took grandma's pills. */
export function isOfOthers(line: string): boolean {
  const text = plain(line);
  const { others } = readerFor(isChinese(text) ? 'zh' : 'en');
  const isMine =
    /我(?!们?家?的?[爷奶外公姥婆老爸妈父母哥姐弟妹叔姑舅阿大儿女闺孩宝孙朋同室邻])|\b(?:i|im|ive|id|me|myself)\b/;
  return others.test(text) && !isMine.test(text);
}

/** Whether a line is surely a cry for help, which comes before everything else that it may be. */
export const isCry = (line: string) => ![null, 'ask'].includes(dangerIn(line));
