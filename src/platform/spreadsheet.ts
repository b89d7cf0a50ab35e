import readSheets, { type CellValue, type SheetData } from 'read-excel-file/universal';

/** From here on spreadsheets keep no longer all digits of a number. */
const EXACT_BELOW = 1e15;

/** The table of an XLSX file as lines of cells between commas. */
export async function spreadsheetText(bytes: Uint8Array<ArrayBuffer>): Promise<string> {
  const sheets = (await readSheets(new Blob([bytes]))).map(({ data }) => data);
  const table = sheets.find(isTable) ?? sheets[0] ?? [];
  return table.map((row) => row.map(cellText).join()).join('\n');
}

/** A sheet of notes or a cover has no rows of several cells. */
const isTable = (rows: SheetData) =>
  rows.filter((row) => row.filter((cell) => cell !== null).length > 2).length > 1;

function cellText(cell: CellValue | null): string {
  if (cell === null) return '';
  // Parts of a day, as spreadsheets count time, are seldom whole seconds.
  if (cell instanceof Date) {
    const moment = new Date(Math.round(cell.getTime() / 1000) * 1000);
    return moment.toISOString().slice(0, 19).replace('T', ' ').replace(' 00:00:00', '');
  }
  if (typeof cell === 'number' && Math.abs(cell) >= EXACT_BELOW) return cell.toExponential();
  return `"${String(cell).replaceAll('"', '""')}"`;
}
