/** Words that name nothing to pay for. */
const FILLING = new Set(
  (
    'a an the this that these those it its i me my we us our you your he him his she her they them their one another ' +
    'and or but so then than plus also too again just only even well like about around some any all both each every ' +
    'for on in at to of from by with without off up out over down into as if when while after before until till now ' +
    "is are was were be been am do did does have has had got get gets getting can could will would not no yes it's that's i've i'm " +
    'paid pay pays paying payed spend spent cost costs came come comes coming became become gave give given took take takes taken put went go goes going ' +
    'bought buy ordered grabbed sold sell selling stayed ate eat sent handed told said say says wanted want asked charged charge thought think guess reckon won works worked ' +
    'ended end being finally left back there here today split shared reduced rounded filled chipped make made call let lets hang scratch ' +
    'yeah yep right sure lol ok okay oh ah um uh er hmm wait sorry mean exact exactly actually lah which something somewhere ' +
    'total price sale bill rest change coupon voucher discount offer deal tip tipped tax vat net gross minus less fee service surcharge delivery shipping postage handling ' +
    'apiece pop part half share portion top small extra people person head everyone times rm rs ksh'
  ).split(' '),
);
/**
 * Bare alternatives without a group around them, so a pattern that builds on this string has to
 * wrap it in one, or its anchors would bind only to the outermost units.
 */
export const MEASURES =
  'years?|yrs?|months?|hours?|h(?:rs?)?|minutes?|mins?|weeks?|days?|nights?|miles?|km|kg|kilos?|g|grams?|jin|ml|l|inch|watts?|oct(?:ane)?|gb|gig|mb|mbps|gallons?|lit(?:er|re)s?|met(?:er|re)s?';
/**
 * Tests lower-case words only, which both callers of isFilling see to. The anchors keep a word
 * that merely begins like a unit, such as "daylight", from counting as one.
 */
const MEASURE = new RegExp(`^(?:${MEASURES})$`);
const isFilling = (word: string) => FILLING.has(word) || MEASURE.test(word);

/** Whether words tell of something to pay for. */
export const namesThing = (words: string) =>
  (words.toLowerCase().match(/[a-z][a-z'-]+/g) ?? []).some((word) => !isFilling(word));

/** Whether a text begins with things of a kind: " iced coffees, 12". */
export function namesSeveral(text: string): boolean {
  // The run stops at the first digit or punctuation mark, so " iced coffees, 12" gives "iced" and
  // "coffees". Without a leading space and word the list is empty and the answer false.
  const words = /^(?: [a-z'-]+)+/i.exec(text)?.[0].toLowerCase().slice(1).split(' ') ?? [];
  // -1 where no word is filling; 0 where the first one is, which leaves nothing to look at below:
  // " for tickets" is false.
  const end = words.findIndex(isFilling);
  // Looks at three words at most. A plural is guessed from its ending: "coffees" passes, while
  // "glass", "tennis" and "bus" don't.
  return words.slice(0, end < 0 ? 3 : Math.min(end, 3)).some((word) => /[^siu]s$/.test(word));
}
