import { themedStyles } from '../../ui/theme/tokens';

/** The looks that the cards of the backups have in common. */
export const styles = themedStyles((t) => ({
  card: { gap: t.space.sm },
  title: { fontSize: t.font.md, lineHeight: 22, fontWeight: t.weight.semibold, color: t.text },
  text: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
  warning: { color: t.warning },
}));
