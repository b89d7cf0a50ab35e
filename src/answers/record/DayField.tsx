/*
 * Shows the day of the entry as chips, with the date written out beside the title. The form holds
 * the day, and a choice goes straight into it through change.
 */
import { Text, View } from 'react-native';
import { absoluteDay, chosenDay } from '../../core/dates';
import { useT } from '../../i18n/i18n';
import { DayChips } from '../../ui/kit/DayChips';
import { styles } from './styles';
import type { RecordCard } from './useRecordCard';

export function DayField({ card: { form, change, saving } }: { card: RecordCard }) {
  const t = useT();
  // Worked out once from the form's day, so the heading and the chips agree on the date.
  const date = chosenDay(form.day);

  return (
    <View style={styles.group}>
      <View style={styles.head}>
        <Text style={styles.groupTitle}>{t('cf.record.groupWhen')}</Text>
        <Text style={styles.note}>{absoluteDay(date)}</Text>
      </View>
      <View style={styles.chips}>
        <DayChips
          day={form.day}
          date={date}
          otherLabel={t('cf.record.otherDate')}
          disabled={saving}
          onChange={(day) => change({ day })}
        />
      </View>
    </View>
  );
}
