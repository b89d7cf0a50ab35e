/*
 * Checks what the app does with the ways it is opened and what stays on the device after a logout.
 * The opening tests go through `enter`, which builds a shell, starts the intake and hands back its
 * state and its ending. The logout tests put a session in place, call `logout` directly and then
 * look at requests, stored keys and the mocked widget. Several answers are held back on purpose,
 * so that they arrive during or after the logout.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { cachedRead } from '../../core/net/cachedRead';
import { getToken, loadUid, saveUid, setToken } from '../../core/net/session';
import { keyValue } from '../../core/store/keyValue';
import * as push from '../../platform/push';
import * as widget from '../../platform/widget';
import * as calls from '../../reminders/callAlarms';
import { fakeServer } from '../../testServer';
import {
  addPendingSay,
  addPendingShot,
  listPendingSays,
  listPendingShots,
} from '../../understand/pending';
import { createShell } from '../shell/createShell';
import { startIntake } from './intake';
import { logout } from './logout';

vi.mock('../../platform/widget', () => ({
  hasWidgetBridge: () => true,
  writeWidgetSummary: vi.fn(),
  clearWidget: vi.fn(),
}));

// The last tests count the widget writes, so neither calls nor behaviour may carry over from one
// test to the next.
beforeEach(() => {
  fakeServer({});
  vi.mocked(widget.writeWidgetSummary).mockReset();
});

const moments = (ms = 0) => new Promise((resolve) => setTimeout(resolve, ms));

/** A shell that takes in what the app was opened with. */
async function enter() {
  const [shell, end] = createShell(vi.fn());
  startIntake(shell);
  await moments();
  return { now: shell.store.getState, end };
}

test('an invite link opens the family once, also when the lock comes in between', async () => {
  history.replaceState(null, '', '/?invite=HOME42');
  const invited = { openSheet: { key: 'family', params: { initialCode: 'HOME42' } } };
  const locked = await enter();
  expect(locked.now()).toMatchObject(invited);
  locked.end();

  const unlocked = await enter();
  expect(unlocked.now()).toMatchObject(invited);
  // The first shell ended at once and the invite outlived it; this one ends with the clock a
  // minute ahead, and the next shell must find no invite. The argument is worked out while the spy
  // still calls through, so it is the real time plus 60 seconds.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000);
  unlocked.end();
  vi.restoreAllMocks();
  expect((await enter()).now().openSheet).toBeNull();
});

// A shortcut may open a sheet or lead to a page; one that isn't known, like "delete", changes
// neither.
test.each([
  ['reports', { nextPage: null, openSheet: { key: 'reports' } }],
  ['records', { nextPage: 'records', openSheet: null }],
  ['delete', { nextPage: null, openSheet: null }],
])('the shortcut "%s" leads to %o', async (action, state) => {
  history.replaceState(null, '', `/?shortcut=${action}`);
  const { now, end } = await enter();
  expect(now()).toMatchObject(state);
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000);
  end();
  vi.restoreAllMocks();
});

test('opened notifications lead where they say; what they lack does no harm', async () => {
  // Filled in when the intake registers its callback, so the spy must be in place before `enter`
  // runs.
  let open: (extras: Record<string, unknown>) => void = () => {};
  vi.spyOn(push, 'onPushOpened').mockImplementation((callback) => {
    open = (extras) => callback({ title: '', content: '', extras });
    return () => {};
  });
  const ring = vi.spyOn(calls, 'showIncomingCall').mockResolvedValue(true);
  const { now } = await enter();

  // Any topic but "finance" is shown as "tech", so "stock" ends there too.
  open({ type: 'interest_ready', topic: 'stock' });
  expect(now()).toMatchObject({ resultOpen: true, shown: { result: { info: { topic: 'tech' } } } });
  open({ type: 'report', month: '2026-02' });
  expect(now().openSheet).toEqual({ key: 'reports', params: { initialMonth: '2026-02' } });
  // The server's 09:00 is eight hours ahead of UTC, hence 01:00 in the expected call; month 2 is
  // March in `Date.UTC`.
  open({ type: 'reminder_call', reminder_id: '7', due_at: '2026-03-01 09:00', title: '交房租' });
  open({ type: 'reminder_call', reminder_id: 8, due_at: null });
  // "x" becomes NaN, which is not above zero, and the empty extras have no type: neither rings.
  open({ type: 'reminder_call', reminder_id: 'x' });
  open({});
  expect(ring.mock.calls).toEqual([
    [7, '交房租', '', Date.UTC(2026, 2, 1, 1)],
    [8, '有件事快到点了', '', 0],
  ]);
  vi.restoreAllMocks();
});

