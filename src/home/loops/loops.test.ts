/*
 * Runs the home's loops and refreshes against a fake server and checks what they leave in the
 * shell's store. `start` builds shell and server together; a test then swaps entries of `answers`
 * while the loops run and reads `calls` to see what was asked. Many tests are about order: answers
 * held back until a newer one has arrived, requests that never end, readings that overlap. Long
 * waits run on fake timers, and tests that start the loops end the shell so that nothing goes on
 * into the next one.
 */
import { renderHook } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { LedgerRecord } from '../../../contract/ledger';
import { markOffline, markOnline } from '../../core/net/connection';
import { saveUid, setToken } from '../../core/net/session';
import { keyValue } from '../../core/store/keyValue';
import { enqueue } from '../../ledger/queue';
import { endShownCall, shownCall } from '../../platform/incomingCall';
import * as notifications from '../../reminders/notifications';
import { createReminder } from '../../reminders/service';
import { fakeServer } from '../../testServer';
import { useBackLayer } from '../../ui/kit/backLayers';
import { addPendingSay } from '../../understand/pending';
import { createShell } from '../shell/createShell';
import { nudgeAboutPending } from './pendingNudge';
import { SYNC_EVERY_MS } from './reminderSync';
import { widgetSummary } from './widget';

/**
 * Method and path in one string, the form in which the fake server takes its answers and notes its
 * calls.
 */
const TODAY = 'GET /summary/today';

// Clearing comes first, so that the login saved after it stays. The connection is shared by the
// tests, and some of them leave it offline.
beforeEach(async () => {
  await keyValue.clear();
  await setToken('mine');
  await saveUid(7);
  markOnline();
});

/**
 * The last date of `trend7` gives the month of a celebration, and the family's id and size say
 * whose balance it is.
 */
const summary = (balance: number, date = '2026-03-14', family = { id: 3, member_count: 2 }) => ({
  data: { month: { balance }, family, trend7: [{ date }] },
});

function start(answers: Parameters<typeof fakeServer>[0] = {}) {
  const server = fakeServer(answers);
  const onUnauthorized = vi.fn();
  const [shell, end] = createShell(onUnauthorized);
  return { ...shell, ...server, end, onUnauthorized, now: shell.store.getState };
}

/** What else the home reads from a server that is there. */
const NOTHING_NEW = {
  'GET /family/me': { data: { members: [] } },
  'GET /relay': { data: { items: [] } },
  'GET /notices?limit=100': { data: null },
  'GET /reminders?pageSize=50&mine=1': { data: [] },
  'GET /reminders/call-plan': { data: null },
  'GET /briefing/coldstart': { data: null },
  'GET /records?page=1&pageSize=20&author=ta': { data: [] },
};

const enqueueLunch = (client_key: string) =>
  enqueue({ type: 'expense', amount: 30, record_date: '2026-03-14', category_id: 1, client_key });

test('what waits is sent after each reading of the summary, and then counts', async () => {
  const { loops, answers, calls, now } = start({ [TODAY]: summary(100) });
  await loops.refreshHome();
  await enqueueLunch('a');
  await enqueueLunch('b');
  // Without an answer the balance of before stays, and both entries go on waiting.
  answers[TODAY] = 'lost';
  await loops.refreshHome();
  await vi.waitFor(() => expect(now().queue).toMatchObject({ n: 2, blocked: 0 }));
  expect(now().summary?.month.balance).toBe(100);

  answers['POST /records'] = { data: { id: 1 } };
  answers[TODAY] = summary(40);
  // Emptied in place, since the server goes on adding to this same array.
  calls.length = 0;
  // Both refreshes want to send the queue, but only one may at a time: two entries make two posts,
  // not four.
  await Promise.all([loops.refreshHome(), loops.refreshHome()]);
  await vi.waitFor(() => expect(now().queue.n).toBe(0));
  expect(now().homeToast?.text).toBe('存在手机上的 2 笔补上了');
  expect(calls.filter(([call]) => call === 'POST /records')).toHaveLength(2);
  // One reading for each of the two refreshes, and a quiet one after the entries were sent.
  expect(calls.filter(([call]) => call === TODAY)).toHaveLength(3);
});

