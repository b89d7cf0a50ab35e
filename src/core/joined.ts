/** Whether two values say the same; null, "" and what is missing all say nothing. */
const isSame = (one: unknown, other: unknown) =>
  JSON.stringify(one ?? '') === JSON.stringify(other ?? '');

/** Whether somebody wants to change a value that another has changed since, into something else. */
export const isClash = (seen: unknown, mine: unknown, now: unknown) =>
  !isSame(seen, now) && !isSame(mine, now);

type Facts<Value> = ReadonlyMap<string, Value>;

function joinedFacts<Value>(seen: Facts<Value>, mine: Facts<Value>, now: Facts<Value>) {
  const isOrdered = [...mine.keys()].join('\n') !== [...seen.keys()].join('\n');
  const [first, then] = isOrdered ? [mine, now] : [now, mine];
  const names = [...new Set([...first.keys(), ...then.keys()])];
  const changed = names.filter((name) => !isSame(seen.get(name), mine.get(name)));
  return {
    facts: names.map((name) => [name, (changed.includes(name) ? mine : now).get(name)] as const),
    clashes: changed.filter((name) => isClash(seen.get(name), mine.get(name), now.get(name))),
  };
}

/**
 * What two people have made of one thing, field by field: as one of them has `seen` it and wants it,
 * `mine`, and as the other has left it, `now`. What only one of them has changed is kept from both. Where
 * both have, `mine` stands, and the field is one of the `clashes`.
 */
export function joined<Thing extends object>(seen: Thing, mine: Thing, now: Thing) {
  const factsOf = (thing: Thing) => new Map<string, unknown>(Object.entries(thing));
  const { facts, clashes } = joinedFacts(factsOf(seen), factsOf(mine), factsOf(now));
  return { thing: Object.fromEntries(facts) as Thing, clashes: clashes as (keyof Thing)[] };
}

interface Part {
  name: string;
  amount: number;
}

/** The same for what is divided into named parts; `clashes` are their names. */
export function joinedParts(seen: readonly Part[], mine: readonly Part[], now: readonly Part[]) {
  const factsOf = (parts: readonly Part[]) =>
    new Map(parts.map(({ name, amount }) => [name, amount]));
  const { facts, clashes } = joinedFacts(factsOf(seen), factsOf(mine), factsOf(now));
  const parts = facts.flatMap(([name, amount]) => (amount === undefined ? [] : { name, amount }));
  return { parts, clashes };
}
