import { StyleSheet } from 'react-native';
import { themedStyles } from '../../ui/theme/tokens';

/** What the rows of open and closed reminders have in common. */
export const styles = themedStyles((t) => ({
  row: { gap: t.space.xs, paddingHorizontal: t.space.lg, paddingVertical: t.space.md },
  divided: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderStyle: 'dashed',
    borderBottomColor: t.line,
  },
  line: { flexDirection: 'row', gap: t.space.md },
  title: {
    flex: 1,
    fontSize: t.font.md,
    lineHeight: 21,
    fontWeight: t.weight.medium,
    color: t.text,
  },
  closedTitle: { textDecorationLine: 'line-through', color: t.textSub },
  amount: {
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    lineHeight: 21,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: t.space.sm },
  time: {
    fontFamily: t.font.mono,
    fontSize: t.font.base,
    lineHeight: 19,
    fontVariant: ['tabular-nums'],
    color: t.textSub,
  },
  tag: { fontSize: t.font.sm, lineHeight: 18, color: t.primary },
  overdue: { color: t.expense },
}));
