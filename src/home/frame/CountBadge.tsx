import { Text } from 'react-native';
import { textScale } from '../../ui/theme/textSize';
import { themedStyles } from '../../ui/theme/tokens';

const SIZE = 18;
/** Larger texts make it grow away from what it counts, as much as over it. */
const outside = () => -5 - (SIZE / 2) * (textScale() - 1);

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
    top: outside(),
    right: outside(),
    minWidth: SIZE * textScale(),
    paddingHorizontal: 4,
    borderRadius: 999,
    overflow: 'hidden',
    fontSize: t.font.xs,
    lineHeight: SIZE,
    fontWeight: t.weight.semibold,
    textAlign: 'center',
    color: '#FFFFFF',
    backgroundColor: t.expense,
  },
}));
