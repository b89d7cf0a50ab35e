/*
 * Covers the states in which the entries are missing or out of date. The two components split the
 * work by whether a list with entries is at hand: if so, an error becomes a line above it; if not,
 * NoRecords fills the space.
 */
import { messageOf } from '../../../core/net/apiError';
import { useT } from '../../../i18n/i18n';
import { SkeletonRows } from '../../../ui/listing/SkeletonRows';
import { EmptyPoseBlock } from '../../../ui/mascot/EmptyPoseBlock';
import { ErrLine } from '../../../ui/page/ErrLine';
import { Failure } from '../../../ui/page/Failure';
import { isNarrowed } from '../filters';
import { useLedger, useScreenState } from '../useScreen';

/** Why the last list didn't come, over the one before. */
export function LoadError() {
  const t = useT();
  const { data, error, reload } = useLedger().entries;
  if (!error || !data?.list.length) return null;
  return <ErrLine text={messageOf(error, t('rec.loadFailed'))} onRetry={reload} />;
}

/** Stands in place of the entries while there are none. */
export function NoRecords() {
  const t = useT();
  const { data, loading, error, reload } = useLedger().entries;
  const filters = useScreenState((state) => state.filters);
  // The order below matters: an error wins over loading, and the reasons for an empty list are
  // given only once one has really come. A search is named before the other filters.
  if (data?.list.length) return null;
  if (error) return <Failure text={messageOf(error, t('rec.loadFailed'))} onRetry={reload} />;
  if (loading || !data) return <SkeletonRows />;
  if (filters.remark) return <EmptyPoseBlock pose="search" text={t('rec.emptySearch')} />;
  if (isNarrowed(filters)) return <EmptyPoseBlock pose="search" text={t('rec.emptyRange')} />;
  return <EmptyPoseBlock pose="spread" text={t('rec.empty')} />;
}
