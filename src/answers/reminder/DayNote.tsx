import { Text } from 'react-native';
import { useT } from '../../i18n/i18n';
import { styles } from './styles';
import type { ReminderCard } from './useReminderCard';

const MOST_NAMED = 2;

interface DayNoteProps {
  card: ReminderCard;
  /** Names the other things of the day. */
  inFull?: boolean;
}

/** Says what else is to be done on the chosen day, above all what comes at the same time. */
export function DayNote({ card: { form, others, clash }, inFull = false }: DayNoteProps) {
  const t = useT();
  if (!form.timed || others.length === 0) return null;
  if (clash) {
    const tail = t(inFull ? 'cf.reminder.conflictTail' : 'cf.reminder.conflictTailShort');
    return (
      <Text style={styles.warning}>
        {t('cf.reminder.conflictPrefix') + clash.title + t('cf.reminder.conflictMid')}
        {clash.hhmm + tail}
      </Text>
    );
  }
  if (!inFull) {
    return (
      <Text style={styles.note}>
        {t('cf.reminder.dayItemsShortPrefix') +
          others.length +
          t('cf.reminder.dayItemsShortMid', others.length)}
      </Text>
    );
  }
  const named = others.slice(0, MOST_NAMED).map(({ hhmm, title }) => `${hhmm} ${title}`);
  return (
    <Text style={styles.note}>
      {t('cf.reminder.dayItemsPrefix') +
        others.length +
        t('cf.reminder.dayItemsMid', others.length)}
      {named.join(' · ') + (others.length > MOST_NAMED ? ' …' : '')}
    </Text>
  );
}
