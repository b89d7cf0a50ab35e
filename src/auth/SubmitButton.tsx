import type { ReactNode } from 'react';
import { ActivityIndicator, Text } from 'react-native';
import { feedback } from '../core/feedback';
import { PressableScale } from '../ui/kit/PressableScale';
import { PRESS } from '../ui/theme/motion';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles, tokens } from '../ui/theme/tokens';

interface Props {
  label: string;
  onPress: () => void;
  disabled: boolean;
  /** Shows a spinner in place of the label, or beside `busyLabel`. */
  busy: boolean;
  busyLabel?: string;
  icon?: ReactNode;
  /** In place of the day's accent. */
  fill?: string;
  color?: string;
}

/** The button that a sign-in screen leads to, in the colour of the day like the rest of the screen. */
export function SubmitButton({
  label,
  onPress,
  disabled,
  busy,
  busyLabel,
  icon,
  fill,
  color = tokens.onColor,
}: Props) {
  const { palette } = useTheme();
  const shown = busy ? busyLabel : label;

  function press() {
    feedback('tap');
    onPress();
  }

  return (
    <PressableScale
      accessibilityLabel={label}
      accessibilityState={{ busy, disabled: disabled || busy }}
      disabled={disabled || busy}
      onPress={press}
      pressedStyle={styles.pressed}
      style={[
        styles.button,
        { backgroundColor: fill ?? palette.primary },
        disabled && !busy && styles.disabled,
      ]}
    >
      {busy ? <ActivityIndicator color={color} size={18} /> : icon}
      {shown ? <Text style={[styles.label, { color }]}>{shown}</Text> : null}
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: t.space.sm,
    minHeight: t.control.lg,
    paddingHorizontal: t.space.lg,
    borderRadius: 14,
  },
  // Together with what the press motion takes, 85 % are left.
  pressed: { opacity: 0.85 / PRESS.opacity },
  disabled: { opacity: t.opacity.disabled },
  label: { fontSize: t.font.lg, fontWeight: t.weight.semibold },
}));
