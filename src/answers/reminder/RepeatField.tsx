/*
 * Lets the user choose how often a reminder repeats and, for a weekly or monthly one, on which
 * day. It keeps no state of its own: it shows the form of the card and hands each tap to `change`
 * as the one field that is different. The second row depends on `repeat`, so a weekday or a day of
 * the month can only be set while its kind of repeat is chosen.
 */
import { Text, View } from 'react-native';
import { fill, useT } from '../../i18n/i18n';
import { styles as fields } from '../../ledger/entryForm/styles';
import { PressableScale } from '../../ui/kit/PressableScale';
import { ChipField } from '../../ui/listing/ChipField';
import { REPEATS } from './reminderForm';
import { styles } from './styles';
import type { ReminderCard } from './useReminderCard';

/**
 * Needs an entry for each value in `REPEATS`, since the label of a choice is looked up here by its
 * value.
 */
const REPEAT_TEXTS = {
  none: 'cf.reminder.recurNone',
  daily: 'cf.reminder.recurDaily',
  weekly: 'cf.reminder.repeatWeekly',
  monthly: 'cf.reminder.repeatMonthly',
};

/** Monday first. */
const WEEKDAYS = [1, 2, 3, 4, 5, 6, 0];

/** How often the reminder comes. */
export function RepeatField({ card: { form, change, busy } }: { card: ReminderCard }) {
  const t = useT();
  // The day of the month stays within 1 to 31 because the step that would leave the range is
  // disabled: at 31 only "−" works, at 1 only "＋".
  const { repeat, weekday, dayOfMonth } = form;
  return (
    <>
      <ChipField
        label={t('cf.reminder.repeat')}
        choices={REPEATS.map((value) => ({ value, label: t(REPEAT_TEXTS[value]) }))}
        value={repeat}
        onChange={(chosen) => change({ repeat: chosen })}
        disabled={busy}
      />
      {repeat === 'weekly' && (
        <ChipField
          choices={WEEKDAYS.map((value) => ({ value, label: t(`cf.reminder.weekday${value}`) }))}
          value={weekday}
          onChange={(chosen) => change({ weekday: chosen })}
          disabled={busy}
        />
      )}
      {repeat === 'monthly' && (
        <View style={fields.row}>
          <Step
            sign="−"
            label={t('cf.reminder.monthDayLess')}
            disabled={busy || dayOfMonth === 1}
            onPress={() => change({ dayOfMonth: dayOfMonth - 1 })}
          />
          <Text style={styles.text}>{fill(t('cf.reminder.monthStepper'), { d: dayOfMonth })}</Text>
          <Step
            sign="＋"
            label={t('cf.reminder.monthDayMore')}
            disabled={busy || dayOfMonth === 31}
            onPress={() => change({ dayOfMonth: dayOfMonth + 1 })}
          />
        </View>
      )}
    </>
  );
}

interface StepProps {
  sign: string;
  label: string;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The sign alone says little to a screen reader, so the label names the step, and the disabled
 * state is given both to the press handling and to accessibility.
 */
function Step({ sign, label, disabled, onPress }: StepProps) {
  return (
    <PressableScale
      accessibilityLabel={label}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.step, disabled && styles.off]}
    >
      <Text style={styles.sign}>{sign}</Text>
    </PressableScale>
  );
}
