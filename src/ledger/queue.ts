import type { Book, Category, LedgerRecord, RecordDraft } from '../../contract/ledger';
import { createListeners } from '../core/listeners';
import { ApiError } from '../core/net/apiError';
import { loadUid } from '../core/net/session';
import { createKept } from '../core/store/kept';
import { openTabNews } from '../platform/tabNews';
import { matchCategory } from '../understand/categoryMatch';
import { getBook } from './book';
import { fetchCategories } from './categories';
import { correctRecord, createRecord } from './records';

/** An entry that the server could not take yet and that waits on the phone. */
export interface QueuedRecord {
  /** That of the payload; no two entries of the queue share one. */
  client_key: string;
  payload: RecordDraft;
  /** In ms since the epoch. */
  created_at: number;
  /** The user who made it; missing, it belongs to whoever is signed in. */
  owner?: number;
  /** The category that the sentence named, while none is chosen. */
  category_hint?: string;
  /** The server may have it already as an earlier confirmation said. */
  corrects?: true;
  /** The server refused it; it waits for the user to repair it. */
  blocked?: true;
  last_error?: string;
}

function isQueued(element: unknown): element is QueuedRecord {
  const { client_key, payload } = Object(element);
  return typeof client_key === 'string' && typeof payload === 'object' && payload !== null;
}

const queue = createKept<QueuedRecord[]>('tbk.offline.records', (stored) => {
  const elements = JSON.parse(stored ?? '[]');
  if (!Array.isArray(elements)) throw new Error('The queue is no list');
  return elements.filter(isQueued);
});

/** Who made an entry and in which book; left out, the user who is signed in and the book that is open. */
interface Origin {
  owner?: number | null;
  book?: Book;
  /** An earlier confirmation of it may have reached the server. */
  corrects?: boolean;
}

/**
 * Keeps an entry on the phone until the server takes it. False means that nothing was kept: an entry
 * with the same key waits already, or the phone's store failed.
 */
export async function enqueue(
  record: RecordDraft,
  categoryHint = '',
  { book = getBook(), owner, corrects }: Origin = {},
): Promise<boolean> {
  const uid = owner === undefined ? await loadUid() : owner;
  const hint = record.category_id == null ? categoryHint.trim() : '';
  const entry: QueuedRecord = {
    client_key: record.client_key,
    payload: book === 'shop' ? { ...record, scope: book } : record,
    created_at: Date.now(),
    ...(uid !== null && { owner: uid }),
    ...(hint && { category_hint: hint }),
    ...(corrects && { corrects }),
  };
  try {
    const kept = await queue.change((entries) =>
      entries.some(({ client_key }) => client_key === entry.client_key)
        ? entries
        : [...entries, entry],
    );
    return kept.includes(entry);
  } catch {
    return false;
  }
}

/** Every entry that waits, whoever made it; none when the store can't be read. */
export const readAll = (): Promise<QueuedRecord[]> => queue.read().catch(() => []);

export const belongsTo = (uid: number | null, { owner }: QueuedRecord) =>
  owner == null || owner === uid;

async function readOwn(): Promise<QueuedRecord[]> {
  const uid = await loadUid();
  return (await readAll()).filter((entry) => belongsTo(uid, entry));
}

export interface QueueInfo {
  /** Entries of the signed-in user, with those that the server refused. */
  n: number;
  blocked: number;
  /** Why the first of them was refused. */
  firstError: string | null;
}

export async function queueInfo(): Promise<QueueInfo> {
  const own = await readOwn();
  const blocked = own.filter((entry) => entry.blocked);
  return { n: own.length, blocked: blocked.length, firstError: blocked[0]?.last_error || null };
}

export const blockedList = async () => (await readOwn()).filter((entry) => entry.blocked);

/** Entries stay as they are when the store fails: what remains is sent again under its old key. */
async function change(edit: (entries: QueuedRecord[]) => QueuedRecord[]): Promise<void> {
  await queue.change(edit).catch(() => {});
}

