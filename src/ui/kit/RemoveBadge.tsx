import { View } from 'react-native';
import { themedStyles, tokens } from '../theme/tokens';
import { Icon } from './Icon';
import { PressableScale } from './PressableScale';

interface RemoveBadgeProps {
  label: string;
  disabled: boolean;
  onPress: () => void;
}

/** The cross in the corner of a picture that takes it away. */
export const RemoveBadge = ({ label, disabled, onPress }: RemoveBadgeProps) => (
  <PressableScale
    accessibilityLabel={label}
    accessibilityState={{ disabled }}
    disabled={disabled}
    onPress={onPress}
    style={styles.touch}
  >
    <View style={styles.badge}>
      <Icon name="close" size={12} color={tokens.onColor} />
    </View>
  </PressableScale>
);

const styles = themedStyles((t) => ({
  // The touch area is larger than the badge in the corner.
  touch: { position: 'absolute', top: -10, right: -10, padding: 7 },
  badge: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: t.textSub,
  },
}));
