/*
 * Renders the whole page against a fake server and checks it through what a user can see and
 * press. Each test begins with a fresh server, the Chinese texts and cleared spies, then changes
 * single answers where it needs a refusal or a lost reply. The last test also reads the sources of
 * app and server, to compare the ways they describe with the rows that the drawers really have.
 */
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { HomeSummary } from '../../../contract/ledger';
import { markOnline } from '../../core/net/connection';
import { reportSettings } from '../../core/telemetry/reports';
import { setLocale, t } from '../../i18n/i18n';
import { fakeServer } from '../../testServer';
import { MINE_DRAWERS } from './drawers';
import { MinePage } from './MinePage';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));
// Replaced by a spy, so that the test of the switches can read what was reported and in which
// order.
vi.mock('../../core/telemetry/reports', () => ({ reportSettings: vi.fn() }));

/**
 * Holds just a part of the summary, hence the cast. The blank name makes the door fall back to its
 * default name, and `repay` is the one push that starts switched off.
 */
const summary = {
  month: { expense: 1200 },
  today: { expense: 30.5 },
  family: { name: ' ', member_count: 2 },
  daysTogether: { on: true, days: 12 },
  me: { push_prefs: { repay: false, assign: true, report: true, partner: true } },
} as HomeSummary;
const calls = {
  onToggleMode: vi.fn(),
  onOpen: vi.fn(),
  onReGuide: vi.fn(),
  onLogout: vi.fn(),
  onChanged: vi.fn(),
};
let server: ReturnType<typeof fakeServer>;

// The server is made anew because tests overwrite its answers; the locale is set again because one
// test leaves it at English.
beforeEach(() => {
  vi.clearAllMocks();
  markOnline();
  setLocale('zh');
  server = fakeServer({
    'GET /family/me': { data: { role: 'owner', members: [] } },
    'GET /reminders/call-plan': { data: { enabled: true, windowMin: 60 } },
    'PATCH /users/me': { data: null },
  });
});

/**
 * The async `act` lets the reads that start on mounting settle, so a test sees the page with its
 * answers in.
 */
const open = (data: HomeSummary | null = summary) =>
  act(async () => render(<MinePage mode="simple" data={data} {...calls} />));
const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => act(async () => fireEvent.click(button(name)));
const push = (name: string) => screen.getByRole('switch', { name });

// `getByText` throws unless exactly one element matches, so each bare lookup is a check. The
// alerts drawer counts 7 rows while the call plan can be read, and 5 once that answer is lost.
test('the name plate and the drawers tell how things stand', async () => {
  const { unmount } = await open();
  for (const text of ['和糯糯一起 12 天 · 她已经很懂你了', '我的家', '2 口人 · 你是户主'])
    screen.getByText(text);
  screen.getByText('本月 · 今天记了 ¥30.50');
  for (const count of [12, 9, 8, 7]) screen.getByText(`${count} 项`);
  // One of the two is the settings drawer, which has 10 rows while no new version waits.
  expect(screen.getAllByText('10 项')).toHaveLength(2);
  // Without this the first page would stay in the document and its texts would be found beside
  // those of the second.
  unmount();

  server.answers['GET /reminders/call-plan'] = 'lost';
  await open(null);
  screen.getByText('家里的情况没读到');
  screen.getByText('5 项');
});

test('a word finds what has it in its texts or other names', async () => {
  await open();
  await press('搜索功能');
  // Types the word and returns the names of the buttons that are left, without those of the search
  // itself. With a word these are the rows found; with none they are the door and the drawers.
  const look = (word: string) => {
    fireEvent.change(screen.getByRole('textbox'), { target: { value: word } });
    const names = screen.getAllByRole('button').map((each) => each.getAttribute('aria-label'));
    return names.filter((name) => name && !['搜索功能', 'Search features', '清空'].includes(name));
  };
  expect(look('记忆')).toEqual(
    expect.arrayContaining(['她学会的说法', '糯糯的记忆', '年报 · 记忆册']),
  );
  // The blanks around are trimmed, and the two words needn't stand together as one phrase.
  expect(look(' 数据 图表 ')).toContain('统计');
  for (const word of ['密码', '离开', '注销']) expect(look(word)).toEqual(['家庭设置']);
  // Blanks alone count as no word, so the page shows its door and drawers again.
  expect(look('  ')).toContain('家的门牌，点开我的家');
  look('语言');
  screen.getByText('没找着「语言」。');
  await press('说给糯糯');
  expect(calls.onOpen).toHaveBeenCalledWith('chat');
  act(() => setLocale('en'));
  expect(look('STATS')).toContain('Stats');
});

