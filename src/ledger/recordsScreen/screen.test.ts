/*
 * Drives a records screen without drawing it: the tests call its methods and read its store, while
 * fetchRecords gives promises that they settle by hand. Loads are numbered from 0 in the order in
 * which they start, so a test can answer an old load after a newer one, or look at the state while
 * one is still open. The queue isn't replaced, so what a test puts there is really read back.
 */
import { expect, test, vi } from 'vitest';
import { ApiError } from '../../core/net/apiError';
import { enqueue, removeByKey } from '../queue';
import { fetchRecords, type LedgerRecord, type RecordsPage } from '../records';
import { createRecordsScreen } from './screen';

// Only the two reads are replaced, and the rest of the module keeps its real code. The month's
// check has its own answer, so it never counts as a load.
vi.mock('../records', async (original) => ({
  ...(await original<object>()),
  fetchRecords: vi.fn(),
  fetchRecordsIntegrity: async () => null,
}));
vi.mock('../categories', () => ({ fetchCategories: async () => [] }));

const entry = (id: number) => ({ id }) as LedgerRecord;

/** A screen whose loads wait until the test answers them, the first one as number 0. */
function startScreen() {
  const answers: { resolve: (page: RecordsPage) => void; reject: (error: Error) => void }[] = [];
  // Drops the calls of the test before, so that query() can't give one of theirs.
  vi.mocked(fetchRecords)
    .mockReset()
    .mockImplementation(() => new Promise((resolve, reject) => answers.push({ resolve, reject })));
  const host = { onUnauthorized: vi.fn(), onChanged: vi.fn() };
  const screen = createRecordsScreen({ current: host });
  // The timer fires after the promise callbacks that are already due, so what a reply sets off can
  // run before the test looks at the state.
  const settle = () => new Promise((done) => setTimeout(done));
  return {
    screen,
    host,
    state: screen.store.getState,
    query: () => vi.mocked(fetchRecords).mock.lastCall?.[0],
    loads: () => answers.length,
    async answer(load: number, ...ids: number[]) {
      // A number whose load hasn't started is passed over without an error; only the expectations
      // after it would tell.
      answers[load]?.resolve({ list: ids.map(entry), hasMore: true });
      await settle();
    },
    async fail(load: number, code: number, message = 'no') {
      answers[load]?.reject(new ApiError(code, message));
      await settle();
    },
  };
}

const ids = (records: readonly LedgerRecord[]) => records.map(({ id }) => id);

test('only the newest load changes the list, whatever its kind', async () => {
  const { screen, host, state, answer, fail } = startScreen();
  screen.show();
  void screen.refresh();
  await answer(0, 1);
  expect(state()).toMatchObject({ records: [], loading: true });
  await answer(1, 2);
  expect(state()).toMatchObject({ records: [entry(2)], loading: false });

  // Neither is awaited, as the answers that end them are given further down. The 401 of load 2 is
  // reported although load 3 has replaced it, but it leaves no error text.
  void screen.loadMore();
  void screen.refresh();
  await fail(2, 401);
  expect(host.onUnauthorized).toHaveBeenCalledOnce();
  expect(state()).toMatchObject({ loading: true, loadError: null });
  // The user still waits, now for the refresh.
  await fail(3, -1, 'offline');
  expect(state()).toMatchObject({ records: [entry(2)], loading: false, loadError: 'offline' });

  void screen.reload();
  await answer(4, 3);
  // A refresh that nobody waits for is expected to fail silently, unlike load 3, which had taken
  // the place of a loadMore.
  void screen.refresh();
  await fail(5, -1, 'offline');
  expect(state()).toMatchObject({ records: [entry(3)], loadError: null });
});

test('an entry that moved to the next page is not listed twice', async () => {
  const { screen, state, answer } = startScreen();
  screen.show();
  await answer(0, 5, 4, 3);
  void screen.loadMore();
  await answer(1, 3, 2, 1);
  expect(ids(state().records)).toEqual([5, 4, 3, 2, 1]);
  expect(state().page).toBe(2);
});

