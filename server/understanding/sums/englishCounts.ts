import { MEASURES, namesSeveral, namesThing } from './englishThings.ts';
import type { SpokenNumber } from './numbers.ts';

/** Up to it a number may tell how many. */
export const FEW = 20;
/** More are seldom bought: 35 groceries is a sum. */
const MOST_THINGS = 12;

/** Words behind a number. */
export const behind = (...words: string[]) =>
  new RegExp(`^ ?(?:${words.join('|')})(?![a-z'])`, 'i');
/** Signs of money that may stand before one. */
export const SIGN = '(?:[^\\w\\s,.;]|rm|rs\\.?)?\\s*$';

const MEASURED = behind(MEASURES);
const COUNTED = behind(
  'people|ppl|persons?|pax|m[ae]n|wom[ae]n|adults?|kids?|children|customers|guests|of (?:us|them|you|these)',
  'packs?|packets?|pcs?|pieces?|units?|pints?|bags?|cans|can of|bottles?|btl|dozens?|boxe?s?|tins?|trays?|sets?|pairs?|sheets?|pages',
  'tickets?|tix|lessons?|[a-z]+ (?:pass|pack|bundle)|steps|ways|zones?|goes(?=,|$)|times(?! \\W?\\d)',
  'x [a-z]+|(?:small|medium|large|big|plain)(?= \\D?\\d)',
);
const PACK_OF = /\b(?:set|pack|packet|box|bag|tray|case|carton) of $|(?<!\d (?:[a-z]+ )?)\bx ?$/i;
/** 68 between 4 · table for 2 · split into 3 */
const SHARED_BY =
  /\b(?:into|between) $|\b(?:table|party) (?:of|for) $|\b(?:(?:split|divided) (?:it )?|(?:split|shared|divided) \D*(?:in|into|by|between|among) |we (?:were|are|was) )$/i;

const numbered = (...words: string[]) => new RegExp(`(?:${words.join('|')}) ${SIGN}`, 'i');
/** What is told by its number: size 42. */
const NUMBERED = numbered(
  '\\b(?:size|double|version|windows|iphone|galaxy|model|(?<!\\d.*)\\bno|(?<!, )no\\.|number|aged?|turn(?:ed|s|ing))',
  "\\b(?:i'm|i am|s?he's|s?he is)",
);
/** What may be told by a small number where a sum is named too: year 5, at table 4, but coffee table 90. */
const MAYBE_NUMBERED = numbered(
  '\\b(?:grade|sec(?:ondary)?|primary|std|level|terminal|season|chapter|zone|platform|route|block|year|form|module|phase|instal?lment|milestone|sweet|(?:un)?till?|invoice|(?<!my |our )part)',
  "(?<!(?:\\b(?:the|an?|this|all|one|per|half|first|each|every)|\\d|'s) )\\b(?:day|week|term)",
  '\\b(?:at|in|from|to|near|for|of|on|off|reservation) (?:room|flat|unit|stall|spot|gate|floor|row|seat|table|coach|bay|line)',
);
const MAYBE_PLACE = numbered('(?:^|[,.] )(?:room|flat|unit|stall|gate|table|parking spot)');

/** Where somebody sits or waits, also where no price follows: coach C, seat 41. */
const PLACE = numbered(
  '(?:[,.\\d]|\\b(?:in|at|on|is|from|to|[a-z])) (?:seat|gate|platform|row|aisle|coach|page|chapter|bay)',
);

/** What is read off, however high its number is: order no. 5567123, the wifi password is 99887766. */
const READ_OFF = new RegExp(
  `\\b(?:(?:order|invoice|ticket|booking|reference|ref|confirmation|tracking|contract|policy|account|acct|card|phone|mobile|passport|serial|member(?:ship)?|parcel|case|id)(?: (?:number|no|nr|id|code)\\b\\.?| ?#)|pass(?:word|code)|pin(?: code|(?= (?:is|for)\\b|:))|(?:door |gate |zip |access |security |voucher )?code|postcode|meter (?:reads?|reading)|temperature|step count|(?:number|phone|cell|mobile) is|(?:shoe|ring|dress|shirt|bra|waist|trouser|collar) sizes?)(?: (?:of|for) [a-z' ]+)?(?:'?s| is| are| was)?:? ${SIGN}`,
  'i',
);
/** The end of maple2088 */
const PASSWORD = /\bpass(?:word|code)(?: is|:)? [a-z]+$/i;
/** The same where another number follows: invoice 20455, paid 320. */
const REFERENCE = /\b(?:invoice|order|booking|ref) #?\d{4,}$/i;

