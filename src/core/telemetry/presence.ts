import { request } from '../net/client';
import { keyValue } from '../store/keyValue';
import { NAME, today } from './records';

const IDLE_AFTER_MS = 1_500;
const NEW_SESSION_AFTER_MS = 30 * 60_000;
const SEND_EVERY_MS = 5 * 60_000;

/** How the app was used on one day; times in seconds, with their fractions. */
interface PresenceDay {
  /** In the foreground. */
  fg: number;
  /** Sessions. */
  sess: number;
  idle: number;
  typing: number;
  pages: Record<string, number>;
  /** The last move to the background, in milliseconds since the epoch. */
  lastEnd: number | null;
}

const freshDay = (): PresenceDay => ({
  fg: 0,
  sess: 0,
  idle: 0,
  typing: 0,
  pages: {},
  lastEnd: null,
});

let day = today();
let record = freshDay();
let loading: Promise<void> | undefined;
let page = '';
let idleTimer: ReturnType<typeof setTimeout> | undefined;
let ticking = false;

/** When each clock was last read, in milliseconds since the epoch; 0 while it stands still. */
const clocks = { foreground: 0, page: 0, typing: 0, idle: 0 };

/** The seconds since a clock was last read. */
function lap(clock: keyof typeof clocks): number {
  if (clocks[clock] === 0) return 0;
  const now = Date.now();
  // The phone's clock may have been set back.
  const seconds = Math.max(now - clocks[clock], 0) / 1000;
  clocks[clock] = now;
  return seconds;
}

/** Adds to the record what the running clocks have measured; needed before the record is read. */
function catchUp() {
  record.fg += lap('foreground');
  record.typing += lap('typing');
  record.idle += lap('idle');
  if (page) record.pages[page] = (record.pages[page] ?? 0) + lap('page');
}

const storedUnder = (ofDay: string) => `tbk.presence.${ofDay}`;

/** Takes over what was counted earlier today; every operation waits for it before it counts. */
function loaded(): Promise<void> {
  loading ??= (async () => {
    try {
      const stored = await keyValue.getItem(storedUnder(day));
      record = { ...record, ...JSON.parse(stored ?? '{}') };
    } catch {
      // The day is counted from here on.
    }
  })();
  return loading;
}

async function save() {
  try {
    await keyValue.setItem(storedUnder(day), JSON.stringify(record));
  } catch {
    // The record in memory goes on, and the next save carries it.
  }
}

/** Sends the totals of a day; the server replaces those it had. */
async function send(ofDay: string, { fg, sess, idle, typing, pages }: PresenceDay) {
  const foreground = Math.round(fg);
  if (foreground === 0) return;
  const idleSeconds = Math.min(Math.round(idle), foreground);
  const [top] = Object.entries(pages).sort(([, a], [, b]) => b - a);
  try {
    await request('POST /profile/day', {
      body: {
        day: ofDay,
        foreground_sec: foreground,
        sessions: sess,
        idle_ratio: Math.round((idleSeconds / foreground) * 1000) / 1000,
        typing_sec: Math.min(Math.round(typing), 86_400),
        top_page: top && top[1] > 0 ? top[0] : '',
      },
    });
  } catch {
    // The next report carries the whole day again.
  }
}

/** Closes the old day and opens the new one when midnight has passed. */
function turnDay() {
  const now = today();
  if (now === day) return;
  catchUp();
  clocks.typing = 0;
  void send(day, record);
  keyValue.removeItem(storedUnder(day)).catch(() => {});
  day = now;
  record = freshDay();
}

/** The user did something: ends an idle span and waits for the next one. */
function beActive() {
  record.idle += lap('idle');
  clocks.idle = 0;
  clearTimeout(idleTimer);
  idleTimer = setTimeout(() => {
    if (clocks.foreground) clocks.idle = Date.now();
  }, IDLE_AFTER_MS);
}

/** The app is in the foreground from now on. */
export async function presenceStart(): Promise<void> {
  await loaded();
  turnDay();
  if (clocks.foreground) return;
  const now = Date.now();
  if (record.lastEnd === null || now - record.lastEnd >= NEW_SESSION_AFTER_MS) record.sess += 1;
  clocks.foreground = now;
  clocks.page = page ? now : 0;
  beActive();
  if (!ticking) setInterval(flushPresence, SEND_EVERY_MS);
  ticking = true;
  await save();
}

/** The app went to the background. */
export async function presencePause(): Promise<void> {
  await loaded();
  if (!clocks.foreground) return;
  catchUp();
  Object.assign(clocks, { foreground: 0, page: 0, typing: 0, idle: 0 });
  clearTimeout(idleTimer);
  record.lastEnd = Date.now();
  await flushPresence();
}

/** The user sees this page from now on; ignores what is no page name. */
export async function notePresencePage(name: string): Promise<void> {
  if (!NAME.test(name)) return;
  await loaded();
  turnDay();
  catchUp();
  page = name;
  // Runs along with the foreground clock, which was read just now, or stands still with it.
  clocks.page = clocks.foreground;
  beActive();
  await save();
}

/** The user entered (true) or left (false) a text field. */
export async function notePresenceTyping(on: boolean): Promise<void> {
  await loaded();
  if (!clocks.foreground) return;
  record.typing += lap('typing');
  clocks.typing = on ? Date.now() : 0;
  beActive();
}

/** Saves and sends the totals of today. */
export async function flushPresence(): Promise<void> {
  await loaded();
  turnDay();
  catchUp();
  if (record.fg === 0) return;
  await save();
  await send(day, record);
}
