/** What is printed with a gap between it, such as a label and its figure, keeps one when its row is read. */
export const GAP = '  ';

/**
 * The words over a place of a row where both stand in columns: "Gross  Net" over "5,800.00  5,200.00".
 * Empty where the row above is no head.
 */
export function headOver(row: string, above: string, place: number): string {
  const heads = above.split(GAP);
  const isHead = heads.length > 1 && heads.length === row.split(GAP).length && !/\d/.test(above);
  return isHead ? (heads[row.slice(0, place).split(GAP).length - 1] ?? '') : '';
}
