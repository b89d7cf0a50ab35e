/*
 * Renders rows of a label at the left and a value at the right, with dividers between them. The
 * list only maps; each row decides from its own data whether it can be pressed, and both kinds
 * share one content and look.
 */
import { StyleSheet, Text, View } from 'react-native';
import { PressableScale } from '../kit/PressableScale';
import { themedStyles } from '../theme/tokens';

interface MiniListRow {
  label: string;
  value: string;
  /** The value's colour: spending, income or muted. */
  tone?: 'exp' | 'inc' | 'mute';
  /**
   * Strikes through the label only; the value keeps its look.
   */
  struck?: boolean;
  onPress?: () => void;
}

/** Labels and values, one line each. */
export function MiniList({ rows }: { rows: readonly MiniListRow[] }) {
  return (
    <View>
      {rows.map((row, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two rows may share a label, and rows hold no state
        <MiniRow key={`${index} ${row.label}`} row={row} first={index === 0} />
      ))}
    </View>
  );
}

/**
 * The divider is a top border, so the first row goes without one. `tone` is used directly as a
 * style name, so each of its values needs a style of the same name below.
 */
function MiniRow({ row, first }: { row: MiniListRow; first: boolean }) {
  const { label, value, tone, struck, onPress } = row;
  const look = [styles.row, !first && styles.divided];
  const content = (
    <>
      <Text numberOfLines={1} style={[styles.label, struck && styles.struck]}>
        {label}
      </Text>
      <Text numberOfLines={1} style={[styles.value, tone && styles[tone]]}>
        {value}
        {onPress && <Text style={styles.mute}> ›</Text>}
      </Text>
    </>
  );
  // Without a handler the row is a plain view, and the arrow after the value is missing too.
  if (!onPress) return <View style={look}>{content}</View>;
  return (
    <PressableScale onPress={onPress} ripple={false} style={look} pressedStyle={styles.pressed}>
      {content}
    </PressableScale>
  );
}

/**
 * Only the label shrinks, so a long label is cut before the value is.
 */
const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: t.space.sm,
    paddingVertical: 10,
  },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.line },
  pressed: { backgroundColor: t.pressBg },
  label: { flexShrink: 1, fontSize: t.font.sm, color: t.textSub },
  struck: { color: t.textMuted, textDecorationLine: 'line-through' },
  value: { flexShrink: 0, fontSize: t.font.sm, fontWeight: t.weight.medium, color: t.text },
  exp: { color: t.expense },
  inc: { color: t.income },
  mute: { color: t.textSub },
}));
