import type { Category } from '../../../contract/ledger';
import { blockedList, fixCategory, flush, type QueuedRecord, queueInfo, readAll } from '../queue';

/** An entry that the server refused. */
export interface StuckEntry {
  key: string;
  payload: QueuedRecord['payload'];
  /** The category in the words that were said. */
  hint: string;
  error: string;
  /** The name of the category with which it was stored after all. */
  sentAs: string | null;
}

const stuckEntry = (entry: QueuedRecord): StuckEntry => ({
  key: entry.client_key,
  payload: entry.payload,
  hint: entry.category_hint ?? '',
  error: entry.last_error ?? '',
  sentAs: null,
});

/** The user's entries that were refused, and how many others are on their way. */
export async function readStuck(): Promise<{ entries: StuckEntry[]; onTheWay: number }> {
  const blocked = await blockedList();
  const { n } = await queueInfo().catch(() => ({ n: 0 }));
  return { entries: blocked.map(stuckEntry), onTheWay: Math.max(0, n - blocked.length) };
}

/** Sends an entry with a category; gives why it was refused again, or null when it is stored. */
export async function sendWith(key: string, categoryId: number): Promise<string | null> {
  await fixCategory(key, categoryId);
  await flush().catch(() => {});
  // The run sends other entries too; only the queue tells what became of this one.
  const left = (await readAll()).find(({ client_key }) => client_key === key);
  return left ? (left.last_error ?? '') : null;
}

/** The categories that an entry can get, first the one that fits the words that were said. */
export function choicesFor({ payload, hint }: StuckEntry, categories: readonly Category[]) {
  const choices = categories.filter(({ type }) => type === payload.type);
  const match =
    hint &&
    (choices.find(({ name }) => name === hint) ??
      choices.find(({ name }) => name && (name.includes(hint) || hint.includes(name))));
  const matched = match ? match.name : null;
  const fits = ({ name }: Category) => name === matched;
  return {
    matched,
    choices: [...choices.filter(fits), ...choices.filter((choice) => !fits(choice))],
  };
}
