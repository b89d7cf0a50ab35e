import { Text } from 'react-native';
import { dayDiff } from '../../core/dates';
import { useT } from '../../i18n/i18n';
import { cardStyles } from '../kit/cardStyles';
import { IcLink } from '../kit/IcLink';
import type { RecordCard } from './useRecordCard';

/** Says that the day of the entry is still to come, and offers today in its place. */
export function DayNote({ card: { form, change, saving } }: { card: RecordCard }) {
  const t = useT();
  if (typeof form.day === 'number' || Number(dayDiff(form.day)) >= 0) return null;
  return (
    <>
      <Text style={cardStyles.warning}>{t('cf.record.dayAhead')}</Text>
      <IcLink disabled={saving} onPress={() => change({ day: 0 })}>
        {t('cf.record.useToday')}
      </IcLink>
    </>
  );
}
