import type { TypingEvent } from '../../../contract/assistant';
import { request } from '../../core/net/client';

const FULL = 10;
const MOST_AT_ONCE = 50;
const SEND_AFTER_MS = 30_000;

/** Fails with `ApiError`. */
export const fetchTypingState = () => request('GET /typing/state');

/** Gives what the server has now; fails with `ApiError`. */
export const setTypingOptin = (on: boolean) =>
  request('POST /typing/optin', { body: { on: on ? 1 : 0 } });

const waiting: TypingEvent[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;
let sending = false;

/** Sends events some time later, several at once. Returns at once and never fails. */
export function pushTypingEvents(events: readonly TypingEvent[]): void {
  if (events.length === 0) return;
  waiting.push(...events);
  if (waiting.length < FULL) {
    sendLater();
  } else {
    clearTimeout(timer);
    timer = undefined;
    void flush();
  }
}

function sendLater() {
  timer ??= setTimeout(() => {
    timer = undefined;
    void flush();
  }, SEND_AFTER_MS);
}

async function flush() {
  if (sending || waiting.length === 0) return;
  sending = true;
  const events = waiting.splice(0, MOST_AT_ONCE);
  try {
    await request('POST /typing/events', { body: { events }, timeoutMs: 10_000 });
  } catch {
    // They aren't worth a second try.
  }
  sending = false;
  if (waiting.length > 0) sendLater();
}
