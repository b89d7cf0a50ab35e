import { Text } from 'react-native';
import { useOnline } from '../../core/net/connection';
import { PressableScale } from '../kit/PressableScale';
import { themedStyles } from '../theme/tokens';

interface AddButtonProps {
  label: string;
  /** Shows in place of the label while there is no connection. */
  locked?: string;
  disabled?: boolean;
  onPress: () => void;
}

/** The dashed place at the end of a list where the next thing would stand. */
export function AddButton({ label, locked, disabled = false, onPress }: AddButtonProps) {
  const online = useOnline();
  const off = locked !== undefined && !online;
  return (
    <PressableScale
      accessibilityLabel={label}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.box, (off || disabled) && styles.off]}
    >
      <Text style={[styles.label, off && styles.muted]}>{off ? locked : `＋ ${label}`}</Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 52,
    padding: t.space.md,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: t.stitch,
    borderRadius: t.radiusCard,
  },
  off: { opacity: t.opacity.disabled },
  label: { fontSize: t.font.md, fontWeight: t.weight.medium, color: t.primary },
  muted: { color: t.textSub },
}));
