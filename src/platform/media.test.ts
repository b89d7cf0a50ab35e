/*
 * Checks how the phone's pictures are picked, with a made-up MediaPicker put into NativeModules by
 * each case. Permission is mocked as granted unless a case says otherwise. The results keep apart
 * what callers must tell apart: nothing chosen, nothing allowed, and a failure with a text to
 * show.
 */
import { NativeModules } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { keepShotCopy, listRecentShots, pickImage, pickImages } from './media.ts';
import { ensurePermission } from './permissions';

vi.mock('./permissions', () => ({ ensurePermission: vi.fn(async () => 'granted') }));

const photo = { path: '/photos/1.jpg', name: '1.jpg', type: 'image/jpeg' };

function build(picker: Record<string, unknown> | undefined) {
  NativeModules.MediaPicker = picker;
}

// Starts each case without a picker, so none inherits the one before.
beforeEach(() => build(undefined));

test('a picture without an address of its own gets one from its path', async () => {
  build({ pickImage: async () => photo });
  expect(await pickImage('camera')).toEqual({ ...photo, uri: 'file:///photos/1.jpg' });
  build({ pickImage: async () => ({ ...photo, path: 'content://media/7' }) });
  expect(await pickImage('gallery', { maxSide: 800 })).toMatchObject({ uri: 'content://media/7' });
});

test('cancelling gives nothing, and every other failure a text to show', async () => {
  // Only pickImage is there, so pickImages has to make do with the single picker and treat its
  // errors alike.
  const fail = (error: object) => build({ pickImage: () => Promise.reject(error) });
  fail({ code: 'E_PICKER_CANCELED' });
  expect(await pickImage('gallery')).toBeNull();
  expect(await pickImages()).toEqual([]);
  fail(new Error('相机打不开'));
  await expect(pickImage('camera')).rejects.toThrow('相机打不开');
  fail({});
  await expect(pickImages()).rejects.toThrow('取图失败');
  build(undefined);
  await expect(pickImages()).rejects.toThrow('请升级到最新版');
});

// The limit is held between 1 and 8, and a missing one counts as 8.
test.each([
  [undefined, 8],
  [20, 8],
  [0, 1],
  [3, 3],
])('a limit of %s asks the phone for %i pictures', async (limit, asked) => {
  const pick = vi.fn(async () => null);
  build({ pickImages: pick });
  expect(await pickImages({ limit })).toEqual([]);
  expect(pick).toHaveBeenCalledWith({ limit: asked, maxSide: undefined });
});

test('screenshots that may not be read are told apart from there being none', async () => {
  expect(await listRecentShots()).toBeNull();
  build({ recentShots: async () => null });
  expect(await listRecentShots()).toEqual([]);
  // The picker is still there, so this null comes from the refusal alone.
  vi.mocked(ensurePermission).mockResolvedValueOnce('denied');
  expect(await listRecentShots()).toBeNull();
});

test('a copy without a path is no copy', async () => {
  build({ keepCopy: async () => '' });
  expect(await keepShotCopy('/photos/1.jpg')).toBeNull();
});
