import { Text } from 'react-native';
import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { isWithoutNotifications } from '../../reminders/notifications';
import { styles } from './styles';

/** Says what to expect where no notification can announce a reminder. */
export function RingNote() {
  const t = useT();
  const { data: silent } = useRead(isWithoutNotifications);
  return silent ? <Text style={styles.note}>{t('cf.reminder.ringsHere')}</Text> : null;
}
