import { dayStr } from '../dates';
import { createKept } from '../store/kept';
import { keyValue } from '../store/keyValue';

/** How often something happened, by its name. */
export type Counts = Record<string, number>;

export interface PathCounts {
  /** Entrances taken. */
  e: Counts;
  /** Taps. */
  t: Counts;
  /** Steps of a funnel reached. */
  f: Counts;
}

/** The path counts of one day, with those that the server has taken in already. */
export interface PathCounters extends PathCounts {
  s: PathCounts;
}

/** The day on which something is counted, by the phone's own calendar. */
export const today = () => dayStr(0);

/** The longest time taken that is told, in ms. */
export const LONGEST_MS = 600_000;

/** What a page, or something to tap on one, may be called. */
export const NAME = /^[a-z][a-z0-9_]{1,30}$/;

/** Reads a stored record; the parts it lacks are those of `empty`. */
const over =
  <T extends object>(empty: T) =>
  (stored: string | null): T => ({ ...empty, ...JSON.parse(stored ?? '{}') });

/** Starts of the app, the first start-up time of the script and the longest model run of one day. */
export const starts = createKept('tbk.tel.sessions', over({ day: '', n: 0 }));
export const scriptBoot = createKept('tbk.tel.boot', over({ day: '', ms: 0 }));
export const longestInfer = createKept('tbk.tel.infer', over({ day: '', ms: 0 }));

export const pageViews = (day: string) =>
  createKept<Counts>(`tbk.tel.pages.${day}`, over<Counts>({}));

export const pathCounters = (day: string) =>
  createKept<PathCounters>(
    `tbk.tel.path.${day}`,
    over({ e: {}, t: {}, f: {}, s: { e: {}, t: {}, f: {} } }),
  );

const LAST_PAGE = 'tbk.tel.last.page';

/** The page on which the user was last; empty when none is known. */
export async function lastPageHint(): Promise<string> {
  try {
    return (await keyValue.getItem(LAST_PAGE)) ?? '';
  } catch {
    return '';
  }
}

export const keepLastPage = (page: string) => keyValue.setItem(LAST_PAGE, page);
export const forgetLastPage = () => keyValue.removeItem(LAST_PAGE);

const INSTALL = 'tbk.tel.install';
let finding: Promise<string> | undefined;

/** The name of this installation; made and kept at the first call. */
export function getInstallId(): Promise<string> {
  // One search at a time: two would each make an id at the first start.
  finding ??= findInstallId().finally(() => {
    finding = undefined;
  });
  return finding;
}

async function findInstallId(): Promise<string> {
  const random = () => Math.random().toString(36).slice(2, 10);
  const fresh = `tbk-${Date.now().toString(36)}-${random()}${random()}`;
  try {
    const stored = await keyValue.getItem(INSTALL);
    if (stored && /^[A-Za-z0-9_-]{8,64}$/.test(stored)) return stored;
    await keyValue.setItem(INSTALL, fresh);
  } catch {
    // Without a store this run goes by a name of its own.
  }
  return fresh;
}
