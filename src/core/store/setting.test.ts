/*
 * Sets a value while a load is under way: the load sees that the number of choices has grown and
 * drops what it read.
 */
import { expect, test } from 'vitest';
import { createSetting } from './setting';

test('a choice made while the store is being read is not undone by what the store held', async () => {
  const setting = createSetting<string>({
    key: 't.setting',
    initial: 'first',
    parse: (stored) => stored ?? undefined,
    format: (value) => value,
  });
  await setting.set('stored');
  const loading = setting.load();
  await setting.set('chosen');
  expect(await loading).toBe('chosen');
});
