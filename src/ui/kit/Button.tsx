/*
 * Draws a button on `PressableScale`, with its looks taken from tables by `variant` and `size`.
 * `loading` stops presses and dims the button at once, while the spinner and a changed label wait
 * for `slow`. A press passes through `press`, which gives the cue and then calls the owner.
 */
import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  Text,
  type ViewStyle,
} from 'react-native';
import { feedback } from '../../core/feedback';
import { themedStyles } from '../theme/tokens';
import { offLook } from './offLook';
import { PressableScale } from './PressableScale';
import { useLastOpen } from './useLastOpen';
import { useSlow } from './useSlow';

export interface ButtonProps {
  label: string;
  onPress?: () => void;
  variant?: 'primary' | 'secondary' | 'ghost' | 'danger';
  size?: 'sm' | 'md' | 'lg';
  /** Shows a spinner and takes no press. */
  loading?: boolean;
  disabled?: boolean;
  /** As wide as its parent instead of its label. */
  block?: boolean;
  /**
   * Shares a row that wraps: as wide as the others in it, unless a label needs more; then each gets a row
   * of its own.
   */
  beside?: boolean;
  /** Its label begins or ends where everything above it does: for a button without a frame. */
  flush?: 'left' | 'right';
  icon?: ReactNode;
  /**
   * Turned off, the press acts without the tap cue.
   */
  haptic?: boolean;
  style?: StyleProp<ViewStyle>;
  /**
   * Falls back to the current `label`, not to the words held back below, so the spoken name
   * changes as soon as the label does.
   */
  accessibilityLabel?: string;
}

/**
 * Shared by the size styles and by `flush`, which takes the same number off as a margin: an `md`
 * button has 16 of padding and moves out by 16, which puts its label on the edge.
 */
const PADDING = { sm: 12, md: 16, lg: 20 };

/** The text button of the app. It gives the tap cue before it acts. */
export function Button({
  label,
  onPress,
  variant = 'primary',
  size = 'md',
  loading = false,
  disabled = false,
  block = false,
  beside = false,
  flush,
  icon,
  haptic = true,
  style,
  accessibilityLabel = label,
}: ButtonProps) {
  const off = disabled || loading;
  const slow = useSlow(loading);
  // While `loading` is on and `slow` isn't yet, the label from before stays. A `BigBtn` changes
  // its label in the same render that starts the loading; the new words appear together with the
  // spinner.
  const words = useLastOpen(slow || !loading, label);

  function press() {
    // Without a handler there is no cue either, as nothing would follow it.
    if (!onPress) return;
    if (haptic) feedback('tap');
    onPress();
  }

  // Later styles win: `off` stands after the fill of the variant, and the caller's `style` after
  // everything. The spinner takes the place of the icon, and a `block` button may break its label
  // into two lines.
  return (
    <PressableScale
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ disabled: off, busy: loading }}
      disabled={off}
      hitSlop={size === 'sm' ? 4 : undefined}
      onPress={press}
      ripple={variant === 'secondary' || variant === 'ghost'}
      style={[
        styles.button,
        styles[size],
        fills[variant],
        block && styles.block,
        beside && styles.beside,
        flush === 'left' && { marginLeft: -PADDING[size] },
        flush === 'right' && { marginRight: -PADDING[size] },
        slow && styles.loading,
        off && styles.off,
        style,
      ]}
    >
      {slow ? <ActivityIndicator color={labels[variant].color} size={16} /> : icon}
      <Text numberOfLines={block ? 2 : 1} style={[styles.label, labelSizes[size], labels[variant]]}>
        {words}
      </Text>
    </PressableScale>
  );
}

/**
 * The casts are for the type checker: these widths are CSS values that `DimensionValue` doesn't
 * list. `block` sets the width back to `auto`, because an item stretches only when it has no width
 * of its own. `beside` starts at 110 and grows: two buttons with short labels in a row 300 wide,
 * gap aside, get 150 each, while a third would need 330 and wraps.
 */
const styles = themedStyles((t) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    width: 'fit-content' as DimensionValue,
    maxWidth: '100%',
  },
  sm: { minHeight: t.control.sm, paddingHorizontal: PADDING.sm, borderRadius: 8 },
  md: { minHeight: t.control.md, paddingHorizontal: PADDING.md, borderRadius: 12 },
  lg: { minHeight: t.control.lg, paddingHorizontal: PADDING.lg, borderRadius: 12 },
  block: { alignSelf: 'stretch', width: 'auto', paddingVertical: 6 },
  beside: { flexGrow: 1, flexBasis: 110, minWidth: 'max-content' as DimensionValue },
  loading: { gap: t.space.xs },
  off: { opacity: t.opacity.disabled, ...offLook },
  label: { fontWeight: t.weight.semibold, flexShrink: 1, textAlign: 'center' },
}));

/**
 * Needs an entry for each variant, even an empty one, as the button looks its fill up by name.
 */
const fills = themedStyles((t) => ({
  primary: { backgroundColor: t.primary },
  secondary: { borderWidth: StyleSheet.hairlineWidth, borderColor: t.line },
  ghost: {},
  danger: {
    backgroundColor: t.dangerBg,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.dangerBorder,
  },
}));

/**
 * The spinner takes its colour from here too, so each variant must name one.
 */
const labels = themedStyles((t) => ({
  primary: { color: t.onColor },
  secondary: { color: t.textSub },
  ghost: { color: t.primary },
  danger: { color: t.expense },
}));

const labelSizes = themedStyles((t) => ({
  sm: { fontSize: t.font.base, lineHeight: 18 },
  md: { fontSize: t.font.md, lineHeight: 20 },
  lg: { fontSize: t.font.lg, lineHeight: 24 },
}));
