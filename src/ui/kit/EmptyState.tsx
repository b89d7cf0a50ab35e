/*
 * Stacks a mascot, a title, an optional text and an optional button, centred across the block. By
 * default the block takes the free height of its parent and centres its content there too;
 * `inline` drops both.
 */
import type { ComponentProps } from 'react';
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { PemmoSvg } from '../mascot/PemmoSvg';
import { themedStyles } from '../theme/tokens';
import { PressableScale } from './PressableScale';

interface EmptyStateProps {
  title: string;
  /**
   * An empty string counts as none, so no blank line and gap are left.
   */
  body?: string;
  /**
   * Takes its type from the mascot's own `state`, so a pose it doesn't know fails to compile;
   * "sleep" when left out.
   */
  pose?: ComponentProps<typeof PemmoSvg>['state'];
  /** The button shows only when it has both a label and something to do. */
  actionLabel?: string;
  /**
   * A label alone draws no button, and neither does a handler alone.
   */
  onAction?: () => void;
  /** As high as its content instead of filling the free space. */
  inline?: boolean;
  /**
   * Applied last, so it can override the block's padding, gap or flex.
   */
  style?: StyleProp<ViewStyle>;
}

/** What stands in place of a list that has nothing to show. */
export function EmptyState({
  title,
  body,
  pose = 'sleep',
  actionLabel,
  onAction,
  inline = false,
  style,
}: EmptyStateProps) {
  return (
    <View style={[styles.block, !inline && styles.filling, style]}>
      <PemmoSvg size={52} state={pose} dropShadow={false} />
      <Text style={styles.title}>{title}</Text>
      {body ? <Text style={styles.body}>{body}</Text> : null}
      {actionLabel && onAction ? (
        <PressableScale accessibilityLabel={actionLabel} onPress={onAction} style={styles.action}>
          <Text style={styles.actionLabel}>{actionLabel}</Text>
        </PressableScale>
      ) : null}
    </View>
  );
}

/**
 * The button is at least 44 high and grows with its label, which has no fixed line height.
 */
const styles = themedStyles((t) => ({
  block: { alignItems: 'center', gap: t.space.sm, padding: t.space.xl },
  filling: { flex: 1, justifyContent: 'center' },
  title: {
    marginTop: t.space.xs,
    textAlign: 'center',
    fontSize: t.font.lg,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  body: { textAlign: 'center', fontSize: t.font.base, lineHeight: 22, color: t.textSub },
  action: {
    marginTop: t.space.sm,
    minHeight: 44,
    paddingHorizontal: t.space.xl,
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: t.primary,
  },
  actionLabel: {
    textAlign: 'center',
    fontSize: t.font.md,
    fontWeight: t.weight.semibold,
    color: t.onColor,
  },
}));
