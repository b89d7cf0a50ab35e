import { expect, test } from 'vitest';
import { buildCode, parseCode } from '../../../src/data/backup/recoveryCode.ts';
import first from './firstVersion.json' with { type: 'json' };
import { openBackup } from './open.ts';

const backup = { ...first, parts: first.parts.map((part) => Buffer.from(part, 'base64')) };

test('the first backup that was ever made still opens', () => {
  const opened = openBackup(backup, first.code);
  expect(opened).toMatchObject({
    v: 1,
    app: 'tallybrook',
    shape: 'backup-v1',
    dataset: { records: [{ amount: 30, remark: '午饭🍜' }] },
    manifest: { records: 1, photos: 1, photosSkipped: 0 },
  });
  const [photo] = opened?.photos ?? [];
  expect(Buffer.from(photo?.b64 ?? '', 'base64').toString('latin1')).toContain('-a picture-');
});

test('nothing else opens it, and no piece fits in another place', () => {
  expect(openBackup(backup, buildCode(new Uint8Array(19)))).toBeNull();
  expect(() =>
    openBackup({ ...backup, parts: [...backup.parts, ...backup.parts] }, first.code),
  ).toThrow();
  expect(() => openBackup({ ...backup, parts: [] }, first.code)).toThrow('not whole');
});

test('a code is read as people copy it, and a slip is noticed', () => {
  const code = buildCode(Uint8Array.from({ length: 19 }, (_, n) => 255 - n));
  expect(code).toMatch(/^TBK(-[0-9A-HJKMNP-TV-Z]{4}){5}$/);
  const body = code.slice(4).replaceAll('-', '');
  expect(parseCode(code)).toEqual({ body, code });
  expect(parseCode(` ${code.toLowerCase().replaceAll('-', ' ')} `)).toEqual({ body, code });
  expect(parseCode(buildCode(new Uint8Array(19)).replaceAll('0', 'O'))).toHaveProperty('body');
  expect(parseCode(body.slice(1))).toEqual({ wrong: 'length', found: 19 });
  const slip = body[3] === '7' ? '8' : '7';
  expect(parseCode(body.slice(0, 3) + slip + body.slice(4))).toMatchObject({ wrong: 'check' });
});
