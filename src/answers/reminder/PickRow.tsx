/*
 * Draws one reminder as a radio button with its title and time. The row keeps no state, so it is
 * up to the parent to mark just one row as selected and to act on a press.
 */
import { Text, View } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { monthDayTime } from '../../reminders/monthDayTime';
import { titleOf } from '../../reminders/whose';
import { PressableScale } from '../../ui/kit/PressableScale';
import { styles } from './styles';

interface PickRowProps {
  reminder: Reminder;
  /**
   * Sets the checked state for screen readers as well as the look of the row and its dot, so that
   * these agree.
   */
  selected: boolean;
  disabled: boolean;
  onPress: () => void;
}

/** One of several reminders, of which one is chosen. */
export function PickRow({ reminder, selected, disabled, onPress }: PickRowProps) {
  return (
    <PressableScale
      accessibilityRole="radio"
      accessibilityState={{ checked: selected, disabled }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.choice, selected && styles.chosen]}
    >
      <View style={[styles.dot, selected && styles.dotOn]} />
      <Text numberOfLines={2} style={styles.choiceTitle}>
        {titleOf(reminder)}
      </Text>
      <Text style={styles.figures}>{monthDayTime(reminder.remind_at)}</Text>
    </PressableScale>
  );
}