test('a month that comes back above zero is celebrated, the beginning of the next one and another home are not', async () => {
  const alone = { id: 4, member_count: 1 };
  const { loops, answers, now } = start();
  const celebrated = async (balance: number, date: string, family?: typeof alone) => {
    answers[TODAY] = summary(balance, date, family);
    await loops.refreshHome();
    // `refreshHome` does not wait for the celebration, so it gets 20 ms to reach the store.
    await new Promise((resolve) => setTimeout(resolve, 20));
    return now().celebrated;
  };
  expect(await celebrated(-30, '2026-03-31')).toBeNull();
  // From -30 to 0, but across the end of a month: a fresh month starts at zero without anyone
  // having saved.
  expect(await celebrated(0, '2026-04-01')).toBeNull();
  expect(await celebrated(-5, '2026-04-02')).toBeNull();
  // The same month in another home, 4/1 instead of 3/2, so the rise from -5 to 0 is not the
  // family's doing.
  expect(await celebrated(0, '2026-04-02', alone)).toBeNull();
  expect(await celebrated(-5, '2026-04-02')).toBeNull();
  // Now month and home are those of the -5 before, and the turn counts.
  expect(await celebrated(20, '2026-04-03')).toBe(20);
});

test('a month is celebrated once, and not while something is open', async () => {
  const { loops, answers, now, store } = start();
  const celebrated = async (balance: number) => {
    answers[TODAY] = summary(balance);
    await loops.refreshHome();
    await new Promise((resolve) => setTimeout(resolve, 20));
    return now().celebrated;
  };
  await celebrated(-5);
  // A mounted back layer counts as something open and holds the celebration back.
  const open = renderHook(() => useBackLayer(() => {}));
  expect(await celebrated(20)).toBeNull();
  open.unmount();
  // The turn was not used up while the layer was open, so the next reading celebrates it.
  expect(await celebrated(30)).toBe(30);
  // The store keeps the last celebration; without this the final check would see the 30 again.
  store.setState({ celebrated: null });
  await celebrated(-5);
  expect(await celebrated(40)).toBeNull();
});

test('an entry that the server refuses is set aside with its words', async () => {
  const { loops, now } = start({
    [TODAY]: summary(100),
    'POST /records': { code: 400, msg: '这个分类不在了' },
  });
  await enqueueLunch('a');
  await loops.refreshHome();
  // A refused entry still counts in `n`; `blocked` tells that it is set aside.
  await vi.waitFor(() =>
    expect(now().queue).toEqual({ n: 1, blocked: 1, firstError: '这个分类不在了' }),
  );
});

test('a slow answer does not bring back older figures', async () => {
  let answerFirst = (_: ReturnType<typeof summary>) => {};
  const slow = new Promise<ReturnType<typeof summary>>((resolve) => {
    answerFirst = resolve;
  });
  const { loops, calls, answers, now } = start({ [TODAY]: slow });
  const first = loops.refreshHome();
  // The first request has to be out before the answer is swapped, or it would get the new figures
  // too.
  await vi.waitFor(() => expect(calls).toHaveLength(1));
  answers[TODAY] = summary(70);
  await loops.refreshHome();
  // This answer belongs to turn 1, while turn 2 has already been answered, so its 100 is dropped.
  answerFirst(summary(100));
  await first;
  expect(now().summary?.month.balance).toBe(70);
});

