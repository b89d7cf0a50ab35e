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
  onPress: () => void;
}

/** One of the things that can be done with what a paper is about. */
export const ChoiceRow = ({
  label,
  hint,
  danger,
  disabled = false,
  expanded,
  onPress,
}: ChoiceRowProps) => (
  <PressableScale
    accessibilityLabel={label}
    accessibilityHint={hint}
    accessibilityState={{ disabled, expanded }}
    disabled={disabled}
    onPress={onPress}
    style={[styles.row, disabled && styles.off]}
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
