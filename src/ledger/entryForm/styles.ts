import { themedStyles } from '../../ui/theme/tokens';

/** What the fields of every entry form have in common. */
export const styles = themedStyles((t) => ({
  group: { gap: t.space.sm },
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: t.space.md,
    rowGap: t.space.xs,
  },
  title: { fontSize: t.font.sm, fontWeight: t.weight.medium, color: t.textSub },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: t.space.sm },
  field: { flexGrow: 1, flexShrink: 1, flexBasis: 100 },
  number: { fontFamily: t.font.mono, fontVariant: ['tabular-nums'] },
  amount: { fontFamily: t.font.mono, fontVariant: ['tabular-nums'], fontSize: t.font.xl },
  sign: { fontFamily: t.font.mono, fontSize: t.font.xl, color: t.textSub },
  note: { flexShrink: 1, fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  worth: {
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
    fontSize: t.font.base,
    color: t.text,
  },
  warning: { color: t.warning },
  hint: { fontSize: t.font.xs, lineHeight: 16, color: t.textSub },
}));