// A lost answer shows no message even when the run is not quiet, a server error only then, and a
// 401 asks for the login in either case.
test.each([
  ['lost' as const, false, { toast: null, logins: 0 }],
  [{ code: 500, msg: '出错了' }, false, { toast: '出错了', logins: 0 }],
  [{ code: 500, msg: '出错了' }, true, { toast: null, logins: 0 }],
  [{ code: 401, msg: '请重新登录' }, true, { toast: null, logins: 1 }],
])('a refresh that ends in %o, quiet: %s, shows %o', async (reply, quiet, expected) => {
  const { loops, onUnauthorized, now } = start({ [TODAY]: reply });
  await loops.refreshHome({ quiet });
  const toast = now().homeToast?.text ?? null;
  expect({ toast, logins: onUnauthorized.mock.calls.length }).toEqual(expected);
});

test('the loops find the connection again, keep current what waits for the user and stop with the shell', async () => {
  vi.useFakeTimers();
  const { loops, store, answers, calls, end, now } = start();
  // Counts the summary readings within a stretch of time, and forgets the calls made before it.
  const readings = async (ms: number) => {
    calls.length = 0;
    await vi.advanceTimersByTimeAsync(ms);
    return calls.filter(([call]) => call === TODAY).length;
  };
  loops.start();
  await readings(0);
  expect(now()).toMatchObject({ online: false, summary: null });
  answers['GET /health'] = { data: null };
  Object.assign(answers, NOTHING_NEW, { [TODAY]: summary(5) });
  // Once the health check answers, the search finds the connection within ten seconds and reads
  // the summary one time.
  expect(await readings(10_000)).toBe(1);
  expect(now()).toMatchObject({ online: true, summary: { month: { balance: 5 } } });

  // Two readings a minute at home and on the reminder page, none on the records page; turning to
  // the reminder page reads at once.
  expect(await readings(60_000)).toBe(2);
  store.setState({ page: 'records' });
  expect(await readings(60_000)).toBe(0);
  store.setState({ page: 'remind' });
  expect(await readings(1_000)).toBe(1);
  expect(await readings(60_000)).toBe(2);
  // After the end neither a returning connection nor two minutes of timers may lead to a request.
  end();
  markOffline();
  markOnline();
  await readings(120_000);
  expect(calls).toEqual([]);
  vi.useRealTimers();
});

test('calls that never get an answer hold up neither the search for the connection nor the queue', async () => {
  vi.useFakeTimers();
  const never = new Promise<never>(() => {});
  const { loops, answers, calls, end, now } = start({
    'GET /health': never,
    'GET /categories?children=1': never,
    'POST /records': { data: { id: 1 } },
  });
  // The entry brings words instead of a category, and the category list never arrives; it has to
  // be sent all the same.
  await enqueue(
    { type: 'expense', amount: 30, record_date: '2026-03-14', client_key: 'a' },
    '午饭',
  );
  loops.start();
  await vi.advanceTimersByTimeAsync(15_000);
  expect(now().online).toBe(false);
  // The earlier health check still hangs, so the connection can be found only if a new one is
  // started beside it.
  Object.assign(answers, NOTHING_NEW, { [TODAY]: summary(5), 'GET /health': { data: null } });
  await vi.advanceTimersByTimeAsync(10_000);
  expect(now()).toMatchObject({ online: true, queue: { n: 1 } });
  await vi.advanceTimersByTimeAsync(20_000);
  expect(now().queue.n).toBe(0);
  // Trying again must not post the entry twice.
  expect(calls.filter(([call]) => call === 'POST /records')).toHaveLength(1);
  end();
  vi.useRealTimers();
});

