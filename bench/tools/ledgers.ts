import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { createAccount } from '../../server/auth/accounts.ts';
import { openDatabase } from '../../server/db/database.ts';
import { gramsOf } from '../../server/db/grams.ts';
import { loadSecrets } from '../../server/secrets.ts';
import { readSettings } from '../../server/settings.ts';

const REMARKS = [
  '午饭 32',
  '晚饭',
  '打车去公司',
  '买菜 早市',
  '地铁',
  '咖啡',
  '超市买牛奶',
  '水电费',
  '话费充值',
  '给女儿买书',
];
const OTHER_FAMILIES = 1000;

export interface Member {
  token: string;
  familyId: number;
  categoryId: number;
}

/**
 * A data folder with a family of two for each given number of entries, spread over ten years, and
 * with entries of other families. Gives the folder and one member of each family.
 */
export function makeLedgers(sizes: number[], others: number) {
  const dataDir = mkdtempSync(path.join(tmpdir(), 'tallybrook-bench-'));
  const file = path.join(dataDir, 'tallybrook.db');
  const services = {
    db: openDatabase(file),
    settings: readSettings({ TALLYBROOK_DATA: dataDir }),
    secrets: loadSecrets(dataDir),
  };
  const members = sizes.map((_, at): Member => {
    const phone = 13_900_000_000 + 2 * at;
    const { token, familyId } = createAccount(services, { phone: `${phone}`, passwordHash: null });
    const family = services.db.get<{ code: string; category: number }>(
      `SELECT invite_code AS code, min(categories.id) AS category
         FROM families JOIN categories ON family_id = families.id WHERE families.id = ?`,
      familyId,
    );
    createAccount(services, {
      phone: `${phone + 1}`,
      passwordHash: null,
      inviteCode: family?.code,
    });
    return { token, familyId, categoryId: family?.category ?? 0 };
  });
  services.db.close();

  const db = new DatabaseSync(file);
  // The folder is thrown away, so nothing needs to survive a power cut.
  db.exec(
    'PRAGMA synchronous = OFF; PRAGMA foreign_keys = OFF; PRAGMA cache_size = -400000; BEGIN',
  );
  for (const [at, { familyId }] of members.entries()) addEntries(db, sizes[at] ?? 0, familyId, 1);
  if (others) addEntries(db, others, 1_000_000, OTHER_FAMILIES);
  addFigures(db);
  db.exec('COMMIT');
  db.close();
  return { dataDir, members };
}

/** Adds entries of the last ten years to some families in turn. */
function addEntries(db: DatabaseSync, count: number, firstFamily: number, families: number) {
  db.prepare(
    `WITH RECURSIVE numbers (n) AS (SELECT 0 UNION ALL SELECT n + 1 FROM numbers WHERE n + 1 < ?)
     INSERT INTO records
       (family_id, user_id, book, type, amount, currency, value, record_date, created_at, remark,
        category_id, visibility, confirm_status)
     SELECT ? + n % ?, 0, 'home', iif(n % 50, 'expense', 'income'), 100 + n % 9999, 'CNY',
            100 + n % 9999, date('now', '-' || (n * 3650 / ?) || ' days'), datetime(), json_extract(?, '$[' || (n % 10) || ']'),
            n % 12 + 1, 'family', 'confirmed'
       FROM numbers`,
  ).run(count, firstFamily, families, count, JSON.stringify(REMARKS));
}

/** Totals and search index of all entries, as if each had been saved on its own. */
function addFigures(db: DatabaseSync) {
  for (const [span, length] of [
    ['day', 10],
    ['month', 7],
  ] as const) {
    db.prepare(
      `INSERT INTO totals
       SELECT family_id, book, ?, substr(record_date, 1, ?) AS period, type, category_id, user_id,
              visibility, sum(value), count(*), 0
         FROM records GROUP BY family_id, book, period, type, category_id, user_id, visibility`,
    ).run(span, length);
  }
  db.function('grams', (family, remark) => gramsOf(Number(family), String(remark)));
  db.exec(`
    CREATE TEMP TABLE spelled AS
      SELECT family_id, remark, grams(family_id, remark) AS grams FROM records GROUP BY 1, 2;
    CREATE INDEX temp.spelled_key ON spelled (family_id, remark);
    INSERT INTO record_search (rowid, grams)
      SELECT position, grams FROM records JOIN spelled USING (family_id, remark);
  `);
}
