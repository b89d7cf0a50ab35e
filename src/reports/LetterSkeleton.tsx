import { View } from 'react-native';
import { SkeletonRows } from '../ui/listing/SkeletonRows';
import { themedStyles } from '../ui/theme/tokens';

/** Stands in the place of a month's letter and of what follows it. */
export const LetterSkeleton = () => (
  <>
    <View style={styles.paper} />
    <SkeletonRows />
  </>
);

const styles = themedStyles((t) => ({
  paper: { height: 190, borderRadius: t.radiusCard, backgroundColor: t.card },
}));
