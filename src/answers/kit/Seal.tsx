/*
 * Draws a short word as a slightly tilted stamp, coloured by its tone.
 */
import { Text } from 'react-native';
import { themedStyles } from '../../ui/theme/tokens';

interface SealProps {
  text: string;
  /**
   * Each tone is also the name of a style below, so a new one needs its entry there.
   */
  tone: 'wait' | 'done' | 'pending' | 'offline';
}

/** The stamp at the head of the card that says how far the entry has come. */
export function Seal({ text, tone }: SealProps) {
  return <Text style={[styles.seal, styles[tone]]}>{text}</Text>;
}

/**
 * Done and pending share a colour and differ in the fill: done is solid, pending only outlined.
 * Hidden overflow keeps that fill inside the rounded corners.
 */
const styles = themedStyles((t) => ({
  seal: {
    paddingHorizontal: t.space.sm,
    paddingVertical: 3,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: t.radius,
    fontSize: t.font.xs,
    fontWeight: t.weight.semibold,
    transform: [{ rotate: '-6deg' }],
  },
  wait: { borderColor: t.textSub, color: t.textSub },
  done: { borderColor: t.expense, backgroundColor: t.expense, color: t.onColor },
  pending: { borderColor: t.expense, color: t.expense },
  offline: { borderColor: t.warning, color: t.warning },
}));
