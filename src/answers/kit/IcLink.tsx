import { Text } from 'react-native';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';

interface IcLinkProps {
  onPress: () => void;
  disabled?: boolean;
  children: string;
}

/** A quiet action of a card, in words. */
export function IcLink({ onPress, disabled, children }: IcLinkProps) {
  return (
    <PressableScale disabled={disabled} onPress={onPress} ripple={false} style={styles.link}>
      <Text style={styles.text}>{children}</Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  // The touch area reaches 10 further than the words on every side.
  link: { flexShrink: 1, padding: 10, margin: -10 },
  text: { fontSize: t.font.sm, lineHeight: 18, color: t.primary },
}));
