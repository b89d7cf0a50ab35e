/*
 * Draws a text button whose spoken name joins its label with what it acts on, so that several of
 * them in one list can be told apart by ear.
 */
import { Text } from 'react-native';
import { listed } from '../i18n/i18n';
import { PressableScale } from '../ui/kit/PressableScale';
import { themedStyles } from '../ui/theme/tokens';

interface ForgetButtonProps {
  label: string;
  /** What is forgotten, for those who can't see beside what the button stands. */
  about: string;
  disabled: boolean;
  onPress: () => void;
}

export function ForgetButton({ label, about, disabled, onPress }: ForgetButtonProps) {
  return (
    <PressableScale
      accessibilityLabel={listed(label, about)}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, disabled && styles.off]}
    >
      <Text style={styles.label}>{label}</Text>
    </PressableScale>
  );
}

/**
 * The label alone may be only a word or two, so the minimum sizes keep the area to press at least
 * 44 each way.
 */
const styles = themedStyles((t) => ({
  button: {
    minWidth: 44,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: t.space.lg,
  },
  off: { opacity: t.opacity.disabled },
  label: { fontSize: t.font.base, color: t.textSub },
}));
