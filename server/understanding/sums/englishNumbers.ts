import { topicsIn } from '../words/words.ts';

const ONES =
  'one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen seventeen eighteen nineteen'.split(
    ' ',
  );
const TENS = 'twenty thirty forty fifty sixty seventy eighty ninety'.split(' ');
const VALUES = new Map([
  ...ONES.map((word, i) => [word, i + 1] as const),
  ...TENS.map((word, i) => [word, 10 * (i + 2)] as const),
]);
const SCALES = new Map([
  ['hundred', 100],
  ['thousand', 1000],
  ['grand', 1000],
  ['ribu', 1000],
  ['rb', 1000],
  ['lakh', 100_000],
  ['million', 1_000_000],
  ['juta', 1_000_000],
  ['crore', 10_000_000],
]);

const SCALE = `(?:${[...SCALES.keys()].join('|')})s?`;
const ONE = `(?:${ONES.slice(0, 9).join('|')})`;
const WORD = `(?:${[...VALUES.keys(), SCALE].join('|')})`;
/** a hundred and forty five · thirty four ninety nine · six oh five · fifty-four ninety · two point five */
const SPOKEN = new RegExp(
  `(?<!(?:\\d ?|\\bhalf )(?=${SCALE}))\\b(?:an? (?=${SCALE}))?${WORD}(?:(?:[ -]|(?<=${SCALE})[ -]and[ -])(?:(?:oh?|point) )?${WORD})*\\b`,
  'gi',
);

/** What costs hundreds although it is for small things: "two forty" of it is 240. */
const DEAR = /\b(?:groceries|supermarket|(?:big|weekly) shop)\b/i;
/** Of it "twelve fifty" is no 12.50 either. */
const DEAREST = /\b(?:rent|mortgage|wages?|salary|tuition|deposit)\b/i;

/** What costs a few: "eight fifty" of it is 8.50. */
const CHEAP =
  /\b(?:taxi|cab|uber|metro|tube|subway|cinema|movies?|museum|swimming|shampoo|soap|cards?)\b/i;
const CHEAP_CATEGORIES = /餐饮|买菜|烟酒|药品|停车|高速过路|日用百货|书籍/;
/** Of it even "one fifty" is 1.50. */
const CHEAPEST = /\b(?:water|rolls?|eggs|bananas?|scoops?|stamps?|bus|tram|mrt|bagel)\b/i;
const SNACKS = '零食饮品';
/** Beside it "six thirty" is a time. */
const PLAN = /\b(?:remind|alarm|wake|appointment|meeting)\b/i;
const AT = /\b(?:at|by|until|till|around|before|after) $/i;
const BOUGHT = /\b(?:bought|got|took|sold|paid|spent|cost|each)\b/i;

/** How many hundreds two numbers can mean beside some words, null where these tell nothing: 3 in "three ten" for a tank. */
function mostHundredsFor(words: string): number | null {
  if (DEAREST.test(words)) return 19;
  if (DEAR.test(words)) return 9;
  const categories = topicsIn(words, 'expense').map(({ category }) => category);
  if (CHEAPEST.test(words) || categories.includes(SNACKS)) return 0;
  if (CHEAP.test(words) || categories.some((name) => CHEAP_CATEGORIES.test(name))) return 1;
  return categories.length > 0 ? 9 : null;
}

/** Sums with a name of their own, and parts of numbers. */
const NAMED: readonly (readonly [RegExp, string])[] = [
  [/\b(?:a )?tenner\b/gi, '10'],
  [/\b(?:a )?fiver\b/gi, '5'],
  [/\ba score\b(?! of)/gi, '20'],
  // Swiggy 648, biryani for two
  // dinner for two eighty four
  [
    new RegExp(
      `(?<=\\b(?:breakfast|brunch|lunch|dinner|meal|table|tickets) for )(${ONE}) (?=${WORD})`,
      'gi',
    ),
    '$1 people ',
  ],
  [/(?<=\d.*)\bfor (two|three|four|five|six)(?=$|[,.;])/gi, 'for $1 people'],
  // 11 dollars a pound has no second sum.
  [/(?<!\d (?:(?!and|plus)[a-z]+ )?)\ban? (?=(?:buck|quid|pound|dollar|euro)\b(?! of\b))/gi, '1 '],
  [/\bfifty[ -]fifty\b/gi, '50/50'],
  // Four. Hundred. Dollars.
  [new RegExp(`(?<=\\b${WORD})\\. (?=${WORD}(?:[.!]|$))`, 'gi'), ' '],
  // two thousand five · a million two, but two thousand and five
  [new RegExp(`(?<=\\bthousand ${ONE})(?! ${SCALE})\\b`, 'gi'), ' hundred'],
  [new RegExp(`(?<=\\bmillion ${ONE})(?! ${SCALE})\\b`, 'gi'), ' hundred thousand'],
  [/\bhalf (?:an? )?(?=kilo|lit(?:er|re)|met(?:er|re))/gi, '0.5 '],
  [/\b(?:a )?quarter (?:of an? )?(?=kilo)/gi, '0.25 '],
  [/\bhalf a dozen\b/gi, '6'],
  [/(?<!\d )\ba dozen\b/gi, '12'],
  [new RegExp(`\\ba couple (?:of )?(?=${SCALE}\\b)`, 'gi'), '2 '],
  [new RegExp(`\\ba (${SCALE}) and a half\\b`, 'gi'), '1.5 $1'],
  [new RegExp(`\\bhalf an? (?=${SCALE}\\b)`, 'gi'), '0.5 '],
];

