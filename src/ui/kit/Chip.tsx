import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { feedback } from '../../core/feedback';
import { themedStyles } from '../theme/tokens';
import { PressSurface } from './pressMotion';

interface ChipProps {
  label: string;
  /** The spoken name, where the label alone doesn't tell the chip from others. */
  spoken?: string;
  /** Stands before the label. */
  icon?: ReactNode;
  /** Whether the chip is chosen; left out for one that can't be. */
  on?: boolean;
  /** Fills the chip while it is chosen, in place of the usual accent. */
  color?: string;
  onPress?: () => void;
  disabled?: boolean;
  /** For a chip that opens and closes something: whether that is open. */
  expanded?: boolean;
}

/** A pill that stands for one of several choices. */
export function Chip(props: ChipProps) {
  const { label, spoken, icon, on, color, onPress, disabled = false, expanded } = props;
  function press() {
    feedback('select');
    onPress?.();
  }

  return (
    <PressSurface
      accessibilityRole="button"
      accessibilityLabel={spoken}
      accessibilityState={{ selected: on, disabled, expanded }}
      disabled={disabled}
      onPress={press}
      style={[
        styles.chip,
        on && styles.on,
        on && color !== undefined && { borderColor: color, backgroundColor: color },
        disabled && styles.disabled,
      ]}
    >
      {icon}
      <Text style={[styles.label, on && styles.labelOn]}>{label}</Text>
    </PressSurface>
  );
}

const styles = themedStyles((t) => ({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    maxWidth: '100%',
    paddingHorizontal: t.space.md,
    paddingVertical: 8,
    borderRadius: 999,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    backgroundColor: t.bg,
  },
  on: { borderColor: t.primary, backgroundColor: t.primary },
  disabled: { opacity: t.opacity.disabled },
  label: { flexShrink: 1, fontSize: t.font.base, lineHeight: 18, color: t.textSub },
  labelOn: { fontWeight: t.weight.semibold, color: t.onColor },
}));
