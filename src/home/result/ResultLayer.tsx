import { Text } from 'react-native';
import { themedStyles } from '../../ui/theme/tokens';
import { useShellState } from '../shell/ShellContext';

/** The answer to what was said, or word that one is on its way. */
export function ResultLayer() {
  const text = useShellState((state) => state.statusLine ?? state.shown?.result.text);
  return <Text style={styles.text}>{text}</Text>;
}

const styles = themedStyles((t) => ({
  text: { fontSize: t.font.md, color: t.text, textAlign: 'center' },
}));
