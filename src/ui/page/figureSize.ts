/** The part of its size that a digit of the figures' font is wide. */
const DIGIT = 0.56;

/** The font size, at most the given one, at which a figure fits a width: an amount that ends in dots is none. */
export const figureSize = (figure: string, width: number, largest: number) =>
  Math.min(largest, width / figure.length / DIGIT);
