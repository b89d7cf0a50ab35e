/*
 * Draws one closed reminder as a row with its title, a tag for done or cancelled, and a line of
 * facts. The list around it says which row is last, since that one gets no dividing line.
 */
import { Text, View } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { splitDateTime } from '../../core/dates';
import { fill, useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { monthDayTime } from '../monthDayTime';
import { closedByText, whoseText } from '../whose';
import { styles } from './styles';

interface ClosedRowProps {
  reminder: Reminder;
  last: boolean;
  onPress: () => void;
}

/** A reminder that is done or cancelled. */
export function ClosedRow({ reminder, last, onPress }: ClosedRowProps) {
  const t = useT();
  const { title, remind_at, done_at, status } = reminder;
  const done = status === 'done';
  // A planned time that monthDayTime gives nothing for is shown as it came. The finishing time is
  // told by its hour and minute, and for done ones alone. Empty facts stay in the list until the
  // joining below filters them out.
  const facts = [
    whoseText(reminder),
    monthDayTime(remind_at) || remind_at,
    done && done_at ? fill(t('ms.rem.doneAtLine'), { t: splitDateTime(done_at)?.hhmm ?? '' }) : '',
    closedByText(reminder),
  ];
  return (
    <PressableScale
      accessibilityLabel={title}
      onPress={onPress}
      style={[styles.row, !last && styles.divided]}
    >
      <View style={styles.line}>
        <Text numberOfLines={1} style={[styles.title, styles.closedTitle]}>
          {title}
        </Text>
        <Text style={styles.tag}>{t(done ? 'ms.rem.groupDone' : 'ms.rem.cancelledLine')}</Text>
      </View>
      <Text style={styles.time}>{facts.filter(Boolean).join(' · ')}</Text>
    </PressableScale>
  );
}
