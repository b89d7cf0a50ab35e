/*
 * Takes the user from a list of matching reminders to a receipt for the one marked done and, if
 * wanted, on to a form that records its cost as an expense. Two states choose the view: without
 * `done` it is the list, with `done` the receipt, and with `recording` as well the form. `finish`
 * sets `done` only after the server has accepted, so a failed attempt leaves the user at the list
 * with the error shown. Nothing sets `done` back, so the list doesn't return within the same card.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { dayStr } from '../../core/dates';
import { useRead } from '../../core/net/useRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { finishReminder } from '../../reminders/changes';
import { fetchReminders } from '../../reminders/service';
import { ifMeant } from '../../reminders/whose';
import { Card } from '../../ui/page/Card';
import { matchReminders } from '../../understand/titleMatch';
import { useCardIp } from '../kit/cardIp';
import { IcHeader } from '../kit/IcHeader';
import { IcLink } from '../kit/IcLink';
import { TurningCard } from '../kit/TurningCard';
import { RecordConfirmCard } from '../record/RecordConfirmCard';
import { DoneList } from './DoneList';
import { DoneReceipt } from './DoneReceipt';
import { styles } from './styles';

interface ReminderDoneCardProps {
  /** What the user called it. */
  hint: string | null;
  /** The server has it as done; the card goes on to ask what it cost. */
  onDone: (title: string) => void;
  /** What it cost has been recorded. */
  onRecorded: () => void;
  /** The user is through with the card. */
  onCancel: () => void;
  onUnauthorized: () => void;
  onGoRemind?: () => void;
}

/** Finds the reminder that the user has seen to, marks it done and asks whether it cost money. */
export function ReminderDoneCard(props: ReminderDoneCardProps) {
  const { hint, onCancel, onUnauthorized } = props;
  const t = useT();
  const mascot = useCardIp('event');
  const list = useRead(fetchReminders, { onUnauthorized });
  const writes = useSheetWrites(props);
  const [busyId, setBusyId] = useState<number | null>(null);
  // A copy from the moment it was finished. Receipt and expense form read from it, so they don't
  // depend on the reminder still being in the refreshed list.
  const [done, setDone] = useState<Reminder | null>(null);
  const [recording, setRecording] = useState(false);
  // Set once the expense is stored. From then on the link back is gone and cancelling closes the
  // whole card, so the user can't return to the receipt and record the same cost again.
  const [recorded, setRecorded] = useState(false);

  // Marks one row as busy while the write runs and frees it afterwards. When `finishReminder`
  // rejects, `setDone` and `onDone` are skipped, so the parent hears of a reminder only when it
  // really is done. The list is read again after a failure as well as after a success.
  async function finish(reminder: Reminder) {
    setBusyId(reminder.id);
    await writes.save(
      async () => {
        await finishReminder(reminder);
        setDone(reminder);
        props.onDone(reminder.title);
      },
      undefined,
      t('cf.reminderDone.doneFailed'),
    );
    setBusyId(null);
    // Somebody else may have been faster.
    void list.refresh();
  }

  // The amount of the reminder is offered only if it is a number above zero: 200 opens the form
  // with 200, while null, 0 or a text that is no number opens it with no amount. The date is that
  // of today, not that of the reminder.
  if (done && recording) {
    const { title, amount } = done;
    return (
      <>
        {!recorded && (
          <Card padding="lg" style={styles.rows}>
            <IcLink onPress={() => setRecording(false)}>{t('cf.reminderDone.backToItem')}</IcLink>
            <Text numberOfLines={2} style={styles.text}>
              {title}
            </Text>
          </Card>
        )}
        <RecordConfirmCard
          initial={{
            type: 'expense',
            amount: Number(amount) > 0 ? Number(amount) : null,
            categoryName: '',
            date: dayStr(0),
          }}
          sourceText={title}
          initialRemark={title}
          onStored={() => setRecorded(true)}
          onSaved={props.onRecorded}
          onCancel={recorded ? onCancel : () => setRecording(false)}
          onUnauthorized={onUnauthorized}
        />
      </>
    );
  }

  return (
    <TurningCard view={done ? 'receipt' : 'list'}>
      <IcHeader icon="bell" face={mascot.state}>
        {t('cf.reminderDone.header')}
      </IcHeader>
      {done ? (
        <DoneReceipt reminder={done} onRecord={() => setRecording(true)} onClose={onCancel} />
      ) : (
        <DoneList
          hint={hint}
          reminders={list.data && matchReminders(list.data, hint)}
          failure={list.error}
          error={writes.error}
          busyId={busyId}
          mascot={mascot}
          onFinish={(reminder) => void ifMeant('finish', reminder, () => void finish(reminder))}
          onCancel={onCancel}
          onGoRemind={props.onGoRemind}
        />
      )}
    </TurningCard>
  );
}
