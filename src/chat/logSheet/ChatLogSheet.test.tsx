/*
 * Tests the log sheet and the calendar as rendered, over four entries written straight into the
 * store so that their ids and times are known. Three are of today and one of yesterday, and the
 * topic 猫 is interrupted by 饭. The helpers press by visible text, wait for reads and writes to
 * settle, and name the cards on screen by their entry ids.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { dateTimeMs, dayStr } from '../../core/dates';
import { setToken } from '../../core/net/session';
import { keyValue } from '../../core/store/keyValue';
import { fakeServer } from '../../testServer';
import { ChatCalendar } from '../log/ChatCalendar';
import { loadChatLog } from '../log/chatLog';
import { ChatLogSheet } from './ChatLogSheet';

const LOG = 'tbk.chatlog.v1';
const HOUR = 3_600_000;

/** Noon of today, so that an hour more or less is still today. */
const noon = dateTimeMs(`${dayStr(0)} 12:00`) ?? 0;
/**
 * The id opens both question and answer, so a card can be told by the first letter of its label.
 */
const entry = (id: string, topic: string, hoursAgo: number) => ({
  id,
  q: `${id}?`,
  a: `${id} Tea!`,
  topic,
  at: noon - hoursAgo * HOUR,
});

beforeEach(async () => {
  fakeServer({});
  await keyValue.clear();
  await setToken('mine');
  const entries = [
    entry('d', '猫', 0),
    entry('c', '饭', 1),
    entry('b', '猫', 2),
    entry('a', '猫', 25),
  ];
  await keyValue.setItem(LOG, JSON.stringify(entries));
});

const press = (name: string | RegExp) => fireEvent.click(screen.getByText(name));
/**
 * A real wait inside act, so that store promises finish and the state they set is rendered before
 * the next check.
 */
const settle = () => act(async () => void (await new Promise((end) => setTimeout(end, 20))));
/**
 * Entry cards are found by the "；" in their labels, such as "a?；展开".
 */
const cards = () =>
  screen.queryAllByLabelText(/；/).map((card) => card.getAttribute('aria-label')?.[0]);

async function open() {
  render(<ChatLogSheet visible onClose={vi.fn()} />);
  await settle();
}

test('the log shows by day, by words, and topic by topic even where the talk came back to one', async () => {
  await open();
  expect(cards()).toEqual(['d', 'c', 'b', 'a']);
  const field = screen.getByLabelText('找一句话');
  // Capitals and outer spaces don't matter: this finds "b Tea!", while the other answers have Tea
  // after another letter.
  fireEvent.change(field, { target: { value: ' B TEA ' } });
  expect(cards()).toEqual(['b']);
  fireEvent.change(field, { target: { value: '没说过' } });
  expect(screen.getByText('没找到这句话。')).toBeTruthy();
  fireEvent.change(field, { target: { value: ' ' } });

  press('按话题');
  press('猫');
  // Oldest first here, and all three together although c, about 饭, lies between b and d.
  expect(cards()).toEqual(['a', 'b', 'd']);
});

test('chosen entries go after a question; a store that refuses is no success', async () => {
  await open();
  press('选择');
  fireEvent.click(screen.getByLabelText('a?；展开'));
  press('删掉');
  // The button in the bar has the same words; the one that confirms comes last.
  const confirm = () => fireEvent.click(screen.getAllByText('删掉').at(-1) as HTMLElement);
  // Refused writing and refused reading must both end in the message. The question stays open
  // after each, so the next round can confirm again.
  for (const way of ['setItem', 'getItem'] as const) {
    const store = vi.spyOn(keyValue, way).mockRejectedValue(new Error('full'));
    confirm();
    await settle();
    expect(screen.getByText('没删成，再试一次。')).toBeTruthy();
    store.mockRestore();
  }
  confirm();
  await settle();
  expect((await loadChatLog()).map(({ id }) => id)).toEqual(['d', 'c', 'b']);
  expect(cards()).toEqual(['d', 'c', 'b']);
});

test('the calendar shows what was said today by runs of one topic, and leads to saying more', async () => {
  const onSay = vi.fn();
  render(<ChatCalendar visible onClose={vi.fn()} onSay={onSay} />);
  await settle();
  // The paper's title comes first, then today's three runs; a is from yesterday and stays out.
  expect(screen.getAllByRole('heading').map(({ textContent }) => textContent)).toEqual([
    '聊天日历',
    '猫',
    '饭',
    '猫',
  ]);
  // Another month clears the picked day; 今天 brings back both month and day.
  fireEvent.click(screen.getByLabelText('上个月'));
  expect(screen.queryByText('饭')).toBeNull();
  press('今天');
  expect(screen.getByText('饭')).toBeTruthy();
});