/** Digits as they are written elsewhere, and with words behind them. */
const WRITTEN: readonly (readonly [RegExp, string])[] = [
  [/\bone (?=(?:buck|quid|pound|dollar|euro|and an? half)\b)/gi, '1 '],
  [
    /\b(?:3 for 2|4 for 3)\b(?= (?:on|offer|deal)\b|.*\d)|\b2 for (?:1|one)\b(?=$|[,;]| (?!euro|dollar|pound|quid|buck))/gi,
    'offer',
  ],
  [/\b(?:buy|bought) (?:\d|one) get (?:\d|one) free\b/gi, 'offer'],
  // rent 1.5m, but 2m of ribbon
  [/(?<=^\D*\d[\d.]*)m\b(?! (?:of|at|long|wide)\b|.*\d\d)/gi, ' million'],
  [/(\d) and an? half\b/gi, '$1.5'],
  [/(\d) and an? quarter\b/gi, '$1.25'],
  // 1.250,00 · 22.000, but 1.529 a litre
  [
    /(?<=\b[1-9]\d{0,2})\.(?=(?:\d\d0|\d{3}(?:,\d\d| ?(?:€|eur|kr|lira|pesos?|reais|rupiah|dong|vnd|idr)))\b(?! ?(?:kg|l\b|lit|per|an? |\/)))/gi,
    '',
  ],
  // 24,99 · 1,5k
  [/(?<![\d.,])(\d+),(\d\d?)(?!\d|,\d)/g, '$1.$2'],
  // 21 400 · 1 250 000, but dinner for 4 120 and 2 500 ml
  [
    /(?<=(?<!\d[.,]?|\b(?:for|size|iphone|galaxy|pixel|windows|xbox|room|bus|line) |\b(?!(?:rm?|rs|kr|[kpn])\d)[a-z]+)[1-9]\d{0,2}(?:\s?\d{3})*)\s(?=\d{3}(?:\s\d{3})*(?!\d| ?(?:ml|g|gb|grams?)\b))/gi,
    '',
  ],
  [/(\d)€(\d\d)\b/g, '$1.$2€'],
  [/(\d) ?(?:mil|mio|mln|jt)\b/gi, '$1 million'],
  [/(?<=\d) k(?![a-z-])/gi, 'k'],
  // 2 thousand 300
  [/\b(\d+) (?:thousand|grand) (?:and )?(\d{3})(?![.\d])/gi, '$1$2'],
  // 1 million 8
  [/\b(\d+) million (\d)(?=$|[,.;!?](?!\d)| (?:for|on|to|and|from|in|at)\b)/gi, '$1.$2 million'],
  // cinema 2x 11.50, tyres 4x95, but a 4x4
  [/(?<=\d)x(?= |[£$€₹])|(?<=\b\d\d?)x(?=\d\d+(?:\.\d\d?)?\b)/gi, ' x'],
  [/(?<=\d)\/-|(?<=\d)-(?=(?:pound|quid|dollar|buck|euro)\b)/gi, ' '],
];

/** 1.2 lakh · 5 grand · 1 lakh 20 thousand */
const SCALED = new RegExp(`\\b(?:\\d+(?:\\.\\d+)? ?${SCALE}\\b ?)+(?<! )`, 'gi');
const OF_100_CENTS =
  '(?:pounds?|quid|dollars?|bucks?|euros?|ringgit|francs?|leva?|zlot[yi]|reais|rand|cedis?|shekels?|dirhams?|riyals?|dinars?|jd|ro?ubles?)';
const CENTS = '(?:cents?|pence|p(?!\\.? ?m\\b)|centimes?|centavos?|groszy|piast(?:er|re)s?|paise)';
/** 19 pounds 80 · 73 dollars and 20 cents · 17 pounds 3 */
const WITH_CENTS = new RegExp(
  `\\b(\\d+) (${OF_100_CENTS})(?: and)? (\\d\\d?)(?: ?${CENTS})?\\b(?![.,]?\\d| ?\\w+s\\b)`,
  'gi',
);
const CENTS_ALONE = new RegExp(`\\b(\\d\\d?) ?${CENTS}\\b`, 'gi');

