/*
 * Draws a tilted round stamp whose words and colour both come from debtFacts, so they follow the
 * same status and direction.
 */
import { Text, View } from 'react-native';
import type { Debt } from '../../../contract/money';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { stampText, toneOf } from './debtFacts';

/** Says like a stamp on paper who owes, or that it is settled. */
export function Stamp({ debt }: { debt: Debt }) {
  // toneOf names a key of tokens: an open debt with direction 'out' gives expense, a settled one
  // or 'in' gives income.
  const color = tokens[toneOf(debt)];
  return (
    <View style={[styles.frame, { borderColor: color }]}>
      <Text style={[styles.text, { color }]}>{stampText(debt)}</Text>
    </View>
  );
}

/**
 * The radius is far above half the smallest size of 46, so the ends stay round when longer words
 * widen the frame up to 72.
 */
const styles = themedStyles((t) => ({
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 46,
    minHeight: 46,
    maxWidth: 72,
    padding: 4,
    borderWidth: 1.5,
    borderRadius: 999,
    transform: [{ rotate: '-8deg' }],
  },
  text: {
    fontSize: t.font.xs,
    lineHeight: 14,
    fontWeight: t.weight.semibold,
    textAlign: 'center',
  },
}));
