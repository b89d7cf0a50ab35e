import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '../kit/Icon';
import { PressableScale } from '../kit/PressableScale';
import { themedStyles, tokens } from '../theme/tokens';

interface ChoiceRowProps {
  label: string;
  /** What it leads to. */
  hint?: string;
  danger?: boolean;
  disabled?: boolean;
  /** For a row that opens and closes what is under it: whether that is open. */
  expanded?: boolean;
  /** Stands in a card with others, instead of being one. */
  inCard?: boolean;
  onPress: () => void;
}

/** One of the things that can be done with what a paper is about. */
export const ChoiceRow = ({
  label,
  hint,
  danger,
  disabled = false,
  expanded,
  inCard,
  onPress,
}: ChoiceRowProps) => (
  <PressableScale
    accessibilityLabel={label}
    accessibilityHint={hint}
    accessibilityState={{ disabled, expanded }}
    disabled={disabled}
    onPress={onPress}
    style={[styles.row, !inCard && styles.card, disabled && styles.off]}
  >
    <View style={styles.texts}>
      <Text style={[styles.label, danger && styles.danger]}>{label}</Text>
      {hint ? <Text style={styles.hint}>{hint}</Text> : null}
    </View>
    <Icon name={expanded ? 'chevronDown' : 'chevronRight'} size={16} color={tokens.textMuted} />
  </PressableScale>
);

const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    minHeight: 56,
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.sm,
    // Cards cut off what lies outside of them, so the ring of the keyboard focus stays inside.
    outlineOffset: -2,
  },
  card: {
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderRadius: 12,
    backgroundColor: t.card,
  },
  off: { opacity: t.opacity.disabled },
  texts: { flex: 1, gap: 2 },
  label: { fontSize: t.font.md, lineHeight: 20, color: t.text },
  danger: { color: t.expense },
  hint: { fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
}));
