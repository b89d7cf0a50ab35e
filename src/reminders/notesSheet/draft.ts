import { useEffect, useSyncExternalStore } from 'react';
import { createListeners } from '../../core/listeners';
import { keyValue } from '../../core/store/keyValue';
import { LONGEST_TITLE } from '../notes';

/** A note that is being written. */
export interface Draft {
  /** Null until it is stored for the first time. */
  id: number | null;
  title: string;
  body: string;
  /** The reminder that was made of it. */
  remindId: number | null;
  /** The user has written something that isn't stored. */
  begun: boolean;
}

export const EMPTY_DRAFT: Draft = { id: null, title: '', body: '', remindId: null, begun: false };

/** By the users of this phone. They outlive the sheet, and the shell that a lock of the app closes. */
const drafts = new Map<number | null, Draft>();
const listeners = createListeners();

const keyOf = (user: number | null) => `tbk.note.draft.${user ?? 'anon'}`;
const ignore = () => {};

function put(user: number | null, draft: Draft | null) {
  if (draft) drafts.set(user, draft);
  else drafts.delete(user);
  listeners.tell();
  // What was begun is there again when the app was closed meanwhile.
  const kept = draft?.begun
    ? keyValue.setItem(keyOf(user), JSON.stringify(draft))
    : keyValue.removeItem(keyOf(user));
  kept.catch(ignore);
}

async function bringBack(user: number | null) {
  const stored = await keyValue.getItem(keyOf(user)).catch(() => null);
  if (!stored || drafts.has(user)) return;
  drafts.set(user, JSON.parse(stored));
  listeners.tell();
}

/** Begins a note with these words; false, and nothing happens, while the user is writing another one. */
async function begin(user: number | null, words: string): Promise<boolean> {
  await bringBack(user);
  const begun = drafts.get(user);
  if (begun) return begun.id === null && [begun.title, begun.body].includes(words);
  const field = words.length > LONGEST_TITLE ? 'body' : 'title';
  put(user, { ...EMPTY_DRAFT, [field]: words, begun: true });
  return true;
}

/** The note that a user is writing, null without one, and what changes it. */
export function useDraft(user: number | null) {
  const draft = useSyncExternalStore(listeners.add, () => drafts.get(user) ?? null);
  useEffect(() => {
    if (!drafts.has(user)) void bringBack(user);
    return () => {
      if (drafts.get(user)?.begun === false) put(user, null);
    };
  }, [user]);
  return {
    draft,
    open: (next: Draft | null) => put(user, next),
    begin: (words: string) => begin(user, words),
    change(changes: Partial<Draft>) {
      const now = drafts.get(user);
      if (now) put(user, { ...now, ...changes, begun: true });
    },
  };
}
