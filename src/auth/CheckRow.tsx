/*
 * Draws a tick box and its label as one pressable row that keeps no state of its own. A press
 * hands the opposite of the current value to the caller, and the tick moves only once the caller
 * passes that value back in. The look of the box and what screen readers are told come from the
 * same props, so they can't drift apart.
 */
import { Text, View } from 'react-native';
import { Icon } from '../ui/kit/Icon';
import { PressableScale } from '../ui/kit/PressableScale';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles, tokens } from '../ui/theme/tokens';

interface Props {
  label: string;
  checked: boolean;
  /**
   * Gets the value wanted next: true from an empty box, false from a ticked one.
   */
  onChange: (checked: boolean) => void;
  disabled?: boolean;
}

/** A box to tick with its sentence. */
export function CheckRow({ label, checked, onChange, disabled = false }: Props) {
  const { palette } = useTheme();
  return (
    <PressableScale
      accessibilityRole="checkbox"
      accessibilityState={{ checked, disabled }}
      disabled={disabled}
      onPress={() => onChange(!checked)}
      ripple={false}
      style={styles.row}
    >
      <View
        style={[
          styles.box,
          checked && { borderColor: palette.primary, backgroundColor: palette.primary },
        ]}
      >
        {checked && <Icon name="check" size={14} color={tokens.onColor} strokeWidth={2.6} />}
      </View>
      <Text style={styles.label}>{label}</Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: t.space.sm,
    minHeight: 44,
  },
  box: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 6,
    borderColor: t.textMuted,
  },
  label: { flexShrink: 1, fontSize: t.font.base, lineHeight: 19, color: t.text },
}));
