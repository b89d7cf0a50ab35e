import type { Found } from '../words/found.ts';
import type { SpokenNumber } from './numbers.ts';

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

/** Words that name nothing to pay for. */
const FILLING = new Set(
  (
    'a an the this that these those it its i me my we us our you your he him his she her they them their one another ' +
    'and or but so then than plus also too again just only even well like about around some any all both each every ' +
    'for on in at to of from by with without off up out over down into as if when while after before until till now ' +
    "is are was were be been am do did does have has had got get gets getting can could will would not no yes it's that's i've i'm " +
    'paid pay pays paying payed spend spent cost costs came come comes coming became become gave give given took take takes taken put went go goes going ' +
    'bought buy sold stayed ate eat sent said say says wanted want asked charged charge thought think ended end being finally filled total price sale ' +
    'bill left rest back there here today lol ok okay oh um uh er hmm wait sorry mean exact actually call make made change coupon voucher discount ' +
    'let lets chipped won works worked delivery shipping postage service fee surcharge yeah yes yep right sure think guess reckon hang scratch ah told handed exactly gross net somewhere offer deal tip tipped small extra top people everyone tax vat minus less reduced rounded split shared part half share portion which sell selling times one rm rs ksh lah something'
  ).split(' '),
);
const MEASURES =
  'years?|yrs?|months?|hours?|h(?:rs?)?|minutes?|min|weeks?|days?|nights?|miles?|km|kg|kilos?|g|grams?|ml|l|inch|watts?|oct(?:ane)?|gb|gig|mb|mbps|gallons?|lit(?:er|re)s?|met(?:er|re)s?';
const MEASURE = new RegExp(`^(?:${MEASURES})$`);
const isFilling = (word: string) => FILLING.has(word) || MEASURE.test(word);

