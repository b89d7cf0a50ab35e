import { Text } from 'react-native';
import { dayDiff, dayStr } from '../../core/dates';
import { useT } from '../../i18n/i18n';
import { cardStyles } from '../kit/cardStyles';
import { IcLink } from '../kit/IcLink';
import type { RecordCard } from './useRecordCard';

/** Says that the day of the entry is still to come, and offers today in its place. */
export function DayNote({ card: { form, change, saving } }: { card: RecordCard }) {
  const t = useT();
  if (Number(dayDiff(form.day)) >= 0) return null;
  return (
    <>
      <Text style={cardStyles.warning}>{t('cf.record.dayAhead')}</Text>
      <IcLink disabled={saving} onPress={() => change({ day: dayStr(0) })}>
        {t('cf.record.useToday')}
      </IcLink>
    </>
  );
}
