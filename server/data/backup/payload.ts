import { Readable } from 'node:stream';
import { setImmediate as nextTurn } from 'node:timers/promises';
import type { User } from '../../auth/sessions.ts';
import type { Database, Row } from '../../db/database.ts';
import { membersOf } from '../../family/families.ts';
import { RawAnswer } from '../../http/answers.ts';
import type { Image } from '../../http/images.ts';
import { Refusal } from '../../http/refusal.ts';
import { photoSize, readPhoto } from '../../ledger/photos.ts';
import { notesInFull } from '../../reminders/notes.ts';
import type { Services } from '../../services.ts';
import { toYuan } from '../../values/cents.ts';

/** As many rows as are read before others get their turn. */
const AT_ONCE = 500;

const FAMILY = 'family_id = ?2';
const OWN = 'user_id = ?1';
/** What another member keeps private belongs into their own backup. */
const SEEN = `${FAMILY} AND (visibility = 'family' OR user_id = ?1)`;

/** The tables that a backup holds, with the rows that a user (?1) of a family (?2) may see. */
export const BACKED_UP: Record<string, string> = {
  records: SEEN,
  accounts: SEEN,
  categories: FAMILY,
  assets: FAMILY,
  goals: FAMILY,
  phrases: FAMILY,
  recurring_rules: FAMILY,
  saving_plans: FAMILY,
  cases: FAMILY,
  case_events: `case_id IN (SELECT id FROM cases WHERE ${FAMILY})`,
  inbox: FAMILY,
  // Not what others have only drafted.
  relay_notes: `${FAMILY} AND
    (from_user_id = ?1 OR status = 'confirmed' AND coalesce(to_user_id, ?1) = ?1)`,
  reminders: `${FAMILY} AND type = 'custom'`,
  debts: OWN,
  debt_periods: `debt_id IN (SELECT id FROM debts WHERE ${OWN})`,
  cards: OWN,
  installments: OWN,
};

/** Columns that hold cents; like everywhere else yuan leave the server. */
const MONEY = [
  'amount',
  'value',
  'own_share',
  'balance',
  'target',
  'saved',
  'increment',
  'total',
  'credit_limit',
  'min_payment',
];

/** All that a user may see, for a backup: long, and therefore sent while it is read. */
export const backupPayload = (services: Services, user: User) =>
  new RawAnswer(Readable.from(payload(services, user)), {
    'Content-Type': 'application/json; charset=utf-8',
  });

async function* payload(services: Services, user: User) {
  const { db } = services;
  const family = db.get(
    `SELECT id, name, large_amount_threshold / 100.0 AS large_amount_threshold,
            month_budget / 100.0 AS month_budget, created_at FROM families WHERE id = ?`,
    user.familyId,
  );
  const members = membersOf(db, user.familyId).map(({ user_id, nickname, role }) => ({
    user_id,
    nickname,
    role,
  }));
  yield `{"code":0,"msg":"","data":{"family":${JSON.stringify({ ...family, members })},"dataset":{`;
  for (const [table, seen] of Object.entries(BACKED_UP)) {
    yield `"${table}":[`;
    yield* listOf(db, `SELECT * FROM ${table} WHERE ${seen}`, user);
    yield '],';
  }
  yield `"notes":${JSON.stringify(notesInFull(services, user))},"record_photos":[`;
  const photos = `SELECT id, record_id, type FROM record_photos
    WHERE record_id IN (SELECT id FROM records WHERE ${SEEN})`;
  yield* listOf(db, photos, user);
  yield ']},"photos":[';
  let comma = '';
  for (const { id, file } of db.all<{ id: number; file: string }>(
    `SELECT id, file FROM record_photos
      WHERE record_id IN (SELECT id FROM records WHERE ${SEEN}) ORDER BY id DESC`,
    user.id,
    user.familyId,
  )) {
    yield `${comma}${JSON.stringify({ id, bytes: await photoSize(services, file) })}`;
    comma = ',';
  }
  yield ']}}';
}

/** The rows of a query that ends in a condition, without the brackets around them. */
async function* listOf(db: Database, query: string, user: User) {
  let rows: Row[] = [];
  for (let last = 0; last === 0 || rows.length === AT_ONCE; await nextTurn()) {
    rows = db.all(
      `${query} AND id > ?3 ORDER BY id LIMIT ?4`,
      user.id,
      user.familyId,
      last,
      AT_ONCE,
    );
    if (rows.length === 0) return;
    yield (last ? ',' : '') + rows.map((row) => JSON.stringify(row, withoutEmpty)).join();
    last = Number(rows.at(-1)?.id);
  }
}

const withoutEmpty = (column: string, value: unknown) => {
  if (value === null) return undefined;
  return MONEY.includes(column) ? toYuan(Number(value)) : value;
};

/** A photo that the payload lists, whatever entry it belongs to. */
export function backupPhoto(services: Services, user: User, id: number): Promise<Image> {
  const photo = services.db.get<{ record_id: number }>(
    'SELECT record_id FROM record_photos WHERE id = ?',
    id,
  );
  if (!photo) throw new Refusal(404, '这张照片不在了');
  return readPhoto(services, user, photo.record_id, id);
}
