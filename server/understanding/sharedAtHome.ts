import type { IntentResult, ParsedRecord } from '../../src/understand/intent.ts';
import type { Member } from '../family/families.ts';
import { SHARED } from './sums/shares.ts';
import { anyOf, PARTNER } from './words/people.ts';

/** 给小雨买裙子，和同事一人一半 was shared with somebody else. */
const NOT_FOR = '(?<!(?:给|帮|替|为|\\bfor|\\bfor my) ?)';

const WHOLE_SHARED = new RegExp(`\\d\\D*(?:${SHARED.source})\\D*$`, 'i');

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
  const isPartner = new RegExp(`${NOT_FOR}(?:${PARTNER})`, 'i').test(result.text);
  const sharers = named.length === 0 && isPartner && only && more.length === 0 ? [only] : named;
  if (sharers.length === 0) return result;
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
    };
  };
  const { record, records } = result;
  return {
    ...result,
    ...(record && { record: keepWhole(record) }),
    ...(records && { records: records.map(keepWhole) }),
  };
}
