import { createListeners } from '../core/listeners';
import { createKept } from '../core/store/kept';
import type { IncomingCall } from './callValues';

interface Armed {
  call: IncomingCall;
  at: number;
}

/** The clock of a machine that slept, and of a page left alone, has to be looked at now and then. */
const LOOK_MS = 15_000;
/** What should have rung longer ago, while the page was closed or asleep, rings no more. */
const LATE_MS = 120_000;

const armed = createKept<readonly Armed[]>('tbk.call.browser', (stored) =>
  JSON.parse(stored ?? '[]'),
);
const listeners = createListeners();
/** Those that ring now; each waits for the end of the one before. */
let ringing: readonly IncomingCall[] = [];
let looking: ReturnType<typeof setTimeout> | undefined;

function setRinging(calls: readonly IncomingCall[]) {
  ringing = calls;
  listeners.tell();
}

/** Lets what is due ring and waits for what comes next. */
async function look() {
  const now = Date.now();
  let due: readonly Armed[] = [];
  const coming = await armed.change((calls) => {
    due = calls.filter(({ at }) => at <= now);
    return due.length > 0 ? calls.filter(({ at }) => at > now) : calls;
  });
  const inTime = due.filter(({ at }) => at > now - LATE_MS);
  if (inTime.length > 0) setRinging([...ringing, ...inTime.map(({ call }) => call)]);
  clearTimeout(looking);
  if (coming.length === 0) return;
  const next = Math.min(...coming.map(({ at }) => at));
  looking = setTimeout(lookAgain, Math.min(next - now, LOOK_MS));
}

// A store that can't be read now may be readable when the next call is armed.
const lookAgain = () => void look().catch(() => {});

// What was armed before the page was loaded again still rings.
lookAgain();

async function change(update: (calls: readonly Armed[]) => readonly Armed[]): Promise<boolean> {
  try {
    await armed.change(update);
    await look();
    return true;
  } catch {
    return false;
  }
}

const without = (calls: readonly Armed[], id: number) => calls.filter(({ call }) => call.id !== id);

export const armCall = (call: IncomingCall, at: number) =>
  change((calls) => [...without(calls, call.id), { call, at }]);

export const disarmCall = (id: number) => change((calls) => without(calls, id));

export async function disarmCalls(): Promise<boolean> {
  setRinging([]);
  return change(() => []);
}

export async function ring(call: IncomingCall): Promise<boolean> {
  setRinging([...ringing, call]);
  return true;
}

export const canFullScreenCall = async () => true;
export const openFullScreenSettings = async () => false;

export const shownCall = () => ringing[0] ?? null;
export const onShownCall = listeners.add;
export const endShownCall = () => setRinging(ringing.slice(1));
