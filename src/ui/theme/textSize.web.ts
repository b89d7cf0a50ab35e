/** The text size of a browser whose user chose none: the one that all styles are written for. */
const USUAL = 16;

export const textScale = () =>
  Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / USUAL || 1;

const inRem = (size: unknown) => (typeof size === 'number' ? `${size / USUAL}rem` : size);

/** No last line of a single character, and no Chinese word in two: a line ends with a part of the sentence. */
const CENTRED = { textWrapStyle: 'balance', wordBreak: 'keep-all', overflowWrap: 'anywhere' };

export function typeset<T extends object>(styles: T): T {
  const sized = Object.entries(styles).map(([name, style]) => {
    const { fontSize, lineHeight, ...rest } = style;
    return [
      name,
      {
        ...rest,
        ...(fontSize !== undefined && { fontSize: inRem(fontSize) }),
        ...(lineHeight !== undefined && { lineHeight: inRem(lineHeight) }),
        ...(style.textAlign === 'center' && CENTRED),
      },
    ];
  });
  return Object.fromEntries(sized);
}
