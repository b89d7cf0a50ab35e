/*
 * Tests the chat log together with its topics and day labels, through the real modules on the
 * key-value store. Each test starts with an empty store and a clock fixed at one moment, which
 * moves only when `later` is called. Entries made without such a call therefore share one time,
 * and their order rests on the newest being put first and on a stable sort. Failures are played by
 * making the store's own methods reject.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { saveUid } from '../../core/net/session';
import { keyValue } from '../../core/store/keyValue';
import {
  appendChat,
  clearChatLog,
  deleteChats,
  loadChatLog,
  newTopicOf,
  noteTurn,
  recentTurns,
} from './chatLog';
import { dayLabel, groupByDay, groupByTopic } from './days';
import { loadTopicMessages, loadTopics, mergeTopic, renameTopic, setTopicArchived } from './topics';

const MINUTE = 60_000;
const DAY = 1440 * MINUTE;

beforeEach(async () => {
  await keyValue.clear();
  // Only Date is faked; promises and real timers go on, so awaiting the store can't hang.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-07T12:00+08:00') });
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});
const later = (ms: number) => vi.setSystemTime(Date.now() + ms);

test('what follows soon belongs to the same talk, later a question names its own topic', async () => {
  expect(await appendChat(' 今天，有点累？ ', '歇会儿。')).toBe('今天有点累');
  later(9 * MINUTE);
  expect(await appendChat('睡不着', '我陪着。')).toBe('今天有点累');
  // The gap counts from the last entry, not from the start of the talk: 9 minutes went on with the
  // topic, 11 are past the limit of 10. A question of mere punctuation leaves no name, hence 闲聊.
  later(11 * MINUTE);
  expect(await appendChat('？！', '嗯？')).toBe('闲聊');
  expect(await appendChat(' \u3000', '在')).toBe('');
  // Without its comma the text is "A bit tired today". Twelve characters would end right before
  // "today" with no space following, so the match falls back to the 11 of "A bit tired".
  expect(newTopicOf('A bit tired, today')).toBe('A bit tired');
  expect(await recentTurns(8, '今天有点累')).toEqual([
    { role: 'user', content: '今天，有点累？' },
    { role: 'assistant', content: '歇会儿。' },
    { role: 'user', content: '睡不着' },
    { role: 'assistant', content: '我陪着。' },
  ]);
  expect(groupByTopic(await loadChatLog()).map(({ title }) => title)).toEqual([
    '闲聊',
    '今天有点累',
  ]);
});

test('changes asked for at the same time are all kept', async () => {
  // Longer than the 400 characters kept of an answer. noteTurn must cut its text the same way, or
  // it would not find the entry.
  const long = '好'.repeat(500);
  // Nothing is awaited in between: each change has to build on the result of the one before, or
  // the last write would drop the others.
  await Promise.all([
    appendChat('一', long),
    noteTurn(long, '已记：餐饮 ¥25.00'),
    appendChat('二', '嗯'),
  ]);
  expect(await loadChatLog()).toMatchObject([{ q: '二' }, { q: '一', note: '已记：餐饮 ¥25.00' }]);
  const [two] = await loadChatLog();
  // The result counts entries removed, not ids given, so the unknown id adds nothing.
  expect(await deleteChats([two?.id ?? '', 'unknown'])).toBe(1);
  expect(await clearChatLog()).toBe(1);
  expect(await clearChatLog()).toBe(0);
});

test('the log keeps the newest 200 entries of 30 days', async () => {
  await appendChat('很久以前', '嗯');
  later(31 * DAY);
  // Reading doesn't drop old entries; the limits are applied when a change is written.
  expect(await loadChatLog()).toHaveLength(1);
  // The first write drops the entry of 31 days ago. The 201st pushes out 第 1 句, so 第 2 句 is the
  // oldest left.
  for (let n = 1; n <= 201; n += 1) await appendChat(`第 ${n} 句`, '嗯');
  const entries = await loadChatLog();
  expect([entries.length, entries.at(-1)?.q]).toEqual([200, '第 2 句']);
});

test('a failed read wipes nothing, and damaged items fall out alone', async () => {
  await appendChat('在吗', '在');
  vi.spyOn(keyValue, 'getItem').mockRejectedValue(new Error('busy'));
  await appendChat('还在吗', '在');
  // A failed read looks like an empty log to callers, but the entry is still there once the store
  // answers again.
  expect([await loadChatLog(), await clearChatLog()]).toEqual([[], 0]);
  vi.restoreAllMocks();
  expect(await loadChatLog()).toHaveLength(1);

  const kept = { id: 'a', q: '问', a: '答', at: '5', topic: ' ', note: ' ' };
  // Of the four items one survives: null and 7 have no fields, and an empty id disqualifies the
  // third. In the first, "5" becomes a number, the blank topic 闲聊, and the blank note is left out.
  await keyValue.setItem('tbk.chatlog.v1', JSON.stringify([kept, null, { ...kept, id: '' }, 7]));
  expect(await loadChatLog()).toEqual([{ id: 'a', q: '问', a: '答', at: 5, topic: '闲聊' }]);
});

test('nobody reads or deletes what another user of the phone has said', async () => {
  await appendChat('谁都行', '嗯');
  await saveUid(1);
  await appendChat('我的话', '嗯');
  await saveUid(2);
  expect((await loadChatLog()).map(({ q }) => q)).toEqual(['谁都行']);
  // The entry without a uid belongs to everyone, so user 2 may delete it, and it is then gone for
  // user 1 as well.
  expect(await clearChatLog()).toBe(1);
  await saveUid(1);
  expect((await loadChatLog()).map(({ q }) => q)).toEqual(['我的话']);
});

test('a topic is renamed, merged and put away without losing a word', async () => {
  await appendChat('去哪玩', '海边？', '旅行');
  later(MINUTE);
  await appendChat('吃什么', '面。', '晚饭');
  await setTopicArchived('旅行', true);
  expect((await loadTopics()).map(({ name }) => name)).toEqual(['晚饭']);
  expect(await renameTopic('旅行', ' ')).toBe('empty');
  expect(await renameTopic('旅行', '晚饭')).toBe('exists');
  // The mark of being put away moves along to the new name, as the next check shows.
  expect(await renameTopic('旅行', '五月去海边')).toBe('ok');
  expect(await loadTopics(true)).toMatchObject([
    { name: '晚饭', archived: false },
    { name: '五月去海边', archived: true },
  ]);
  expect(await mergeTopic('五月去海边', '没有的')).toBe(false);
  // The target must have entries, which is why the merge before this one was refused.
  expect(await mergeTopic('五月去海边', '晚饭')).toBe(true);
  expect(await loadTopics()).toMatchObject([{ name: '晚饭', count: 2 }]);
  expect((await loadTopicMessages('晚饭')).map(({ q }) => q)).toEqual(['去哪玩', '吃什么']);

  vi.spyOn(keyValue, 'setItem').mockRejectedValue(new Error('full'));
  expect(await renameTopic('晚饭', '面')).toBe('failed');
});

test('days have the names that people use', async () => {
  const now = Date.now();
  // A time in the future also counts as today.
  expect([now + DAY, now, now - DAY, now - 2 * DAY].map(dayLabel)).toEqual([
    '今天',
    '今天',
    '昨天',
    '3月5日',
  ]);
  await appendChat('昨晚', '嗯');
  later(DAY);
  await appendChat('今早', '嗯');
  expect(groupByDay(await loadChatLog())).toMatchObject([
    { key: '2026-03-08', title: '今天' },
    { key: '2026-03-07', title: '昨天' },
  ]);
});