test('logging out ends the session on the server, and waits only a moment for that', async () => {
  await setToken('secret');
  // This request never settles, so only a time limit can let the logout go on.
  const server = vi.fn<typeof fetch>(() => new Promise(() => {}));
  vi.stubGlobal('fetch', server);
  vi.useFakeTimers();
  const onUnauthorized = vi.fn();
  const leaving = logout(createShell(onUnauthorized)[0]);
  // The limit has to run out within these 2.1 seconds: a fake timer left over would not fire once
  // the real ones are back, and `leaving` would hang.
  await vi.advanceTimersByTimeAsync(2_100);
  vi.useRealTimers();
  await leaving;
  // The request still carries the token because the session is ended before the token is cleared.
  expect(
    server.mock.calls.map(([path, init]) => [
      path,
      new Headers(init?.headers).get('Authorization'),
    ]),
  ).toContainEqual([expect.stringMatching(/\/auth\/logout$/), 'Bearer secret']);
  expect(onUnauthorized).toHaveBeenCalledOnce();
  expect(await getToken()).toBeNull();
});

test('after a logout the browser holds nothing that its user has read, and all that is not sent', async () => {
  await setToken('secret');
  await saveUid(7);
  const read = (data: unknown) => cachedRead('family/me', async () => data);
  await read({ invite_code: 'HOME42' });
  await addPendingSay('午饭30');
  await addPendingShot('data:image/jpeg,bill');
  let answer = (_: unknown) => {};
  // This read starts before the logout and is answered after it; its data must not get into the
  // store.
  const late = cachedRead('records', () => new Promise((resolve) => (answer = resolve)));
  await logout(createShell(vi.fn())[0]);
  answer(['午饭']);
  await late;
  const kept = await Promise.all(
    (await keyValue.getAllKeys()).map(async (key) => `${key} ${await keyValue.getItem(key)}`),
  );
  // The quotes matter: they match the late answer "午饭" as JSON, but not the waiting sentence 午饭30,
  // which has to stay.
  expect(kept.filter((text) => /HOME42|"午饭"/.test(text))).toEqual([]);
  // The logout cleared the uid, so the same user comes back before the waiting items are read.
  await saveUid(7);
  expect(await listPendingSays()).toMatchObject([{ text: '午饭30' }]);
  expect(await listPendingShots()).toEqual([]);
});

test('logging out forgets the login although steps before it fail', async () => {
  await setToken('secret');
  await saveUid(7);
  // Only the first of the two widget clearings fails; `logout` swallows that and still reaches the
  // token and the uid.
  vi.mocked(widget.clearWidget).mockRejectedValueOnce(new Error('no widget'));
  const onUnauthorized = vi.fn();
  await logout(createShell(onUnauthorized)[0]);
  expect([await getToken(), await loadUid()]).toEqual([null, null]);
  expect(onUnauthorized).toHaveBeenCalledOnce();
});

test.each(['during', 'after'])(
  'figures that come %s the logout leave nothing on the widget',
  async (moment) => {
    await setToken('secret');
    await saveUid(7);
    let latest = (_: { data: unknown }) => {};
    const { calls } = fakeServer({
      'GET /summary/today': { data: { month: { balance: 100 }, today: {}, trend7: [] } },
      'GET /records?page=1&pageSize=5': new Promise((resolve) => {
        latest = resolve;
      }),
    });
    let shown: object | null = null;
    vi.mocked(widget.writeWidgetSummary).mockImplementation(async (summary) => {
      shown = summary;
      return true;
    });
    // In the "during" case the records arrive inside the first clearing, and the 5 ms let the
    // widget be written again. The second clearing has to wipe that.
    vi.mocked(widget.clearWidget).mockImplementation(async () => {
      shown = null;
      if (moment === 'during') latest({ data: [] });
      await moments(5);
      return true;
    });

    // `logout` calls `onUnauthorized` last, which ends the shell here; records that come later
    // then find it over.
    const [shell, end] = createShell(() => end());
    await shell.loops.refreshHome();
    await vi.waitFor(() => expect(calls).toContainEqual(['GET /records?page=1&pageSize=5']));
    await logout(shell);
    // Does nothing in the "during" case, where the promise is already settled.
    latest({ data: [] });
    await moments(5);
    expect(shown).toBeNull();
    expect(widget.writeWidgetSummary).toHaveBeenCalledTimes(moment === 'during' ? 1 : 0);
  },
);
