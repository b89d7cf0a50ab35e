import type { IntentResult, ParsedRecord } from '../../contract/intent.ts';
import type { Member } from '../family/families.ts';
import { PAID_WHOLE, SHARED } from './sums/shares.ts';
import { anyOf, PARTNER } from './words/people.ts';

/** 给小雨买裙子，和同事一人一半 was shared with somebody else. */
const NOT_FOR = '(?<!(?:给|帮|替|为|\\bfor|\\bfor my) ?)';

const WHOLE_SHARED = new RegExp(
  [
    `\\d\\D*(?:${SHARED.source})\\D*$`,
    `(?:${SHARED.source}).*\\d(?:${PAID_WHOLE.source})\\D*$`,
    // 平分房租3000, but not 平分下来每人30
    '(?:平分|分摊)(?!\\D*(?:后|下来|每|各|人|花|付|出))[一-龥]+\\s*\\d',
  ].join('|'),
  'i',
);

/** Says of somebody that they laid out the money: 她付的, 小雨买的单, Sam paid. */
const paidBy = (who: string) =>
  new RegExp(
    `(?<![给帮替为和跟与])(?:${who})(?:今天|刚才?|先|都|也|来|全|已经)*(?:[付垫掏]|出(?=[了的钱\\s\\d])|[买结]了?的?[单账]|请[了的客])(?!了?(?:一半|自己))|` +
      `\\b(?:${who}) (?:has |already |just )*paid\\b(?! (?:me|half|back)\\b)|\\bpaid by (?:my )?(?:${who})\\b`,
    'i',
  );
const PAID_ONESELF =
  /我(?:先|都|也|来|全|已经)*(?:[付垫掏出]|[买结]了?的?[单账]|请[了的客])|\bI (?:just )?paid\b/i;

/** Who of those that share a bill has paid it, where it wasn't the user. */
function payerAmong(sharers: readonly Member[], text: string): Member | undefined {
  if (PAID_ONESELF.test(text)) return undefined;
  const [only, ...more] = sharers;
  if (only && more.length === 0) {
    return paidBy(anyOf([only.nickname], PARTNER, '[他她]', 'TA', 's?he')).test(text)
      ? only
      : undefined;
  }
  return sharers.find(({ nickname }) => paidBy(anyOf([nickname])).test(text));
}

/**
 * An entry is what its author paid. Of what another member did, its author bears all, so nobody comes to
 * owe them a part of it.
 */
export function oweNothingToAuthor(result: IntentResult, userId: number): IntentResult {
  const { record } = result;
  return record?.paid_by ? { ...result, record: { ...record, shared_by: [userId] } } : result;
}

/**
 * A bill that the user shares with people of the household is spent there in full, and the settlement
 * divides it: of 和小雨吃饭花了120，一人一半 the entry is 120, borne by the two.
 */
export function keepWholeAtHome(
  result: IntentResult,
  userId: number,
  others: readonly Member[],
): IntentResult {
  const [only, ...more] = others;
  const named = others.filter(({ nickname }) =>
    new RegExp(`${NOT_FOR}${anyOf([nickname])}`, 'i').test(result.text),
  );
  // 他妈的医药费我们出一半 is shared with whoever else pays for it.
  const isPartner = new RegExp(
    `${NOT_FOR}(?:(?<=[和跟与])(?:${PARTNER})|(?:${PARTNER})(?!的))`,
    'i',
  ).test(result.text);
  const sharers = named.length === 0 && isPartner && only && more.length === 0 ? [only] : named;
  if (sharers.length === 0) return result;
  const payer = payerAmong(sharers, result.text);
  const keepWhole = (entry: ParsedRecord): ParsedRecord => {
    const { share_of, ...rest } = entry;
    // 120，AA tells the whole bill, and not by how many it is to be divided.
    const whole = share_of ?? (WHOLE_SHARED.test(result.text) ? entry.amount : null);
    if (!whole || !entry.amount) return entry;
    if (share_of && Math.round(whole / entry.amount) !== sharers.length + 1) return entry;
    return {
      ...rest,
      amount: whole,
      shared_by: [userId, ...sharers.map(({ user_id }) => user_id)],
      ...(payer && { paid_by: payer.nickname }),
    };
  };
  const { record, records } = result;
  return {
    ...result,
    ...(record && { record: keepWhole(record) }),
    ...(records && { records: records.map(keepWhole) }),
  };
}
