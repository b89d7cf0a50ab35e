import type { Found } from '../words/found.ts';
import { behind, countOrName, SIGN } from './englishCounts.ts';
import type { SpokenNumber } from './numbers.ts';
import { isReadOff } from './roles.ts';

/** What a number of an English sentence stands for, as its neighbours tell. */
export type Role =
  /** A sum that was paid or came in. */
  | 'paid'
  /** What it came to in the end: the sum named before it for the same thing no longer counts. */
  | 'settled'
  /** One's own part of it, or what it came to with all that was added. */
  | 'own'
  /** What several things cost together. */
  | 'total'
  /** The price of one. */
  | 'each'
  /** What was paid on top: a tip, the delivery. */
  | 'extra'
  /** What came back of a sum that was handed over. */
  | 'back'
  /** What a coupon took off. */
  | 'off'
  /** An old price, a wish, what is in the price already. */
  | 'aside'
  /** How many there are. */
  | 'count'
  /** A part of a name, or something read off. */
  | 'name';

/** What may stand between a number and the word that tells its role: so it was only 20. */
const LINK =
  "(?:[,:]? (?:it|that|this|i|we|he|she|they|me|him|her|them|was|is|were|it's|that's|of|an?|the|my|only|just|about|another|paid|put|charges?|costs?|花了|办完了))*";
const before = (...words: string[]) =>
  new RegExp(`(?:^|[^a-z])(?:${words.join('|')})${LINK}:?\\s*${SIGN}`, 'i');

const COUPON = '(?:voucher|coupon|discount|gift ?card)';
const FEE =
  '(?:(?:booking|delivery|service|handling|admin) (?:fee|charge)|delivery|shipping|postage|surcharge)';
const FOR_ONE = 'kilo|kg|met(?:er|re)|lit(?:er|re)|dozen|box|bottle|pieces?|packet|person|head';

