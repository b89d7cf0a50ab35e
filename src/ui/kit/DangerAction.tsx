/*
 * Draws a press that removes something, either as plain coloured text or as a filled button. The
 * press goes straight to `onPress`: no question is asked here, so asking first is up to the owner.
 */
import { type StyleProp, Text, type ViewStyle } from 'react-native';
import { listed } from '../../i18n/i18n';
import { themedStyles } from '../theme/tokens';
import { PressableScale } from './PressableScale';

interface DangerActionProps {
  label: string;
  onPress: () => void;
  /**
   * Also the name of the style that sets the height: 44 for `text`, 46 for `solid`, which adds the
   * fill.
   */
  variant?: 'text' | 'solid';
  disabled?: boolean;
  /** Spoken after the label: what the press leads to. */
  confirmText?: string;
  style?: StyleProp<ViewStyle>;
}

/** An action that takes something away. */
export function DangerAction({
  label,
  onPress,
  variant = 'text',
  disabled = false,
  confirmText,
  style,
}: DangerActionProps) {
  // The order of the styles matters when disabled: `off` replaces the fill of a solid button, and
  // `labelOff` comes after `solidLabel` to replace its white. A text button has no fill to change,
  // so only its label turns pale.
  return (
    <PressableScale
      accessibilityLabel={confirmText ? listed(label, confirmText) : label}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.action, styles[variant], disabled && variant === 'solid' && styles.off, style]}
    >
      <Text
        style={[
          styles.label,
          variant === 'solid' && styles.solidLabel,
          disabled && styles.labelOff,
        ]}
      >
        {label}
      </Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  action: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: t.space.lg },
  text: { minHeight: 44 },
  solid: { minHeight: 46, borderRadius: 12, backgroundColor: t.expense },
  off: { backgroundColor: t.skeleton },
  label: { fontSize: t.font.md, color: t.expense },
  solidLabel: { fontWeight: t.weight.semibold, color: '#FFFFFF' },
  labelOff: { color: t.textMuted },
}));
