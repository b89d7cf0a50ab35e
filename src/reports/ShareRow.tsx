/*
 * Shows a category's name, an optional count and its amount above a bar. The texts arrive ready to
 * show; only the share is worked on here, to limit the width of the bar.
 */
import { Text, View } from 'react-native';
import { PressableScale } from '../ui/kit/PressableScale';
import { themedStyles } from '../ui/theme/tokens';

interface ShareRowProps {
  name: string;
  /** Stands behind the name. */
  count?: string;
  amount: string;
  /** How far the bar reaches, in percent. */
  share: number;
  /**
   * Left out, the row is a plain view that doesn't react to touch.
   */
  onPress?: () => void;
}

/** What belongs to one category, with a bar for its part of the whole. */
export function ShareRow({ name, count, amount, share, onPress }: ShareRowProps) {
  // Built once for both kinds of row below. The share is held between 0 and 100, so 130 fills the
  // track and -5 leaves it empty.
  const content = (
    <>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {count && <Text style={styles.count}>{count}</Text>}
        <Text style={styles.amount}>{amount}</Text>
      </View>
      <View style={styles.track}>
        <View style={[styles.bar, { width: `${Math.min(Math.max(share, 0), 100)}%` }]} />
      </View>
    </>
  );
  return onPress ? (
    <PressableScale onPress={onPress} ripple={false} style={styles.row}>
      {content}
    </PressableScale>
  ) : (
    <View style={styles.row}>{content}</View>
  );
}

/**
 * The name shrinks and is cut to one line when space is short, while the automatic margin keeps
 * the amount at the right edge.
 */
const styles = themedStyles((t) => ({
  row: { justifyContent: 'center', gap: 6, minHeight: 44, paddingVertical: 6 },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: t.space.sm },
  name: { flexShrink: 1, fontSize: t.font.md, lineHeight: 20, color: t.text },
  count: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  amount: {
    marginLeft: 'auto',
    fontSize: t.font.md,
    lineHeight: 20,
    fontFamily: t.font.num,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  track: { height: 6, borderRadius: 3, backgroundColor: t.skeleton, overflow: 'hidden' },
  bar: { height: 6, borderRadius: 3, backgroundColor: t.primary },
}));
