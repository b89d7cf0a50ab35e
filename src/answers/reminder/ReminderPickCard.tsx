import { useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import {
  dateTimeMs,
  dateTimeStr,
  dayStr,
  isFutureDateTime,
  splitDateTime,
  TIME_OPTIONS,
} from '../../core/dates';
import { messageOf } from '../../core/net/apiError';
import { useRead } from '../../core/net/useRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { dayText } from '../../i18n/days';
import { fill, useT } from '../../i18n/i18n';
import { FieldGroup } from '../../ledger/entryForm/FieldGroup';
import { styles as fields } from '../../ledger/entryForm/styles';
import { cancelReminder } from '../../reminders/changes';
import { fetchReminders, rescheduleReminder } from '../../reminders/service';
import { ComingDayChips } from '../../reminders/whenForm/ComingDayChips';
import { TimeChips } from '../../reminders/whenForm/TimeChips';
import { ifMeant } from '../../reminders/whose';
import { tokens } from '../../ui/theme/tokens';
import { IcAct } from '../kit/IcAct';
import { IcBig } from '../kit/IcBig';
import { IcHeader } from '../kit/IcHeader';
import { IcSub } from '../kit/IcSub';
import { TurningCard } from '../kit/TurningCard';
import { PickRow } from './PickRow';
import { pickList } from './pickList';
import { styles } from './styles';

interface ReminderPickCardProps {
  mode: 'cancel' | 'reschedule';
  /** What the user called it. */
  hint: string | null;
  /** The day, perhaps with a time, of the one to cancel, or to which the other is moved. */
  at: string | null;
  /** What the one that is moved keeps of its own time. */
  keeps?: 'day' | 'time' | null;
  /** By how much the other is moved, counted from its own time. */
  shiftMinutes?: number;
  onClose: () => void;
  /** Gets the words for what was done. */
  onDone: (text: string) => void;
  onUnauthorized: () => void;
}

const READ_AT_ONCE = 200;

/** So many minutes after a time, or after now where that is over already. */
function shifted(time: string, minutes: number): string {
  const [own, now] = [dateTimeMs(time) ?? 0, Date.now()];
  const after = (start: number) => start + minutes * 60_000;
  return dateTimeStr(new Date(after(own) > now ? after(own) : Math.max(after(now), now)));
}

const dayOf = (at: string | null) => /^\d{4}-\d\d-\d\d/.exec(at ?? '')?.[0] ?? null;

/** Finds the reminder that the user wants to cancel or to move, and does so. */
export function ReminderPickCard(props: ReminderPickCardProps) {
  const { mode, keeps, shiftMinutes, onDone, onUnauthorized } = props;
  const hint = props.hint ?? '';
  const cancels = mode === 'cancel';
  const t = useT();
  const list = useRead(() => fetchReminders({ pageSize: READ_AT_ONCE }), { onUnauthorized });
  const writes = useSheetWrites(props);
  /** As it was when it was chosen; undefined until there is a list, whose first one then is on offer. */
  const [chosen, choose] = useState<Reminder>();
  const [chosenDay, setDay] = useState<string | null>(null);
  const [chosenTime, setTime] = useState<string | null>(null);

  // Where one is to be moved tells nothing of where it is now.
  const meantDay = cancels ? dayOf(props.at) : null;
  const { reminders, notFound } = pickList(list.data ?? [], hint, meantDay);
  if (chosen === undefined && reminders[0]) choose(reminders[0]);
  // When somebody else has finished it meanwhile, no other one takes its place.
  const selected = reminders.find(({ id }) => id === chosen?.id);

  const own = splitDateTime(selected?.remind_at);
  // A second tap moves it no further.
  const at = shiftMinutes && chosen?.remind_at ? shifted(chosen.remind_at, shiftMinutes) : props.at;
  const named = dayOf(at);
  const meant = { date: named ?? dayStr(-1), hhmm: splitDateTime(at)?.hhmm ?? TIME_OPTIONS[0] };
  // One that is overdue moves to today at the earliest.
  const keepsDay = keeps === 'day' && own && own.date > meant.date;
  const day = chosenDay ?? (keepsDay ? own.date : meant.date);
  const time = chosenTime ?? ((keeps === 'time' && own?.hhmm) || meant.hhmm);

  const isOver = !cancels && !isFutureDateTime(`${day} ${time}`);

  async function carryOut(reminder: Reminder) {
    if (cancels) {
      await cancelReminder(reminder);
      onDone(t('ms.rpick.cancelledPrefix') + reminder.title);
    } else {
      await rescheduleReminder(reminder.id, `${day} ${time}`);
      onDone(`${t('ms.rpick.movedPrefix')}${dayText(day)} ${time}`);
    }
  }

  async function confirm(reminder: Reminder) {
    const changed = await writes.save(() => carryOut(reminder), undefined, t('ms.rpick.opFailed'));
    // Somebody else may have been faster.
    if (!changed) void list.refresh();
  }

  function explanation() {
    const when = meantDay && dayText(meantDay);
    if (notFound && when && hint) {
      return when + t('ms.rpick.notFoundPrefix') + hint + t('ms.rpick.notFoundSuffix');
    }
    if (notFound) {
      return when
        ? fill(t('ms.rpick.emptyDay'), { day: when })
        : fill(t('ms.rpick.noMatch'), { hint });
    }
    if (when && hint) {
      return when + t('ms.rpick.relatedPrefix') + hint + t('ms.rpick.relatedSuffix');
    }
    if (hint) return fill(t('ms.rpick.related'), { hint });
    return t('ms.rpick.allOpen');
  }

  const { busy } = writes;
  const error = writes.error || (list.error && messageOf(list.error, t('ms.rpick.loadFailed')));
  return (
    <TurningCard view={mode}>
      <IcHeader icon="taskCalendar">
        {t(cancels ? 'ms.rpick.cancelHeader' : 'ms.rpick.moveHeader')}
      </IcHeader>
      <View>
        <IcBig size={24}>
          {hint || t(cancels ? 'ms.rpick.cancelTitle' : 'ms.rpick.moveTitle')}
        </IcBig>
        <IcSub>{explanation()}</IcSub>
      </View>
      {error ? (
        <Text accessibilityLiveRegion="polite" style={styles.error}>
          {error}
        </Text>
      ) : null}
      {list.loading && !list.data && <ActivityIndicator color={tokens.primary} />}
      {!list.loading && reminders.length === 0 && (
        <Text style={styles.text}>
          {t('ms.rpick.emptyPrefix')}
          {t(cancels ? 'ms.rpick.emptyCancel' : 'ms.rpick.emptyMove')}
          {t('ms.rpick.emptySuffix')}
        </Text>
      )}
      <View accessibilityRole="radiogroup" style={styles.choices}>
        {reminders.map((reminder) => (
          <PickRow
            key={reminder.id}
            reminder={reminder}
            selected={reminder === selected}
            disabled={busy}
            onPress={() => choose(reminder)}
          />
        ))}
      </View>
      {!cancels && selected && (
        <>
          <FieldGroup title={t('ms.rpick.askDate')}>
            <View style={fields.chips}>
              <ComingDayChips
                day={day}
                otherLabel={t('cf.common.otherDate')}
                disabled={busy}
                onChange={setDay}
              />
            </View>
          </FieldGroup>
          <FieldGroup title={t('ms.rpick.askTime')}>
            <View style={fields.chips}>
              <TimeChips
                time={time}
                isPast={(option) => !isFutureDateTime(`${day} ${option}`)}
                otherLabel={t('ms.rask.otherTime')}
                disabled={busy}
                onChange={setTime}
              />
            </View>
          </FieldGroup>
          {isOver && <Text style={styles.warning}>{t('cf.reminder.pastTime')}</Text>}
        </>
      )}
      {cancels && <Text style={styles.note}>{t('ms.rpick.cancelNote')}</Text>}
      <View style={styles.actions}>
        <IcAct variant="sec" disabled={busy} onPress={props.onClose}>
          {t('ms.rpick.keep')}
        </IcAct>
        <IcAct
          variant={cancels ? 'danger' : 'pri'}
          busy={busy}
          disabled={busy || !selected || isOver}
          onPress={() =>
            selected &&
            void ifMeant(cancels ? 'cancel' : 'move', selected, () => void confirm(selected))
          }
        >
          {t(busy ? 'ms.rpick.working' : cancels ? 'ms.rpick.cancelSubmit' : 'ms.rpick.moveSubmit')}
        </IcAct>
      </View>
    </TurningCard>
  );
}
