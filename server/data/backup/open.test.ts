/*
 * Checks that backups can be opened again with their recovery code, and that damaged or wrongly
 * ordered ones can't. The first tests call openBackup and parseCode directly, on a stored backup
 * and on codes built here. The last one seals its own content with sealBackup, puts rows and files
 * into a temporary data folder and runs the script of the host on it as a process of its own.
 * sealBackup and unseal have to agree on byte layout and labels, or that test fails.
 */
import { spawnSync } from 'node:child_process';
import { createCipheriv, createHash, pbkdf2Sync, randomBytes } from 'node:crypto';
import { mkdirSync, mkdtempSync, readdirSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { expect, test } from 'vitest';
import {
  BACKUP_LABEL,
  buildCode,
  ITERATIONS,
  parseCode,
  WRAP_LABEL,
} from '../../../src/data/backup/recoveryCode.ts';
import { openDatabase } from '../../db/database.ts';
import { insertRow } from '../../db/rows.ts';
import first from './firstVersion.json' with { type: 'json' };
import { openBackup, passwordOf } from './open.ts';

/**
 * The JSON file holds the pieces as Base64, while openBackup wants their bytes.
 */
const backup = { ...first, parts: first.parts.map((part) => Buffer.from(part, 'base64')) };

test('the first backup that was ever made still opens', () => {
  const opened = openBackup(backup, passwordOf(first.code));
  expect(opened).toMatchObject({
    v: 1,
    app: 'tallybrook',
    shape: 'backup-v1',
    dataset: { records: [{ amount: 30, remark: '午饭🍜' }] },
    manifest: { records: 1, photos: 1, photosSkipped: 0 },
  });
  const [photo] = opened?.photos ?? [];
  // latin1 turns each byte into one character, so a text can be looked for within binary data.
  expect(Buffer.from(photo?.b64 ?? '', 'base64').toString('latin1')).toContain('-a picture-');
});

test('nothing else opens it, and no piece fits in another place', () => {
  // A well-formed code of another backup fails at the wrapped key, which gives null. Damage
  // further on throws instead.
  expect(openBackup(backup, passwordOf(buildCode(new Uint8Array(19))))).toBeNull();
  // The first piece comes again at a later place, where its label has another number, so its tag
  // no longer fits.
  expect(() =>
    openBackup({ ...backup, parts: [...backup.parts, ...backup.parts] }, passwordOf(first.code)),
  ).toThrow();
  // Without pieces there is nothing to unseal, and only the hash of the whole content tells that
  // something is missing.
  expect(() => openBackup({ ...backup, parts: [] }, passwordOf(first.code))).toThrow('not whole');
});

test('a code is read as people copy it, and a slip is noticed', () => {
  const code = buildCode(Uint8Array.from({ length: 19 }, (_, n) => 255 - n));
  expect(code).toMatch(/^TBK(-[0-9A-HJKMNP-TV-Z]{4}){5}$/);
  const body = code.slice(4).replaceAll('-', '');
  expect(parseCode(code)).toEqual({ body, code });
  expect(parseCode(` ${code.toLowerCase().replaceAll('-', ' ')} `)).toEqual({ body, code });
  // The letter O is not among the characters of a code and is read as a zero.
  expect(parseCode(buildCode(new Uint8Array(19)).replaceAll('0', 'O'))).toHaveProperty('body');
  expect(parseCode(body.slice(1))).toEqual({ wrong: 'length', found: 19 });
  // The replacement must differ from what stands there, or there would be no slip to notice.
  const slip = body[3] === '7' ? '8' : '7';
  expect(parseCode(body.slice(0, 3) + slip + body.slice(4))).toMatchObject({ wrong: 'check' });
});

/** Seals a backup as the app does. */
function sealBackup(code: string, content: object) {
  const seal = (key: Buffer, text: Buffer, label: string) => {
    const nonce = randomBytes(12);
    const cipher = createCipheriv('aes-256-gcm', key, nonce).setAAD(Buffer.from(label));
    // Nonce, text and tag in this order, as unseal cuts them apart. The tag exists only after
    // final(), which the order of the list ensures.
    return Buffer.concat([nonce, cipher.update(text), cipher.final(), cipher.getAuthTag()]);
  };
  const [salt, key] = [randomBytes(16), randomBytes(32)];
  const own = pbkdf2Sync(passwordOf(code), salt, ITERATIONS, 32, 'sha256');
  const text = Buffer.from(JSON.stringify(content));
  return {
    dek_wrap: seal(own, key, WRAP_LABEL).toString('base64'),
    wrap_meta: JSON.stringify({ salt: salt.toString('base64'), iter: ITERATIONS }),
    sha256: createHash('sha256').update(text).digest('hex'),
    part: seal(key, text, `${BACKUP_LABEL}0`),
  };
}

test('the host opens a backup beside others that are damaged, and writes nothing outside its folder', () => {
  const dataDir = mkdtempSync(path.join(tmpdir(), 'tallybrook-'));
  mkdirSync(path.join(dataDir, 'backups'));
  const db = openDatabase(path.join(dataDir, 'tallybrook.db'));
  db.run("INSERT INTO families (id, name, invite_code, created_at) VALUES (1, '', 'x', '')");
  db.run(
    `INSERT INTO users (id, family_id, role, joined_family_at, username, nickname, created_at)
     VALUES (1, 1, 'owner', '', 'anna', '', '')`,
  );
  const code = buildCode(new Uint8Array(19));
  const photo = { b64: 'eA==' };
  const good = sealBackup(code, {
    dataset: { records: [{}] },
    photos: [
      { id: 7, ...photo },
      { id: '/../../outside', ...photo },
    ],
  });
  // Writes a backup as finished at once, without tokens or an upload. The piece is taken out of
  // the columns and becomes a file, if there is one.
  const add = ({ part, ...backup }: Partial<typeof good>) => {
    const [created_at, rest] = [
      '2026-12-01 10:00:00',
      { bytes: 1, install_hash: '', manifest: '' },
    ];
    const id = insertRow(db, 'backups', {
      ...{ user_id: 1, created_at, finished_at: created_at, ...rest },
      ...backup,
    });
    db.run('INSERT INTO backup_parts (backup_id, seq, size) VALUES (?, 0, 1)', id);
    if (part) writeFileSync(path.join(dataDir, 'backups', `${id}-0`), part);
  };
  add(good);
  // openBackup throws on any count but ITERATIONS before it derives a key, so a billion rounds are
  // never run. These become backups 2 and 3.
  for (const iter of [0, 1_000_000_000]) {
    add({ ...good, wrap_meta: JSON.stringify({ salt: '', iter }) });
  }
  const { part: _lost, ...withoutPart } = good;
  // Backup 4 has its rows but no file on disk.
  add(withoutPart);
  db.close();

  const folder = path.join(dataDir, 'opened');
  const { stdout, stderr } = spawnSync('node', ['scripts/openBackup.ts', code, folder], {
    env: { ...process.env, TALLYBROOK_DATA: dataDir },
    encoding: 'utf8',
  });
  // The newest is tried first, and each of the three damaged ones is reported without keeping
  // backup 1 from being opened.
  expect(stderr.match(/^Backup \d/gm)).toEqual(['Backup 4', 'Backup 3', 'Backup 2']);
  expect(stdout).toContain('1 entries, 1 photos');
  expect(readdirSync(folder)).toEqual(['ledger.json', 'photo-7.bin']);
  // Used in a file name as it is, the second photo's id would lead out of the folder and up into
  // dataDir.
  expect(readdirSync(dataDir).filter((name) => name.includes('outside'))).toEqual([]);
});
