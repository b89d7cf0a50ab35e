import { Text } from 'react-native';
import { PressableScale } from '../ui/kit/PressableScale';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles } from '../ui/theme/tokens';

/** The way back at the top of a text or a form. */
export function BackLink({ label, onPress }: { label: string; onPress: () => void }) {
  const { palette } = useTheme();
  return (
    <PressableScale onPress={onPress} style={styles.link}>
      <Text style={[styles.label, { color: palette.primary }]}>{label}</Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  // The touch area reaches further than the words without taking room.
  link: { alignSelf: 'flex-start', padding: 10, margin: -10 },
  label: { fontSize: t.font.md },
}));
