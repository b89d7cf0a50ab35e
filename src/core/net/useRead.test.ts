import { act, renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { ApiError } from './apiError';
import { useRead } from './useRead';

/** A read whose answers come when the test gives them, in any order. */
function slowRead() {
  const asked: { resolve: (text: string) => void; reject: (error: Error) => void }[] = [];
  const read = () =>
    new Promise<string>((resolve, reject) => {
      asked.push({ resolve, reject });
    });
  const answer = (turn: number, text: string) => act(async () => asked[turn]?.resolve(text));
  const fail = (turn: number, error: Error) => act(async () => asked[turn]?.reject(error));
  return { asked, read, answer, fail };
}

test('an answer to other inputs is neither shown nor kept', async () => {
  const { read, answer } = slowRead();
  const { result, rerender } = renderHook(({ inputs }) => useRead(read, { inputs }), {
    initialProps: { inputs: 'May' },
  });
  rerender({ inputs: 'June' });
  await answer(1, 'June');
  await answer(0, 'May');
  expect(result.current).toMatchObject({ data: 'June', loading: false });
  rerender({ inputs: 'July' });
  expect(result.current).toMatchObject({ data: undefined, loading: true });
});

test('a refresh goes unnoticed but for its answer; a reload tells how it went', async () => {
  const { asked, read, answer, fail } = slowRead();
  const { result } = renderHook(() => useRead(read));
  await act(async () => void result.current.refresh());
  expect(asked).toHaveLength(1);
  await answer(0, 'old');

  await act(async () => void result.current.refresh());
  expect(result.current.loading).toBe(false);
  await fail(1, new Error('lost'));
  expect(result.current).toMatchObject({ data: 'old', error: undefined });

  await act(async () => void result.current.reload());
  expect(result.current.loading).toBe(true);
  await fail(2, new Error('lost'));
  expect(result.current).toMatchObject({ data: 'old', error: { message: 'lost' }, loading: false });

  await act(async () => void result.current.refresh());
  await answer(3, 'new');
  expect(result.current).toMatchObject({ data: 'new', error: undefined });
});

test('an ended login is no failure for whom it is told to', async () => {
  const { read, fail } = slowRead();
  const onUnauthorized = vi.fn();
  const { result } = renderHook(() => useRead(read, { onUnauthorized }));
  await fail(0, new ApiError(401, 'sign in'));
  expect(onUnauthorized).toHaveBeenCalledOnce();
  expect(result.current).toMatchObject({ error: undefined, loading: false });
});
