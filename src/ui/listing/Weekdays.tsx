import { Text } from 'react-native';
import { useT } from '../../i18n/i18n';
import { themedStyles } from '../theme/tokens';

const WEEKDAYS = [1, 2, 3, 4, 5, 6, 0];

/** The first row of a month: seven cells with the names of the weekdays. */
export function Weekdays() {
  const t = useT();
  return WEEKDAYS.map((weekday) => (
    <Text key={weekday} style={styles.weekday}>
      {t(`ms.cal.wd${weekday}`)}
    </Text>
  ));
}

const styles = themedStyles((t) => ({
  weekday: {
    width: `${100 / 7}%`,
    paddingBottom: t.space.sm,
    textAlign: 'center',
    fontSize: t.font.sm,
    color: t.textSub,
  },
}));
