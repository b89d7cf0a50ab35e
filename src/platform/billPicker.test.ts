/*
 * Tests that `pickBill` turns a chosen file into text, whatever its encoding or format. `read`
 * plays the user's choice of one file, and `spreadsheet` builds a small workbook in memory.
 * Choosing files and asking the worker are replaced, while the reading of the spreadsheet itself
 * is real.
 */
import { strToU8, zipSync } from 'fflate';
import { expect, test, vi } from 'vitest';
import { pickBill } from './billPicker.web';
import { chooseFiles } from './browserFiles';
import { spreadsheetText } from './spreadsheet';

vi.mock('./browserFiles', () => ({ chooseFiles: vi.fn() }));
// Here the work is done on the spot.
vi.mock('./browserWorker', () => ({
  askWorker: (_: unknown, bytes: Uint8Array) => spreadsheetText(bytes),
}));

async function read(...content: BlobPart[]) {
  // The name ends in .csv whatever the content, so a spreadsheet has to be known by its bytes. The
  // answer holds for one choice only.
  vi.mocked(chooseFiles).mockResolvedValueOnce([new File(content, '账单.csv')]);
  return (await pickBill())?.text;
}

/** A spreadsheet with a cover, a sheet of cells as they stand in the file, and the style of dates as 1. */
function spreadsheet(rows: string[]) {
  const main = 'xmlns="http://schemas.openxmlformats.org/spreadsheetml/2006/main"';
  const office = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships';
  const relations = 'xmlns="http://schemas.openxmlformats.org/package/2006/relationships"';
  const sheet = (data: string) => `<worksheet ${main}><sheetData>${data}</sheetData></worksheet>`;
  // The workbook names its sheets, and the relations lead from each id to the file of that sheet.
  // The cover comes first, so a reader that simply took the first sheet would fail.
  const parts = {
    'xl/workbook.xml': `<workbook ${main} xmlns:r="${office}"><sheets>
      <sheet name="封面" sheetId="1" r:id="rId1"/><sheet name="明细" sheetId="2" r:id="rId2"/>
      </sheets></workbook>`,
    'xl/_rels/workbook.xml.rels': `<Relationships ${relations}>
      <Relationship Id="rId1" Type="${office}/worksheet" Target="worksheets/sheet1.xml"/>
      <Relationship Id="rId2" Type="${office}/worksheet" Target="worksheets/sheet2.xml"/>
      <Relationship Id="rId3" Type="${office}/styles" Target="styles.xml"/></Relationships>`,
    'xl/styles.xml': `<styleSheet ${main}><cellXfs><xf numFmtId="0"/><xf numFmtId="22"/></cellXfs></styleSheet>`,
    'xl/worksheets/sheet1.xml': sheet(
      '<row r="1"><c r="A1" t="inlineStr"><is><t>封面</t></is></c></row>',
    ),
    'xl/worksheets/sheet2.xml': sheet(
      rows.map((row, n) => `<row r="${n + 1}">${row}</row>`).join(''),
    ),
  };
  // The rows went in as raw XML, so a test has to escape its own words and may also break out of
  // its row.
  return zipSync(
    Object.fromEntries(Object.entries(parts).map(([name, xml]) => [name, strToU8(xml)])),
  );
}

test('a bill is read in the encoding it has', async () => {
  expect(await read('日期,金额')).toBe('日期,金额');
  // These bytes aren't valid UTF-8, so they have to be read as a Chinese encoding.
  expect(await read(new Uint8Array([0xc8, 0xd5, 0xc6, 0xda]))).toBe('日期');
  // The first two bytes are the mark of UTF-16 with the low byte first.
  expect(await read(new Uint8Array([0xff, 0xfe, 0xe5, 0x65]))).toBe('日');
});

test('of a spreadsheet the table is taken, with days as days and rounded numbers as such', async () => {
  const text = (place: string, words: string) =>
    `<c r="${place}" t="inlineStr"><is><t>${words}</t></is></c>`;
  // The part .39583 of a day is 09:29:59.7, which has to come out as 09:30:00. The last string
  // closes its own row and opens one at the far corner of a sheet; neither that row nor the empty
  // cell in column XFD may show in the text.
  const file = spreadsheet([
    text('A1', '日期') + text('B1', '金额') + text('C1', '单号'),
    '<c r="A2" s="1"><v>46030.39583</v></c><c r="B2"><v>12.5</v></c><c r="C2"><v>4.2000029842E+27</v></c>',
    `<c r="A3" s="1"><v>46031</v></c>${text('B3', 'a, &quot;b&quot;')}${text('C3', 'x')}<c r="XFD3" s="1"/>`,
    "</row><row r='1048576'><c r='A1048576'><v>1</v></c><c r='XFD1048576'><v>1</v></c>",
  ]);
  expect((await read(new Uint8Array(file)))?.split('\n')).toEqual([
    '"日期","金额","单号"',
    '2026-01-08 09:30:00,"12.5",4.2000029842e+27',
    '2026-01-09,"a, ""b""","x"',
  ]);
});

test('what is no bill is refused in words', async () => {
  // Begins like a zip file, but nothing follows that could be unpacked.
  await expect(read(new Uint8Array([0x50, 0x4b, 3, 4]))).rejects.toThrow('这份账单没读出来');
  await expect(read(new Uint8Array([0xd0, 0xcf, 0x11, 0xe0]))).rejects.toThrow('旧版的 Excel');
  // Choosing nothing is no mistake: it gives null and throws nothing.
  vi.mocked(chooseFiles).mockResolvedValueOnce([]);
  expect(await pickBill()).toBeNull();
});
