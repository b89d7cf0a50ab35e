/*
 * Checks what the service returns when the connection is lost or a reply lacks parts, against a
 * fake server.
 */
import { beforeEach, expect, test } from 'vitest';
import { keyValue } from '../core/store/keyValue';
import { fakeServer } from '../testServer';
import { fetchByTag, fetchMonthlyTrend, fetchOverview, fetchTopics } from './service';

beforeEach(() => keyValue.clear());

test('without a connection the totals of the same days come back, and no others', async () => {
  const march = { start: '2026-03-01', end: '2026-03-31' };
  const { answers } = fakeServer({
    'GET /stats/overview?start=2026-03-01&end=2026-03-31': { data: { expense: 3 } },
    'GET /stats/overview': { data: { expense: 12 } },
  });
  await fetchOverview(march);
  await fetchOverview({ start: '', end: '' });
  // The answers are lost after both reads have succeeded, so what comes back next must have been
  // kept from them.
  for (const call of Object.keys(answers)) answers[call] = 'lost';
  expect(await fetchOverview(march)).toEqual({ expense: 3 });
  expect(await fetchOverview()).toEqual({ expense: 12 });
  // A start without an end was not read before, so there is nothing to fall back on.
  await expect(fetchOverview({ start: '2026-03-01' })).rejects.toMatchObject({ code: -1 });
});

test('what may be missing in a reply', async () => {
  const { calls } = fakeServer({
    'GET /stats/by-tag': { data: [], note: 5 } as { data: unknown },
    'GET /topics?limit=20': { data: { items: null } },
    'GET /stats/monthly-trend': { data: [] },
  });
  expect(await fetchByTag()).toEqual({ rows: [], note: null });
  expect(await fetchTopics()).toEqual([]);
  // Year 0 is falsy and is sent as null, which reaches the address without a query.
  await fetchMonthlyTrend(0);
  expect(calls).toHaveLength(3);
});
