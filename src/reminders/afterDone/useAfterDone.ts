import { useState } from 'react';
import type { Reminder } from '../../../contract/reminders';
import { amountOf } from '../amountOf';

/** What is asked about a reminder. */
interface Asking {
  about: Reminder;
  /** It was done; what an open one costs can be recorded, too. */
  done: boolean;
  /** "record" is the card that records what it has cost. */
  step: 'money' | 'record' | 'note';
  /** Whether to keep a note of it is still to be asked. */
  noteToo: boolean;
  /** What was asked when the card of an open one came up; it is asked again after that. */
  before?: Asking | null;
}

export type AfterDone = ReturnType<typeof useAfterDone>;

/**
 * The questions that follow when something is done, one after the other: what became of its money, and
 * whether to keep a note. `onEnd` hears when none is left.
 */
export function useAfterDone(onEnd: (about: Reminder) => void = () => {}) {
  const [asking, setAsking] = useState<Asking | null>(null);

  function end() {
    setAsking(asking?.before ?? null);
    if (asking?.done) onEnd(asking.about);
  }

  const askNote = () => setAsking((now) => now && { ...now, step: 'note', noteToo: false });

  return {
    asking,
    /** A reminder is done. `noteToo` is the user's wish to be asked for a note. */
    begin(about: Reminder, noteToo: boolean) {
      const isNews = about.notify_type === 'confirm_request';
      const asksMoney = about.type === 'custom' && amountOf(about) !== null && !about.recorded;
      if (!isNews && asksMoney) {
        setAsking({ about, done: true, step: 'money', noteToo });
      } else if (!isNews && noteToo) {
        setAsking({ about, done: true, step: 'note', noteToo: false });
      } else {
        onEnd(about);
      }
    },
    /** Opens the card that records the money. */
    record(about: Reminder) {
      const asked =
        asking?.about === about ? asking : { about, done: false, noteToo: false, before: asking };
      setAsking({ ...asked, step: 'record' });
    },
    /** The card is left by the way back: nothing was said of the note. */
    leaveCard() {
      if (asking?.noteToo) askNote();
      else setAsking(asking?.before ?? null);
    },
    /** The money is recorded, or there was none. */
    moneySettled() {
      if (asking?.noteToo) askNote();
      else end();
    },
    end,
  };
}
