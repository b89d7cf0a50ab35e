/*
 * Shows pictures against a stubbed `fetch` and counts how often it is called, which tells a kept
 * picture from one fetched anew. Each test starts with a count of zero and the token "one".
 */
import { act, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { setToken } from '../../core/net/session';
import { AuthImage } from './AuthImage';

const URL_OF_7 = 'https://home.example/api/users/7/avatar';
/**
 * A function makes the answer anew for each call, because the body of a `Response` can be read
 * only once.
 */
const fetched = vi.fn(async (_url: string, _init: RequestInit) => new Response('picture'));
let made = 0;

beforeEach(async () => {
  // Forgets the calls but keeps the function that answers them.
  fetched.mockClear();
  vi.stubGlobal('fetch', fetched);
  URL.createObjectURL = () => `blob:${++made}`;
  URL.revokeObjectURL = vi.fn();
  await setToken('one');
});

async function show(url: string, onError?: () => void) {
  const shown = render(<AuthImage accessibilityLabel="头像" url={url} onError={onError} />);
  // An empty async `act` lets promises that are ready settle and React draw the result before the
  // test looks.
  await act(async () => {});
  return shown;
}

test('a picture is fetched with the token, once for all who show it', async () => {
  await show(URL_OF_7);
  const { unmount } = await show(URL_OF_7);
  unmount();
  await show(URL_OF_7);
  expect(fetched).toHaveBeenCalledTimes(1);
  const headers = { Authorization: 'Bearer one' };
  expect(fetched).toHaveBeenCalledWith(URL_OF_7, expect.objectContaining({ headers }));
  // Three were shown and one was taken down.
  expect(screen.getAllByLabelText('头像')).toHaveLength(2);
});

test('another login fetches again', async () => {
  await setToken('two');
  await show(URL_OF_7);
  expect(fetched).toHaveBeenCalledTimes(1);
});

test('a refused picture is reported and asked for again next time', async () => {
  // Only the next call is refused; the one after it gets the usual picture.
  fetched.mockResolvedValueOnce(new Response('', { status: 404 }));
  const onError = vi.fn();
  const { unmount } = await show(`${URL_OF_7}?gone`, onError);
  expect(onError).toHaveBeenCalledTimes(1);
  unmount();
  await show(`${URL_OF_7}?gone`);
  expect(fetched).toHaveBeenCalledTimes(2);
});

test('pictures that nobody shows any more are let go, the oldest first', async () => {
  // Each is taken down before the next is shown, so none of the 45 is in use at the end.
  for (let id = 0; id < 45; id += 1) (await show(`${URL_OF_7}/${id}`)).unmount();
  expect(URL.revokeObjectURL).toHaveBeenCalled();
  // The last one is still kept and adds no call; the first was let go and makes the 46th.
  await show(`${URL_OF_7}/44`);
  expect(fetched).toHaveBeenCalledTimes(45);
  await show(`${URL_OF_7}/0`);
  expect(fetched).toHaveBeenCalledTimes(46);
});
