import { GAP } from './cells.ts';

/** A row of a message in Chinese that goes on below. */
const OPEN = /^(?!.*[。！：>]$)(?=.{15})(?:.*[，。]|[【您])/;
/** What can go on from there: as much text again, or the end of a sentence. */
const GOES_ON = /^.{12}|[，。]/;

const CLAUSES = /[【】[\]。；]|(?<!\d)，|，(?!\d)/;

/**
 * The rows of a bill as they are searched. Full-width signs and figures become plain ones, and letters
 * that £ and 0 are often read as are put right. A day that goes on in the next row stands in one, and
 * messages, which break even words at the edge of the screen, give a row for each clause.
 */
export const plainRows = (rows: readonly string[]) =>
  messages(rows)
    .join('\n')
    .normalize('NFKC')
    .replace(/(?<!\p{L})f(?=\d[\d,]*\.\d\d)/gu, '£')
    .replace(/(?<=\d[.,]?)o(?=[\do]|\b)/gi, '0')
    .replace(/(?<=[a-z] ?\d{1,2})\n(?=[A-Z][a-z]{2,8} 20\d\d)/g, ' ')
    .replace(/(?<=[A-Z][a-z]{2,8}(?: ?\d{1,2},?)?)\n(?=20\d\d(?![-/.年\d]))/g, ' ')
    .split('\n');

function messages(rows: readonly string[]): string[] {
  const joined: string[][] = [];
  for (const row of rows) {
    const last = joined.at(-1);
    const goesOn = last && OPEN.test(last.join('')) && GOES_ON.test(row) && !row.includes(GAP);
    if (goesOn) last.push(row);
    else joined.push([row]);
  }
  return joined.flatMap((parts) =>
    parts.length > 1 ? parts.join('').split(CLAUSES).filter(Boolean) : parts,
  );
}
