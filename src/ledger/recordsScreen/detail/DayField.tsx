/*
 * Draws the day row of a form that it doesn't own: it reads form.day, and a press goes out through
 * change as a patch of that one key. A null day keeps the day the entry has, and a string is a day
 * picked by hand, whose text then also labels the chip for other days.
 */
import { Text, View } from 'react-native';
import { absoluteDay } from '../../../core/dates';
import { useT } from '../../../i18n/i18n';
import { Chip } from '../../../ui/kit/Chip';
import { DayChips } from '../../../ui/kit/DayChips';
import { type FieldProps, recordDay } from './recordForm';
import { styles } from './styles';

/** The day of the entry: kept, one of the last three, or any other. */
export function DayField({ record, form, change, disabled }: FieldProps) {
  const t = useT();
  const { day } = form;
  // The day that form and record come to together; the hint falls back to it unless a day was
  // picked by hand.
  const date = recordDay(form, record);

  return (
    <View style={styles.group}>
      <Text style={styles.label}>{t('rec.fieldDate')}</Text>
      <View style={styles.chips}>
        <Chip
          label={t('rec.keepDate')}
          on={day === null}
          disabled={disabled}
          onPress={() => change({ day: null })}
        />
        <DayChips
          day={day}
          date={date}
          otherLabel={typeof day === 'string' ? absoluteDay(day) : t('rec.otherDate')}
          disabled={disabled}
          onChange={(chosen) => change({ day: chosen })}
        />
      </View>
      <Text style={styles.hint}>
        {typeof day === 'string' ? absoluteDay(day) : date}
        {day === null && t('rec.unchanged')}
      </Text>
    </View>
  );
}
