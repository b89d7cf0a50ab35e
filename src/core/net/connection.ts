import { useSyncExternalStore } from 'react';

type Listener = (online: boolean) => void;

const listeners = new Set<Listener>();
let online = true;

/** Whether the last call that told anything about the connection got a reply. */
export const isOnline = () => online;

/** Calls the listener whenever the connection is lost or returns; gives the function that ends that. */
export function subscribeConnection(listener: Listener): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

function change(next: boolean) {
  if (next === online) return;
  online = next;
  for (const listener of [...listeners]) {
    try {
      listener(next);
    } catch {
      // One listener's failure is not the others' business.
    }
  }
}

/** For the server client alone: a reply came. */
export const markOnline = () => change(true);

/** For the server client alone: a call could not connect. */
export const markOffline = () => change(false);

/** `isOnline` for screens, which lock their writes while it is false. */
export const useOnline = () => useSyncExternalStore(subscribeConnection, isOnline);
