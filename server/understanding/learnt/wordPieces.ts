/** Parts of a word that say something even where the word itself is unknown: the "iron" of ironing. */
const PART = 4;

function partsOf(word: string): string[] {
  const whole = `<${word}>`;
  return Array.from({ length: Math.max(0, whole.length - PART + 1) }, (_, at) =>
    whole.slice(at, at + PART),
  );
}

/**
 * Words of an alphabet and Chinese characters, alone and with the one or two before them, and the parts of
 * longer words; numbers are all alike.
 */
export function wordPieces(text: string): string[] {
  const lower = text.toLowerCase();
  const words = lower.replace(/\d+(?:\.\d+)?/g, '0').match(/[a-z']+|[一-龥]|0/g) ?? [];
  return [
    ...words.flatMap((_, i) =>
      [0, 1, 2].flatMap((more) => (more <= i ? `=${words.slice(i - more, i + 1).join(' ')}` : [])),
    ),
    ...(lower.match(/[a-z]{4,}/g) ?? []).flatMap(partsOf),
  ];
}
