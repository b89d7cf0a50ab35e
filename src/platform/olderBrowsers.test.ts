import { expect, test, vi } from 'vitest';
import { standIns } from './olderBrowsers';

const { at, findLast, findLastIndex, hasOwn, randomUUID, toReversed, toSorted, toSpliced } =
  standIns;

test('what stands in for a missing function gives what the function gives', () => {
  const list = [3, 8, 5, 8, 1];
  // Covers both ends, one step past the start, fractions and NaN: for five items -6 gives
  // undefined, -1.9 counts as -1 and NaN as 0.
  for (const index of [0, 4, 5, -1, -5, -6, 1.9, -1.9, Number.NaN]) {
    expect([index, at.call(list, index)]).toEqual([index, list.at(index)]);
    expect([index, at.call('青禾簿', index)]).toEqual([index, '青禾簿'.at(index)]);
  }
  for (const wanted of [8, 3, 7]) {
    const isWanted = (item: unknown) => item === wanted;
    expect(findLastIndex.call(list, isWanted)).toBe(list.findLastIndex(isWanted));
    expect(findLast.call(list, isWanted)).toBe(list.findLast(isWanted));
  }
  const byValue = (a: number, b: number) => a - b;
  expect(toReversed.call(list)).toEqual([1, 8, 5, 8, 3]);
  expect(toSorted.call(list, byValue as () => number)).toEqual([1, 3, 5, 8, 8]);
  expect(toSpliced.call(list, 1, 2, 0)).toEqual([3, 0, 8, 1]);
  expect(standIns.with.call(list, -1, 0)).toEqual([3, 8, 5, 8, 0]);
  // The copying functions must leave their source as it was.
  expect(list).toEqual([3, 8, 5, 8, 1]);
  // None of them may lean on what it stands in for.
  const missing = () => {
    throw new Error('This browser lacks it');
  };
  // Results are gathered while the mocks throw, and checked only after the real functions are
  // back.
  vi.spyOn(Object, 'hasOwn').mockImplementation(missing);
  vi.spyOn(crypto, 'randomUUID').mockImplementation(missing);
  const owned = [hasOwn({ a: undefined }, 'a'), hasOwn({}, 'toString')];
  const ids = Array.from({ length: 50 }, randomUUID);
  vi.restoreAllMocks();
  expect(owned).toEqual([true, false]);
  for (const id of ids) {
    expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  }
  expect(new Set(ids).size).toBe(50);
});
