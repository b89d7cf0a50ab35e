import { act, renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { refreshShown } from './shown';
import { usePages } from './usePages';

/** A list of so many items, the newest first, of which the test may change the number. */
function listOf(count: number) {
  const server = { count, down: false };
  const readPage = vi.fn(async (page: number, pageSize: number) => {
    if (server.down) throw new Error('offline');
    const ids = Array.from({ length: server.count }, (_, index) => server.count - index);
    const list = ids.slice((page - 1) * pageSize, page * pageSize).map((id) => ({ id }));
    return { list, hasMore: list.length === pageSize };
  });
  return { server, readPage };
}

async function show(count: number, options: object = {}) {
  const { server, readPage } = listOf(count);
  const hook = renderHook(
    ({ visible = true, inputs = 'all' }) =>
      usePages(readPage, { visible }, { inputs, pageSize: 2, ...options }),
    { initialProps: {} as { visible?: boolean; inputs?: string } },
  );
  await act(async () => {});
  return {
    ...hook,
    server,
    readPage,
    ids: () => hook.result.current.data?.list.map(({ id }) => id),
    readMore: () => act(() => hook.result.current.readMore()),
  };
}

test('older pages follow, and a read after a write leaves the user among them', async () => {
  const { result, server, readPage, ids, readMore } = await show(5);
  expect(ids()).toEqual([5, 4]);
  // A new one has moved the others down.
  server.count = 6;
  await readMore();
  expect(ids()).toEqual([5, 4, 3]);
  expect(readPage).toHaveBeenLastCalledWith(2, 2);

  await act(refreshShown);
  expect(readPage).toHaveBeenLastCalledWith(1, 4);
  expect(ids()).toEqual([6, 5, 4, 3]);
  await readMore();
  expect(result.current.data).toMatchObject({ pages: 3, hasMore: true });
  expect(ids()).toHaveLength(6);
});

test('a next page and a refresh at the same time lose nothing of each other', async () => {
  const { result, server, ids } = await show(4);
  server.count = 5;
  await act(async () => {
    void result.current.readMore();
    void result.current.refresh();
  });
  expect(ids()).toEqual([5, 4, 3, 2]);
  server.count = 6;
  await act(async () => {
    void result.current.refresh();
    void result.current.readMore();
  });
  expect(ids()).toEqual([6, 5, 4, 3, 2, 1]);
});

test('no request asks for more than the server gives', async () => {
  const { result, readPage, ids, readMore } = await show(500, { pageSize: 100 });
  await readMore();
  await readMore();
  expect(ids()).toHaveLength(300);
  readPage.mockClear();
  await act(() => result.current.refresh());
  expect(readPage.mock.calls).toEqual([
    [1, 200],
    [2, 200],
  ]);
  expect(result.current.data).toMatchObject({ pages: 4, hasMore: true });
});

test('a list that is kept stays until the next one is there, which begins at its top', async () => {
  const { result, rerender, server, readPage, ids, readMore } = await show(6, { kept: true });
  await readMore();
  rerender({ visible: false });
  rerender({ visible: true });
  expect(result.current).toMatchObject({ loading: false, data: { pages: 2 } });
  await act(async () => {});
  expect(ids()).toEqual([6, 5]);

  server.down = true;
  rerender({ inputs: 'food' });
  expect(result.current.loading).toBe(true);
  await act(async () => {});
  expect(result.current).toMatchObject({ loading: false, error: { message: 'offline' } });
  expect(ids()).toEqual([6, 5]);

  // The next page of another list would not fit under this one.
  server.down = false;
  await readMore();
  expect(readPage).toHaveBeenLastCalledWith(1, 2);
  expect(result.current.data).toMatchObject({ inputs: 'food', pages: 1 });
});
