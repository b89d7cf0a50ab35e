import { localIsoNow } from '../../core/dates';
import { keyValue } from '../../core/store/keyValue';
import { fetchRecords } from '../../ledger/records';

/** What others of the family have just recorded. */
export interface PartnerTip {
  /** Of the one who did; "" when it were several. */
  name: string;
  n: number;
  newestAt: string;
}

const SEEN_AT = 'tbk.partnerTipSeenAt';
const RECENT_MS = 30 * 60_000;

const loadPartnerTipSeenAt = () => keyValue.getItem(SEEN_AT).catch(() => null);

export const markPartnerTipSeen = (at: string) => keyValue.setItem(SEEN_AT, at).catch(() => {});

/** What others recorded within the last half hour, or since the user last looked; null when nothing. */
export async function readPartnerTip(): Promise<PartnerTip | null> {
  const floor = localIsoNow(new Date(Date.now() - RECENT_MS))
    .slice(0, 19)
    .replace('T', ' ');
  const seenAt = await loadPartnerTipSeenAt();
  const since = seenAt && seenAt > floor ? seenAt : floor;
  const { list } = await fetchRecords({ author: 'ta', pageSize: 20 });
  const fresh = list.filter(
    ({ voided_at, confirm_status, created_at }) =>
      !voided_at && confirm_status !== 'rejected' && (created_at ?? '') > since,
  );
  const [first] = fresh;
  if (!first) return null;
  const newest = fresh.reduce((a, b) => ((b.created_at ?? '') > (a.created_at ?? '') ? b : a));
  const byOne = fresh.every(({ user_id }) => (user_id ?? 0) === (first.user_id ?? 0));
  return {
    name: byOne ? (newest.user_name ?? '') : '',
    n: fresh.length,
    newestAt: newest.created_at ?? '',
  };
}
