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
const hosts = new Set<() => void>();

function show(message: ToastMessage | null) {
  current = message;
  for (const tell of hosts) tell();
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

/** Calls `tell` at each change of the toast; gives the function that ends that. */
export function subscribeToast(tell: () => void): () => void {
  hosts.add(tell);
  return () => {
    hosts.delete(tell);
  };
}