const edit = (clientKey: string, changed: (entry: QueuedRecord) => QueuedRecord) =>
  change((entries) =>
    entries.some(({ client_key }) => client_key === clientKey)
      ? entries.map((entry) => (entry.client_key === clientKey ? changed(entry) : entry))
      : entries,
  );

/** Drops an entry. */
export const removeByKey = (clientKey: string) =>
  change((entries) => {
    const others = entries.filter(({ client_key }) => client_key !== clientKey);
    return others.length < entries.length ? others : entries;
  });

/** Drops what waits of the signed-in user. */
export async function clearQueue(): Promise<void> {
  const uid = await loadUid();
  await change((entries) => entries.filter((entry) => !belongsTo(uid, entry)));
}

/** Repairs an entry that was refused for its category; the next `flush` sends it again. */
export const fixCategory = (clientKey: string, categoryId: number) =>
  edit(clientKey, ({ blocked: _blocked, last_error: _error, ...entry }) => ({
    ...entry,
    payload: { ...entry.payload, category_id: categoryId },
  }));

export const markBlocked = (clientKey: string, message: string) =>
  edit(clientKey, (entry) => ({ ...entry, blocked: true, last_error: message }));

export const markError = (clientKey: string, message: string) =>
  edit(clientKey, (entry) => ({ ...entry, last_error: message }));

export interface FlushResult {
  sent: number;
  failed: number;
  /** The login has ended, and so did the run. */
  unauthorized: boolean;
}

const sentListeners = createListeners<[entries: ReadonlyMap<string, LedgerRecord>]>();
const tellTabs = openTabNews('sent', sentListeners.tell);

/**
 * Calls the listener after each run that sent something, also one of another tab, with the entries as
 * they are now by their `client_key`; gives the function that ends that.
 */
export const subscribeSent = sentListeners.add;

/**
 * Sends what waits, oldest first. Two runs at once do no harm: the server knows the entries by their
 * keys.
 */
export async function flush(): Promise<FlushResult> {
  const result: FlushResult = { sent: 0, failed: 0, unauthorized: false };
  const sent = new Map<string, LedgerRecord>();
  const withCategory = categoryFinder();
  for (const entry of await readAll()) {
    if (entry.blocked || !belongsTo(await loadUid(), entry)) continue;
    try {
      const draft = await withCategory(entry);
      // Asked again at the last moment: while the categories came, another user may have signed in.
      if (!belongsTo(await loadUid(), entry)) continue;
      // The entry itself says where it belongs, whichever book is open now.
      const stored = await createRecord(draft, 'home');
      const corrected = stored.idempotent && entry.corrects;
      sent.set(entry.client_key, corrected ? await correctRecord(stored.id, draft) : stored);
      await removeByKey(entry.client_key);
      result.sent += 1;
    } catch (error) {
      const code = error instanceof ApiError ? error.code : -1;
      if (code === 401) {
        result.unauthorized = true;
        break;
      }
      result.failed += 1;
      const message = error instanceof Error ? error.message : '补传失败';
      const mark = code >= 400 && code < 500 ? markBlocked : markError;
      await mark(entry.client_key, message);
    }
  }
  if (result.sent > 0) {
    sentListeners.tell(sent);
    tellTabs(sent);
  }
  return result;
}

/** Gives what to send of an entry: with the category that its sentence named, if the book has one. */
function categoryFinder() {
  const lists = new Map<Book, Promise<Category[]>>();

  function categoriesOf(book: Book): Promise<Category[]> {
    const list = lists.get(book) ?? fetchCategories(true, book).catch(() => []);
    lists.set(book, list);
    return list;
  }

  return async ({ payload, category_hint }: QueuedRecord): Promise<RecordDraft> => {
    if (payload.category_id != null || !category_hint) return payload;
    const categories = await categoriesOf(payload.scope ?? 'home');
    const category = matchCategory(category_hint, categories, payload.type);
    return category ? { ...payload, category_id: category.id } : payload;
  };
}
