import { useContext, useEffect } from 'react';
import { useOnline } from '../../core/net/connection';
import type { Tip } from '../../core/net/useSheetWrites';
import { ScrollTop } from '../kit/scrollTop';
import { Banner } from './Banner';

export interface NoticesProps {
  /** What was done, or may not begin now. */
  tip?: Tip | null;
  /** Why the last write failed, where no form tells it. */
  error?: string;
  /** What the user reads while there is no connection. */
  offline?: string;
}

/** How things stand on a screen, above all else that it shows. */
export function Notices({ tip, error, offline }: NoticesProps) {
  const online = useOnline();
  // What was refused for want of a connection may begin once it is back.
  const news = tip?.refused && online ? null : tip;
  // Who has scrolled down a long list learns of a refusal all the same.
  const refusal = error || (news?.refused && news);
  const scrollToTop = useContext(ScrollTop);
  useEffect(() => {
    if (refusal) scrollToTop();
  }, [refusal, scrollToTop]);
  return (
    <>
      {offline && !online && <Banner tone="warn" text={offline} />}
      {news && <Banner tone={news.refused ? 'danger' : 'ok'} text={news.text} />}
      {error ? <Banner tone="danger" text={error} /> : null}
    </>
  );
}
