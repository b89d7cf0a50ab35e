import { Text, View } from 'react-native';
import { absoluteDay, DAY_OPTIONS, dayStr } from '../../../core/dates';
import { useT } from '../../../i18n/i18n';
import { canPickDate, pickDate } from '../../../platform/datePicker';
import { Chip } from '../../../ui/kit/Chip';
import { chosenDay, dayChoice, type FieldProps } from './recordForm';
import { styles } from './styles';

/** The day of the entry: kept, one of the last three, or any other. */
export function DayField({ record, form, change, disabled }: FieldProps) {
  const t = useT();
  const { day } = form;
  const date = chosenDay(form, record);

  async function pick() {
    const picked = await pickDate(date, dayStr(0));
    if (picked) change({ day: dayChoice(picked) });
  }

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
        {DAY_OPTIONS.map(({ offset, label }) => (
          <Chip
            key={offset}
            label={label}
            on={day === offset}
            disabled={disabled}
            onPress={() => change({ day: offset })}
          />
        ))}
        {canPickDate() && (
          <Chip
            label={typeof day === 'string' ? absoluteDay(day) : t('rec.otherDate')}
            on={typeof day === 'string'}
            disabled={disabled}
            onPress={pick}
          />
        )}
      </View>
      <Text style={styles.hint}>
        {typeof day === 'string' ? absoluteDay(day) : date}
        {day === null && t('rec.unchanged')}
      </Text>
    </View>
  );
}
