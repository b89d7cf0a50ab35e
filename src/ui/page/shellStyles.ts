import { themedStyles } from '../theme/tokens';

export const shellStyles = themedStyles((t) => ({
  /** The content style of every page's scroll area. */
  page: {
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    paddingHorizontal: 16,
    paddingTop: 12,
    paddingBottom: 24,
    gap: 12,
  },
}));
