import { readFileSync } from 'node:fs';
import path from 'node:path';
import type { ParsedRecord } from '../../../contract/intent.ts';

/**
 * What money lies in and is paid with. "=" joins the names of one account, the usual first, and "?" marks
 * those that mean something else unless words beside them tell of paying.
 */
const ACCOUNTS = readFileSync(path.join(import.meta.dirname, 'accountNames.txt'), 'utf8')
  .replace(/^\[.*\]$/gm, '')
  .split(/[,\n]+/)
  .filter((account) => account.trim())
  .map((account) => account.split('=').map((name) => name.trim()));

const nameOf = (marked: string) => marked.replace('?', '');
export const ACCOUNT_NAMES = ACCOUNTS.flat().map(nameOf);

const anyOf = (names: readonly string[]) =>
  names
    .toSorted((a, b) => b.length - a.length)
    .map((name) => name.replace('.', '\\.'))
    .join('|');
const inWords = (pattern: string) => `(?<![a-zà-ž\\d])${pattern}(?![a-zà-ž\\d]|'s)`;

/** Banks that nobody listed: 甘肃银行, but not 去了趟银行, and Zemen Bank, but not a power bank. */
const OTHER_BANK =
  '(?:(?![了趟去到在从用刷走是的和给个张把被打存进入付过回])[一-龥]){2,4}银行|' +
  '(?!(?:the|my|our|a|and|to|at|of|on|via|from|by|in|into|with|off|using|food|power|piggy|blood|river|bottle)\\b)[a-z]+ bank';

const NAME = new RegExp(inWords(`(?:${anyOf(ACCOUNT_NAMES)}|${OTHER_BANK}|尾号\\d{4})`), 'gi');
const VAGUE_NAMES = new Set(
  ACCOUNTS.flat()
    .filter((name) => name.endsWith('?'))
    .map((name) => nameOf(name).toLowerCase()),
);

/** Stand for the letters of names: patterns that held all names would take half a second to compile. */
const [CLEAR_LETTER, VAGUE_LETTER] = ['\ue000', '\ue001'];
const LETTER = `[${CLEAR_LETTER}${VAGUE_LETTER}]`;
const withMarkedNames = (words: string) =>
  words.replace(NAME, (name) =>
    (VAGUE_NAMES.has(name.toLowerCase()) ? VAGUE_LETTER : CLEAR_LETTER).repeat(name.length),
  );

/** An account by a name or two: Monzo, 工行信用卡, HSBC savings. */
const called = (letter: string) =>
  `(?<!${LETTER})(?<account>${letter}+(?: ${letter}+)?)(?!${LETTER})`;
const ANY = called(LETTER);
/** A name that means nothing else, or one with its card: Monzo, 中信卡, the Curve card. */
const CLEAR = `(?:${called(CLEAR_LETTER)}|${ANY}(?=的?(?:[这那]张)?卡(?!充)| (?:card|account|acct)\\b))`;

const WHOSE =
  "(?:[我咱俺他她你][爸妈]?|老[公婆]|[一-龥]{0,4}的)?\\s*(?:(?:my|our|the|his|her|their|old|new|[a-z]+'s) )*";
/** What may stand behind a name: 兴业卡, 农商行那张卡, Axis bank. */
const CARD = '(?:的?(?:[这那]张)?卡|的| (?:card|account|acct|bank|app))?';
/** paid from Access, but not from Access Road */
const NO_MORE_NAME =
  '(?! (?!(?:card|account|acct|bank|for|to|at|and|but|this|in|on|so|as)\\b)[a-z])';
const END = '(?=\\s*(?:$|[，,.!！。;；)）]|\\s{2}))';
/** Before what was paid, filled up, bought or visited: 还花呗1320, paid HSBC 300, 去招行. */
const NOT_FROM =
  '(?<!(?:还|充|欠|办|补|丢了?|去|趟|买了?|领|送|路过|在|花了|\\b(?:near|at|to|for|of|off|up|an?|visit|bill|in|into))\\s*(?:(?:my|our|the|his|her) )?)';