/** Whether words tell of something to pay for. */
export const namesThing = (words: string) =>
  (words.toLowerCase().match(/[a-z][a-z'-]+/g) ?? []).some((word) => !isFilling(word));

/** What may stand between a number and the word that tells its role: so it was only 20. */
const LINK =
  "(?:[,:]? (?:it|that|this|i|we|he|she|they|me|him|her|them|was|is|were|it's|that's|of|an?|the|my|only|just|about|another|paid|put|charges?|costs?|花了|办完了))*";
const SIGN = '(?:[^\\w\\s,.;]|rm|rs\\.?)?\\s*$';
const before = (...words: string[]) =>
  new RegExp(`(?:^|[^a-z])(?:${words.join('|')})${LINK}:?\\s*${SIGN}`, 'i');
const behind = (...words: string[]) => new RegExp(`^ ?(?:${words.join('|')})(?![a-z'])`, 'i');

const COUPON = '(?:voucher|coupon|discount|gift ?card)';
const FEE =
  '(?:(?:booking|delivery|service|handling|admin) (?:fee|charge)|delivery|shipping|postage|surcharge)';

const FOR_ONE = 'kilo|kg|met(?:er|re)|lit(?:er|re)|dozen|box|bottle|pieces?|packet|person|head';

/** The words that tell a role, before a number and behind it; the first that fits counts. */
const ROLES: readonly (readonly [Role, RegExp | null, RegExp | null])[] = [
  [
    'own',
    before(
      "(?:my (?:own )?(?:share|half|third|quarter|part|bit|portion|round|cut)(?:'s| of [a-z ]+)?|mine(?:'s)?|花了 my),?",
    ),
    behind('(?:is |was )?mine', `with (?:the )?(?:tip|tax|vat|gst|service|${FEE})`),
  ],
  [
    'settled',
    before(
      `(?:no|wait|sorry|i mean|make|actually|call|end(?:ed)? up(?: at| being| paying)?|in the end|(?:shook|agreed|settled) (?:on|at|for)|receipt (?:says|said)|(?:reduced|down|(?<!go(?:es)? )up|bargained|haggled) to|(?:with|after) (?:the|my|an?) ${COUPON}|so),?`,
      'net|after tax',
    ),
    behind('to be (?:exact|precise)|exactly'),
  ],
  [
    'aside',
    before(
      "instead of|rather than|from|originally|normally|usual(?:ly| price)|worth|mrp|rrp|(?:full|old|retail) price|saved?|(?<=\\d(?:(?!\\band\\b|[,.;]).)*)that (?:was|were)|which (?:was|were)|(?:meant|supposed) to be|would(?:'ve| have)?(?: been| be| cost)?|owe[sd]?(?: (?!and\\b)[a-z]+){0,3}|gross|(?:took|taken|drew) out|(?<=\\bsold\\b.*)(?:it|they) (?:had )?cost|out of|(?:man|guy|i|he|she|they) (?:first )?said",
      'wanted|quoted?|ask(?:ed|ing)|listed (?:at|for)|(?:menu|tag|meter) (?:says?|said|showed)|told|showing|started at|(?<=\\d, ?)(?:up|down)(?: by)?|used to (?:be|cost)|(?<!\\bone\\b.*)the other|before|after(?! that)|(?:thought|expected)[^\\d,]*|of (?:the|that|which)|inc(?:l|luding)?\\.?|planned|budget',
      "not|wasn't|weren't|whole (?:bill|cost|lot|meal|price|sum|table|thing)",
    ),
    behind(
      "(?:less|more|cheaper) than|(?:before|pre-?)(?: ?tax|(?=$|[,.;)]))|gross|(?:on|says) the (?:tag|label)|included(?=$|[,.])|of (?:that|which|those)(?:'s)?|remaining",
    ),
  ],
  [
    'each',
    before('(?:each|every|per|每天)(?: (?:of (?:the|my|our) \\d+ )?[a-z]+)?', '@'),
    behind(
      '(?:(?:on|for) )?each(?: way| time)?|twice|apiece|a pop',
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
  ['off', /\b(?:minus|less|\d+ with)\b[^\d,;]*$/i, null],
  ['extra', /\bplus\b[^\d,;]*$/i, /^ ?(?:%|per ?cent) (?:tip|service|tax|vat)\b(?!.*\bin)/i],
];

const numbered = (...words: string[]) => new RegExp(`(?:${words.join('|')}) ${SIGN}`, 'i');
/** What is told by its number: size 42. */
const NUMBERED = numbered(
  '\\b(?:size|version|windows|iphone|galaxy|model|(?:ran|jogged)(?: an?)?|(?<!\\d.*)\\bno|(?<!, )no\\.|number|aged?|turn(?:ed|s|ing))',
  "\\b(?:i'm|i am|s?he's|s?he is)",
);
/** What may be told by a small number where a sum is named too: year 5, at table 4, but coffee table 90. */
const MAYBE_NUMBERED = numbered(
  '\\b(?:grade|sec(?:ondary)?|primary|std|level|terminal|season|chapter|zone|platform|route|block|year|form|module|phase|instal?lment|milestone|sweet|(?:un)?till?|invoice|(?<!my |our )part)',
  "(?<!(?:\\b(?:the|an?|this|all|one|per|half|first|each|every)|\\d|'s) )\\b(?:day|week|term)",
  '\\b(?:at|in|from|to|near|for|of|on|off|reservation) (?:room|flat|unit|stall|spot|gate|floor|row|seat|table|coach|bay|line)',
);
const MAYBE_PLACE = numbered('(?:^|[,.] )(?:room|flat|unit|stall|gate|table|parking spot)');
/** Grades of fuel: petrol 95, full tank for 82. */
const FUEL = /\b(?:petrol|gasoline|gas|super|unleaded|ron|octane|benzine?|fuel)[ -]?$/i;
const FILLED = /^,?(?: i)?(?: fuel| \w+)? (?:full|fill(?:ed)?|tank|\d+ (?:lit|gal))/i;
const NAME_BEFORE =
  /(?:^|[^a-z])(?!x)[a-z]{1,2}$|[\d-][-/.]$|#$|\bfrom (?:1?\d|2[0-4]) to $|(?:\d|\b(?:one|first|second|third|last)) of (?:the )?$/i;
/** Signs of the peso, the naira and the kwacha. */
const SIGNED = /(?:^|\s)(?:[PK]\d[\d,.]+|N\d[\d,]{2,})$/;
const NAME_BEHIND =
  /^(?:[a-z%小分天周个点月号]|-(?!ish|odd)[\da-z]|\/\d| ?percent\b| (?:of|(?:un)?till?) \d\d?\b(?! ?%))/i;
const MEASURED = behind(MEASURES);
const COUNTED = behind(
  'people|persons?|pax|m[ae]n|wom[ae]n|adults?|kids?|children|customers|guests|pages|sheets?|packs?|packets?|pcs?|pieces?|units?|pints?|bags?|cans|can of|bottles?|btl|dozens?|boxe?s?|tins?|trays?|sets?|pairs?|tickets?|tix|lessons?|steps|ways|zones?|[a-z]+ (?:pass|pack|bundle)|goes(?=,|$)|times(?! \\W?\\d)',
  'of (?:us|them|you|these)|x [a-z]+|(?:small|medium|large|big|plain)(?= \\D?\\d)',
);
const COUNTED_BEFORE =
  /\b(?:into|between) $|\b(?:table|party) (?:of|for) $|\b(?:(?:split|divided) (?:it )?|(?:split|shared|divided) \D*(?:in|into|by|between|among) |we (?:were|are|was) )$/i;
const PACK_OF = /\b(?:set|pack|packet|box|bag|tray|case|carton) of $|(?<!\d (?:[a-z]+ )?)\bx ?$/i;
/** 160 x 200 */
const [SIZE_BEFORE, SIZE_BEHIND] = [
  /\b(?:[2-9]\d|\d{3}) ?[x×] ?$/i,
  /^ ?[x×] ?(?:[2-9]\d|\d{3})\b(?!\.)/i,
];
/** the 8.15 to Paddington */
const [THE, LEAVES] = [/\bthe $/i, /^ (?:to|from|train|bus|flight|ferry)\b/i];
const YEAR = /\b(?:since|in|as|like|it's) (?:19|20)\d\d$/i;
const FEW = 20;
/** More are seldom bought: 35 groceries is a sum. */
const MOST_THINGS = 12;

const PERCENT = /^ ?(?:%|per ?cent\b)/i;
export const isPercent = (text: string, { end }: Found) => PERCENT.test(text.slice(end));

/** Behind it "back" tells of a way and its fare: 25 there, 20 back. */
export const THERE = /\b(?:there|going)\b(?! and back)/i;

const roleAmong = (roles: typeof ROLES, head: string, tail: string) =>
  roles.find(([, lead, rest]) => lead?.test(head) || rest?.test(tail))?.[0];

export function roleOf(text: string, number: SpokenNumber): Role {
  const [head, tail] = [text.slice(0, number.at), text.slice(number.end)];
  const isSum = number.isMoney || SIGNED.test(text.slice(0, number.end));
  const role = isSum ? null : countOrName(number, head, tail);
  const told = role ?? roleAmong(ROLES, head, tail) ?? 'paid';
  return told === 'back' && THERE.test(head) ? 'paid' : told;
}

/** What a number stands for that is no sum; null where it can be one. */
function countOrName({ value }: SpokenNumber, head: string, tail: string): Role | null {
  if (MEASURED.test(tail)) return 'count';
  if (PERCENT.test(tail)) return roleAmong(RATES, head, tail) ?? 'name';
  const isWhole = Number.isInteger(value);
  const isFew = isWhole && value <= MOST_THINGS;
  if (isWhole && YEAR.test(head + value)) return 'name';
  if (isWhole && (COUNTED.test(tail) || PACK_OF.test(head))) return 'count';
  if (isFew && COUNTED_BEFORE.test(head)) return 'count';
  if (value >= FEW && (SIZE_BEFORE.test(head) || SIZE_BEHIND.test(tail))) return 'name';
  if (THE.test(head) && LEAVES.test(tail)) return 'name';
  if (/\d of (?:the )?$/.test(head) && value > FEW) return 'aside';
  if (NAME_BEFORE.test(head) || NAME_BEHIND.test(tail)) return 'name';
  const isAlone = !/\d/.test(head + tail);
  const isNumbered = isAlone
    ? value < 100 && NUMBERED.test(head)
    : NUMBERED.test(head) ||
      (value < 100 && MAYBE_NUMBERED.test(head)) ||
      ((isFew || tail.startsWith(':')) && MAYBE_PLACE.test(head));
  if (isWhole && isNumbered) return 'name';
  if (FUEL.test(head) && FILLED.test(tail)) return 'name';
  return isFew && !isListed(head) && namesSeveral(tail) ? 'count' : null;
}

/** Whether things are told before their prices: bread 3 milk 2 eggs 4. */
const isListed = (head: string) => namesThing(/\b\d[\d.]* ([a-z]+) $/i.exec(head)?.[1] ?? '');

/** Whether a text begins with things of a kind: " iced coffees, 12". */
export function namesSeveral(text: string): boolean {
  const words = /^(?: [a-z'-]+)+/i.exec(text)?.[0].toLowerCase().slice(1).split(' ') ?? [];
  const end = words.findIndex(isFilling);
  return words.slice(0, end < 0 ? 3 : Math.min(end, 3)).some((word) => /[^siu]s$/.test(word));
}
