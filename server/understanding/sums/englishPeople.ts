const NAME = '(?-i:[A-Z][a-z]+)';
const FAMILY =
  'm[uo]m(?:my)?|mother|dad(?:dy)?|father|gran(?:dma|ny|dad|dpa)?|nan|wife|husband|son|daughter|sister|brother|boy|girl|kid|child|baby|toddler|niece|nephew|twins|parents|grandparents|in-laws';
const OTHERS =
  '(?:girl|boy)?friend|partner|mate|flatmate|colleague|neighbou?r|teacher|aunt(?:ie)?|uncle|cousin';
const WHOSE =
  '(?:(?:my|our|the|his|her|a) )?(?:(?:little|big|older|younger|best|oldest|youngest) )?';
const SEVERAL =
  '(?:(?:my|our|the) )?[2-9] (?:boys|girls|kids|children|sons|daughters|sisters|brothers|friends|mates|grandkids|cousins)';
const relative = (kinds: string) => `(?:${SEVERAL}|${WHOSE}(?:${kinds})(?: ${NAME})?)(?![a-z'])`;
const ANYONE = `(?:${relative(`${FAMILY}|${OTHERS}`)}|(?:me|him|her|myself|i|${NAME})(?![a-z']))`;
/** me mum and auntie Jean; Ruby, Theo and Max */
const listOf = (person: string) => `((?:me )?${person}(?:(?:, and|,| and| &| plus)? ${person})+)`;

/** Those that something was for: tickets for me and the 2 boys. */
const FOR = new RegExp(`\\b(?:for|bought|got) ${listOf(ANYONE)}`, 'i');
/** Those of the family whom one took along; friends pay for themselves. */
const WITH = new RegExp(`\\b(?:with|took) ${listOf(relative(FAMILY))}`, 'i');
/** Several who had the same: mum, dad and I had our eyes tested. */
const TOGETHER = new RegExp(`(?<!\\b(?:with|from|between|and) )\\b${listOf(ANYONE)}`, 'i');
/** Of them each pays alone. */
const SHARED = /\b(?:split|shared?|between|among|went halves)\b/i;

/** Those who pay a part each: split with Tom and Nina, between me, Tom and Nina. */
const SPLIT_WITH = new RegExp(`\\bsplit\\b.* (?:with|(between|among)) ${listOf(ANYONE)}`, 'i');

const PERSON = new RegExp(`\\b${ANYONE}`, 'gi');
const PAIR = /\b(?:twins|parents|grandparents|in-laws)\b/i;
/** 2 adults and a toddler */
const COUNTED =
  /\b(\d|an?|one) (?:adults?|child(?:ren)?|kids?|toddlers?|seniors?|students?|teen(?:ager)?s?|pensioners?|grown-?ups?)\b/gi;

const sumOf = (sizes: readonly number[]) => sizes.reduce((all, size) => all + size, 0);
const countIn = (list: string) =>
  sumOf(
    Array.from(list.matchAll(PERSON), ([person]) =>
      PAIR.test(person) ? 2 : Number(/\d/.exec(person)?.[0] ?? 1),
    ),
  );

/** Among how many a bill was split that names them one by one; 0 where it names none, or only one. */
export function countSharing(text: string): number {
  const [, amongAll, list] = SPLIT_WITH.exec(text) ?? [];
  return list ? countIn(list) + (amongAll ? 0 : 1) : 0;
}

/** For how many people something was that names them one by one; 0 where it names none. */
export function countNamed(text: string): number {
  const list = FOR.exec(text)?.[1];
  if (list) return countIn(list);
  const along = WITH.exec(text)?.[1];
  if (along) return countIn(along) + 1;
  const group = SHARED.test(text) ? null : TOGETHER.exec(text)?.[1];
  if (group) return countIn(group);
  const counted = Array.from(text.matchAll(COUNTED), ([, count]) => Number(count) || 1);
  return counted.length > 1 ? sumOf(counted) : 0;
}
