import { useWindowDimensions } from 'react-native';
import { figureSize } from '../../ui/page/figureSize';
import { textScale, typeset } from '../../ui/theme/textSize';
import { tokens } from '../../ui/theme/tokens';

/**
 * The text size, at most the given one, at which figures fit side by side on a card, whatever size of
 * texts the user wants.
 */
export function useFittingSize(figures: readonly string[], gap: number, largest: number) {
  const { layout, space } = tokens;
  const card = Math.min(useWindowDimensions().width, layout.maxWidth) - 2 * (space.lg + 20);
  const column = (card - (figures.length - 1) * gap) / figures.length;
  const sizes = figures.map((figure) => figureSize(figure, column / textScale(), largest));
  return typeset({ figure: { fontSize: Math.min(...sizes) } }).figure;
}
