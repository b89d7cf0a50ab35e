const FAMILY =
  'm[uo]m(?:my)?|mother|dad(?:dy)?|father|gran(?:dma|ny|dad|dpa)?|nan|wife|husband|son|daughter|sister|brother|boy|girl|kid|child|baby|toddler|niece|nephew';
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
const MANY = new RegExp(SEVERAL, 'i');

const countIn = (list: string) =>
  list
    .split(/,? and |, | & | plus /i)
    .reduce((count, person) => count + Number(MANY.exec(person)?.[1] ?? 1), 0);

/** For how many people something was that names them one by one; 0 where it names none. */
export function countNamed(text: string): number {
  const list = FOR.exec(text)?.[1];
  if (list) return countIn(list);
  const along = WITH.exec(text)?.[1];
  return along ? countIn(along) + 1 : 0;
}
