/*
 * Draws a card's button and keeps it calm while its action runs. The busy flag goes through
 * useSlow, and the spinner, the words and the greyed look follow the slow flag that comes back, so
 * work that ends quickly causes no flicker. The look then picks one entry each from fills and
 * labels.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, Text } from 'react-native';
import { PressableScale } from '../../ui/kit/PressableScale';
import { useLastOpen } from '../../ui/kit/useLastOpen';
import { useSlow } from '../../ui/kit/useSlow';
import { themedStyles, tokens } from '../../ui/theme/tokens';

interface IcActProps {
  variant: 'pri' | 'sec' | 'danger' | 'ok';
  onPress?: () => void;
  disabled?: boolean;
  /** Its action is under way. */
  busy?: boolean;
  /** Read out in place of what it shows. */
  spoken?: string;
  children: ReactNode;
}

/** A button of a card; those of one row share its width. */
export function IcAct(props: IcActProps) {
  const { variant, onPress, disabled = false, busy = false, spoken, children } = props;
  const slow = useSlow(busy);
  // The flag is false only while the button is busy but not yet slow, the stretch in which new
  // children should not show.
  const words = useLastOpen(slow || !busy, children);
  // Quick work leaves the button as it was.
  const look = disabled && (slow || !busy) ? 'off' : variant;
  // Disabled and busy are passed on at once; only the look waits. A button that is disabled and
  // busy keeps its variant until the work is slow, while one that is disabled and idle is greyed
  // right away. Busy alone does not disable it, so callers pass both to block a second press.
  return (
    <PressableScale
      accessibilityLabel={spoken}
      accessibilityState={{ disabled, busy }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, fills[look], pressed && styles.pressed]}
    >
      {slow && <ActivityIndicator size={14} color={tokens.primary} />}
      <Text style={[styles.label, labels[look]]}>{words}</Text>
    </PressableScale>
  );
}

/**
 * Buttons start from a width of 110 and grow or shrink from there to fill the row evenly.
 */
const styles = themedStyles((t) => ({
  button: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 110,
    flexDirection: 'row',
    gap: 6,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 42,
    paddingHorizontal: t.space.md,
    paddingVertical: t.space.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 999,
  },
  pressed: { opacity: 0.85 },
  label: { flexShrink: 1, fontSize: t.font.sm, fontWeight: t.weight.medium, textAlign: 'center' },
}));

/**
 * Needs the same keys as labels, since one look indexes both: the four variants, and off, which no
 * caller can ask for.
 */
const fills = themedStyles((t) => ({
  pri: { borderColor: 'transparent', backgroundColor: t.primary },
  sec: { borderColor: t.line, backgroundColor: t.bg },
  danger: { borderColor: t.dangerBorder, backgroundColor: t.dangerBg },
  ok: { borderColor: t.okBorder, backgroundColor: t.okBg },
  off: { borderColor: t.line, backgroundColor: t.bg },
}));

const labels = themedStyles((t) => ({
  pri: { color: t.onColor },
  sec: { color: t.textSub },
  danger: { color: t.expense },
  ok: { color: t.okText },
  off: { color: t.textMuted },
}));
