/*
 * Shows the bar that belongs to the step in `after.asking`: one about money, one about a note, or
 * nothing. The answers go back to `after`, which holds the state; only the note is written from
 * here.
 */
import { useContext, useEffect } from 'react';
import type { Reminder } from '../../../contract/reminders';
import { dayStr } from '../../core/dates';
import type { SheetHost } from '../../core/net/useSheetRead';
import { useWrites } from '../../core/net/useWrites';
import { fill, useT } from '../../i18n/i18n';
import { ScrollTop } from '../../ui/kit/scrollTop';
import { toast } from '../../ui/kit/toast';
import { Banner } from '../../ui/listing/Banner';
import { createNote, LONGEST_TITLE } from '../notes';
import { ReminderDoneAskBar } from './ReminderDoneAskBar';
import { ReminderNoteAskBar } from './ReminderNoteAskBar';
import type { AfterDone } from './useAfterDone';

interface AfterDoneAskProps extends SheetHost {
  after: AfterDone;
  /** A write of the screen is running. */
  busy: boolean;
}

/** The question that is open after something was done, if there is one. It stands over the list. */
export function AfterDoneAsk({ after, busy, ...host }: AfterDoneAskProps) {
  const t = useT();
  // Has a busy state and a message of its own, apart from the `busy` of the screen, which locks
  // the bar about money.
  const note = useWrites(host);
  const { asking } = after;
  const scrollToTop = useContext(ScrollTop);
  useEffect(() => {
    // The bar stands over the list, so a user who has scrolled down would miss a new question.
    // When the question ends, nothing scrolls.
    if (asking) scrollToTop();
  }, [asking, scrollToTop]);

  const keepNote = ({ title }: Reminder) =>
    note.write(async () => {
      // The cut comes after the filling in, so the day and the words around the title count
      // towards `LONGEST_TITLE` too.
      await createNote(
        fill(t('ms.noteAsk.title'), { d: dayStr(0).slice(5), title }).slice(0, LONGEST_TITLE),
        '',
      );
      toast(t('ms.noteAsk.done'), { tone: 'success' });
      // Reached only when the note was created. After a failure the question stays open with the
      // message below it, and can be answered again.
      after.end();
    }, t('ms.rem.opFailed'));

  if (asking?.step === 'money') {
    return (
      <ReminderDoneAskBar
        row={asking.about}
        busy={busy}
        onAnswerRecorded={after.moneySettled}
        onAnswerNeedRecord={() => after.record(asking.about)}
        onAnswerNotSpent={after.moneySettled}
      />
    );
  }
  if (asking?.step !== 'note') return null;
  return (
    <>
      <ReminderNoteAskBar
        title={asking.about.title}
        busy={note.busy}
        onRecord={() => keepNote(asking.about)}
        onSkip={after.end}
      />
      {note.note ? <Banner tone="danger" text={note.note} /> : null}
    </>
  );
}
