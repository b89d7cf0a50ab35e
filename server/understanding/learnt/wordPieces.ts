/** Words of an alphabet and Chinese characters, alone and with the one or two before them; numbers are all alike. */
export function wordPieces(text: string): string[] {
  const words = text
    .toLowerCase()
    .replace(/\d+(?:\.\d+)?/g, '0')
    .match(/[a-z']+|[一-龥]|0/g);
  return (words ?? []).flatMap((_, i, all) =>
    [0, 1, 2].flatMap((more) => (more <= i ? `=${all.slice(i - more, i + 1).join(' ')}` : [])),
  );
}
