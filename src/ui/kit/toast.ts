import { createListeners } from '../../core/listeners';

export interface ToastOptions {
  tone?: 'default' | 'success' | 'error';
  /** Milliseconds until the toast hides itself. */
  duration?: number;
}

export interface ToastMessage {
  id: number;
  text: string;
  tone: NonNullable<ToastOptions['tone']>;
}

let current: ToastMessage | null = null;
let lastId = 0;
let hiding: ReturnType<typeof setTimeout> | undefined;
const hosts = createListeners();

function show(message: ToastMessage | null) {
  current = message;
  hosts.tell();
}

/** Shows a short message at the bottom of the screen in place of the one showing; an empty text does nothing. */
export function toast(
  text: string,
  { tone = 'default', duration = 2500 }: ToastOptions = {},
): void {
  if (!text) return;
  clearTimeout(hiding);
  lastId += 1;
  show({ id: lastId, text, tone });
  hiding = setTimeout(() => show(null), duration);
}

export function currentToast(): ToastMessage | null {
  return current;
}

/** Calls the listener at each change of the toast; gives the function that ends that. */
export const subscribeToast = hosts.add;
