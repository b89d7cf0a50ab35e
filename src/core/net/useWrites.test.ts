/*
 * Renders the hook on its own and settles its writes by hand. The tests check that a call made
 * during a write is dropped, and that a failure reaches either the note or `onUnauthorized`.
 */
import { act, renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { ApiError } from './apiError';
import { useWrites } from './useWrites';

test('one write runs at a time, and the next one clears the note of the last', async () => {
  const { result } = renderHook(() => useWrites());
  let fail = (_error: Error) => {};
  const first = new Promise((_, reject) => {
    fail = reject;
  });
  const second = vi.fn(async () => {});
  act(() => {
    void result.current.write(() => first, 'not saved');
    // No render lies between the two calls, so `busy` could not stop this one; the ref that the
    // first call sets at once does.
    void result.current.write(second, 'not saved');
  });
  expect(second).not.toHaveBeenCalled();
  expect(result.current.busy).toBe(true);

  // The async act lets the rejection pass through the hook's catch and finally, so the next line
  // sees the state after both.
  await act(async () => fail(new Error('')));
  expect(result.current).toMatchObject({ busy: false, note: 'not saved' });
  await act(() => result.current.write(second, 'not saved'));
  expect(second).toHaveBeenCalledOnce();
  expect(result.current.note).toBe('');
});

test('an ended login is told to the app, not in the note', async () => {
  const onUnauthorized = vi.fn();
  const { result } = renderHook(() => useWrites({ onUnauthorized }));
  await act(() => result.current.write(() => Promise.reject(new ApiError(401, 'sign in')), ''));
  expect(onUnauthorized).toHaveBeenCalledOnce();
  expect(result.current.note).toBe('');
});
