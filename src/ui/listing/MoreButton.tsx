import { Text } from 'react-native';
import { PressableScale } from '../kit/PressableScale';
import { themedStyles } from '../theme/tokens';

interface MoreButtonProps {
  /** Spoken: what it is, and of which row. */
  label: string;
  disabled: boolean;
  onPress: () => void;
}

/** Leads from a row to what can be done with it. */
export const MoreButton = ({ label, disabled, onPress }: MoreButtonProps) => (
  <PressableScale
    accessibilityLabel={label}
    accessibilityState={{ disabled }}
    disabled={disabled}
    onPress={onPress}
    style={[styles.more, disabled && styles.off]}
  >
    <Text style={styles.dots}>⋯</Text>
  </PressableScale>
);

const styles = themedStyles((t) => ({
  more: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  off: { opacity: t.opacity.disabled },
  dots: { fontSize: t.font.lg, color: t.textSub },
}));
