import { themedStyles } from '../theme/tokens';

/** The looks that texts beside a list have in common. */
export const textStyles = themedStyles((t) => ({
  text: { fontSize: t.font.base, lineHeight: 19, color: t.textSub },
  /** The last words under a list. */
  foot: { fontSize: t.font.sm, lineHeight: 18, textAlign: 'center', color: t.textSub },
}));
