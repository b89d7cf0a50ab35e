import { Text } from 'react-native';
import { textScale } from '../../ui/theme/textSize';
import { themedStyles } from '../../ui/theme/tokens';

/** A small count at the top right corner of its parent; nothing for none. */
export function CountBadge({ count }: { count: number }) {
  if (count === 0) return null;
  return (
    <Text aria-hidden style={styles.badge}>
      {count > 9 ? '9+' : count}
    </Text>
  );
}

const styles = themedStyles((t) => ({
  badge: {
    position: 'absolute',
    top: -5,
    right: -5,
    minWidth: 18 * textScale(),
    paddingHorizontal: 4,
    borderRadius: 999,
    overflow: 'hidden',
    fontSize: t.font.xs,
    lineHeight: 18,
    fontWeight: t.weight.semibold,
    textAlign: 'center',
    color: '#FFFFFF',
    backgroundColor: t.expense,
  },
}));
