import { strFromU8, strToU8, unzipSync, zipSync } from 'fflate';
import readSheets, { type CellValue, type SheetData } from 'read-excel-file/universal';

/** From here on spreadsheets keep no longer all digits of a number. */
const EXACT_BELOW = 1e15;

/** Cells beyond the column CZ. */
const FAR_CELLS =
  /<(?:\w+:)?c\s[^>/]*?\br=["'](?:[D-Z][A-Z]|[A-Z]{3})\d+["'][^>/]*(?:\/>|>.*?<\/(?:\w+:)?c>)/gs;
const ROWS = /<(?:\w+:)?row\s[^>]*?\br=["'](\d+)["']/g;
/** What comes after so many missing rows belongs to no table. */
const WIDEST_GAP = 1000;

/** The table of an XLSX file as lines of cells between commas. It takes long: `spreadsheetWorker.ts` does it. */
export async function spreadsheetText(bytes: Uint8Array): Promise<string> {
  const sheets = (await readSheets(new Blob([repacked(bytes)]))).map(({ data }) => data);
  const table = sheets.find(isTable) ?? sheets[0] ?? [];
  return table.map((row) => row.map(cellText).join()).join('\n');
}

/**
 * The file without stray cells, each of which would make a sheet as large as its place is far, and not
 * compressed any more: the reader would unpack large parts in a worker that the page may not start.
 */
function repacked(bytes: Uint8Array): Uint8Array<ArrayBuffer> {
  const parts = Object.entries(unzipSync(bytes)).map(([name, part]) => [
    name,
    name.includes('worksheets/') ? strToU8(withoutStrays(strFromU8(part))) : part,
  ]);
  return zipSync(Object.fromEntries(parts), { level: 0 });
}

function withoutStrays(sheet: string): string {
  const near = sheet.replace(FAR_CELLS, '');
  let last = 0;
  for (const { 1: place, index } of near.matchAll(ROWS)) {
    const row = Number(place);
    if (row > last + WIDEST_GAP) {
      return near.slice(0, index) + near.slice(near.search(/<\/(?:\w+:)?sheetData>/));
    }
    last = row;
  }
  return near;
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
