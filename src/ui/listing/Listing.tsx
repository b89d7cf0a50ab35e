import type { ReactNode } from 'react';
import { messageOf } from '../../core/net/apiError';
import { ClosedFeature } from '../../core/net/closedFeature';
import type { Reading } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { ErrLine } from '../page/ErrLine';
import { Failure } from '../page/Failure';
import { EmptyBox } from './EmptyBox';
import { Notices, type NoticesProps } from './Notices';
import { SkeletonRows } from './SkeletonRows';

interface ListingProps<T> extends NoticesProps {
  list: Reading<T>;
  /** Of a failure that has no words of its own. */
  failed?: string;
  /** Stands in the list's place until it is there. */
  waiting?: ReactNode;
  children: (data: T) => ReactNode;
}

/** A list with all that can be said of it: no connection, what was done, why it didn't come. */
export function Listing<T>(props: ListingProps<T>) {
  const { list, failed, waiting = <SkeletonRows />, children, offline, ...notices } = props;
  const t = useT();
  const Failed = list.data === undefined ? Failure : ErrLine;
  return (
    <>
      {/* What the phone has kept is there, or the failure says how things stand. */}
      <Notices {...notices} offline={list.data === undefined && list.error ? undefined : offline} />
      {list.error instanceof ClosedFeature ? (
        <EmptyBox text={list.error.message} />
      ) : (
        list.error && (
          <Failed
            text={messageOf(list.error, failed ?? t('sh.common.loadFailed'))}
            onRetry={list.reload}
          />
        )
      )}
      {list.data === undefined ? !list.error && waiting : children(list.data)}
    </>
  );
}
