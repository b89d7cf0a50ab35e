import { accountNamed } from '../words/accounts.ts';

const CARD =
  '(?:(?:[a-z]+ )?credit card|visa|master ?card|amex|american express|(?:my|our|the) card)';
const SUM = '(?:[¥￥$£€]?\\d[\\d.,]*(?: yuan| rmb| bucks| dollars| pounds| euros)?)';

const REPAYS = new RegExp(
  [
    '(?<!归)还(?:了|清)?.{0,6}(?:信用卡|花呗|白条|借呗|[行商]卡)',
    '(?:[行商]卡|信用卡|花呗|白条|借呗|visa|amex)\\s*(?:[这本上]期|[这上]个?月|本月)?还(?:款|了)',
    '(?:信用卡|花呗|白条|[行商]卡)的?(?:这个?|上个?|本)?月?的?账单',
    '(?<!用.*)[交付缴结](?:了|掉|清)*[^，,。\\d用]{0,4}(?:信用卡|花呗|白条)(?=的?钱?\\s*\\d|$)',
    '(?:pa(?:y|ying|id) (?:off|down)|repaid|repay) .*(?:card|visa|amex)',
    `\\b(?:pa(?:y|ying|id)|put|sent) ${SUM} (?:off|towards?|to|down on) (?:(?:my|our|the) )?${CARD}`,
    `\\b(?:pa(?:y|ying|id)|settled|cleared) (?:(?:my|our|the) )?${CARD}(?: (?:bill|balance|statement|off))*(?=[ ,]*(?:${SUM}|in full|today|yesterday|$))`,
    `\\b${CARD} (?:bill|statement|balance|repayment|payment)\\b`,
  ].join('|'),
  'i',
);
/** Of a bank, not of a library: paid the Chase card 250. */
const NAMED_CARD = new RegExp(
  `\\bpa(?:y|ying|id) (?:${SUM} (?:off|towards?|to) )?(?:my|our|the) ([a-z ]+) card(?=[ ,]*(?:${SUM}|$))`,
  'i',
);

/**
 * Whether words tell of money that went to a credit card. That is no spending, as what was bought with the
 * card has been: 还花呗500, paid 200 off my Visa, credit card bill 640, but not its yearly fee.
 */
export const repaysCard = (words: string) =>
  REPAYS.test(words) || accountNamed(NAMED_CARD.exec(words)?.[1] ?? '') !== null;
