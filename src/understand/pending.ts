import { loadUid } from '../core/net/session';
import { createKept } from '../core/store/kept';
import { discardShotCopy } from '../platform/media';
import type { RecognizeResult } from './intent';

/** So much may wait for one user. What is kept stays: when there is no more room, the next isn't taken. */
const MAX_SAYS = 200;
const MAX_SHOTS = 20;
const MAX_ERROR_LENGTH = 120;

interface Entry {
  id: string;
  /** In ms since the epoch. */
  created_at: number;
  /** The user who made it; missing, it belongs to whoever is signed in. */
  owner?: number;
}

/** A sentence that waits on the phone until it is understood and its card saved or cancelled. */
export interface PendingSay extends Entry {
  text: string;
  /** A "ready" one has its answer, a "failed" one mostly an error. */
  stage: 'recognizing' | 'ready' | 'failed';
  error?: string;
  answer?: RecognizeResult;
  /** So many of its entries, from the first, are stored or given up. */
  entriesDone?: number;
}

/** A photo that the server could not read yet, or a recording that it could not listen to. */
export interface PendingShot extends Entry {
  /** The app's own copy; it goes when the entry goes. */
  path: string;
  /** The media type of a recording; photos have none. */
  type?: string;
  error?: string;
}

/** Reads a stored list and leaves out what lacks an id, a time or its content. */
const readList =
  <E extends Entry>(content: keyof E) =>
  (stored: string | null): E[] => {
    const list: unknown = JSON.parse(stored ?? '[]');
    if (!Array.isArray(list)) throw new Error('The stored value is no list');
    return list.filter(
      (entry) =>
        typeof entry?.id === 'string' &&
        typeof entry[content] === 'string' &&
        typeof entry.created_at === 'number',
    );
  };

const says = createKept('tbk.pending.say', readList<PendingSay>('text'));
const shots = createKept('tbk.pending.shot', readList<PendingShot>('path'));

async function newEntry(idPrefix = '', createdAt?: number): Promise<Entry> {
  const uid = await loadUid();
  const now = Date.now();
  const id = `${idPrefix}${now}-${Math.random().toString(36).slice(2, 8)}`;
  return { id, created_at: createdAt ?? now, ...(uid !== null && { owner: uid }) };
}

/** Throws when too much of the same user waits already. */
function withRoom<E extends Entry>(all: readonly E[], entry: E, most: number): E[] {
  if (all.filter(({ owner }) => owner === entry.owner).length >= most) {
    throw new Error('Too much waits already');
  }
  return [...all, entry];
}

const belongsTo = (uid: number | null, { owner }: Entry) => owner == null || owner === uid;

async function ownOf<E extends Entry>(entries: Promise<E[]>): Promise<E[]> {
  const uid = await loadUid();
  const all = await entries.catch(() => []);
  return all.filter((entry) => belongsTo(uid, entry));
}

/**
 * Keeps a sentence before it is recognised, until it is stored or given up, and gives its id; null when
 * the phone's store failed. What a recording said that waited was said when that was made.
 */
export async function addPendingSay(text: string, saidAt?: number): Promise<string | null> {
  const say: PendingSay = { ...(await newEntry('', saidAt)), text, stage: 'recognizing' };
  try {
    await says.change((all) => withRoom(all, say, MAX_SAYS));
    return say.id;
  } catch {
    return null;
  }
}

export const markPendingSayFailed = (id: string, error: string) =>
  changeSay(id, (say) => ({ ...say, stage: 'failed', error }));

export const markPendingSayReady = (id: string, answer: RecognizeResult) =>
  changeSay(id, ({ error: _error, ...say }) => ({ ...say, stage: 'ready', answer }));

export const markPendingSayEntries = (id: string, entriesDone: number) =>
  changeSay(id, (say) => ({ ...say, entriesDone }));

/** When the store fails, the sentence keeps waiting as it was. */
async function changeSay(id: string, change: (say: PendingSay) => PendingSay): Promise<void> {
  await says
    .change((all) =>
      all.some((say) => say.id === id)
        ? all.map((say) => (say.id === id ? change(say) : say))
        : all,
    )
    .catch(() => {});
}

export async function removePendingSay(id: string): Promise<void> {
  await says
    .change((all) => (all.some((say) => say.id === id) ? all.filter((say) => say.id !== id) : all))
    .catch(() => {});
}

/** Drops the sentences of the signed-in user. */
export async function clearPendingSays(): Promise<void> {
  const uid = await loadUid();
  await says.change((all) => all.filter((say) => !belongsTo(uid, say)));
}

/** The sentences of the signed-in user, newest first. */
export async function listPendingSays(): Promise<PendingSay[]> {
  const own = await ownOf(says.read());
  return own.reverse().sort((a, b) => b.created_at - a.created_at);
}

export const pendingSayCount = async () => (await listPendingSays()).length;

/**
 * Keeps a photo, or a recording of a media type, by the app's own copy of it and gives the id of the
 * entry; null when the phone's store failed, and then the copy is gone too.
 */
export async function addPendingShot(
  path: string,
  errorText?: string,
  type?: string,
): Promise<string | null> {
  const shot: PendingShot = {
    ...(await newEntry('shot-')),
    path,
    ...(type && { type }),
    ...(errorText && { error: errorText.slice(0, MAX_ERROR_LENGTH) }),
  };
  try {
    await shots.change((all) => withRoom(all, shot, MAX_SHOTS));
    return shot.id;
  } catch {
    discardCopies([shot]);
    return null;
  }
}

/** The photos of the signed-in user, oldest first. */
export async function listPendingShots(): Promise<PendingShot[]> {
  const own = await ownOf(shots.read());
  return own.sort((a, b) => a.created_at - b.created_at);
}

export const pendingShotCount = async () => (await listPendingShots()).length;

export const removePendingShot = (id: string) => dropShots((shot) => shot.id === id);

/** Drops the photos and recordings of the signed-in user. */
export async function clearPendingShots(): Promise<void> {
  const uid = await loadUid();
  await dropShots((shot) => belongsTo(uid, shot));
}

/** Drops photos together with their copies. */
async function dropShots(isDone: (shot: PendingShot) => boolean): Promise<void> {
  let done: PendingShot[] = [];
  await shots
    .change((all) => {
      done = all.filter(isDone);
      return done.length > 0 ? all.filter((shot) => !done.includes(shot)) : all;
    })
    .catch(() => {});
  discardCopies(done);
}

function discardCopies(of: PendingShot[]): void {
  for (const { path } of of) void discardShotCopy(path);
}
