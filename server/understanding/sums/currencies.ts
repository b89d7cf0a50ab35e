/** Currencies that the ledger can't convert, and the code for none, which bills have that show no sign. */
const CODES =
  'xxx|gbp|krw|thb|sgd|aud|cad|nzd|myr|inr|php|twd|sek|nok|dkk|chf|aed|sar|qar|kwd|jod|ils|egp|' +
  'zar|kes|ugx|tzs|ngn|ghs|rub|pln|czk|huf|brl|mxn|cop|idr|vnd|pkr|bdt|lkr';
const IS_CODE = new RegExp(`^(?:${CODES})$`, 'i');
const NAMES =
  '[加澳]元|新加坡[元币]|(?:[加澳新台马菲葡缅]|澳门|马来)币|泰铢|韩[元币]|英镑|卢布|越南盾|印尼盾|比索|卢比|瑞郎|迪拉姆|林吉特|令吉|镑|£|zł|' +
  'quid|pounds?|rupees?|rs|baht|ringgit|won(?! \\W?\\d)|naira|pesos?|rand|dirhams?|francs?|zlot[yi]|kron(?:or|[ae]r?)|dong|' +
  'shillings?|bob|taka|cedis?|birr|liras?|crowns?|kr|dhs?|cfa|kip|kyat|lari|forints?|lei|leva?|' +
  'rupiah|ro?ubles?|riyals?|dinars?|jd|shekels?|nis|reais|tenge|som|dram|hryvnia|kwacha|soles|' +
  '(?!us )[a-z]+(?:[ns]|ish|ese) (?:dollars?|pounds?|francs?|pesos?|rupees?|kron[ae]r?|dinars?|liras?)';

/** What other currencies than yuan are called, and the signs before their sums. Those without a code go by what they were called. */
const FOREIGN = (
  [
    ['HKD', '港[元币纸]|hkd|hong kong dollars?', /(?:hk\$|\bhkd|(?<!\d ?)港[元币])\s?$/i],
    ['EUR', '欧元?(?!洲)|eur(?:os?)?|€', /(?:€|\beur|(?<!\d ?)欧元)\s?$/i],
    ['JPY', '日[元币]|円|jpy|yen', /(?:jp¥|\bjpy|(?<!\d ?)日[元币])\s?$/i],
    [
      '',
      `${NAMES}|${CODES}`,
      new RegExp(
        `(?:[£₹₩฿₱₦]|(?:nt|[asc])\\$|\\b(?:rm|rs?\\.?|${CODES})|(?<!\\d ?)(?:英镑|泰铢|韩[元币]|[加澳]元|[新马台]币|瑞郎))\\s?$`,
        'i',
      ),
    ],
    [
      'USD',
      '美[元金刀]|(?<!纸.{0,3})刀(?![具片架]|.?纸)|usd|(?:us )?dollars?|bucks?',
      /(?:\$|\busd|(?<!\d ?)美[元金])\s?$/i,
    ],
  ] as const
).map(([code, names, sign]) => ({ code, names, sign, name: new RegExp(`^(?:${names})$`, 'i') }));
export const FOREIGN_NAMES = FOREIGN.map(({ names }) => names).join('|');
/** What some signs stand for. */
const SIGNS: Readonly<Record<string, string>> = {
  '£': 'GBP',
  '₹': 'INR',
  '₩': 'KRW',
  '฿': 'THB',
  '₱': 'PHP',
  '₦': 'NGN',
  NT$: 'TWD',
  A$: 'AUD',
  C$: 'CAD',
  S$: 'SGD',
  RM: 'MYR',
};

/** The currency that is named before a number or right behind it, and its sign as far as it stands before. */
export function currencyBeside(before: string, behind: string) {
  const found = FOREIGN.find(({ name, sign }) => sign.test(before) || name.test(behind));
  if (!found) return null;
  const sign = found.sign.exec(before)?.[0] ?? '';
  const said = sign.trim() || behind;
  const inCapitals = said.toUpperCase();
  const code = SIGNS[inCapitals] ?? (IS_CODE.test(said) ? inCapitals : said);
  return { name: found.code || code, sign };
}

/** Whether entries can be in a currency: others are asked for in yuan. */
export const isKept = (currency: string) => FOREIGN.some(({ code }) => code === currency);