test('after a write the user is still among the older entries', async () => {
  const { screen, state, query, answer } = startScreen();
  screen.show();
  await answer(0, 4, 3);
  void screen.loadMore();
  await answer(1, 2, 1);
  void screen.reload();
  // Two pages of 20 are read again as one of 40; the loadMore after it goes on with page 3 in the
  // usual size.
  expect(query()).toMatchObject({ page: 1, pageSize: 40 });
  await answer(2, 4, 3, 1);
  expect(ids(state().records)).toEqual([4, 3, 1]);
  void screen.loadMore();
  expect(query()).toMatchObject({ page: 3, pageSize: 20 });
});

test('an entry that was sent meanwhile no longer waits', async () => {
  const draft = { type: 'expense', amount: 3, record_date: '2026-03-05', client_key: 'k' } as const;
  await enqueue(draft);
  const { screen, state, answer } = startScreen();
  screen.show();
  await answer(0);
  expect(state().queued).toHaveLength(1);
  await removeByKey('k');
  void screen.refresh();
  await answer(1, 1);
  expect(state().queued).toEqual([]);
});

test('a screen opens with what it is asked for, loads once, and comes back quietly', async () => {
  const { screen, state, query, loads, answer } = startScreen();
  const trip = { kind: 'trip', key: 't1', label: '大理' } as const;
  screen.filter({ member: 'me', range: 'week' });
  expect(loads()).toBe(0);
  screen.show({}, trip);
  await answer(0, 1);
  expect(query()).toMatchObject({ trip: 't1', member: 'me' });
  // The week chosen before is gone, since an initial query without a start lists all days. The
  // member isn't part of such a query and stays.
  expect(query()).not.toHaveProperty('start');

  // Without its topic the list is another one, and the user sees that it is read.
  screen.hide();
  screen.show();
  expect(state()).toMatchObject({ loading: true, filters: { topic: null, member: 'me' } });
  await answer(1, 2);

  screen.hide();
  screen.show();
  expect(state()).toMatchObject({ loading: false, records: [entry(2)] });
  await answer(2, 3);

  screen.filter({ categoryId: 4 });
  screen.filter({ categoryId: 4 });
  screen.show({ start: '2026-03-05' });
  // Three showings, one filter and the showing with a start make five; the repeated filter adds
  // none.
  expect(loads()).toBe(5);
  expect(query()).toMatchObject({ start: '2026-03-05', end: '2026-03-05', categoryId: null });
  // Shown again while it is open, the query doesn't undo what was chosen since.
  screen.filter({ range: 'all' });
  screen.show({ start: '2026-03-05' });
  expect(query()?.start).toBeUndefined();
});

test('another filter closes what was open and ends the pick mode', async () => {
  const { screen, state, answer } = startScreen();
  screen.show();
  await answer(0, 1, 2);
  screen.openRecord(entry(1));
  screen.startPick([1]);
  // The picks go from [1] to [1, 2] and then to [2].
  screen.togglePick(2);
  screen.togglePick(1);
  expect(state().picked).toEqual([2]);
  screen.filter({ type: 'income' });
  expect(state()).toMatchObject({ picked: null, detail: null, loading: true });
});

test('one write runs at a time, tells the app, and shows the new list', async () => {
  const { screen, host, state, loads, answer } = startScreen();
  screen.show();
  await answer(0, 1);
  const write = vi.fn(async () => {});
  const done = screen.write(write, 'rec.restoredMsg');
  // This one ends without running its action, because the first write stays busy until load 1 is
  // answered. Awaiting done before that answer would block the test.
  await screen.write(write, 'rec.restoredMsg');
  expect(write).toHaveBeenCalledOnce();
  expect(host.onChanged).toHaveBeenCalledOnce();
  expect(state().busy).toBe(true);
  await answer(1, 2);
  await done;
  expect(state()).toMatchObject({ busy: false, records: [entry(2)] });
  expect(state().note).toContain('恢复了');

  await screen.write(() => Promise.reject(new ApiError(400, 'gone')), 'rec.restoredMsg');
  expect(state()).toMatchObject({ busy: false, note: 'gone' });
  // Still the two loads from before: a failed write doesn't read the list again.
  expect(loads()).toBe(2);
});
