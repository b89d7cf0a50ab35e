import { useEffect, useEffectEvent, useState } from 'react';
import type { Reminder } from '../../../contract/reminders';
import { useOnline } from '../../core/net/connection';
import { refreshShown } from '../../core/net/shown';
import { useRead } from '../../core/net/useRead';
import type { SheetHost } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { t } from '../../i18n/i18n';
import { isNoteAskOn } from '../afterDone/noteAsk';
import type { AfterDone } from '../afterDone/useAfterDone';
import { calendarMapSnapshot } from '../calendarCopies';
import { cancelReminder, decideEntry, finishReminder, toggleCalendarCopy } from '../changes';
import { settleDone } from '../service';
import { ifMeant } from '../whose';

interface Followers {
  /** Asks what is left to ask once something is done. */
  after: AfterDone;
  /** The user's word on an entry was stored. */
  onDecided?: (reminder: Reminder) => void;
}

/** What a screen does with open reminders, one at a time; `locked` says why nothing goes offline. */
export function useRowActions(host: SheetHost, locked: string, { after, onDecided }: Followers) {
  const writes = useSheetWrites(host, locked);
  const copies = useRead(calendarMapSnapshot);
  const noteAsk = useRead(isNoteAskOn);
  const [latestId, setLatestId] = useState<number | null>(null);
  const [deletingId, setDeletingId] = useState<number | null>(null);

  const settle = useEffectEvent(async () => {
    if (!(await settleDone())) return;
    writes.setError('');
    writes.setTip({ text: t('ms.rem.doneMsg'), refused: false });
    void refreshShown();
  });
  // The list is read anew then, and the advice to try again would be for the next time of a reminder.
  const online = useOnline();
  useEffect(() => {
    if (online) void settle();
  }, [online]);

  function change<T>(
    { id }: Reminder,
    write: () => Promise<T>,
    done: string | ((written: T) => string),
  ) {
    writes.begin(async () => {
      setLatestId(id);
      if (await writes.save(write, done)) return;
      // Somebody else at home may have been faster.
      host.onChanged?.();
      void refreshShown();
    });
  }

  const actions = {
    finish: (reminder: Reminder) =>
      void ifMeant('finish', reminder, () =>
        change(
          reminder,
          async () => {
            await finishReminder(reminder);
            after.begin(reminder, noteAsk.data ?? true);
          },
          t('ms.rem.doneMsg'),
        ),
      ),
    decide: (reminder: Reminder, agreed: boolean) =>
      change(
        reminder,
        async () => {
          await decideEntry(Number(reminder.ref_record_id), agreed);
          onDecided?.(reminder);
        },
        t(agreed ? 'ms.rem.confirmedMsg' : 'ms.rem.rejectedMsg'),
      ),
    delete: (reminder: Reminder) =>
      void ifMeant('cancel', reminder, () =>
        change(
          reminder,
          async () => {
            await cancelReminder(reminder);
            setDeletingId(null);
          },
          t('ms.rem.deletedMsg'),
        ),
      ),
    keep: () => setDeletingId(null),
  };

  return {
    writes,
    noteAsk,
    change,
    actions,
    /** The reminder that is being changed. */
    runningId: writes.busy ? latestId : null,
    /** The reminder about which the user is asked whether it shall go. */
    deletingId,
    askDelete: (reminder: Reminder) =>
      // For another member's there is a question of its own.
      reminder.whose ? actions.delete(reminder) : setDeletingId(reminder.id),
    isCopied: ({ id }: Reminder) => id in (copies.data ?? {}),
    toggleCopy: (reminder: Reminder, onDone: () => void) =>
      change(
        reminder,
        async () => {
          const said = await toggleCalendarCopy(reminder);
          onDone();
          return said;
        },
        (said) => said,
      ),
  };
}
