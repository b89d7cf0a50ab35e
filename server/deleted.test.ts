/*
 * Stores words in many places of one database, deletes them the way a user would, and reads the
 * raw files of the data folder before and after. What is looked for afterwards is only what was
 * found before, so the second half means nothing without the first. Both times the writes have to
 * settle and the log has to be emptied before the files are read.
 */
import { mkdtempSync, readdirSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { expect, test } from 'vitest';
import { createAccount } from './auth/accounts.ts';
import { openDatabase } from './db/database.ts';
import { gramsOf } from './db/grams.ts';
import { updateRecord } from './ledger/changes.ts';
import { phrasesOf, purgePhrase, teachPhrase } from './ledger/phrases.ts';
import { createRecord, rateRecord } from './ledger/records.ts';
import { forgetAllOf } from './memory/cards.ts';
import { rememberPlace } from './memory/places.ts';
import { deleteWord, noteWords, wordsOf } from './memory/words.ts';
import { addAsset, deleteAsset } from './money/assets/assets.ts';
import { loadSecrets } from './secrets.ts';
import { readSettings } from './settings.ts';
import { keepLocalAnswer } from './understanding/reports.ts';
import { wallDay } from './values/clock.ts';

test('nothing that was deleted can be read in the files of the server any more', async () => {
  const dataDir = mkdtempSync(path.join(tmpdir(), 'tallybrook-'));
  const db = openDatabase(path.join(dataDir, 'tallybrook.db'));
  const services = { db, settings: readSettings({}), secrets: loadSecrets(dataDir) };
  const account = createAccount(services, { phone: '13800000000', passwordHash: null });
  const user = { ...account, sessionId: 1 };
  const { familyId } = user;
  // Latin-1 turns each byte into one character, so text can be searched for in binary files.
  const files = () =>
    readdirSync(dataDir)
      .map((name) => readFileSync(path.join(dataDir, name), 'latin1'))
      .join();
  const numbers = Array.from({ length: 50 }, (_, n) => n);
  // Remarks are also in the index as hexadecimal codes. For `猫粮` the last word is that of the
  // pair, `732b7cae`, of which the last four digits, `7cae`, are looked for.
  const spellings = (word: string) => [
    Buffer.from(word).toString('latin1'),
    // In the search index, which tells of a pair of characters only how it differs from the last.
    gramsOf(familyId, word).slice(-4),
  ];

  const assets = numbers.map((n) => addAsset(db, familyId, { name: `旧沙发${n}`, kind: 'asset' }));
  const record = { type: 'expense', amount: 1, record_date: wallDay() } as const;
  const entries = numbers.map((n) =>
    createRecord(db, user, { ...record, remark: `猫粮${n}`, client_key: `${n}` }),
  );
  teachPhrase(db, familyId, { phrase: '铲屎 20' });
  keepLocalAnswer(db, user, { text: '昨天铲屎花了20，累', layer: 'rules', result: {} });
  rememberPlace(db, user.id, { shop_name: '阿兰面馆', quote: '面很筋道' });
  const [meal] = entries;
  rateRecord(db, user, meal?.id ?? 0, { shop_name: '食堂', taste_rating: 4, quote: '汤好鲜' });
  noteWords(db, user.id, { remark: '给外婆', type: 'expense' }, null);
  keepLocalAnswer(db, user, { text: '买菜30', layer: 'rules', result: {} });
  await db.settled();
  db.emptyLog();
  // Seven words give fourteen spellings, of which eight are in the files. The count keeps the test
  // from passing with words that were never stored in a readable form.
  const gone = ['旧沙发', '猫粮', '铲屎', '阿兰面馆', '面很筋道', '汤好鲜', '外婆']
    .flatMap(spellings)
    .filter((text) => files().includes(text));
  expect(gone).toHaveLength(8);

  for (const asset of assets) deleteAsset(db, familyId, asset?.id ?? 0);
  // The records themselves stay; the change of the remark has to take its old words out of the
  // index as well.
  for (const { id } of entries) updateRecord(db, user, id, { remark: '' });
  for (const { id } of phrasesOf(db, familyId).items) purgePhrase(db, familyId, id);
  forgetAllOf(db, user);
  for (const { id } of wordsOf(db, user.id)) deleteWord(db, user.id, id);
  await db.settled();
  db.emptyLog();
  expect(gone.filter((text) => files().includes(text))).toEqual([]);
  // Only the answer with the deleted word has gone; the other shows that the table wasn't simply
  // emptied.
  expect(db.all('SELECT text FROM local_answers')).toEqual([{ text: '买菜30' }]);
});
