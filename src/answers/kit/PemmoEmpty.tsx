/*
 * Centres the mascot above a line of text, for a card with no content.
 */
import { Text, View } from 'react-native';
import type { PemmoState } from '../../ui/mascot/PemmoFace';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { themedStyles } from '../../ui/theme/tokens';

/** What a card shows when it has nothing to show. */
export function PemmoEmpty({ text, state = 'normal' }: { text: string; state?: PemmoState }) {
  // The text is shown as it comes, so the caller translates it. Without a state the mascot makes
  // its normal face.
  return (
    <View style={styles.column}>
      <PemmoSvg size={48} state={state} dropShadow={false} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = themedStyles((t) => ({
  column: { alignItems: 'center', gap: t.space.sm, paddingVertical: t.space.sm },
  text: { fontSize: t.font.base, textAlign: 'center', color: t.textSub },
}));
