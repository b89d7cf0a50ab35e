/*
 * Drives the limits on storage through calls to the API of a household that each test starts
 * afresh. Counters and rows are pushed up to a limit by SQL, since reaching it through calls would
 * take gigabytes or many thousands of requests. Each test then shows both sides: the call that is
 * refused, and a neighbouring one that still goes through.
 */
import { expect, test } from 'vitest';
import { MOST_KEPT } from '../db/room.ts';
import { startHousehold } from '../ledger/testHousehold.ts';

test('an account that has stored all it may is told so, until it deletes a photo', async () => {
  const { anna, ben, app, services, entry } = await startHousehold();
  const { db } = services;
  const { id } = await anna.ask('POST', '/records', entry());
  const payload = new FormData();
  // In latin1 \x89 is a single byte, where UTF-8 would make two of it, so the file begins with the
  // PNG signature. The zeros only give it weight.
  payload.append(
    'file',
    new Blob([Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'), Buffer.alloc(100_000)]),
    'a.png',
  );
  const headers = { authorization: `Bearer ${anna.token}` };
  await app.inject({ method: 'POST', url: `/api/records/${id}/photos`, headers, payload });
  const stored = db.get<{ stored: number }>('SELECT stored FROM users WHERE id = ?', anna.id);
  expect(stored?.stored).toBeGreaterThan(100_000);

  // With the photo's 100,000 bytes and more, this ends at least 50,000 above the first 2 GiB, and
  // deleting the photo brings it below again. The allowance grows by a sixtieth of 2 GiB a day,
  // about 50,000 bytes in two minutes, so the account has to be new.
  db.run('UPDATE users SET stored = stored + ? WHERE id = ?', 2 * 2 ** 30 - 50_000, anna.id);
  expect(await anna.ask('POST', '/records', entry())).toBe(413);
  expect(await ben.ask('POST', '/records', entry())).toMatchObject({ amount: 30 });
  const [photo] = await anna.ask('GET', `/records/${id}/photos`);
  await anna.ask('DELETE', `/records/${id}/photos/${photo.id}`);
  expect(await anna.ask('POST', '/records', entry())).toMatchObject({ amount: 30 });
});

test('what a family reads as a whole never grows so long that others wait for it', async () => {
  const { anna, ben, stranger, services } = await startHousehold();
  const account = { name: '零钱' };
  const into = 'INSERT INTO accounts (family_id, user_id, name, type, balance, visibility)';
  for (let n = 0; n < MOST_KEPT; n += 1) {
    services.db.run(`${into} VALUES (?, ?, '', 'cash', 0, 'family')`, anna.familyId, anna.id);
  }
  expect(await ben.ask('POST', '/accounts', account)).toBe(400);
  expect(await stranger.ask('POST', '/accounts', account)).toMatchObject(account);
});

test('neither the refunds of one entry nor the tags of a family grow without an end', async () => {
  const { anna, ben, services, entry, today } = await startHousehold();
  const { id } = await anna.ask('POST', '/records', entry());
  const refund = { type: 'refund', refund_of: id, amount: 0.01, record_date: today };
  // A hundred refunds of 0.01 come to 1.00 out of 30, so the next one is refused for their number
  // and not for the sum.
  for (let n = 0; n < 100; n += 1) await anna.ask('POST', '/records', refund);
  expect(await ben.ask('POST', '/records', refund)).toBe(400);

  // The recursive query yields the numbers 1 to 50000, one row of totals for each.
  services.db.run(
    `INSERT INTO tag_totals
     WITH RECURSIVE tags (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM tags WHERE n < 50000)
     SELECT ?, n, 'day', '2026-01-01', 0, 100, 1, 1 FROM tags`,
    anna.familyId,
  );
  expect(await ben.ask('POST', '/records', entry({ remark: '酒店 #海边' }))).toBe(400);
  expect(await ben.ask('PUT', `/records/${id}`, { remark: '午饭 #海边' })).toBe(400);
  expect(await ben.ask('POST', '/records', entry())).toMatchObject({ amount: 30 });
});
