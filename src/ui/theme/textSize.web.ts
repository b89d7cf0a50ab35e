/** The text size of a browser whose user chose none: the one that all styles are written for. */
const USUAL = 16;

export const textScale = () =>
  Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / USUAL || 1;

const inRem = (size: unknown) => (typeof size === 'number' ? `${size / USUAL}rem` : size);

export function typeset<T extends object>(styles: T): T {
  const sized = Object.entries(styles).map(([name, style]) => {
    const { fontSize, lineHeight, ...rest } = style;
    return [
      name,
      {
        ...rest,
        ...(fontSize !== undefined && { fontSize: inRem(fontSize) }),
        ...(lineHeight !== undefined && { lineHeight: inRem(lineHeight) }),
        // No last line of a single character.
        ...(style.textAlign === 'center' && { textWrapStyle: 'balance' }),
      },
    ];
  });
  return Object.fromEntries(sized);
}
