import { act, render, renderHook } from '@testing-library/react';
import { StrictMode, useEffect, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { ApiError } from './apiError';
import { refreshShown } from './shown';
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
  rerender({ inputs: 'July' });
  await answer(2, 'July');
  await answer(0, 'May');
  await answer(1, 'June');
  expect(result.current).toMatchObject({ data: 'July', loading: false });
  rerender({ inputs: 'June' });
  expect(result.current).toMatchObject({ data: undefined, loading: true });
});

test('back from what could not be read, the kept answer shows at once', async () => {
  const { read, answer, fail } = slowRead();
  const { result, rerender } = renderHook(({ inputs }) => useRead(read, { inputs, kept: true }), {
    initialProps: { inputs: 'May' },
  });
  await answer(0, 'May');
  rerender({ inputs: 'June' });
  expect(result.current).toMatchObject({ data: 'May', loading: true });
  await fail(1, new Error('lost'));
  rerender({ inputs: 'May' });
  await fail(2, new Error('lost'));
  expect(result.current).toMatchObject({ data: 'May', error: undefined, loading: false });
});

test('a refresh goes unnoticed but for its answer; a reload tells how it went', async () => {
  const { read, answer, fail } = slowRead();
  const { result } = renderHook(() => useRead(read));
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

test('what is written during the first load shows, and its failure is told like that load’s', async () => {
  const { read, answer, fail } = slowRead();
  const { result } = renderHook(() => useRead(read));
  await act(async () => void refreshShown());
  await answer(0, 'before the write');
  expect(result.current).toMatchObject({ data: undefined, loading: true });
  await answer(1, 'after the write');
  expect(result.current).toMatchObject({ data: 'after the write', loading: false });

  await act(async () => void result.current.reload());
  await act(async () => void refreshShown());
  await fail(3, new Error('lost'));
  expect(result.current).toMatchObject({ error: { message: 'lost' }, loading: false });
});

test('closed and opened again quickly, only the second opening is answered', async () => {
  const { asked, read, answer } = slowRead();
  const { result, rerender } = renderHook(({ wanted, kept }) => useRead(read, { wanted, kept }), {
    initialProps: { wanted: true, kept: false },
  });
  rerender({ wanted: false, kept: false });
  rerender({ wanted: true, kept: false });
  await answer(0, 'first');
  expect(result.current).toMatchObject({ data: undefined, loading: true });
  await answer(1, 'second');
  expect(result.current.data).toBe('second');

  rerender({ wanted: false, kept: false });
  await act(() => refreshShown());
  expect(asked).toHaveLength(2);
  expect(result.current.data).toBeUndefined();

  rerender({ wanted: true, kept: true });
  await answer(2, 'third');
  rerender({ wanted: false, kept: true });
  rerender({ wanted: true, kept: true });
  expect(result.current).toMatchObject({ data: 'third' });
});

function ReloadingScreen({ read }: { read: () => Promise<string> }) {
  const { data, reload } = useRead(read);
  const [runs, setRuns] = useState(0);
  useEffect(() => {
    setRuns((count) => count + 1);
    void reload();
  }, [reload]);
  return `${data} ${runs}`;
}

test('an effect on `reload` runs once, also when development mounts twice', async () => {
  const read = vi.fn(async () => 'here');
  const { container } = render(
    <StrictMode>
      <ReloadingScreen read={read} />
    </StrictMode>,
  );
  await act(async () => {});
  expect(container.textContent).toBe('here 2');
  expect(read.mock.calls.length).toBeLessThan(6);
});

test('an ended login is no failure for whom it is told to, not even unnoticed', async () => {
  const { read, answer, fail } = slowRead();
  const onUnauthorized = vi.fn();
  const { result } = renderHook(() => useRead(read, { onUnauthorized }));
  await answer(0, 'mine');
  await act(async () => void result.current.refresh());
  await fail(1, new ApiError(401, 'sign in'));
  expect(onUnauthorized).toHaveBeenCalledOnce();
  expect(result.current).toMatchObject({ data: 'mine', error: undefined, loading: false });
});
