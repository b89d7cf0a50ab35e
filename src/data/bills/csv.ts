/**
 * The rows of a text whose cells stand between separators. A quote opens quoted text, in which
 * separators and line breaks belong to the cell; one that nothing closes is a sign like any other, as
 * in 12" cake, so that it doesn't swallow the rest of the file.
 */
export function parseCsv(text?: string | null, separator = ','): string[][] {
  const source = (text ?? '').replace(/^\uFEFF/, '');
  const rows: string[][] = [];
  let row: string[] = [];
  let cell = '';

  function endRow() {
    rows.push([...row, cell]);
    row = [];
    cell = '';
  }

  for (let at = 0; at < source.length; at += 1) {
    const sign = source[at];
    const end = sign === '"' ? closingQuote(source, at, cell.trim() === '') : -1;
    if (end > 0) {
      cell += source.slice(at + 1, end).replaceAll('""', '"');
      at = end;
    } else if (sign === separator) {
      row.push(cell);
      cell = '';
    } else if (sign === '\n') {
      endRow();
    } else if (sign !== '\r') {
      cell += sign;
    }
  }
  if (cell || row.length > 0) endRow();
  return rows;
}

/** Where the text ends that a quote opens, or -1. Inside a cell it has to end on the same line. */
function closingQuote(source: string, opening: number, opensCell: boolean): number {
  let at = source.indexOf('"', opening + 1);
  while (at >= 0 && source[at + 1] === '"') at = source.indexOf('"', at + 2);
  if (at < 0 || opensCell) return at;
  return source.slice(opening, at).includes('\n') ? -1 : at;
}
