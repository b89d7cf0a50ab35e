import { Text } from 'react-native';
import { themedStyles } from '../../ui/theme/tokens';
import { useChatState } from './ChatContext';

/** What came of the last thing that the user did, for a while. */
export function Tip() {
  const tip = useChatState((state) => state.tip);
  if (!tip) return null;
  return (
    <Text accessibilityLiveRegion="polite" style={styles.tip}>
      {tip}
    </Text>
  );
}

const styles = themedStyles((t) => ({
  tip: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
}));
