import { setImmediate as nextTurn, setTimeout as pause } from 'node:timers/promises';
import { eraseAccounts, eraseFamilies } from './account/erasing.ts';
import { writeFirst } from './assistant/firstWords.ts';
import { dropOldBackups } from './data/backup/backups.ts';
import { dropFiles } from './db/dropFiles.ts';
import { createStrayFiles } from './db/strayFiles.ts';
import { goOnMoving } from './family/moving.ts';
import { confirmForLeft, eraseGroups, forgetNames } from './groups/leaving.ts';
import { forgetReplies } from './http/replies.ts';
import { bookWaiting } from './ledger/moving.ts';
import { tellDues } from './money/due.ts';
import { runRules } from './money/recurring/recurring.ts';
import { ringReminders } from './reminders/ringing.ts';
import { announceLetter } from './reports/announcement.ts';
import type { Services } from './services.ts';
import { watchClock } from './values/steadyClock.ts';

const MINUTE_MS = 60_000;

interface DueWork {
  /** Does a little of what is due by now and tells whether more may wait. */
  do: (services: Services) => boolean | Promise<boolean>;
  /**
   * After a jump of the clock the work waits until the new time has held for so long: it may be wrong
   * for a moment, and what was booked or told by it stays.
   */
  trustsClockAfter: number;
}

const WORK: DueWork[] = [
  { do: ringReminders, trustsClockAfter: MINUTE_MS },
  { do: runRules, trustsClockAfter: 60 * MINUTE_MS },
  { do: tellDues, trustsClockAfter: 60 * MINUTE_MS },
  { do: writeFirst, trustsClockAfter: 60 * MINUTE_MS },
  { do: announceLetter, trustsClockAfter: 60 * MINUTE_MS },
  { do: goOnMoving, trustsClockAfter: 0 },
  { do: bookWaiting, trustsClockAfter: 0 },
  { do: forgetReplies, trustsClockAfter: 0 },
  { do: dropOldBackups, trustsClockAfter: 60 * MINUTE_MS },
  { do: confirmForLeft, trustsClockAfter: 0 },
  { do: forgetNames, trustsClockAfter: 0 },
  { do: eraseAccounts, trustsClockAfter: 0 },
  { do: eraseFamilies, trustsClockAfter: 0 },
  { do: eraseGroups, trustsClockAfter: 0 },
  { do: dropFiles, trustsClockAfter: 0 },
  { do: createStrayFiles(), trustsClockAfter: 60 * MINUTE_MS },
  { do: emptyLog, trustsClockAfter: 0 },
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
  const steadyFor = watchClock();

  async function doAll({ do: work, trustsClockAfter }: DueWork) {
    for (let more = true; more && !signal.aborted; ) {
      if (steadyFor() < trustsClockAfter) return;
      more = await services.db.whenFree(() => work(services));
      await services.db.settled();
      // Lets requests in between, also when nothing was written.
      await nextTurn();
    }
  }

  // Side by side: nothing that takes long keeps the rest waiting.
  const loops = WORK.map(async (work) => {
    while (!signal.aborted) {
      try {
        await doAll(work);
      } catch (error) {
        onFailure(error);
      }
      await pause(PAUSE_MS, undefined, { signal }).catch(() => {});
    }
  });
  await Promise.all(loops);
}

/** What was deleted may not stay in the log until there is enough for the database to take it over. */
function emptyLog({ db }: Services) {
  db.emptyLog();
  return false;
}