/** The words that tell a role, before a number and behind it; the first that fits counts. */
const ROLES: readonly (readonly [Role, RegExp | null, RegExp | null])[] = [
  [
    'own',
    before(
      "(?:(?:my|our) (?:own )?(?:share|half|third|quarter|part|bit|portion|round|cut)(?:'s| of [a-z ]+)?|mine(?:'s)?|花了 my),?",
    ),
    behind('(?:is |was )?mine|after tax', `with (?:the )?(?:tip|tax|vat|gst|service|${FEE})`),
  ],
  [
    'settled',
    before(
      '(?:no|wait|sorry|i mean|make|actually|call|so),?',
      '(?:end(?:ed)? up(?: at| being| paying)?|in the end|receipt (?:says|said)),?',
      '(?:(?:shook|agreed|settled) (?:on|at|for)|(?:reduced|down|(?<!go(?:es)? )up|bargained|haggled) to)',
      `(?:with|after) (?:the|my|an?) ${COUPON},?|net|after tax`,
    ),
    behind('to be (?:exact|precise)|exactly'),
  ],
  [
    'aside',
    before(
      // What it costs elsewhere or cost before
      'instead of|rather than|from|(?<!\\d )original(?:ly)?|normally|usual(?:ly| price)|worth|mrp|rrp|(?:full|old|retail) price|used to (?:be|cost)',
      '(?<=\\d(?:(?!\\band\\b|[,.;]).)*)(?:that|which) (?:was|were)|before|after(?! that)|(?<=\\d, ?)(?:up|down)(?: by)?|saved?',
      '(?<=\\bsold\\b.*)(?:(?:it|they) (?:had )?cost|(?:bought|got) (?:it|them) for)',
      // What was wanted, expected or read off
      'wanted|offered|quoted?|ask(?:ed|ing)|listed (?:at|for)|(?:menu|tag|meter) (?:says?|said|showed)|told(?: [a-z]+)?|showing|started at|(?:man|guy|i|he|she|they) (?:first )?said',
      "(?:meant|supposed) to be|应该是|would(?:'ve| have)?(?: been| be| cost)?|(?:thought|expected)[^\\d,]*|planned|budget|not|wasn't|weren't",
      // What it is a part of, or has in it
      'out of|gross|of (?:the|that|which|my|our)|whole (?:bill|cost|lot|meal|price|sum|table|thing)|inc(?:l|luding)?\\.?(?: [a-z]+)?',
      // What is still owed, or was drawn to pay with
      'owe[sd]?(?: (?!and\\b)[a-z]+){0,3}|(?<!\\bone\\b.*)the other|(?:took|taken|drew) out',
    ),
    behind(
      '(?:less|more|cheaper) than|original(?:ly)?|at first|(?:before|pre-?)(?: ?tax|(?=$|[,.;)]))|gross|(?:on|says) the (?:tag|label)',
      "included(?=$|[,.])|of (?:that|which|those)(?:'s)?|remaining|(?:over|under) 预算|short",
    ),
  ],
  [
    'each',
    before('(?:each|every|per|每天)(?: (?:of (?:the|my|our) \\d+ )?[a-z]+)?', '@'),
    behind(
      '(?:(?:on|for) )?each(?: way| time)?|twice|pp|apiece|a pop',
      '(?:per |every |\\/ ?)[a-z]+|\\d+ times',
      'an? (?!while|few|bit|lot|little)[a-z]+(?=$|[,.;]| (?:for|and|so|to|on|at|in|lah)\\b)',
      `(?:the|one|for one) (?:${FOR_ONE})|(?:for )?one(?=$|[,.])`,
    ),
  ],
  [
    'off',
    before(
      '(?:minus|less|cover(?:s|ed)|(?:he|she) 花了 (?:his|her))(?: [a-z]+){0,2}',
      `${COUPON}(?: for| worth)?`,
    ),
    behind(
      'off(?! (?:my|the|our) (?!\\W?\\d))',
      `(?:(?!with|using|after|minus|less)[a-z]+ )?${COUPON}`,
    ),
  ],
  [
    'back',
    before(
      '(?<=(?:gave|handed|花了) .*\\d.*)给了我|(?:g[ao]ve?|given|giving|got|came|handed) (?:me )?back|change|kept|returned|(?:he|she|they) returns?(?: me)?',
    ),
    behind('back|change|left'),
  ],
  [
    'total',
    before('total|altogether|all in all|makes|making|comes? to|came to|='),
    behind(
      '(?:in )?total|(?:al)?together|all(?= *(?:$|[,.]))|(?:all )?(?:told|up)|(?:all )in|in all',
    ),
  ],
  [
    'extra',
    before(
      `tip(?:ped)?(?: [a-z]+)?|topping|plus(?: tax| vat| service| admin| fees?)?|(?:add|extra)(?: [a-z]+)?|\\+|${FEE}`,
    ),
    behind(`tip|on top|extra|more|${FEE}`),
  ],
];

/** Percentages that a sum is changed by: minus 20%, 15 percent tip. Of others the sum is known. */
const RATES: typeof ROLES = [
  ['extra', /\bplus\b[^\d,;]*$/i, /^ ?(?:%|per ?cent) (?:tip|service|tax|vat)\b(?!.*\bin)/i],
  ['off', /\b(?:minus|less|\d+ with)\b[^\d,;]*$/i, null],
];
const PERCENT = /^ ?(?:%|per ?cent\b)/i;
export const isPercent = (text: string, { end }: Found) => PERCENT.test(text.slice(end));

/** Signs of the peso, the naira and the kwacha. */
const SIGNED = /(?:^|\s)(?:[PK]\d[\d,.]+|N\d[\d,]{2,})$/;

/** Behind it "back" tells of a way and its fare: 25 there, 20 back. */
export const THERE = /\b(?:there|going)\b(?! and back)/i;

export function roleOf(text: string, number: SpokenNumber): Role {
  const [head, tail] = [text.slice(0, number.at), text.slice(number.end)];
  const roleAmong = (roles: typeof ROLES) =>
    roles.find(([, lead, rest]) => lead?.test(head) || rest?.test(tail))?.[0];
  if (isPercent(text, number)) return roleAmong(RATES) ?? 'name';
  const isSum = number.isMoney || SIGNED.test(text.slice(0, number.end));
  const role =
    (isSum ? null : isReadOff(text, number) ? 'name' : countOrName(head, number, tail)) ??
    roleAmong(ROLES) ??
    'paid';
  return role === 'back' && THERE.test(head) ? 'paid' : role;
}
