import type { ChatTurn } from '../../../contract/assistant';
import { loadUid } from '../../core/net/session';
import { createKept } from '../../core/store/kept';

/** One question and its answer, kept on this phone alone. */
export interface ChatLogEntry {
  id: string;
  q: string;
  a: string;
  /** When it was said, in ms. */
  at: number;
  topic: string;
  /** What became of the card that came with the answer. */
  note?: string;
  /** Who said it; an entry that names nobody belongs to everyone on this phone. */
  uid?: number;
}

const KEPT_MS = 30 * 86_400_000;
const MOST = 200;
/** So long after the last entry the next one is still about the same. */
const SAME_TALK_MS = 600_000;
const NO_TOPIC = '闲聊';

const LONGEST = { id: 40, q: 200, a: 400, topic: 12, note: 60 };

/** A text as the log keeps it and compares it. */
export const clean = (value: unknown, field: keyof typeof LONGEST) =>
  String(value ?? '')
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, LONGEST[field]);

const log = createKept<readonly ChatLogEntry[]>('tbk.chatlog.v1', (stored) => {
  const items: unknown = JSON.parse(stored || '[]');
  if (!Array.isArray(items)) throw new Error('The chat log is no list');
  return newestFirst(items.flatMap(readEntry));
});

/** What can be made of a stored item: one entry, or none. */
function readEntry(item: unknown): ChatLogEntry[] {
  const stored: Record<string, unknown> = Object(item);
  const [id, q, a] = [clean(stored.id, 'id'), clean(stored.q, 'q'), clean(stored.a, 'a')];
  const at = Number(stored.at);
  if (!id || !q || !a || !Number.isFinite(at)) return [];
  const entry: ChatLogEntry = { id, q, a, at, topic: clean(stored.topic, 'topic') || NO_TOPIC };
  const note = clean(stored.note, 'note');
  if (note) entry.note = note;
  if (typeof stored.uid === 'number') entry.uid = stored.uid;
  return [entry];
}

const newestFirst = (entries: readonly ChatLogEntry[]) =>
  [...entries].sort((one, other) => other.at - one.at);

const isOf =
  (uid: number | null) =>
  ({ uid: author }: ChatLogEntry) =>
    author === undefined || author === uid;

/** What the user has talked about, newest first; nothing when it can't be read. */
export async function loadChatLog(): Promise<readonly ChatLogEntry[]> {
  try {
    const uid = await loadUid();
    return (await log.read()).filter(isOf(uid));
  } catch {
    return [];
  }
}

/**
 * Replaces the user's entries by what `change` makes of them; the same list means that nothing is
 * written. Rejects, with the log untouched, when it can't be read or written.
 */
export async function changeChatLog(
  change: (own: readonly ChatLogEntry[], uid: number | null) => readonly ChatLogEntry[],
): Promise<void> {
  const uid = await loadUid();
  await log.change((all) => {
    const own = all.filter(isOf(uid));
    const next = change(own, uid);
    if (next === own) return all;
    const others = all.filter((entry) => !own.includes(entry));
    const since = Date.now() - KEPT_MS;
    return newestFirst([...newestFirst(next).slice(0, MOST), ...others]).filter(
      ({ at }) => at >= since,
    );
  });
}

/**
 * Keeps one question with its answer and gives the topic that it went to; "" when nothing was kept.
 * Without a topic it goes on with what was talked about a moment ago.
 */
export async function appendChat(
  question: string,
  answer: string,
  topic?: string,
  at = Date.now(),
): Promise<string> {
  const [q, a] = [clean(question, 'q'), clean(answer, 'a')];
  let chosen = '';
  if (!q || !a) return chosen;
  await changeChatLog((entries, uid) => {
    const [last] = entries;
    const talk = last && at - last.at <= SAME_TALK_MS ? last.topic : newTopicOf(q);
    chosen = clean(topic, 'topic') || talk;
    const id = `${at}-${Math.random().toString(36).slice(2, 7).padEnd(5, '0')}`;
    return [{ id, q, a, at, topic: chosen, ...(uid !== null && { uid }) }, ...entries];
  }).catch(() => {});
  return chosen;
}

/** The name of a topic that begins with this question. */
export function newTopicOf(question: string): string {
  const start = clean(question, 'q')
    .slice(0, 20)
    .replace(/[，。！？、,.!?~～]/g, '');
  // Words of letters stay apart, and whole.
  const words = /[a-z]/i.test(start) && start.match(/^.{1,12}(?!\S)/)?.[0].trim();
  return words || start.replace(/\s/g, '').slice(0, 10) || NO_TOPIC;
}

/** Notes what became of the card of an answer, at the newest entry with that answer. */
export async function noteTurn(answer: string, note: string): Promise<void> {
  const [a, text] = [clean(answer, 'a'), clean(note, 'note')];
  if (!a || !text) return;
  await changeChatLog((entries) => {
    const index = entries.findIndex((entry) => entry.a === a);
    return index < 0
      ? entries
      : entries.map((entry, at) => (at === index ? { ...entry, note: text } : entry));
  }).catch(() => {});
}

/** Removes entries and gives how many are gone. */
export async function deleteChats(ids: readonly string[]): Promise<number> {
  return ids.length === 0 ? 0 : remove(({ id }) => ids.includes(id));
}

/** Removes all that the user has talked about and gives how many entries are gone; never fails. */
export const clearChatLog = (): Promise<number> => remove(() => true);

async function remove(gone: (entry: ChatLogEntry) => boolean): Promise<number> {
  let count = 0;
  try {
    await changeChatLog((entries) => {
      const left = entries.filter((entry) => !gone(entry));
      count = entries.length - left.length;
      return count === 0 ? entries : left;
    });
    return count;
  } catch {
    return 0;
  }
}

/** The last questions and answers, of one topic if one is named, oldest first, as the server reads them. */
export async function recentTurns(count = 2, topic?: string | null): Promise<ChatTurn[]> {
  const entries = await loadChatLog();
  return entries
    .filter((entry) => !topic || entry.topic === topic)
    .slice(0, count)
    .reverse()
    .flatMap(({ q, a }) => [
      { role: 'user', content: q },
      { role: 'assistant', content: a },
    ]);
}
