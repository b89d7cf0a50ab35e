import { themedStyles } from '../../ui/theme/tokens';

/** What the cards that confirm one new thing have in common. */
export const styles = themedStyles((t) => ({
  name: { fontSize: 22, lineHeight: 30, fontWeight: t.weight.semibold, color: t.text },
  unnamed: { color: t.textSub },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: t.space.sm },
  sum: {
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
    fontSize: t.font.lg,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  open: { color: t.warning },
  hint: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  /** What confirming does. */
  consequence: {
    paddingHorizontal: t.space.md,
    paddingVertical: t.space.sm,
    overflow: 'hidden',
    borderRadius: t.radius,
    backgroundColor: t.bg,
    fontSize: t.font.sm,
    lineHeight: 18,
    color: t.textSub,
  },
  message: { fontSize: t.font.lg, lineHeight: 26, color: t.text },
  addressee: { fontSize: t.font.md, fontWeight: t.weight.semibold, color: t.primary },
  links: { alignItems: 'flex-start', paddingVertical: t.space.xs },
  receipt: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    padding: t.space.md,
    borderRadius: 12,
    backgroundColor: t.bg,
  },
  receiptTexts: { flex: 1, gap: 2 },
  done: { fontSize: t.font.base, fontWeight: t.weight.semibold, color: t.income },
}));
