/*
 * Lets the user turn an hour and a minute wheel inside a picker sheet and hands the result over
 * only on confirmation. The wheels write to a draft, which is taken afresh from the given value at
 * each opening, so a cancelled choice leaves no trace.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { themedStyles } from '../theme/tokens';
import { PickerSheet } from './PickerSheet';
import { WheelPicker } from './WheelPicker';

interface TimePickerProps {
  visible: boolean;
  /** The time to start on, such as "09:30". */
  value: string;
  /** Receives the time when it is confirmed; `onClose` follows. */
  onChange: (time: string) => void;
  onClose: () => void;
}

const upTo = (count: number) => Array.from({ length: count }, (_, i) => String(i).padStart(2, '0'));
const HOURS = upTo(24);
const MINUTES = upTo(60);

/** Picks a time of day on two wheels. */
export function TimePicker({ visible, value, onChange, onClose }: TimePickerProps) {
  const t = useT();
  const [held, setHeld] = useState(value);
  // Null while hidden, so opening again on the same value still counts as a change and resets the
  // draft. A new value that arrives while the sheet is open resets it too.
  const opened = visible ? value : null;
  const [openedOn, setOpenedOn] = useState(opened);
  if (opened !== openedOn) {
    setOpenedOn(opened);
    if (visible) setHeld(value);
  }
  // Each wheel replaces its own half: with "09:30" held, turning the hours to "10" gives "10:30".
  const [hour = '', minute = ''] = held.split(':');

  function confirm() {
    onChange(held);
    onClose();
  }

  return (
    <PickerSheet visible={visible} title={t('ms.pick.time')} onClose={onClose} onConfirm={confirm}>
      <View style={styles.wheels}>
        <WheelPicker
          accessibilityLabel={t('ms.pick.hourWheel')}
          items={HOURS}
          value={hour}
          onChange={(item) => setHeld(`${item}:${minute}`)}
        />
        <WheelPicker
          accessibilityLabel={t('ms.pick.minuteWheel')}
          items={MINUTES}
          value={minute}
          onChange={(item) => setHeld(`${hour}:${item}`)}
        />
      </View>
    </PickerSheet>
  );
}

const styles = themedStyles((t) => ({
  wheels: { flexDirection: 'row', justifyContent: 'center', paddingVertical: t.space.md },
}));
