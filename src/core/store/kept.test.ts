/*
 * Runs kept values against the key-value store, which is emptied before each test. The tests cover
 * changes that overlap, within one tab and across two, and what stays stored when reading fails,
 * parsing fails or nothing changes.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { pause } from '../pause';
import { createKept } from './kept';
import { keyValue } from './keyValue';

const parse = (stored: string | null): number[] => (stored === null ? [] : JSON.parse(stored));

beforeEach(() => keyValue.clear());

test('changes made at the same moment are all kept', async () => {
  const list = createKept('t.list', parse);
  await Promise.all([1, 2, 3].map((n) => list.change((all) => [...all, n])));
  expect(await list.read()).toEqual([1, 2, 3]);
});

test('a change waits while another tab changes the same thing', async () => {
  const held = new Map<string, Promise<unknown>>();
  // Stands in for the browser's locks: work under one name starts when the work before it has
  // ended.
  const request = (name: string, work: () => Promise<unknown>) => {
    const done = (held.get(name) ?? Promise.resolve()).then(work);
    held.set(name, done);
    return done;
  };
  vi.stubGlobal('navigator', { locks: { request } });
  const list = createKept('t.list', parse);
  // Asks for the lock first and holds it for 20 ms between reading and writing. Without the lock,
  // the change below would also start from an empty list, and one of the two numbers would be
  // lost.
  const otherTab = request('tallybrook.t.list', async () => {
    const all = parse(await keyValue.getItem('t.list'));
    await pause(20);
    await keyValue.setItem('t.list', JSON.stringify([...all, 1]));
  });
  await Promise.all([otherTab, list.change((all) => [...all, 2])]);
  vi.unstubAllGlobals();
  expect(await list.read()).toEqual([1, 2]);
});

test('a failed read never wipes what is stored', async () => {
  const list = createKept('t.list', parse);
  await list.change(() => [7]);
  // Only the next read fails, so the last line sees what is really stored.
  vi.spyOn(keyValue, 'getItem').mockRejectedValueOnce(new Error('disk'));
  await expect(list.change((all) => [...all, 8])).rejects.toThrow('disk');
  expect(await list.read()).toEqual([7]);
});

test('a value that comes back as it was is not written', async () => {
  const list = createKept('t.list', parse);
  // Gives back the same array, which is how a change says there is nothing to write.
  await list.change((all) => all);
  expect(await keyValue.getItem('t.list')).toBeNull();
});

test('an unreadable text is set aside before the value starts afresh', async () => {
  await keyValue.setItem('t.list', '[1,2');
  const list = createKept('t.list', parse);
  await list.change((all) => [...all, 3]);
  expect(await list.read()).toEqual([3]);
  expect(await keyValue.getItem('t.list.unreadable')).toBe('[1,2');
});
