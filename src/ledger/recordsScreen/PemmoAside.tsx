/*
 * Draws a dashed card with the mascot on the left and a text beside it, both given by the caller.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { PemmoState } from '../../ui/mascot/PemmoFace';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { themedStyles } from '../../ui/theme/tokens';

interface PemmoAsideProps {
  text: string;
  /**
   * Left out, it is passed on as undefined, so the look is up to `PemmoSvg`.
   */
  state?: PemmoState;
  size?: number;
}

/** A remark of the mascot that closes a list or a page. */
export function PemmoAside({ text, state, size = 30 }: PemmoAsideProps) {
  return (
    <View style={styles.card}>
      <PemmoSvg size={size} state={state} dropShadow={false} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

/**
 * `flex: 1` gives the text the width left by the mascot, so a long one wraps inside the card.
 */
const styles = themedStyles((t) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    padding: t.space.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderStyle: 'dashed',
    borderColor: t.line,
    borderRadius: t.radius,
  },
  text: { flex: 1, fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
}));
