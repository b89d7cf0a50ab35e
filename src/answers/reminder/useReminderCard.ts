/*
 * Turns what a sentence told of a reminder into an editable form and stores the result. The form
 * opens from the initial values, the chosen day's schedule is read beside it to find a clash, and
 * saving makes one draft from the form or one for each item. Every draft goes through the same
 * creation step, and the stored reminders are then kept here and handed to the caller. Client keys
 * let a repeated save be recognised as the same one.
 */
import { useRef, useState } from 'react';
import type { Reminder, ReminderDraft } from '../../../contract/reminders';
import { isFutureDateTime } from '../../core/dates';
import { feedback } from '../../core/feedback';
import { useRead } from '../../core/net/useRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { newClientKey } from '../../ledger/clientKeys';
import { copyNewReminder } from '../../reminders/calendarCopies';
import { createReminder, fetchScheduleDay } from '../../reminders/service';
import type { ReminderConfirmCardProps } from './ReminderConfirmCard';
import { clashAt, draftOf, momentOf, openingForm, type ReminderForm } from './reminderForm';

/** The state of a card that confirms reminders. */
export function useReminderCard(props: ReminderConfirmCardProps) {
  const { initial, members = [] } = props;
  const { items = [], remark = '' } = initial;
  const t = useT();
  // The function form runs on the first render only, so later renders with new props don't
  // overwrite what the user has changed.
  const [form, setForm] = useState(() => openingForm(initial, members));
  const [stored, setStored] = useState<readonly Reminder[]>([]);
  const writes = useSheetWrites(props);
  const title = initial.title.trim() || t('cf.reminder.defaultTitle');

  // The day is the input of the read, so choosing another day asks for that day's schedule. A form
  // without a time has nothing to clash with and wants no read.
  const { data: schedule } = useRead(() => fetchScheduleDay(form.day), {
    inputs: form.day,
    wanted: form.timed,
  });
  // Reminders stored by this card are left out; otherwise a schedule read after saving would show
  // the new reminder as clashing with itself.
  const others = (schedule?.items ?? []).filter(
    ({ id, cancelled, done }) => !cancelled && !done && stored.every((own) => own.id !== id),
  );

  // Kept in state so that it stays the same for the life of the card, also across failed saves.
  const [clientKey] = useState(() => props.clientKey ?? newClientKey());
  /** The server may have stored what was sent under a key although its answer was lost. */
  const sent = useRef({ key: clientKey, draft: '' });

  // Sending the same draft again reuses its key, while a changed draft gets a new one. With key K,
  // a first save at 09:00 goes out under K and so does its retry; after a change to 10:00 the text
  // differs and a fresh key is made. The empty text at the start means that nothing was sent yet,
  // so K itself is used first.
  function keyFor(draft: object): string {
    const text = JSON.stringify(draft);
    const { key, draft: before } = sent.current;
    sent.current = { key: before && before !== text ? newClientKey() : key, draft: text };
    return sent.current.key;
  }

  async function create(draft: ReminderDraft): Promise<Reminder> {
    const reminder = await createReminder({ ...draft, via: 'text_ai' });
    await copyNewReminder(reminder);
    return reminder;
  }

  async function storeOne() {
    const draft = draftOf(title, initial.amount, form);
    const reminder = await create({ ...draft, client_key: keyFor(draft) });
    finish([reminder]);
  }

  // Stores the items one after another with their own titles, times and rules, not those of the
  // form. The keys come from the position: if the third of three fails, the next save sends K-0
  // and K-1 again unchanged before it reaches K-2.
  async function storeAll() {
    const reminders: Reminder[] = [];
    for (const [index, { title, remindAt, recurRule }] of items.entries()) {
      const client_key = `${clientKey}-${index}`;
      const draft = { title, remind_at: remindAt, recur_rule: recurRule, remark, client_key };
      reminders.push(await create(draft));
    }
    finish(reminders);
  }

  // Runs once everything is stored. Filling the list also keeps the card busy from then on, as
  // nothing empties it again.
  function finish(reminders: readonly Reminder[]) {
    setStored(reminders);
    feedback('successEvent');
    props.onSaved(reminders);
  }

  // A form without a time can't be past. It is a function so that saving compares with the clock
  // at that moment and not with the last render.
  const isPast = () => form.timed && !isFutureDateTime(momentOf(form));

  return {
    form,
    change: (changes: Partial<ReminderForm>) => setForm((now) => ({ ...now, ...changes })),
    title,
    amount: initial.amount,
    remark,
    items,
    repeatsOtherwise: initial.repeatsOtherwise,
    /** What else is to be done on the chosen day. */
    others,
    clash: clashAt(form.time, others),
    isPast: isPast(),
    busy: writes.busy || stored.length > 0,
    error: writes.error,
    // A list with a single item is stored from the form, like no list at all; it takes two or more
    // to go by the items.
    save() {
      // The card may have been open for a while.
      if (isPast()) return writes.setError(t('cf.reminder.pastTime'));
      const store = items.length > 1 ? storeAll : storeOne;
      void writes.save(store, undefined, t('cf.reminder.saveFailed'));
    },
  };
}

export type ReminderCard = ReturnType<typeof useReminderCard>;