/** B12 · 10-5 · #4 · from 5 to 7 · one of 3 · ran a 5k */
const NAME_BEFORE =
  /(?:^|[^a-z])(?!x)[a-z]{1,2}$|[\d-][-/.]$|#$|(?<!\b(?:went|gone|up|down) )\bfrom (?:1?\d|2[0-4]) to $|(?:\d|\b(?:one|first|second|third|last)) of (?:the )?$|\b(?:ran|jogged)(?: an?)? $/i;
/** 2nd · 3-in-1 · 24/7 · 1 of 3 · 8 till 12 */
const NAME_BEHIND =
  /^(?:(?!pp\b|ish\b)[a-z%小分天周个点月号]|-(?!ish|odd)[\da-z]|\/\d| ?percent\b| (?:of|(?:un)?till?) \d\d?\b(?! ?%))/i;
const YEAR = /\b(?:since|in|as|like|it's|calendar|diary|planner|class of) (?:19|20)\d\d$/i;
/** 2025 and 2026 */
const YEARS = /\b20[12]\d(?: ?(?:and|vs\.?|to|or|against|-) ?| )20[12]\d\b/i;
/** 160 x 200 */
const [SIZE_BEFORE, SIZE_BEHIND] = [
  /\b(?:[2-9]\d|\d{3}) ?[x×] ?$/i,
  /^ ?[x×] ?(?:[2-9]\d|\d{3})\b(?!\.)/i,
];
/** the 38 bus · the 8.15 to Paddington */
const [LINE, CLOCK] = [/^ (?:train|bus|flight|ferry)\b/i, /^ to\b/i];
/** Grades of fuel: petrol 95, full tank for 82. */
const [FUEL, FILLED] = [
  /\b(?:petrol|gasoline|gas|super|unleaded|ron|octane|benzine?|fuel)[ -]?$/i,
  /^,?(?: i)?(?: fuel| \w+)? (?:full|fill(?:ed)?|tank|\d+ (?:lit|gal))/i,
];

/** What a number between two texts stands for that is no sum; null where it can be one. */
export function countOrName(head: string, { value }: SpokenNumber, tail: string) {
  if (
    READ_OFF.test(head) ||
    PASSWORD.test(head) ||
    (REFERENCE.test(head + value) && /\d/.test(tail))
  )
    return 'name';
  if (MEASURED.test(tail)) return 'count';
  const isWhole = Number.isInteger(value);
  const isFew = isWhole && value <= MOST_THINGS;
  if (isWhole && YEAR.test(head + value)) return 'name';
  if (isWhole && value > 2000 && value < 2100 && YEARS.test(head + value + tail)) return 'name';
  if (isWhole && (COUNTED.test(tail) || PACK_OF.test(head))) return 'count';
  if (isFew && SHARED_BY.test(head)) return 'count';
  if (value >= FEW && (SIZE_BEFORE.test(head) || SIZE_BEHIND.test(tail))) return 'name';
  // 1800 of 2000
  if (value > FEW && /\d of (?:the )?$/.test(head)) return 'aside';
  if (NAME_BEFORE.test(head) || NAME_BEHIND.test(tail)) return 'name';
  if (/\bthe $/i.test(head) && (isWhole ? LINE : CLOCK).test(tail)) return 'name';
  if (FUEL.test(head) && FILLED.test(tail)) return 'name';
  if (isWhole && value < 100 && isNumbered(head, tail, isFew)) return 'name';
  return isFew && !isListed(head) && namesSeveral(tail) ? 'count' : null;
}

/** Whether a number tells which of several is meant. */
function isNumbered(head: string, tail: string, isFew: boolean): boolean {
  const isAlone = !/\d/.test(head + tail);
  return (
    NUMBERED.test(head) ||
    PLACE.test(head) ||
    (!isAlone && (MAYBE_NUMBERED.test(head) || (isFew && MAYBE_PLACE.test(head))))
  );
}

/** Whether things are told before their prices: bread 3 milk 2 eggs 4. */
const isListed = (head: string) => namesThing(/\b\d[\d.]* ([a-z]+) $/i.exec(head)?.[1] ?? '');
