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

/** As many things as are looked up before others get their turn, and as many rows of them as are read. */
const AT_ONCE = 500;
const ROWS_AT_ONCE = 1000;
/** Notes may be long, and each has to be opened. */
const NOTES_AT_ONCE = 20;

const FAMILY = 'family_id = :family_id';
const OWN = 'user_id = :user_id';
/** What another member keeps private belongs into their own backup. */
const SEEN = `${FAMILY} AND (visibility = 'family' OR user_id = :user_id)`;
/** Who has left a group may still look at it. */
const GROUPS = 'IN (SELECT group_id FROM group_people WHERE user_id = :user_id)';

/** Rows that belong to those of a table before them, which a column names. */
interface PartsOf {
  table: string;
  by: string;
}

/** The tables that a backup holds, with the rows that a user may see. */
export const BACKED_UP: Record<string, string | PartsOf> = {
  records: SEEN,
  record_tags: { table: 'records', by: 'record_id' },
  accounts: SEEN,
  categories: FAMILY,
  assets: FAMILY,
  goals: FAMILY,
  phrases: FAMILY,
  recurring_rules: FAMILY,
  saving_plans: FAMILY,
  saved_periods: { table: 'saving_plans', by: 'plan_id' },
  cases: FAMILY,
  case_events: { table: 'cases', by: 'case_id' },
  inbox: FAMILY,
  // Not what others have only drafted.
  relay_notes: `${FAMILY} AND
    (from_user_id = :user_id OR status = 'confirmed' AND coalesce(to_user_id, :user_id) = :user_id)`,
  reminders: `${FAMILY} AND type = 'custom'`,
  debts: OWN,
  debt_periods: { table: 'debts', by: 'debt_id' },
  cards: OWN,
  installments: OWN,
  places: OWN,
  relations: { table: 'users', by: 'user_id' },
  feedback: OWN,
  groups: `id ${GROUPS}`,
  group_people: `group_id ${GROUPS}`,
  group_entries: `group_id ${GROUPS}`,
  group_shares: { table: 'group_entries', by: 'entry_id' },
  group_payments: `from_id IN (SELECT id FROM group_people WHERE group_id ${GROUPS})`,
  group_payment_parts: { table: 'group_entries', by: 'entry_id' },
  group_bookings: { table: 'records', by: 'record_id' },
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
  'author_share',
  'covered',
  'spent',
  'balance',
  'target',
  'saved',
  'increment',
  'total',
  'credit_limit',
  'min_payment',
];

/** What is on its way to somebody, by their id. */
const sending = new Map<number, Readable>();

/**
 * All that a user may see, for a backup: long, and therefore sent while it is read. Whoever begins anew
 * has given up the one before.
 */
export function backupPayload(services: Services, user: User) {
  sending.get(user.id)?.destroy();
  const content = Readable.from(payload(services, user));
  sending.set(user.id, content);
  content.once('close', () => {
    if (sending.get(user.id) === content) sending.delete(user.id);
  });
  return new RawAnswer(content, { 'Content-Type': 'application/json; charset=utf-8' });
}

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
  const ids: Record<string, readonly number[]> = { users: [user.id] };
  for (const [table, seen] of Object.entries(BACKED_UP)) {
    await nextTurn();
    // Nobody asks for what comes next once the user has begun anew.
    yield `"${table}":`;
    if (typeof seen === 'string') {
      const own = idsOf(db, table, seen, user);
      ids[table] = own;
      yield* rowsOf(db, table, 'id', own);
    } else {
      yield* rowsOf(db, table, seen.by, ids[seen.table] ?? []);
    }
    yield ',';
  }
  yield '"record_photos":';
  const photos = await photosOf(db, ids.records ?? []);
  yield* rowsOf(db, 'record_photos', 'id', photos);
  yield ',';
  yield '"notes":';
  const notes = idsOf(db, 'notes', OWN, user);
  yield* listOf(notes, NOTES_AT_ONCE, (some) => [notesInFull(services, some)]);
  yield '},"photos":[';
  // The newest first: there may not be room for all.
  for (const [index, id] of photos.reverse().entries()) {
    yield `${index > 0 ? ',' : ''}${JSON.stringify({ id, bytes: await photoSize(services, id) })}`;
  }
  yield ']}}';
}

/** In one text, since that takes a tenth of the time of so many rows. */
function idsOf(db: Database, table: string, seen: string, user: User): number[] {
  const found = db.get<{ ids: string }>(
    `SELECT json_group_array(id) AS ids FROM ${table} WHERE ${seen}`,
    { user_id: user.id, family_id: user.familyId },
  );
  return inOrder(JSON.parse(found?.ids ?? '[]'));
}

/** A typed list sorts its numbers as such, and many times as fast. */
const inOrder = (ids: number[]) => Array.from(Float64Array.from(ids).sort());

/** The photos of some entries. */
async function photosOf(db: Database, records: readonly number[]): Promise<number[]> {
  const photos: number[] = [];
  for (let at = 0; at < records.length; at += AT_ONCE) {
    const some = db.all<{ id: number }>(
      'SELECT id FROM record_photos WHERE record_id IN (SELECT value FROM json_each(?))',
      JSON.stringify(records.slice(at, at + AT_ONCE)),
    );
    for (const { id } of some) photos.push(id);
    await nextTurn();
  }
  return inOrder(photos);
}

/** A list of whole rows, by what a column of theirs holds. */
const rowsOf = (db: Database, table: string, by: string, ids: readonly number[]) =>
  listOf(ids, AT_ONCE, function* (some) {
    // A single thing may have a great many of them.
    for (let [from, after] = [some[0], 0]; from !== undefined; ) {
      const rows = db.all(
        `SELECT *${ALSO[table] ?? ''} FROM ${table}
          WHERE ${by} >= :from AND ${by} IN (SELECT value FROM json_each(:some))
          ORDER BY ${by} LIMIT :most OFFSET :after`,
        { some: JSON.stringify(some), most: ROWS_AT_ONCE, from, after },
      );
      yield rows;
      if (rows.length < ROWS_AT_ONCE) return;
      // Counted from the last thing: whatever becomes of those before it meanwhile, none is left out.
      const last = Number(rows.at(-1)?.[by]);
      after = rows.filter((row) => row[by] === last).length + (last === from ? after : 0);
      from = last;
    }
  });

/** A list that is read a few things at a time, each time in one part or several. */
async function* listOf(
  ids: readonly number[],
  atOnce: number,
  read: (ids: readonly number[]) => Iterable<object[]>,
) {
  yield '[';
  await nextTurn();
  let isFirst = true;
  for (let at = 0; at < ids.length; at += atOnce) {
    for (const rows of read(ids.slice(at, at + atOnce))) {
      const text = rows.map((row) => JSON.stringify(row, withoutEmpty)).join();
      if (text) yield isFirst ? text : `,${text}`;
      isFirst &&= !text;
      await nextTurn();
    }
  }
  yield ']';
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
