import { Text, View } from 'react-native';
import { absoluteDay, DAY_OPTIONS, dayStr } from '../../core/dates';
import { useT } from '../../i18n/i18n';
import { canPickDate, pickDate } from '../../platform/datePicker';
import { Chip } from '../../ui/kit/Chip';
import { dayChoice, recordDay } from './recordForm';
import { styles } from './styles';
import type { RecordCard } from './useRecordCard';

export function DayField({ card: { form, change, saving } }: { card: RecordCard }) {
  const t = useT();
  const date = recordDay(form);

  async function chooseDay() {
    const day = await pickDate(date, dayStr(0));
    if (day) change({ day: dayChoice(day) });
  }

  return (
    <View style={styles.group}>
      <View style={styles.head}>
        <Text style={styles.groupTitle}>{t('cf.record.groupWhen')}</Text>
        <Text style={styles.note}>{absoluteDay(date)}</Text>
      </View>
      <View style={styles.chips}>
        {DAY_OPTIONS.map(({ offset, label }) => (
          <Chip
            key={offset}
            label={label}
            on={offset === form.day}
            disabled={saving}
            onPress={() => change({ day: offset })}
          />
        ))}
        {canPickDate() && (
          <Chip
            label={t('cf.record.otherDate')}
            on={typeof form.day === 'string'}
            disabled={saving}
            onPress={chooseDay}
          />
        )}
      </View>
    </View>
  );
}
