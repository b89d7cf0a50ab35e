const FAMILY =
  'm[uo]m(?:my)?|mother|dad(?:dy)?|father|gran(?:dma|ny|dad|dpa)?|nan|wife|husband|son|daughter|sister|brother|boy|girl|kid|child|baby|toddler|niece|nephew|twins|parents|grandparents|in-laws';
const OTHERS =
  '(?:girl|boy)?friend|partner|mate|flatmate|colleague|neighbou?r|teacher|aunt(?:ie)?|uncle|cousin|me|him|her|myself|(?-i:[A-Z][a-z]+)';
const WHOSE =
  '(?:(?:my|our|the|his|her|a) )?(?:(?:little|big|older|younger|best|oldest|youngest) )?';
const SEVERAL =
  '(?:(?:my|our|the) )?([2-9]) (?:boys|girls|kids|children|sons|daughters|sisters|brothers|friends|mates|grandkids|cousins)';
const listOf = (person: string) =>
  `((?:${SEVERAL}|${WHOSE}(?:${person}))(?![a-z'])(?:(?:, and|,| and| &| plus) (?:${SEVERAL}|${WHOSE}(?:${person}))(?![a-z']))+)`;

/** Those that something was for: tickets for me and the 2 boys. */
const FOR = new RegExp(`\\b(?:for|bought|got) ${listOf(`${FAMILY}|${OTHERS}`)}`, 'i');
/** Those of the family whom one took along; friends pay for themselves. */
const WITH = new RegExp(`\\b(?:with|took) ${listOf(FAMILY)}`, 'i');
/** Several who had the same: me, mum and auntie Jean had our nails done. */
const PERSON = `(?:${SEVERAL}|${WHOSE}(?:${FAMILY}|${OTHERS}|i)(?: (?-i:[A-Z][a-z]+))?)(?![a-z'])`;
const GROUP = new RegExp(
  `(?<!\\b(?:with|from|between|and) )\\b((?:me )?${PERSON}(?:(?:, and|,| and| &| plus) ${PERSON})+)`,
  'i',
);
/** Of them each pays alone. */
const SHARED = /\b(?:split|shared?|between|among|went halves)\b/i;
const MANY = new RegExp(SEVERAL, 'i');
/** 2 adults and a toddler */
const COUNTED =
  /\b(\d|an?|one) (?:adults?|child(?:ren)?|kids?|toddlers?|seniors?|students?|teen(?:ager)?s?|pensioners?|grown-?ups?)\b/gi;

const PAIR = /\b(?:twins|parents|grandparents|in-laws)\b/i;

const countIn = (list: string) =>
  list
    .split(/,? and |, | & | plus |(?<=^me) /i)
    .map((person) => (PAIR.test(person) ? 2 : Number(MANY.exec(person)?.[1] ?? 1)))
    .reduce((all, size) => all + size, 0);

/** For how many people something was that names them one by one; 0 where it names none. */
export function countNamed(text: string): number {
  const list = FOR.exec(text)?.[1];
  if (list) return countIn(list);
  const along = WITH.exec(text)?.[1];
  if (along) return countIn(along) + 1;
  const group = SHARED.test(text) ? null : GROUP.exec(text)?.[1];
  if (group) return countIn(group);
  const counted = Array.from(text.matchAll(COUNTED), ([, count]) => Number(count) || 1);
  return counted.length > 1 ? counted.reduce((all, count) => all + count, 0) : 0;
}
