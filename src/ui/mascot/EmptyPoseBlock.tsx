/*
 * Stacks a pose, a text, an optional second line and an optional link, all centred. The pose may
 * draw nothing, in which case the texts simply move up. The link needs both `actionLabel` and
 * `onAction`; with one of them alone no dead button appears.
 */
import { Text, View } from 'react-native';
import { PressableScale } from '../kit/PressableScale';
import { useTheme } from '../theme/ThemeProvider';
import { themedStyles } from '../theme/tokens';
import { EmptyPose, type EmptyPoseProps } from './EmptyPose';

interface EmptyPoseBlockProps extends EmptyPoseProps {
  text: string;
  /**
   * Left out when empty as well as when missing.
   */
  sub?: string;
  /** The link shows only when it has both a label and something to do. */
  actionLabel?: string;
  onAction?: () => void;
}

/** The mascot in a pose over the text of an empty screen. */
export function EmptyPoseBlock({
  pose,
  text,
  sub,
  actionLabel,
  onAction,
  size,
}: EmptyPoseBlockProps) {
  // The link's colour is read from the theme at render and laid over the static style, which sets
  // none.
  const { palette } = useTheme();
  return (
    <View style={styles.block}>
      <EmptyPose pose={pose} size={size} />
      <Text style={styles.text}>{text}</Text>
      {sub ? <Text style={styles.sub}>{sub}</Text> : null}
      {actionLabel && onAction ? (
        <PressableScale onPress={onAction} style={styles.action}>
          <Text style={[styles.actionLabel, { color: palette.primary }]}>{actionLabel}</Text>
        </PressableScale>
      ) : null}
    </View>
  );
}

/**
 * The link is at least 44 high, so that a single line of text is still easy to hit.
 */
const styles = themedStyles((t) => ({
  block: { alignItems: 'center', gap: t.space.sm, padding: t.space.lg },
  text: { fontSize: t.font.md, lineHeight: 22, textAlign: 'center', color: t.textSub },
  sub: { fontSize: t.font.sm, lineHeight: 18, textAlign: 'center', color: t.textSub },
  action: { minHeight: 44, paddingHorizontal: t.space.lg, justifyContent: 'center' },
  actionLabel: { fontSize: t.font.md, fontWeight: t.weight.semibold },
}));
