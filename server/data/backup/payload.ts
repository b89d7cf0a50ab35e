import { Readable } from 'node:stream';
import { setImmediate as nextTurn } from 'node:timers/promises';
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { membersOf } from '../../family/families.ts';
import { RawAnswer } from '../../http/answers.ts';
import type { Image } from '../../http/images.ts';
import { Refusal } from '../../http/refusal.ts';
import { photoSize, readPhoto } from '../../ledger/photos.ts';
import { poolsOf } from '../../money/budget/pools.ts';
import { notesInFull } from '../../reminders/notes.ts';
import type { Services } from '../../services.ts';
import { toYuan } from '../../values/cents.ts';

/** As many rows as are read before others get their turn. */
const AT_ONCE = 500;

const FAMILY = 'family_id = ?2';
const OWN = 'user_id = ?1';
/** What another member keeps private belongs into their own backup. */
const SEEN = `${FAMILY} AND (visibility = 'family' OR user_id = ?1)`;
const SEEN_RECORDS = `record_id IN (SELECT id FROM records WHERE ${SEEN})`;
/** Who has left a group may still look at it. */
const GROUPS = 'IN (SELECT group_id FROM group_people WHERE user_id = ?1)';
const GROUP_ENTRIES = `entry_id IN (SELECT id FROM group_entries WHERE group_id ${GROUPS})`;

/** The tables that a backup holds, with the rows that a user (?1) of a family (?2) may see. */
export const BACKED_UP: Record<string, string> = {
  records: SEEN,
  record_tags: SEEN_RECORDS,
  accounts: SEEN,
  categories: FAMILY,
  assets: FAMILY,
  goals: FAMILY,
  phrases: FAMILY,
  recurring_rules: FAMILY,
  saving_plans: FAMILY,
  saved_periods: `plan_id IN (SELECT id FROM saving_plans WHERE ${FAMILY})`,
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
  places: OWN,
  relations: OWN,
  feedback: OWN,
  groups: `id ${GROUPS}`,
  group_people: `group_id ${GROUPS}`,
  group_entries: `group_id ${GROUPS}`,
  group_shares: GROUP_ENTRIES,
  group_receipts: GROUP_ENTRIES,
};

/** What the rows of a table without ids are read by: few of them have the same. */
const KEYS: Record<string, string> = {
  record_tags: 'record_id',
  saved_periods: 'plan_id',
  relations: 'user_id',
  group_shares: 'entry_id',
};

/** What a row says beside its own columns. */
const ALSO: Record<string, string> = {
  // Most of them are of other families.
  group_people:
    ', (SELECT coalesce(nickname, username) FROM users WHERE users.id = user_id) AS name',
};

/** Columns that hold cents; like everywhere else yuan leave the server. */
const MONEY = [
  'amount',
  'value',
  'net',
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
  const { pools } = poolsOf(db, user.familyId);
  const budget_pools = pools.map(({ name, amount }) => ({ name, amount }));
  const members = membersOf(db, user.familyId).map(({ user_id, nickname, role }) => ({
    user_id,
    nickname,
    role,
  }));
  yield `{"code":0,"msg":"","data":{"family":${JSON.stringify({ ...family, budget_pools, members })},"dataset":{`;
  for (const [table, seen] of Object.entries(BACKED_UP)) {
    yield* rowsOf(db, table, idsOf(db, table, seen, user));
  }
  const photos = idsOf(db, 'record_photos', SEEN_RECORDS, user);
  yield* rowsOf(db, 'record_photos', photos);
  yield `"notes":${JSON.stringify(notesInFull(services, user))}},"photos":[`;
  // The newest first: there may not be room for all.
  for (const [index, id] of photos.reverse().entries()) {
    yield `${index > 0 ? ',' : ''}${JSON.stringify({ id, bytes: await photoSize(services, id) })}`;
  }
  yield ']}}';
}

const keyOf = (table: string) => KEYS[table] ?? 'id';

/** `?1 AND ?2` is always true: both are bound, whichever the condition asks for. */
const idsOf = (db: Database, table: string, seen: string, user: User) =>
  db
    .all<{ id: number }>(
      `SELECT DISTINCT ${keyOf(table)} AS id FROM ${table} WHERE ${seen} AND ?1 AND ?2`,
      user.id,
      user.familyId,
    )
    .map(({ id }) => id)
    .sort((one, other) => one - other);

/** A list of whole rows under the name of their table. */
async function* rowsOf(db: Database, table: string, ids: readonly number[]) {
  yield `"${table}":[`;
  for (let at = 0; at < ids.length; at += AT_ONCE) {
    const rows = db.all(
      `SELECT *${ALSO[table] ?? ''} FROM ${table}
        WHERE ${keyOf(table)} IN (SELECT value FROM json_each(?)) ORDER BY ${keyOf(table)}`,
      JSON.stringify(ids.slice(at, at + AT_ONCE)),
    );
    const text = rows.map((row) => JSON.stringify(row, withoutEmpty)).join();
    yield at > 0 && text ? `,${text}` : text;
    await nextTurn();
  }
  yield '],';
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
