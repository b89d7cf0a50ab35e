import { useSyncExternalStore } from 'react';
import { createListeners } from '../listeners';

const listeners = createListeners<[online: boolean]>();
let online = true;

/** Whether the last call that told anything about the connection got a reply. */
export const isOnline = () => online;

/** Calls the listener whenever the connection is lost or returns; gives the function that ends that. */
export const subscribeConnection = listeners.add;

function change(next: boolean) {
  if (next === online) return;
  online = next;
  listeners.tell(next);
}

/** For the server client alone: a reply came. */
export const markOnline = () => change(true);

/** For the server client alone: a call could not connect. */
export const markOffline = () => change(false);

/** `isOnline` for screens, which lock their writes while it is false. */
export const useOnline = () => useSyncExternalStore(subscribeConnection, isOnline);
