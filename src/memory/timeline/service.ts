import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';

/** What she remembers of some days, of the last 30 when none are named; works without a connection. */
export const fetchTimeline = (from?: string, to?: string) =>
  cachedRead(
    `timeline.${from || 'default'}.${to || 'default'}`,
    () => request('GET /timeline', { query: { from, to } }),
    from || to ? '' : undefined,
  );
