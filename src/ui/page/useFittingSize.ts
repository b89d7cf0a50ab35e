import { useWindowDimensions } from 'react-native';
import { textScale, typeset } from '../theme/textSize';
import { tokens } from '../theme/tokens';
import { figureSize } from './figureSize';

/**
 * The text size, at most the given one, at which figures fit side by side on a card, whatever size of
 * texts the user wants. `taken` is what lies between and beside them.
 */
export function useFittingSize(figures: readonly string[], taken: number, largest: number) {
  const { layout, space } = tokens;
  const card = Math.min(useWindowDimensions().width, layout.maxWidth) - 2 * (space.lg + 20);
  const column = (card - taken) / figures.length;
  const sizes = figures.map((figure) => figureSize(figure, column / textScale(), largest));
  return typeset({ figure: { fontSize: Math.min(...sizes) } }).figure;
}
