import { textOf } from '../i18n/i18n';
import type { BillFile } from './billPicker';
import { chooseFiles } from './browserFiles';
import { askWorker } from './browserWorker';

const ACCEPTED = [
  '.csv,.txt,.xlsx,text/*,application/vnd.ms-excel,application/octet-stream',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
].join();
/** No bill comes near; a film that was picked by mistake would fill the memory. */
const MOST_BYTES = 20 * 1024 * 1024;

/** Has the user choose a bill; null when they don't, an error fit to be shown when it can't be read. */
export async function pickBill(): Promise<BillFile | null> {
  const [file] = await chooseFiles({ accept: ACCEPTED });
  if (!file) return null;
  const bytes = await bytesOf(file);
  if (startsWith(bytes, 0xd0, 0xcf, 0x11, 0xe0)) {
    throw new Error(
      textOf([
        '这是旧版的 Excel 文件，先另存为 .xlsx 或 CSV 再来',
        'This is an old Excel file. Save it as .xlsx or CSV first',
      ]),
    );
  }
  try {
    return { name: file.name, text: await readBill(bytes) };
  } catch {
    throw unreadable();
  }
}

const unreadable = () => new Error(textOf(['这份账单没读出来', "Couldn't read this file"]));

async function bytesOf(file: File) {
  if (file.size > MOST_BYTES) throw unreadable();
  try {
    return new Uint8Array(await file.arrayBuffer());
  } catch {
    throw unreadable();
  }
}

const startsWith = (bytes: Uint8Array, ...start: number[]) =>
  start.every((byte, index) => bytes[index] === byte);

const spreadsheetWorker = () =>
  new Worker(new URL('./spreadsheetWorker.ts', import.meta.url), { type: 'module' });

/** The text of a CSV file in any of the usual encodings, or of a spreadsheet. */
async function readBill(bytes: Uint8Array<ArrayBuffer>): Promise<string> {
  if (startsWith(bytes, 0x50, 0x4b)) return askWorker(spreadsheetWorker, bytes);
  if (startsWith(bytes, 0xff, 0xfe)) return new TextDecoder('utf-16le').decode(bytes);
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    return new TextDecoder('gb18030').decode(bytes);
  }
}
