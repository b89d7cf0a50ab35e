import { Text } from 'react-native';
import { themedStyles } from '../theme/tokens';

/** What a paper is about, in words that the user knows from the list. */
export const About = ({ text }: { text: string }) => (
  <Text numberOfLines={2} style={styles.about}>
    {text}
  </Text>
);

const styles = themedStyles((t) => ({
  about: {
    padding: t.space.md,
    borderLeftWidth: 3,
    borderLeftColor: t.primary,
    borderRadius: t.radius,
    backgroundColor: t.pressBg,
    fontSize: t.font.md,
    lineHeight: 21,
    color: t.text,
  },
}));
