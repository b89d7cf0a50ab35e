/*
 * Looks shared by the deletion form and the receipt that takes its place, drawn from the theme's
 * tokens, with line heights as fixed numbers that have to suit the font sizes beside them.
 */
import { themedStyles } from '../../ui/theme/tokens';

export const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  title: { fontSize: t.font.lg, lineHeight: 26, fontWeight: t.weight.semibold, color: t.text },
  text: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
  danger: { color: t.expense },
  /** A receipt's number, which people compare and copy by hand. */
  number: {
    paddingVertical: t.space.md,
    paddingHorizontal: t.space.sm,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: t.stitch,
    borderRadius: 12,
    textAlign: 'center',
    fontFamily: t.font.mono,
    fontSize: t.font.lg,
    lineHeight: 26,
    color: t.text,
  },
  time: { textAlign: 'center' },
}));
