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
  ['lakh', 100_000],
  ['million', 1_000_000],
]);

const UNDER_100 = `(?:(?:${TENS.join('|')})(?:[ -](?:${ONES.slice(0, 9).join('|')}))?|${ONES.join('|')})`;
const SCALE = `(?:${[...SCALES.keys()].join('|')})`;
/** a hundred and forty five · two thousand one hundred · twenty-nine */
const NUMBER = `(?:(?:an? |${UNDER_100} )${SCALE}(?:(?: and)? ${UNDER_100}(?: ${SCALE})?)*|${UNDER_100})`;
/** Behind a number: thirty four ninety nine, one twenty, six oh five. */
const NEXT = `(?: (?:${UNDER_100}|(?:oh|o) (?:${ONES.slice(0, 9).join('|')})))?`;
const SPOKEN = new RegExp(`\\b(${NUMBER})(${NEXT})\\b`, 'gi');

/** What costs hundreds: "eight fifty" of it is 850, and 8.50 of anything else. */
const DEAR =
  /\b(?:rent|mortgage|insurance|nursery|tuition|school fees|wages?|salary|pay ?check|paid me|flights?|laptop|phone|sofa|fridge|boiler|tyres?|tires?|deposit|loan|holiday|registration|council tax)\b/i;

/** "One fifty" of it is 1.50, and 150 of anything else. */
const CHEAP =
  /\b(?:coffee|tea|latte|soda|coke|water|juice|buns?|cookies?|cand(?:y|ies)|bread|milk|eggs|donuts?|doughnuts?|snacks?|stamps?|bus|crisps|chips|lollipops?|pastry|bagel)\b/i;

/** Sums with a name of their own. */
const NAMED: readonly (readonly [RegExp, string])[] = [
  [/\ba tenner\b/gi, '10'],
  [/\ba fiver\b/gi, '5'],
  [/\ba buck (?=\w+ty\b)/gi, '1 dollars '],
  [/\ba (?:buck|quid|pound|dollar|euro)\b/gi, '1 dollars'],
  [/\bhalf a dozen\b/gi, '6'],
  [/\ba dozen\b/gi, '12'],
];
/** 1.2 lakh · 5 grand */
const SCALED = new RegExp(`\\b(\\d+(?:\\.\\d+)?) (${SCALE})\\b`, 'gi');
/** 19 pounds 80 · 73 dollars and 20 cents · 99p */
const WITH_CENTS =
  /\b(\d+) (pounds?|quid|dollars?|bucks?|euros?)(?: and)? (\d\d)(?: ?(?:cents?|pence|p))?\b(?! ?\w+s\b)/gi;
const CENTS_ALONE = /\b(\d\d?) ?(?:cents?|pence|p)\b/gi;

/** Brings numbers that are written in English words into digits: "two hundred and thirty" is 230. */
export function withDigits(text: string): string {
  const isDear = DEAR.test(text);
  const isCheap = CHEAP.test(text);
  return NAMED.reduce((said, [name, value]) => said.replace(name, value), text)
    .replace(SCALED, (_, digits: string, scale: string) =>
      String(Number(digits) * (SCALES.get(scale.toLowerCase()) ?? 1)),
    )
    .replace(SPOKEN, (said: string, number: string, next = '') => {
      const value = valueOfWords(number);
      // 'One' alone mostly stands for a thing.
      if (!next) return value === 1 ? said : String(value);
      const rest = valueOfWords(next.replace(/\bo(?:h)? /i, ''));
      if (rest < 10 && !/\bo/i.test(next)) return `${value} ${rest}`;
      const isHundreds = value < 10 && (isDear || (value === 1 && !isCheap));
      return isHundreds ? String(value * 100 + rest) : `${value}.${String(rest).padStart(2, '0')}`;
    })
    .replace(
      WITH_CENTS,
      (_, whole: string, unit: string, cents: string) =>
        `${whole}.${cents.padStart(2, '0')} ${unit}`,
    )
    .replace(CENTS_ALONE, (_, cents: string) => `0.${cents.padStart(2, '0')}`);
}

function valueOfWords(words: string): number {
  let total = 0;
  let group = 0;
  for (const word of words.toLowerCase().split(/[ -]+/)) {
    const scale = SCALES.get(word);
    if (scale === 100) group = (group || 1) * scale;
    else if (scale) {
      total += (group || 1) * scale;
      group = 0;
    } else group += VALUES.get(word) ?? 0;
  }
  return total + group;
}
