/*
 * Routes a parsed reminder by its action: finishing, cancelling and moving get cards that deal
 * with existing reminders, and the rest becomes a new one. For a new one, what the sentence told
 * is put into state, and one question at a time is asked until nothing needed is missing; then the
 * confirm card opens. Several reminders in one sentence skip the questions. After saving, a toast
 * offers to undo them, which works without the card.
 */
import { useState } from 'react';
import type { ParsedReminder } from '../../../contract/intent';
import type { FamilyMember } from '../../../contract/people';
import type { Reminder } from '../../../contract/reminders';
import { ReminderAskCard, type ReminderSlot } from '../../answers/reminder/ReminderAskCard';
import { ReminderConfirmCard } from '../../answers/reminder/ReminderConfirmCard';
import { ReminderDoneCard } from '../../answers/reminder/ReminderDoneCard';
import { ReminderPickCard } from '../../answers/reminder/ReminderPickCard';
import { splitDateTime } from '../../core/dates';
import { fill, t } from '../../i18n/i18n';
import { cancelReminder } from '../../reminders/changes';
import { offerNotifications } from '../../reminders/notifications';
import { buildEntities, resolveParty } from '../../understand/party';
import { matchScheduleMulti } from '../../understand/schedule';
import { useShell, useShellState } from '../shell/ShellContext';
import type { ShownResult } from './result';
import { UnsureNote } from './UnsureNote';

interface ReminderAnswerProps {
  shown: ShownResult;
  reminder: ParsedReminder | null;
}

/** A reminder to set, or a word about one that is there already. */
export function ReminderAnswer({ shown, reminder }: ReminderAnswerProps) {
  const { store, navigation, layers, result, talk, onUnauthorized, onChanged } = useShell();
  // Without a parsed reminder the action is undefined, so neither branch below applies and a new
  // reminder is begun.
  const { action, target_hint, title, remind_at = null } = reminder ?? {};

  const drop = () => void talk.dropPendingSay(shown.pendingSayId);
  /** The user may have turned to something else while it was being stored. */
  const close = () => store.getState().shown?.id === shown.id && result.close();

  function leave() {
    // The sentence is dropped in any case, while close acts only if this result is still the one
    // shown. If another has taken its place, that one stays open.
    drop();
    close();
  }

  if (action === 'done') {
    return (
      <ReminderDoneCard
        hint={target_hint ?? null}
        onDone={(done) => {
          // Leaves the result open, unlike onDone of the pick card below, which leaves first.
          drop();
          layers.showHomeToast(fill(t('home.result.finished'), { title: done }));
          onChanged();
        }}
        onRecorded={onChanged}
        onCancel={leave}
        onUnauthorized={onUnauthorized}
        onGoRemind={() => {
          leave();
          navigation.openPage('remind');
        }}
      />
    );
  }
  // Both changes share one card, told apart by mode. The title serves as the hint when there is no
  // target_hint.
  if (action === 'cancel' || action === 'reschedule') {
    return (
      <ReminderPickCard
        mode={action}
        hint={target_hint || title || null}
        at={remind_at}
        keeps={reminder?.keeps}
        shiftMinutes={reminder?.shift_minutes}
        onClose={leave}
        onDone={(text) => {
          leave();
          layers.showHomeToast(text);
          onChanged();
        }}
        onUnauthorized={onUnauthorized}
      />
    );
  }
  return <NewReminder shown={shown} reminder={reminder} drop={drop} close={close} />;
}

/** What is known of a new reminder, and how many questions about it have been answered. */
interface Known {
  /** Empty while nobody has said what it is about. */
  title: string;
  /** Null when there shall be none: the reminder is a thing to do at any time. */
  date: string | null;
  /**
   * Empty while the time is unknown or only guessed; missingIn then asks for it if there is a
   * date.
   */
  hhmm: string;
  assigneeId: number | null;
  /**
   * Counts every answer, "no date" included, and starts at MOST_QUESTIONS when the sentence gave a
   * definite time.
   */
  answers: number;
}

/**
 * Limits only the question of who; what, date and time are asked however many came before. Asked
 * for date and time, the user has answered 2, and 2 < 2 fails, so who is left out. Asked for the
 * time alone, it is 1, and who may follow.
 */
const MOST_QUESTIONS = 2;
const UNDO_MS = 10_000;

interface NewReminderProps extends ReminderAnswerProps {
  drop: () => void;
  close: () => void;
}

