import { setTimeout as pause } from 'node:timers/promises';
import { writeFirst } from './assistant/firstWords.ts';
import { forgetReplies } from './http/replies.ts';
import { bookWaiting, moveEntries } from './ledger/moving.ts';
import { runRules } from './money/recurring/recurring.ts';
import { ringReminders } from './reminders/ringing.ts';
import type { Services } from './services.ts';

/** Does a little of what is due by now and tells whether more may wait. */
type DueWork = (services: Services) => boolean;

const WORK: DueWork[] = [
  ringReminders,
  runRules,
  moveEntries,
  bookWaiting,
  writeFirst,
  forgetReplies,
  emptyLog,
];

/** Looking is cheap, and unlike a long timer it minds clocks that are set and machines that slept. */
const PAUSE_MS = 1000;

/**
 * Does what the server has to do by itself, each thing once and as soon as it is due, also when it
 * was off at that moment. Ends with the signal; a failure is told and tried again.
 */
export async function doDueWork(
  services: Services,
  signal: AbortSignal,
  onFailure: (error: unknown) => void,
) {
  // Side by side: nothing that takes long keeps the rest waiting.
  const loops = WORK.map(async (work) => {
    while (!signal.aborted) {
      try {
        await doAll(work, services, signal);
      } catch (error) {
        onFailure(error);
      }
      await pause(PAUSE_MS, undefined, { signal }).catch(() => {});
    }
  });
  await Promise.all(loops);
}

async function doAll(work: DueWork, services: Services, signal: AbortSignal) {
  for (let more = true; more && !signal.aborted; ) {
    more = await services.db.whenFree(() => work(services));
    // Lets requests in between.
    await services.db.settled();
  }
}

/** What was deleted may not stay in the log until there is enough for the database to take it over. */
function emptyLog({ db }: Services) {
  db.emptyLog();
  return false;
}
