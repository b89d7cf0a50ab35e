/*
 * Checks the sentence that `loadPeek` builds for each place. Every row gives a key, the one call
 * that the fake server answers, its data, and the expected text or null.
 */
import { expect, test, vi } from 'vitest';
import { fakeServer } from '../../testServer';
import { loadPeek } from './loadPeek';

// Vitest lifts this above the imports, so the replacement is in place before `loadPeek` and what
// it imports are loaded.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * `percent` can be left out; the goal 海边 does so to show that a missing value reads as 0%.
 */
const goal = (title: string, status: string, percent?: number) => ({ title, status, percent });

// The reminders stand on both sides of the limit: 49 are counted, 50 get the open-ended wording.
// In the last row the active goal is told although a reached one comes before it.
test.each([
  [
    'tab:family',
    'GET /family/me',
    { memberCount: 2, largeAmountThreshold: null },
    '家里 2 个人 · 大额商量还没设',
  ],
  [
    'tab:family',
    'GET /family/me',
    { memberCount: 2, largeAmountThreshold: 2000 },
    '家里 2 个人 · 大额商量 ¥2,000.00',
  ],
  ['tab:records', 'GET /stats/overview', { expense: 12.5 }, '本月支出 ¥12.50'],
  [
    'tab:remind',
    'GET /reminders?pageSize=100',
    Array(49).fill({ status: 'pending' }),
    '手上还有 49 件待办',
  ],
  [
    'tab:remind',
    'GET /reminders?pageSize=100',
    Array(50).fill({ status: 'pending' }),
    '手上还有 50 件以上待办',
  ],
  [
    'tab:stats',
    'GET /stats/collab',
    { confirm: { n: 3 }, cases: { done: 1, total: 4 } },
    '这个月一起确认了 3 笔；事卡 1/4 件办完',
  ],
  ['tab:stats', 'GET /stats/collab', null, null],
  [
    'sheet:savings',
    'GET /savings',
    { items: [{ dueNow: true }, { dueNow: false }] },
    '共 2 个存钱计划，1 个该存了',
  ],
  ['sheet:goals', 'GET /goals', { items: [] }, '还没有目标'],
  [
    'sheet:goals',
    'GET /goals',
    { items: [goal('车', 'reached', 100), goal('海边', 'active')] },
    '共 2 个目标；最近一个「海边」完成 0%',
  ],
])('%s with %s %j tells %s', async (key, call, data, text) => {
  fakeServer({ [call]: { data } });
  expect(await loadPeek(key)).toBe(text);
});