/** Asks for what the sentence left open, then shows what will be set. */
function NewReminder({ shown, reminder, drop, close }: NewReminderProps) {
  const { layers, onUnauthorized, onChanged } = useShell();
  const members = useShellState((state) => state.members);
  const { text, reminders } = shown.result;
  // Worked out once, so the list stays the same while the card is open. The text is matched here
  // only if the result brings no list; an empty list is taken as it is and means a single
  // reminder.
  const [items] = useState(() => {
    const several = reminders ?? matchScheduleMulti(text).map((match) => match.reminder);
    return several.map(({ title, remind_at, recur_rule }) => ({
      title: title ?? '',
      remindAt: remind_at ?? null,
      recurRule: recur_rule,
    }));
  });
  const several = items.length > 0;
  const [known, setKnown] = useState(() => knownAtFirst(reminder, text, members));
  const slot = several ? null : missingIn(known, members);
  // Each answer is merged into the latest state, and the next render works out from it which
  // question is left.
  const learn = (news: Partial<Known>) =>
    setKnown((now) => ({ ...now, ...news, answers: now.answers + 1 }));

  function cancel() {
    drop();
    close();
  }

  // Runs on after the result has closed, so it must not rely on state of this component.
  async function offerUndo(reminders: readonly Reminder[]) {
    const n = reminders.length;
    const offer = (line: string) => layers.showHomeToast(line, () => void undo(reminders), UNDO_MS);
    offer(n > 1 ? fill(t('home.result.undoAll'), { n }) : t('home.result.undo'));
    const rings = reminders.some(({ remind_at }) => remind_at);
    // Awaited after the first offer, so undo is there at once. If it comes back truthy, a second
    // toast tells of the ringing and carries the undo again with its full time.
    if (rings && (await offerNotifications())) offer(t('home.result.ringsHere'));
  }

  async function undo(reminders: readonly Reminder[]) {
    layers.showHomeToast(t('home.result.undoing'));
    // Waits for all of them, even if some fail. With three reminders and one rejected, the other
    // two are still cancelled, and the toast says that undoing failed.
    const ends = await Promise.allSettled(reminders.map(cancelReminder));
    const failed = ends.some(({ status }) => status === 'rejected');
    layers.showHomeToast(t(failed ? 'home.result.undoFailed' : 'home.result.undone'));
    // Called after a failure as well, since part of the reminders may be gone.
    onChanged();
  }

  const { title } = known;
  if (slot) {
    return (
      <ReminderAskCard
        title={title}
        slot={slot}
        date={known.date ?? ''}
        hhmm={known.hhmm}
        members={members}
        onTellWhat={(title) => learn({ title })}
        onPickDate={(date) => learn({ date })}
        onPickNoDate={() => learn({ date: null })}
        onPickTime={(hhmm) => learn({ hhmm })}
        onPickWho={(assigneeId) => learn({ assigneeId })}
        onCancel={cancel}
      />
    );
  }
  return (
    <>
      <UnsureNote shown={shown} />
      <ReminderConfirmCard
        initial={{
          title,
          amount: reminder?.amount ?? null,
          remindAt: items[0]?.remindAt ?? momentOf(known),
          recurRule: reminder?.recur_rule,
          repeatsOtherwise: reminder?.asks,
          forPartner: reminder?.for_partner ?? false,
          assigneeId: known.assigneeId,
          ...(several && { items, remark: text }),
        }}
        members={members}
        clientKey={shown.clientKey ?? undefined}
        onSaved={(reminders) => {
          // The sentence goes before the result closes; undoing later doesn't bring it back.
          drop();
          close();
          void offerUndo(reminders);
          onChanged();
        }}
        onCancel={cancel}
        onUnauthorized={onUnauthorized}
      />
    </>
  );
}

/** A time that was only guessed is asked for. */
function knownAtFirst(
  reminder: ParsedReminder | null,
  text: string,
  members: readonly FamilyMember[],
): Known {
  // If no moment can be split off, both parts start empty and count as not yet said.
  const { date = '', hhmm = '' } = splitDateTime(reminder?.remind_at) ?? {};
  // Only a party bound to one member fills in the assignee; otherwise it stays null and may be
  // asked for.
  const party = resolveParty(text, buildEntities(members));
  // For a guessed 09:00 the date is kept but hhmm becomes empty and answers 0, so with a title and
  // a date the first question is the time.
  const isWhole = hhmm !== '' && reminder?.time_guessed !== true;
  return {
    title: reminder?.title ?? '',
    date,
    hhmm: isWhole ? hhmm : '',
    assigneeId: party?.kind === 'bound' ? party.userId : null,
    // Who has said it all is asked nothing.
    answers: isWhole ? MOST_QUESTIONS : 0,
  };
}

/**
 * Date and time are joined by one space; a null date gives a reminder without a moment.
 */
const momentOf = ({ date, hhmm }: Known) => (date === null ? null : `${date} ${hhmm}`);

function missingIn(
  { title, date, hhmm, assigneeId, answers }: Known,
  members: readonly FamilyMember[],
): ReminderSlot | null {
  // 明早八点叫我 says it all.
  if (!title && !hhmm) return 'what';
  // Must come before the check for a missing date: null is an answer, and ends the questions about
  // time and person too.
  if (date === null) return null;
  if (!date) return 'date';
  if (!hhmm) return 'time';
  const asksWho = answers < MOST_QUESTIONS && assigneeId === null;
  // In a family of one there is nobody else to choose, so who is never asked.
  return asksWho && members.some(({ isSelf }) => !isSelf) ? 'who' : null;
}
