import { themedStyles } from '../ui/theme/tokens';

/** What the sheets of the sign-in and the lock have in common. */
export const styles = themedStyles((t) => ({
  card: {
    padding: t.space.lg,
    borderRadius: t.radiusCard,
    borderWidth: 1,
    borderColor: t.paper.cardBorder,
    backgroundColor: t.card,
  },
}));
