/*
 * Renders one centred text in a dashed, rounded box, a plain themed placeholder without state or
 * action; the text isn't limited in lines, so a long one wraps and the box grows.
 */
import { StyleSheet, Text, View } from 'react-native';
import { themedStyles } from '../theme/tokens';

/** What a card shows while it has nothing to show. */
export function EmptyLine({ text }: { text: string }) {
  return (
    <View style={styles.box}>
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = themedStyles((t) => ({
  box: {
    paddingVertical: t.space.lg,
    paddingHorizontal: t.space.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderStyle: 'dashed',
    borderColor: t.line,
    borderRadius: t.radiusCard,
  },
  text: { fontSize: t.font.xs, textAlign: 'center', color: t.textSub },
}));
