/*
 * Checks the date helpers, the grid and the story as plain functions, then the whole sheet against
 * a fake server. Two builders make the days and the timeline around them. The sheet tests share
 * the mocks in host, which are cleared before each test so that calls are counted from zero.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { TimelineDay } from '../../../contract/memory';
import { dayStr } from '../../core/dates';
import { fakeServer } from '../../testServer';
import { buildTimelineGrid, buildTimelineStory, dayCn, shiftDay } from './model';
import { TimelineSheet } from './TimelineSheet';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * A day without titles counts as silent. The fields in more are spread last and override the rest.
 * Only the title '体检' is marked as cut, which is why the story shows it with an ellipsis.
 */
const on = (day: string, intensity: number, titles: string[], more: object = {}): TimelineDay => ({
  ...{ day, intensity, silent: titles.length === 0, fragments: [] },
  cards: titles.map((title, id) => ({ id, kind: 'event', title, cut: title === '体检' })),
  ...more,
});
/**
 * The summary is fixed and does not follow the days passed in, so the 4 cards and 1 silent day in
 * the expected sentences come from here. The days must be given in order, as from and to are read
 * off the ends.
 */
const timeline = (...days: TimelineDay[]) => ({
  from: days[0]?.day ?? '',
  to: days.at(-1)?.day ?? '',
  days,
  summary: { active_days: 2, silent_days: 1, cards: 4, fragments: 0 },
  note: '就这些。',
});

test('days are counted on over months, weeks begin on Monday, and a day is named without its year', () => {
  // 2024 is a leap year, so the step back from March 1 ends on February 29.
  expect(shiftDay('2024-03-01', -1)).toBe('2024-02-29');
  expect(shiftDay('2026-12-17', -89)).toBe('2026-09-19');
  // One day goes in, so whatever else comes out are the blanks before it.
  const blanks = (day: string) => buildTimelineGrid([on(day, 0, [])]).length - 1;
  // Monday, Thursday and Sunday need 0, 3 and 6 blanks; 'soon' is no date and falls back to 0.
  expect(['2026-12-14', '2026-12-17', '2026-12-20', 'soon'].map(blanks)).toEqual([0, 3, 6, 0]);
  expect(['2026-03-05', '2026-3-5'].map(dayCn)).toEqual(['3月5日', '2026-3-5']);
});

test('the story tells of the clearest day, the latest, and what has faded', () => {
  // The empty gist makes the story pass over this fragment and name the next one, '搬家', though
  // both have faded. Its day is silent, yet its fragments are still searched.
  const faded = { id: 1, kind: 'event', gist: '', decayed: 0.1 };
  const days = [
    on('2026-03-01', 0.9, ['体检', '买菜', '洗车']),
    on('2026-03-02', 0, [], { fragments: [faded, { ...faded, gist: '搬家' }] }),
    on('2026-03-03', 0.5, ['加班']),
  ];
  expect(
    buildTimelineStory(timeline(...days)).map(({ text, day }) => `${day ?? ''}${text}`),
  ).toEqual([
    '从 3月1日 到 3月3日，有 2 天留下了痕迹。',
    '2026-03-013月1日记得最清楚：「体检…」、「买菜」。',
    '2026-03-03最近一次是 3月3日：「加班」。',
    '2026-03-02有些细节已经淡成碎片，比如「搬家」。',
    '也有 1 天没有留下任何痕迹。',
  ]);
  // With equal intensities the later day counts as the clearest. It is then also the latest, so
  // the third sentence gives the totals instead of naming the same day twice.
  const equal = timeline(on('2026-03-01', 0.5, ['一']), on('2026-03-02', 0.5, ['二']));
  expect(buildTimelineStory(equal)[2]?.text).toBe('一共记住了 4 件事，留下了 0 段碎片。');
  // Without an active day there is no story, whatever the summary says.
  expect(buildTimelineStory(timeline(on('2026-03-01', 0, [])))).toEqual([]);
});

const host = { onClose: vi.fn(), onUnauthorized: vi.fn() };
beforeEach(() => {
  vi.clearAllMocks();
});

test('the sheet begins with 30 days, and another day tells what is left of it', async () => {
  const today = dayStr(0);
  const server = fakeServer({
    'GET /timeline': {
      data: timeline(on('2026-03-04', 0.4, ['冰箱']), on('2026-03-05', 0.5, ['看牙'])),
    },
  });
  const { rerender } = render(<TimelineSheet visible {...host} />);
  expect(await screen.findByText('03-04 → 03-05 · 最近 30 天')).toBeTruthy();
  expect(screen.getByText('2026-03-05 周四')).toBeTruthy();
  fireEvent.click(screen.getByRole('button', { name: '2026-03-04', pressed: undefined }));
  expect(screen.getByText('冰箱')).toBeTruthy();

  // Today is one of the 90 days, hence 89 days back.
  const long = `GET /timeline?from=${shiftDay(today, -89)}&to=${today}`;
  await act(async () => void fireEvent.click(screen.getByText('90 天')));
  expect(server.calls.at(-1)).toEqual([long]);
  // The server was given an answer only for the path without dates, so the longer range ends in
  // the failure text.
  expect(screen.getByText('时间线没读出来，再试一次。')).toBeTruthy();
  // Hiding the sheet unmounts the album, so it comes back with 30 days and without the failure.
  rerender(<TimelineSheet visible={false} {...host} />);
  rerender(<TimelineSheet visible {...host} />);
  expect(await screen.findByText('03-04 → 03-05 · 最近 30 天')).toBeTruthy();
});

test('a login that has ended is told though nobody waits for the answer any more', async () => {
  // The promise below runs its function at once, so answer already resolves it when the test calls
  // it.
  let answer = (_: { code: number }) => {};
  const late = new Promise<{ code: number }>((resolve) => {
    answer = resolve;
  });
  fakeServer({ 'GET /timeline': late });
  const { unmount } = render(<TimelineSheet visible {...host} />);
  // Unmounted before the answer arrives; the read still reaches its catch, which reports the 401.
  unmount();
  await act(async () => answer({ code: 401 }));
  await vi.waitFor(() => expect(host.onUnauthorized).toHaveBeenCalledOnce());
});