// Covers both ends of a switch: after a refusal it shows its old state with the server's message,
// and `onChanged` is called only for a change that was taken.
test('a refused switch goes back and says why; a new one is told to the home', async () => {
  const { rerender } = await open();
  await press('提醒与授权');
  expect(push('还款 / 账单提醒').ariaChecked).toBe('false');
  server.answers['PATCH /users/me'] = { code: 500, msg: '忙不过来' };
  await act(async () => fireEvent.click(push('指派给我的事')));
  expect(push('指派给我的事').ariaChecked).toBe('true');
  screen.getByText('忙不过来');
  expect(calls.onChanged).not.toHaveBeenCalled();

  server.answers['PATCH /users/me'] = { data: null };
  await act(async () => fireEvent.click(push('还款 / 账单提醒')));
  expect(push('还款 / 账单提醒').ariaChecked).toBe('true');
  // Only the preference that changed is sent, not the whole set.
  expect(server.calls).toContainEqual(['PATCH /users/me', { push_prefs: { repay: true } }]);
  expect(calls.onChanged).toHaveBeenCalledOnce();

  const reports = vi.mocked(reportSettings).mock.calls.map(([report]) => report);
  // The first report tells the state that was found, the later ones a change. The expected list is
  // as long as the real one, so the number of reports is left open.
  expect(reports.map(({ changed }) => changed)).toEqual([
    false,
    ...reports.slice(1).map(() => true),
  ]);
  expect(reports.at(-1)).toMatchObject({ push_repay: true, call_reminder: true });

  // The home has read it, and then that another phone has switched it off again.
  for (const repay of [true, false]) {
    // A switch that was changed here must still follow newer data: true confirms the change, and
    // the false after it has to win over what was pressed.
    const data = { ...summary, me: { push_prefs: { ...summary.me.push_prefs, repay } } };
    rerender(<MinePage mode="simple" data={data as HomeSummary} {...calls} />);
    expect(push('还款 / 账单提醒').ariaChecked).toBe(String(repay));
  }
});

test('a wish for colours that is not understood changes nothing, and says so', async () => {
  await open();
  await press('设置');
  await press('一句话换今天的颜色');
  const wish = async (text: string, answer: object) => {
    server.answers['POST /style/direct'] = { data: answer };
    fireEvent.change(screen.getByRole('textbox'), { target: { value: text } });
    await press('试一下');
  };
  const spec = { paletteKey: 'lavender', cardRadius: '18', density: 'cozy', motion: 'calm' };
  await wish('静', {});
  screen.getByText('说一句长一点的话（2–60 字）');
  // One character is below the minimum of two, so the wish is turned down before any request is
  // made.
  expect(server.calls.filter(([call]) => call.includes('style'))).toEqual([]);
  // This answer lacks `illustration`, which is enough for it to count as not understood; the same
  // answer with it is applied below.
  await wish('安静', spec);
  screen.getByText('这次没听明白，先保持现在的样子');
  expect(screen.queryByText(/^已换上/)).toBeNull();
  await wish('安静', { ...spec, illustration: 'flat' });
  await waitFor(() => screen.getByText(/^已换上/));
});

/**
 * The files' raw texts, loaded together with the test. Test files are left out, so that ways
 * quoted in them aren't checked as if the app had said them.
 */
const sources = import.meta.glob<string>(
  ['/src/**/*.{ts,tsx}', '/server/**/*.ts', '!**/*.test.*'],
  { query: '?raw', import: 'default', eager: true },
);

/** The names behind "更多 →" or "More →" in all that the app and the server say. */
const quotedWays = (pattern: RegExp) =>
  Object.values(sources)
    .flatMap((source) => [...source.matchAll(pattern)].map(([, way = '']) => way))
    .flatMap((way) => way.split(' / '))
    .map((way) => way.split(' → ')[0] ?? '');

// The Chinese pattern ends a way at a closing quote or a line break, the English one at
// punctuation, though it lets the "'s " of a possessive pass. Of each way only the first step
// counts, and " / " parts alternatives: "A → B / C" asks for A and C.
test.each([
  ['zh', /更多 → ([^」'\n]+)/g],
  ['en', /More → ((?:[^.,)'"\n]|'s )+)/g],
] as const)('whoever reads of a way through this page finds it (%s)', async (locale, pattern) => {
  setLocale(locale);
  await open();
  // Collects the drawers' titles and the names of all buttons in each opened drawer, in the
  // language under test.
  const names = new Set<string | null>();
  for (const { title } of MINE_DRAWERS) {
    names.add(t(title));
    await press(t(title));
    const drawer = screen.getByRole('dialog', { name: t(title) });
    for (const row of within(drawer).getAllByRole('button'))
      names.add(row.getAttribute('aria-label'));
    await act(async () =>
      fireEvent.click(within(drawer).getByRole('button', { name: t('ms.kit.back') })),
    );
    // The next drawer is opened only once this one is gone, so that the dialog looked up is the
    // right one.
    await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  }
  const ways = quotedWays(pattern);
  // Keeps the check below from passing on an empty list, should a pattern stop matching.
  expect(ways.length).toBeGreaterThan(5);
  expect(ways.filter((way) => !names.has(way))).toEqual([]);
});
