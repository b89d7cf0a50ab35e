/*
 * Runs whole backups against a fake server and checks what is sent, what the caller hears and what
 * is left behind. Before each test the server gets a full set of good answers; run() then starts a
 * backup with callbacks that record, and the tests read the server's calls, the progress steps and
 * the result.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeServer } from '../../testServer';
import { type BackupProgress, runBackup } from './protocol';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const MIB = 1024 * 1024;
/**
 * One byte over the largest photo that runBackup takes, so photo 1 is skipped without being
 * fetched. Photo 3 is small but has no answer below, which makes two skipped of three.
 */
const TOO_LARGE = 6 * MIB + 1;
let server: ReturnType<typeof fakeServer>;
const called = () => server.calls.map(([call]) => call);

beforeEach(() => {
  const parts = [{ seq: 0, url: 'https://books.example/api/part/a' }];
  server = fakeServer({
    'GET /backup/config': { data: { enabled: true } },
    'GET /backup/payload': {
      data: {
        family: {},
        dataset: { records: [{ id: 1 }], accounts: [] },
        photos: [{ id: 1, bytes: TOO_LARGE }, { id: 2 }, { id: 3, bytes: 5 }],
      },
    },
    'GET /backup/photo/2': { data: 'a picture' },
    'POST /backup/begin': { data: { id: 9, parts } },
    'PUT /part/a': { data: null },
    'POST /backup/9/finish': { data: null },
    'DELETE /backup/9': { data: null },
  });
});

function run(code: string | null = null) {
  // The check sits inside the callback because only there can the order be seen: at this moment
  // the finishing call must not have been made. A failed check rejects the whole backup.
  const keepCode = vi.fn(async () => {
    expect(called()).not.toContain('POST /backup/9/finish');
  });
  const steps: BackupProgress[] = [];
  const onProgress = (step: BackupProgress) => void steps.push(step);
  return {
    keepCode,
    steps,
    result: runBackup({ code, keepCode, onProgress, isOver: () => false }),
  };
}

test('a new code is kept before the backup that needs it counts; missing photos are told', async () => {
  const { keepCode, steps, result } = run();
  const { code, photosSkipped } = await result;
  expect(keepCode).toHaveBeenCalledWith(code, 9);
  expect(photosSkipped).toBe(2);
  expect([...new Set(steps.map(({ stage }) => stage))]).toEqual([
    'payload',
    'photos',
    'seal',
    'upload',
  ]);
  const [, begun] = server.calls.find(([call]) => call === 'POST /backup/begin') ?? [];
  expect(begun).toMatchObject({
    mode: 'e2e',
    chunks: 1,
    manifest: { records: 1, accounts: 0, photos: 1, photosSkipped: 2 },
  });
  // The code itself must stay on the device, since whoever has it can open the backup.
  expect(JSON.stringify(begun)).not.toContain(code);

  const again = run(code);
  await again.result;
  expect(again.keepCode).not.toHaveBeenCalled();
});

// Three ways to fail once the server has given an id: a piece is refused, the finish is refused,
// or there is no address for piece 1.
test.each([
  ['PUT /part/a', { code: 500, msg: '' }],
  ['POST /backup/9/finish', { code: 400, msg: '没有传完整' }],
  ['POST /backup/begin', { data: { id: 9, parts: [] } }],
])('whatever fails after the beginning leaves no half backup: %s', async (call, answer) => {
  server.answers[call] = answer;
  await expect(run().result).rejects.toThrow(/第 1 块|没有传完整/);
  expect(called().at(-1)).toBe('DELETE /backup/9');
});