/** Brings numbers that are written in English words into digits: "two hundred and thirty" is 230. */
export function withDigits(text: string): string {
  const named = NAMED.reduce((said, [name, value]) => said.replace(name, value), text);
  const spoken = named.replace(SPOKEN, (said: string, at: number) => {
    const [before, behind] = [named.slice(0, at), named.slice(at + said.length)];
    const isTime = AT.test(before) ? !BOUGHT.test(text) : PLAN.test(text) && !DEAREST.test(text);
    const mostHundreds = () =>
      isTime
        ? 0
        : (mostHundredsFor(before.split(SPOKEN).at(-1) ?? '') ??
          mostHundredsFor(behind.split(SPOKEN)[0] ?? '') ??
          mostHundredsFor(text) ??
          9);
    return digitsFor(said, mostHundreds);
  });
  return WRITTEN.reduce((said, [form, digits]) => said.replace(form, digits), spoken)
    .replace(SCALED, (said) => String(scaled(said)))
    .replace(/(\d\.\d) k\b/gi, '$1k')
    .replace(
      WITH_CENTS,
      (_, whole: string, unit: string, cents: string) =>
        `${whole}.${cents.padStart(2, '0')} ${unit}`,
    )
    .replace(CENTS_ALONE, (_, cents: string) => `0.${cents.padStart(2, '0')}`);
}

const scaled = (said: string) =>
  [...said.matchAll(/([\d.]+) ?([a-z]+)/gi)].reduce(
    (sum, [, digits, scale = '']) =>
      sum + Number(digits) * (SCALES.get(scale.toLowerCase().replace(/s$/, '')) ?? 1),
    0,
  );

/** Words for one number, or for a price: its pounds and its pence. */
function digitsFor(said: string, mostHundreds: () => number): string {
  const [whole = '', tenths] = said.toLowerCase().split(/ point /);
  const [first = 0, second, third, ...more] = numbersOf(whole);
  if (tenths) return `${first}.${numbersOf(tenths).join('')}`;
  // 'One' alone mostly stands for a thing, and some scales are names: Grand Canyon.
  if (second === undefined) return /^(?:one|grand|millions?)$/i.test(said) ? said : String(first);
  // seventy eight seventy eight · about forty five forty six
  const isAgain = second === first || (first >= 10 && second === first + 1);
  if (isAgain && third === undefined) return String(second);
  const rest = [first, second, third, ...more].filter((number) => number !== undefined);
  if (third === undefined && second < 100 && (second >= 10 || / oh? /.test(whole))) {
    return first <= mostHundreds()
      ? String(first * 100 + second)
      : `${first}.${String(second).padStart(2, '0')}`;
  }
  // eighty nine nine nine · two eighteen forty
  if (third !== undefined && more.length === 0) {
    const isHundreds = first < 10 && (second >= 10 || /^\w+ oh? /.test(whole));
    if (isHundreds && third >= 10) return `${first * 100 + second}.${third}`;
    if (second < 10 && third < 10) return `${first}.${second}${third}`;
    if (first === 1 && second < 10) return `one ${second}.${third}`;
  }
  return rest.join(second < 100 ? ' ' : ', ');
}

/** The numbers that words make, each as large as it can be: "two eighteen forty" is 2, 18 and 40. */
function numbersOf(words: string): number[] {
  const numbers: number[] = [];
  let [whole, group, last] = [0, 0, 0];
  /** What the next word, and the next scale, have to stay below to belong to the same number. */
  let [room, scaleRoom] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY];
  const finish = (number: number) => {
    numbers.push(number);
    [whole, scaleRoom] = [0, Number.POSITIVE_INFINITY];
  };
  for (const word of words.split(/[ -]+/)) {
    const scale = SCALES.get(word.replace(/s$/, ''));
    const value = VALUES.get(word) ?? 0;
    if (scale === 100) {
      // three hundred three hundred and twelve
      if (group >= 100) finish(whole + group - last);
      [group, room] = [(group >= 100 ? last : group || 1) * 100, 100];
    } else if (scale) {
      if (scale >= scaleRoom) finish(whole);
      [whole, group, room, scaleRoom] = [whole + (group || 1) * scale, 0, scale, scale];
    } else if (value) {
      if (value >= room) {
        finish(whole + group);
        group = 0;
      }
      [group, last] = [group + value, value];
      room = value < 20 ? 1 : 10;
    }
  }
  return [...numbers, whole + group];
}
