import { type ReactNode, useContext, useEffect } from 'react';
import { messageOf } from '../../core/net/apiError';
import { useOnline } from '../../core/net/connection';
import type { Reading } from '../../core/net/useRead';
import type { Tip } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { ScrollTop } from '../kit/scrollTop';
import { ErrLine } from '../page/ErrLine';
import { Banner } from './Banner';
import { SkeletonRows } from './SkeletonRows';

interface ListingProps<T> {
  list: Reading<T>;
  /** What was done, or may not begin now. */
  tip?: Tip | null;
  /** Why the last write failed, where no form tells it. */
  error?: string;
  /** What the user reads while there is no connection. */
  offline?: string;
  /** Of a failure that has no words of its own. */
  failed?: string;
  /** Stands in the list's place until it is there. */
  waiting?: ReactNode;
  children: (data: T) => ReactNode;
}

/** A list with all that can be said of it: no connection, what was done, why it didn't come. */
export function Listing<T>(props: ListingProps<T>) {
  const { list, tip, error, offline, waiting = <SkeletonRows />, children } = props;
  const t = useT();
  const online = useOnline();
  // Who has scrolled down a long list learns of a refusal all the same.
  const refusal = error || (tip?.refused && tip);
  const scrollToTop = useContext(ScrollTop);
  useEffect(() => {
    if (refusal) scrollToTop();
  }, [refusal, scrollToTop]);
  return (
    <>
      {offline && !online && <Banner tone="warn" text={offline} />}
      {tip && <Banner tone={tip.refused ? 'danger' : 'ok'} text={tip.text} />}
      {error ? <Banner tone="danger" text={error} /> : null}
      {list.error && (
        <ErrLine
          text={messageOf(list.error, props.failed ?? t('sh.common.loadFailed'))}
          onRetry={list.reload}
        />
      )}
      {list.data === undefined ? !list.error && waiting : children(list.data)}
    </>
  );
}
