import { readdir, statfs, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { expect, test, vi } from 'vitest';
import { dropFiles } from '../db/dropFiles.ts';
import { addPhoto } from './photos.ts';
import { startHousehold } from './testHousehold.ts';

vi.mock('node:fs/promises', async (original) => {
  const files = await original<typeof import('node:fs/promises')>();
  return { ...files, statfs: vi.fn(files.statfs), writeFile: vi.fn(files.writeFile) };
});

test('the same picture is there once, however often it is sent', async () => {
  const { anna, services, entry } = await startHousehold();
  const { id } = await anna.ask('POST', '/records', entry());
  const add = (content: string) =>
    addPhoto(services, { ...anna, sessionId: 0 }, id, {
      type: 'image/png',
      content: Buffer.from(content),
    });
  const stored = () =>
    Number(services.db.get('SELECT stored FROM users WHERE id = ?', anna.id)?.stored);
  const before = stored();
  await Promise.all([add('receipt'), add('receipt'), add('other')]);
  expect(await anna.ask('GET', `/records/${id}/photos`)).toHaveLength(2);
  expect(await readdir(path.join(services.settings.dataDir, 'photos'))).toHaveLength(2);
  expect(stored() - before).toBe('receiptother'.length);
});

test('a photo that does not fit on the disk leaves nothing there', async () => {
  const { anna, services, entry } = await startHousehold();
  const { id } = await anna.ask('POST', '/records', entry());
  const image = { type: 'image/png', content: Buffer.alloc(1000) };
  const add = () => addPhoto(services, { ...anna, sessionId: 0 }, id, image);
  const kept = () => {
    dropFiles(services);
    return readdir(path.join(services.settings.dataDir, 'photos'));
  };

  const really = vi.mocked(writeFile).getMockImplementation();
  vi.mocked(writeFile).mockImplementationOnce(async (file) => {
    await really?.(file, 'half');
    throw new Error('ENOSPC');
  });
  await expect(add()).rejects.toThrow('ENOSPC');
  expect(await kept()).toEqual([]);

  vi.mocked(statfs).mockResolvedValueOnce({ bavail: 50, bsize: 1024 * 1024 } as never);
  await expect(add()).rejects.toMatchObject({ status: 507 });
  expect(await kept()).toEqual([]);

  await add();
  expect(await kept()).toHaveLength(1);
});