test('notes for the user arrive, and one that was acknowledged stays away', async () => {
  const note = { status: 'confirmed', fromUserId: 2, toUserId: null, ackAt: null };
  // The user is member 1. Note 2 is meant for member 3 and stays out; those without a receiver are
  // shown.
  const items = [
    { ...note, id: 1 },
    { ...note, id: 2, toUserId: 3 },
    { ...note, id: 3 },
  ];
  const { loops, answers, end, now, onChanged, store } = start({
    ...NOTHING_NEW,
    [TODAY]: summary(5),
    'GET /family/me': { data: { members: [{ user_id: 1, isSelf: true }] } },
    'GET /relay': { data: { items } },
  });
  const ids = () => now().incomingRelays.map(({ id }) => id);
  loops.start();
  await vi.waitFor(() => expect(ids()).toEqual([1, 3]));

  let answerLate: (reply: object) => void = () => {};
  // This reading is held open and will bring the old notes after a newer reading has found none.
  answers['GET /relay'] = new Promise<never>((resolve) => {
    answerLate = resolve as typeof answerLate;
  });
  onChanged();
  await vi.waitFor(() => expect(now().summary).not.toBeNull());
  // Emptying the list is what an acknowledgement leaves in the store; the late answer must not
  // fill it again.
  store.setState({ incomingRelays: [] });
  answers['GET /relay'] = { data: { items: [] } };
  onChanged();
  answerLate({ data: { items } });
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(ids()).toEqual([]);
  end();
});

test('whoever has joined the family is known as soon as the home shows again', async () => {
  // The ids come from the flag: 1 for the user, 0 for the other member.
  const [self, other] = [true, false].map((isSelf) => ({ user_id: Number(isSelf), isSelf }));
  const { loops, answers, end, now, store } = start({
    ...NOTHING_NEW,
    [TODAY]: summary(5),
    'GET /family/me': { data: { members: [self] } },
  });
  loops.start();
  await vi.waitFor(() => expect(now().members).toHaveLength(1));
  store.setState({ page: 'family' });
  // Gives the loops time on the family page, so that the way home is a change of its own.
  await new Promise((resolve) => setTimeout(resolve, 20));
  answers['GET /family/me'] = { data: { members: [self, other] } };
  store.setState({ page: 'home' });
  await vi.waitFor(() => expect(now().members).toHaveLength(2));
  end();
});

test('what the assistant said on her own counts as received once the app opens', async () => {
  const sent = { status: 'pending', sent_at: '2026-03-14 09:00:00' };
  // Item 3 leads the list but has no `sent_at`; the outcome is expected for item 2, the first that
  // was sent.
  const recent = [
    { id: 3, status: 'pending', sent_at: null },
    { id: 2, ...sent },
    { id: 1, ...sent },
  ];
  const { loops, calls, end } = start({ 'GET /proactive/state': { data: { optin: 1, recent } } });
  loops.start();
  await vi.waitFor(() =>
    expect(calls).toContainEqual(['POST /proactive/2/outcome', { outcome: 'accepted' }]),
  );
  end();
});

test('whoever leaves sentences behind is reminded once in six hours', async () => {
  // The first notification reports that it was not shown, all later ones that they were.
  const notify = vi.spyOn(notifications, 'notifyNow').mockResolvedValueOnce(false);
  notify.mockResolvedValue(true);
  // Nothing waits yet, so there is nothing to remind of.
  await nudgeAboutPending();
  expect(notify).not.toHaveBeenCalled();
  await addPendingSay('午饭 30');
  // The six hours run from the notification shown at hour 1: hour 6 is five hours later and
  // silent, hour 7.5 is six and a half later and notifies.
  const hours = [0, 1, 6, 7.5];
  const start = Date.now();
  const clock = vi.spyOn(Date, 'now');
  for (const hour of hours) {
    clock.mockReturnValue(start + hour * 3_600_000);
    await nudgeAboutPending();
  }
  // The first was not shown, so the second comes at once; the third is too early.
  expect(notify).toHaveBeenCalledTimes(3);
  expect(notify.mock.lastCall?.[1]).toBe('还有 1 句话没记上');
  vi.restoreAllMocks();
});

