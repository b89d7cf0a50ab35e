import { Text } from 'react-native';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';

interface TextLinkProps {
  text: string;
  onPress: () => void;
}

/** A sentence that leads to what it speaks of; a long one takes two lines. */
export function TextLink({ text, onPress }: TextLinkProps) {
  // Some texts bring their own arrow, which isn't to be spoken.
  const words = text.replace(/ ›$/, '');
  return (
    <PressableScale
      accessibilityLabel={words}
      onPress={onPress}
      hitSlop={10}
      ripple={false}
      style={{ alignSelf: 'flex-start' }}
    >
      <Text style={styles.text}>{words} ›</Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  text: { fontSize: t.font.base, lineHeight: 20, fontWeight: t.weight.medium, color: t.primary },
}));
