import { themedStyles } from '../../ui/theme/tokens';

/** What the cards have in common beside the parts they are made of. */
export const cardStyles = themedStyles((t) => ({
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: t.space.md,
    rowGap: t.space.xs,
  },
  note: { flexShrink: 1, fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  warning: { fontSize: t.font.sm, lineHeight: 18, color: t.warning },
  error: { fontSize: t.font.sm, lineHeight: 18, color: t.expense },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm, marginTop: t.space.xs },
}));
