/*
 * Checks the binding of a user to the push service and the passing on of opened notifications,
 * with a fake native module and hand-sent device events.
 */
import { DeviceEventEmitter, NativeModules } from 'react-native';
import { expect, test, vi } from 'vitest';
import { bindPushAlias, onPushOpened } from './push.ts';

test('a user is bound by a valid id only, after the service was reached', () => {
  const calls: unknown[] = [];
  // Only the first call throws, and it leaves no entry in `calls`.
  const init = vi
    .fn(() => calls.push('init'))
    .mockImplementationOnce(() => {
      throw new Error('no network');
    });
  NativeModules.Push = { init, setAlias: ({ alias }: { alias: string }) => calls.push(alias) };
  for (const uid of [0, -5, 3.5, '7' as unknown as number]) bindPushAlias(uid);
  expect(init).not.toHaveBeenCalled();
  for (const uid of [42, 43, 44]) bindPushAlias(uid);
  // For 42 `init` failed, yet the alias was still set; 43 tried `init` again, and after that
  // success 44 needed none.
  expect(calls).toEqual(['u42', 'init', 'u43', 'u44']);
});

test('an opened notification arrives complete, until the listener stops', () => {
  const opened = vi.fn();
  const stop = onPushOpened(opened);
  DeviceEventEmitter.emit('tbkPushOpened', { title: '月报' });
  stop();
  DeviceEventEmitter.emit('tbkPushOpened', { title: '提醒' });
  expect(opened.mock.calls).toEqual([[{ title: '月报', content: '', extras: {} }]]);
});
