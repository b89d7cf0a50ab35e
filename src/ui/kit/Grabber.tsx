import { View } from 'react-native';
import { themedStyles } from '../theme/tokens';

/** The grip at the top of a sheet or panel. */
export function Grabber() {
  return <View style={styles.grabber} />;
}

const styles = themedStyles((t) => ({
  grabber: {
    alignSelf: 'center',
    width: 36,
    height: 4,
    marginTop: t.space.sm,
    borderRadius: 2,
    backgroundColor: t.stitch,
  },
}));
