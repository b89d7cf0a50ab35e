/*
 * Draws one row with a name, an optional line below it and an optional value at the right. The
 * same content goes into a pressable frame with a chevron when there is a handler, and into a
 * plain view otherwise.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '../ui/kit/Icon';
import { PressableScale } from '../ui/kit/PressableScale';
import { themedStyles, tokens } from '../ui/theme/tokens';

interface MineRowProps {
  name: string;
  /**
   * An empty text counts as none, so no blank line is left under the name.
   */
  sub?: string;
  /**
   * Only undefined leaves it out; an empty text still takes its place in the row.
   */
  value?: string;
  /** Left out for a row that only tells something. */
  onPress?: () => void;
  /**
   * Leaves out the line below the row; without it the row is divided from the next.
   */
  last?: boolean;
  danger?: boolean;
}

/** A row of the Me page: something that opens, or that has a value. */
export function MineRow({ name, sub, value, onPress, last, danger }: MineRowProps) {
  const content = (
    <>
      <View style={styles.texts}>
        <Text numberOfLines={2} style={[styles.name, danger && styles.danger]}>
          {name}
        </Text>
        {sub ? (
          <Text numberOfLines={1} style={styles.sub}>
            {sub}
          </Text>
        ) : null}
      </View>
      {value !== undefined && (
        <Text numberOfLines={2} style={styles.value}>
          {value}
        </Text>
      )}
      {onPress && <Icon name="chevronRight" size={16} color={tokens.textMuted} />}
    </>
  );
  return (
    <View style={!last && styles.divided}>
      {onPress ? (
        <PressableScale
          accessibilityLabel={name}
          onPress={onPress}
          ripple={false}
          style={styles.row}
          pressedStyle={styles.pressed}
        >
          {content}
        </PressableScale>
      ) : (
        <View style={styles.row}>{content}</View>
      )}
    </View>
  );
}

/**
 * The texts take the width that is left, and the value gets at most 45%, so a long value wraps
 * rather than crowding out the name.
 */
const styles = themedStyles((t) => ({
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: t.line },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    minHeight: 52,
    paddingVertical: t.space.sm,
  },
  pressed: { borderRadius: 12, backgroundColor: t.pressBg },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: t.font.md, lineHeight: 21, color: t.text },
  danger: { color: t.expense },
  sub: { fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
  value: {
    maxWidth: '45%',
    fontSize: t.font.base,
    lineHeight: 19,
    textAlign: 'right',
    color: t.textSub,
  },
}));
