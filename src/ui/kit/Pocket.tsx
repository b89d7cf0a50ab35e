import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { themedStyles } from '../theme/tokens';

interface PocketProps {
  children: ReactNode;
  /** The dashed seam along the lower edge. */
  stitch?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The card that holds a group of rows or a block of text. */
export function Pocket({ children, stitch = true, style }: PocketProps) {
  return (
    <View style={[styles.card, style]}>
      {children}
      {stitch && <View style={styles.stitch} />}
    </View>
  );
}

const styles = themedStyles((t) => ({
  card: {
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderTopLeftRadius: t.radiusCard,
    borderTopRightRadius: t.radiusCard,
    borderBottomLeftRadius: t.radiusCard + 4,
    borderBottomRightRadius: t.radiusCard + 4,
    backgroundColor: t.card,
  },
  stitch: {
    marginHorizontal: t.space.lg,
    marginBottom: 8,
    // A dashed line is drawn only for a border on all sides; the box is as flat as the line.
    height: 2,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: t.stitch,
  },
}));
