/*
 * Draws a dashed, centred box with a picture, a line of text and, where given, a smaller hint. A
 * `picture` replaces the mascot altogether, so `face` and `size` count only without one.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { PemmoState } from '../mascot/PemmoFace';
import { PemmoSvg } from '../mascot/PemmoSvg';
import { themedStyles } from '../theme/tokens';

interface EmptyBoxProps {
  text: string;
  /**
   * An empty string draws no hint, just like a missing one.
   */
  hint?: string;
  face?: PemmoState;
  /**
   * Side of the mascot's drawing; a `picture` has to bring its own size.
   */
  size?: number;
  /** Stands in place of the mascot. */
  picture?: ReactNode;
}

/** Stands in place of a list that holds nothing yet. */
export const EmptyBox = ({ text, hint, face = 'sleep', size = 76, picture }: EmptyBoxProps) => (
  <View style={styles.box}>
    {picture ?? <PemmoSvg size={size} state={face} dropShadow={false} />}
    <Text style={styles.text}>{text}</Text>
    {hint ? <Text style={styles.hint}>{hint}</Text> : null}
  </View>
);

const styles = themedStyles((t) => ({
  box: {
    alignItems: 'center',
    gap: t.space.sm,
    padding: t.space.xl,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: t.stitch,
    borderRadius: t.radiusCard,
  },
  text: { fontSize: t.font.md, lineHeight: 22, textAlign: 'center', color: t.text },
  hint: { fontSize: t.font.base, lineHeight: 19, textAlign: 'center', color: t.textSub },
}));