/** Behind it stands where somebody works: lunch with Wang from ICBC. */
const NOT_OF_SOMEBODY = '(?<!\\bwith [a-z]+ from )';

/** How a sentence names the account, the surest way first. The sum leaves blanks. */
const PAID_FROM = [
  // 用花呗买的, 刷的我妈的亲情卡, paid from my Monzo, put it on the Visa
  `(?:[用刷从走拿靠投付记]|打(?=的?(?:京东)?白条))[的了着在是]?${WHOSE}${ANY}`,
  `\\b(?:on|via|by|using|through|thru|(?<!花了 )off|from|out of|charged|autopay|debit|swiped|used|sa) ${NOT_OF_SOMEBODY}${WHOSE}(?:${CLEAR}|${ANY}${NO_MORE_NAME})`,
  `\\bwith ${WHOSE}${CLEAR}`,
  `花了.* with (?:the|my) ${ANY}${NO_MORE_NAME}`,
  `\\b(?:charged|billed|put|goes|went)\\b.* to ${WHOSE}${ANY}`,
  // 建行扣的, 微信转给房东, 支付宝打车, Chase took 30, venmo'd Sam 30
  `${ANY}${CARD}(?:自动|直接|被)?(?:[付扣刷缴]|支[付出]|代扣| (?:took|charged|debited|covered))`,
  `(?<!去|路过)${CLEAR}${CARD}(?:[里上给转扫收出买吃交点划垫提取订]|打车|加油|分[期三六十\\d]|'?e?d\\b)`,
  // lunch 450, Lloyds
  `(?<=\\s{2}(?:.*[，,。；;:：(（–—-])?\\s*)${ANY}${CARD}${END}`,
  `${NOT_FROM}${NOT_OF_SOMEBODY}${CLEAR}${CARD}${END}`,
  // Monzo: lunch 14
  `^\\s*${ANY}\\s*[:：]`,
];
const PAID_INTO = [
  // 打到信用社卡上, 退回微信了, salary to my N26
  `[到进在回入给存打发转][了账]?${WHOSE}${ANY}`,
  `\\b(?:in|into|to|hit|on|entered|onto) ${WHOSE}${ANY}`,
];
const CASH = /(?:现金|\bcash\b)(?![流卡]|[ -]?(?:back|in|withdraw|machine|register|app)\b)/i;

const patterns = (sources: string[]) => sources.map((source) => new RegExp(source, 'di'));
const WAYS = {
  expense: patterns(PAID_FROM),
  income: patterns([...PAID_INTO, ...PAID_FROM]),
};

/** What the words of an entry call the account that it was paid from or into; null when they name none. */
export function accountIn(words: string, type: ParsedRecord['type']): string | null {
  const marked = withMarkedNames(words);
  for (const way of WAYS[type ?? 'expense']) {
    const found = way.exec(marked)?.indices?.groups?.account;
    if (found) return words.slice(...found);
  }
  return CASH.exec(words)?.[0] ?? null;
}

/** The first account that some words name, whatever they say of it. */
export const accountNamed = (words: string): string | null =>
  words.match(NAME)?.[0] ?? CASH.exec(words)?.[0] ?? null;

const USUAL_NAMES = new Map(
  ACCOUNTS.flatMap((names) => names.map((name) => [nameOf(name), nameOf(names[0] ?? '')])),
);
const KNOWN = new RegExp(inWords(`(?:${anyOf(ACCOUNT_NAMES)})`), 'g');
/** 工行卡 as 工商银行卡, "Amex Gold" as "american express gold" */
export const inUsualNames = (name: string) =>
  name.toLowerCase().replace(KNOWN, (known) => USUAL_NAMES.get(known) ?? known);

/** Which of some accounts is meant by what a sentence calls it. */
export function accountMeant(said: string, names: readonly string[]): string | undefined {
  const meant = inUsualNames(said);
  const known = names.map((name) => ({ name, usual: inUsualNames(name) }));
  const found =
    known.find(({ name }) => name === said) ??
    known.find(({ usual }) => usual === meant) ??
    known.find(({ usual }) => usual.includes(meant) || meant.includes(usual));
  return found?.name;
}