test('the widget shows the latest entry that is for all eyes', () => {
  const entry = { type: 'expense', amount: '12.50', category_name: '', visibility: 'family' };
  // The first three are private, voided and rejected, so the widget passes them over and takes the
  // fourth.
  const latest = [
    { ...entry, visibility: 'private' },
    { ...entry, voided_at: '2026-03-14 09:00:00' },
    { ...entry, confirm_status: 'rejected' },
    entry,
  ] as LedgerRecord[];
  const month = { balance: -30, expense: 30, income: 0, count: 4 };
  // An expense of 0 today becomes null, the amount turns from text into a number, and an empty
  // category gets a name.
  expect(widgetSummary({ month, today: { expense: 0 } }, latest)).toMatchObject({
    balance: -30,
    todayExpense: null,
    last: { cat: '未分类', amount: 12.5, type: 'expense' },
    empty: false,
  });
  expect(widgetSummary({ month, today: { expense: 5 } }, latest.slice(0, 3)).last).toBeNull();
});

test('without notifications the app itself rings, each day for what repeats', async () => {
  // Half a minute before the reminder is due at 08:00.
  vi.useFakeTimers({ now: new Date('2026-03-14T07:59:30+08:00') });
  const list = 'GET /reminders?pageSize=50&mine=1';
  const reminder = { id: 1, title: '吃药', recur_rule: 'daily', read_at: 'read' };
  const { loops, answers, end } = start({
    ...NOTHING_NEW,
    'GET /onboarding': { data: { welcome_seen: true } },
    [TODAY]: summary(5),
    [list]: {
      data: [
        {
          ...reminder,
          status: 'pending',
          remind_at: '2026-03-14 08:00',
          next_at: '2026-03-15 08:00',
        },
      ],
    },
  });
  /** The machine sleeps through all but the last minutes: looking every few seconds for days takes too long. */
  const rings = async (ms: number) => {
    const awake = Math.min(ms, 2 * SYNC_EVERY_MS);
    // Jumping the clock fires no timers; only the stretch after it, two sync periods at most, is
    // really run through.
    vi.setSystemTime(Date.now() + ms - awake);
    await vi.advanceTimersByTimeAsync(awake);
    const call = shownCall()?.title;
    // The call is ended once read, so the next stretch reports only a new one.
    endShownCall();
    return call;
  };
  loops.start();
  // The stretches lead to 07:59:59, 08:00:01 and 09:00:01, so only the second passes the due time.
  expect(await rings(29_000)).toBeUndefined();
  expect(await rings(2_000)).toBe('吃药');
  expect(await rings(3_600_000)).toBeUndefined();
  // It wasn't ticked off, and the server can't be reached in the morning.
  answers[list] = 'lost';
  // This ends at 07:00:01 the next morning; from here the app has only the list it read before.
  expect(await rings(22 * 3_600_000)).toBeUndefined();
  for (const _ of ['tomorrow', 'the day after']) {
    // Each round goes from 07:00:01 past 08:00, where it rings, and then 23 hours on to 07:00:01
    // again.
    expect(await rings(3_600_000)).toBe('吃药');
    expect(await rings(23 * 3_600_000)).toBeUndefined();
  }
  end();
  vi.useRealTimers();
});

test('each change of a reminder reaches the notifications, and no slow answer undoes it', async () => {
  const sync = vi.spyOn(notifications, 'syncReminderNotifications').mockResolvedValue();
  const list = 'GET /reminders?pageSize=50&mine=1';
  let answerFirst = (_: { data: unknown }) => {};
  const { loops, answers, calls, end } = start({
    [list]: new Promise((resolve) => {
      answerFirst = resolve;
    }),
    'POST /reminders': { data: { id: 1 } },
  });
  loops.start();
  // The first reading must be under way, with its answer held back, before the reminder is
  // created.
  await vi.waitFor(() => expect(calls).toContainEqual([list]));
  answers[list] = { data: ['new'] };
  // The change sets off a second reading, which gets the new list at once.
  await createReminder({ title: '关火', client_key: 'k' });
  await vi.waitFor(() => expect(sync).toHaveBeenCalled());
  answerFirst({ data: [] });
  await new Promise((resolve) => setTimeout(resolve, 20));
  // One call with one argument, the new list: the empty answer that came late was not passed on.
  expect(sync.mock.calls).toEqual([[['new']]]);
  end();
});
