import {
  type Counts,
  keepLastPage,
  LONGEST_MS,
  longestInfer,
  NAME,
  type PathCounts,
  pageViews,
  pathCounters,
  scriptBoot,
  starts,
  today,
} from './records';
import { whileTelemetryOn } from './switches';

const MOST = 100_000;
const KEY = /^[a-z][a-z0-9_.]{1,63}$/;

const scriptStart = Date.now();
let bootMarked = false;

const plusOne = (counts: Counts, key: string): Counts => ({
  ...counts,
  [key]: Math.min((counts[key] ?? 0) + 1, MOST),
});

/** Counts a start of the app. */
export async function markAppStart(): Promise<void> {
  await whileTelemetryOn(() => {
    const day = today();
    return starts.change((last) => ({ day, n: last.day === day ? last.n + 1 : 1 }));
  });
}

/** Notes how long the script took until the first screen, once per start; the day's first counts. */
export async function markJsBoot(): Promise<void> {
  if (bootMarked) return;
  bootMarked = true;
  const ms = Math.min(Math.max(Date.now() - scriptStart, 0), LONGEST_MS);
  const day = today();
  try {
    await scriptBoot.change((first) => (first.day === day && first.ms > 0 ? first : { day, ms }));
  } catch {
    // One measurement less.
  }
}

/** Notes how long a model on the phone took to answer; the day's longest run counts. */
export async function noteModelInfer(ms: number): Promise<void> {
  const taken = Math.min(Math.round(ms), LONGEST_MS);
  if (!(taken > 0)) return;
  await whileTelemetryOn(() => {
    const day = today();
    return longestInfer.change((longest) => ({
      day,
      ms: longest.day === day ? Math.max(longest.ms, taken) : taken,
    }));
  });
}

/** Counts a view of a page, which also becomes the last page seen. */
export async function notePage(page: string): Promise<void> {
  if (!NAME.test(page)) return;
  await whileTelemetryOn(async () => {
    await pageViews(today()).change((views) => plusOne(views, page));
    await keepLastPage(page);
  });
}

async function countStep(kind: keyof PathCounts, key: string): Promise<void> {
  if (!KEY.test(key)) return;
  await whileTelemetryOn(() =>
    pathCounters(today()).change((path) => ({ ...path, [kind]: plusOne(path[kind], key) })),
  );
}

/** Counts a way by which the user came to something. */
export const noteEntrance = (key: string) => countStep('e', key);

/** Counts a step that the user reached on the way to a result. */
export const noteFunnel = (key: string) => countStep('f', key);

/** Counts a tap on something of a page. */
export async function noteTap(page: string, action: string): Promise<void> {
  if (NAME.test(page) && NAME.test(action)) await countStep('t', `${page}.${action}`);
}
