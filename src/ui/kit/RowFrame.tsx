import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { themedStyles } from '../theme/tokens';
import { PressableScale } from './PressableScale';

interface RowFrameProps {
  children: ReactNode;
  /** The spoken name of a row that can be pressed. */
  label: string;
  onPress?: () => void;
  selected?: boolean;
  /** For a row that opens and closes what is under it: whether that is open. */
  expanded?: boolean;
  /** Leaves out the divider under the row. */
  last: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The measures, divider and press target that all rows of the kit share. */
export function RowFrame(props: RowFrameProps) {
  const { children, label, onPress, selected, expanded, last, style } = props;
  const look = [styles.row, !last && styles.divided, style];
  if (!onPress) return <View style={look}>{children}</View>;
  return (
    <PressableScale
      accessibilityLabel={label}
      accessibilityState={{ selected, expanded }}
      onPress={onPress}
      style={look}
    >
      {children}
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    minHeight: 52,
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.md,
    // Cards cut off what lies outside of them, so the ring of the keyboard focus stays inside.
    outlineOffset: -2,
  },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: t.line },
}));
