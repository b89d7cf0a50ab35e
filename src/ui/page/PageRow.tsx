/*
 * Lays out a list row from optional slots: something at the left, a title over a subtitle, a
 * value, a chevron and a divider. `inStyle` turns plain text in the title, subtitle and value into
 * styled text and passes other nodes through. The same content then goes into a plain view or,
 * given `onPress`, a pressable one.
 */
import type { ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Icon } from '../kit/Icon';
import { PressableScale } from '../kit/PressableScale';
import { themedStyles, tokens } from '../theme/tokens';

export interface PageRowProps {
  title?: ReactNode;
  subtitle?: ReactNode;
  /**
   * Isn't passed through `inStyle`, so text needs a `Text` of its own.
   */
  left?: ReactNode;
  value?: ReactNode;
  /**
   * Drawn whether or not the row can be pressed; the caller keeps the two in step.
   */
  chevron?: boolean;
  onPress?: () => void;
  /** The last row of its list has no divider. */
  last?: boolean;
  /**
   * `sm` lowers the minimum height, lets the title wrap freely and gives subtitle and value two
   * lines instead of one.
   */
  size?: 'sm' | 'md';
  /** Where the divider begins. */
  dividerInset?: number;
  /**
   * Comes after the row's own styles, so it can replace their padding.
   */
  style?: StyleProp<ViewStyle>;
}

/** A row of a page's list. Texts get the row's own look, other content is shown as it is. */
export function PageRow(props: PageRowProps) {
  const { title, subtitle, left, value, chevron, onPress, last } = props;
  const small = props.size === 'sm';
  const look = [styles.row, small && styles.small, props.style];
  // A value of 0 is shown, since only null and undefined leave it out, while a subtitle of 0 or ''
  // is dropped. The divider is positioned absolutely and takes no height.
  const content = (
    <>
      {left != null && <View style={styles.left}>{left}</View>}
      <View style={styles.middle}>
        {inStyle(title, styles.title, small ? undefined : 1)}
        {subtitle ? inStyle(subtitle, styles.subtitle, small ? 2 : 1) : null}
      </View>
      {value != null && (
        <View style={[styles.right, small && styles.half]}>
          {inStyle(value, styles.value, small ? 2 : 1)}
        </View>
      )}
      {chevron && <Icon name="chevronRight" size={16} color={tokens.textMuted} />}
      {!last && <View style={[styles.divider, { left: props.dividerInset ?? 16 }]} />}
    </>
  );
  if (!onPress) return <View style={look}>{content}</View>;
  return (
    <PressableScale
      accessibilityLabel={typeof title === 'string' ? title : undefined}
      onPress={onPress}
      ripple={false}
      style={look}
      pressedStyle={styles.pressed}
    >
      {content}
    </PressableScale>
  );
}

/**
 * Numbers count as text here, because React Native can't render them outside a `Text`. Null and
 * undefined come back as they are and render nothing.
 */
function inStyle(content: ReactNode, style: StyleProp<TextStyle>, lines?: number): ReactNode {
  if (typeof content !== 'string' && typeof content !== 'number') return content;
  return (
    <Text numberOfLines={lines} style={style}>
      {content}
    </Text>
  );
}

const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    minHeight: t.control.lg + 8,
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.sm,
  },
  small: { minHeight: t.control.lg },
  pressed: { backgroundColor: t.pressBg },
  left: { alignItems: 'center', justifyContent: 'center' },
  middle: { flex: 1, gap: t.space.xs },
  title: { fontSize: t.font.md, color: t.text },
  subtitle: { fontSize: t.font.sm, color: t.textSub },
  // A long value leaves room for the title.
  right: { flexShrink: 1, maxWidth: '70%', marginRight: 2 },
  half: { maxWidth: '60%' },
  value: { fontSize: t.font.md, textAlign: 'right', color: t.textSub },
  divider: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    height: StyleSheet.hairlineWidth,
    backgroundColor: t.line,
    pointerEvents: 'none',
  },
}));
