/*
 * Takes data into the app and out of it, and compares the files with what went in. Bills are
 * handed over through the browser's file chooser, as a CSV text or as a spreadsheet zipped in
 * memory, and the exported CSV is read back from the download. The backup test fills the ledger
 * through the API, makes the backup in the page and opens it with a script run as a separate
 * process on the server's data folder.
 */
import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import type { Page } from '@playwright/test';
import { strToU8, zipSync } from 'fflate';
import { signIn, spend } from './api.ts';
import { signUp } from './signUp.ts';
import { tap } from './tap.ts';
import { expect, test } from './test.ts';

/**
 * Three payments below a title line that isn't part of the table. The byte order mark, the comma
 * within quotes and the tabs after the numbers are there for the reader to cope with.
 */
const BILL = `\uFEFF微信支付账单明细
交易时间,交易类型,交易对方,商品,收/支,金额(元),支付方式,当前状态,交易单号
2026-03-05 12:30:00,商户消费,面馆,"牛肉面, 大碗",支出,¥30.00,零钱,支付成功,"4200001	"
2026-03-04 09:00:00,商户消费,菜场,蔬菜,支出,¥12.50,零钱,支付成功,"4200002	"
2026-03-03 09:00:00,转账,沈木木,/,收入,¥200.00,/,已存入零钱,"4200003	"
`;

async function say(page: Page, line: string) {
  await tap(page.getByRole('button', { name: '和糯糯说一句' }));
  await page.getByRole('textbox').fill(line);
  await page.keyboard.press('Enter');
}

test('a bill comes in, is undone and comes in again, and the ledger goes out', async ({
  page,
  server,
}) => {
  await signUp(page, server.url);
  await say(page, '导入账单');
  async function importBill() {
    // The wait has to begin before the tap, or the event could pass unheard; it is awaited only
    // after the tap that causes it.
    const chooser = page.waitForEvent('filechooser');
    await tap(page.getByRole('button', { name: '选一份账单' }));
    const file = { name: '微信.csv', mimeType: 'text/csv', buffer: Buffer.from(BILL) };
    await (await chooser).setFiles(file);
    await tap(page.getByRole('button', { name: '开始导入 3 笔' }));
    await tap(page.getByRole('button', { name: '确认导入' }));
    await expect(page.getByText('已入账 3 笔')).toBeVisible();
  }
  await importBill();
  await tap(page.getByRole('button', { name: /^撤销这一批/ }));
  await tap(page.getByRole('button', { name: '确定撤销' }));
  await expect(page.getByText('已撤销 3 笔，余额已退回。')).toBeVisible();
  await tap(page.getByRole('button', { name: '再导一份' }));
  // The same file must offer and record 3 payments again, so an undone batch may not count as
  // already imported.
  await importBill();
  await tap(page.getByRole('dialog').getByText('关闭', { exact: true }));

  await say(page, '导出账本');
  await tap(page.getByRole('button', { name: '导出 CSV' }));
  const download = page.waitForEvent('download');
  await tap(page.getByRole('button', { name: '确认导出' }));
  const file = await download;
  expect(file.suggestedFilename()).toMatch(/^我家青禾簿-账本-\d{8}-\d{4}\.csv$/);
  const csv = readFileSync(await file.path(), 'utf8');
  // Splitting at the line breaks gives five parts: the header, three entries with the newest
  // first, and an empty string, since the last line ends in a break too. The remark with a comma
  // has to be quoted.
  expect(csv.split('\r\n')).toEqual([
    expect.stringMatching(/^\uFEFF日期,/),
    expect.stringContaining('2026-03-05,12:30,支出,,30,CNY,,30,30,,,"面馆 · 牛肉面, 大碗"'),
    expect.stringContaining('菜场 · 蔬菜'),
    expect.stringContaining('2026-03-03,09:00,收入'),
    '',
  ]);
});

/** A spreadsheet with so many payments. */
function spreadsheet(count: number) {
  const main = 'xmlns="http://schemas.openxmlformats.org/spreadsheetml/2006/main"';
  const office = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships';
  // A count of 2 gives 店0 and 店1. Below the header they stand in rows 2 and 3 of the sheet.
  const rows = Array.from({ length: count }, (_, at) => ['2026-03-05', `店${at}`, '支出', '30']);
  // Inline strings spare the file a table of shared strings. The text goes into the XML unescaped,
  // so it may not hold & or <.
  const lines = [['日期', '商户', '收/支', '金额'], ...rows].map((cells) =>
    cells.map((cell) => `<c t="inlineStr"><is><t>${cell}</t></is></c>`),
  );
  // The parts find each other by name: the workbook names its sheet by the relation a, and the
  // relations lead from a to the path of the sheet. Each cell gets its place from its column and
  // row, so the first one is A1; four letters allow for four columns.
  const parts = {
    'xl/workbook.xml': `<workbook ${main} xmlns:r="${office}"><sheets><sheet name="a" sheetId="1" r:id="a"/></sheets></workbook>`,
    'xl/_rels/workbook.xml.rels': `<Relationships xmlns="http://schemas.openxmlformats.org/package/2006/relationships"><Relationship Id="a" Type="${office}/worksheet" Target="worksheets/sheet1.xml"/></Relationships>`,
    'xl/worksheets/sheet1.xml': `<worksheet ${main}><sheetData>${lines
      .map((cells, row) => {
        const placed = cells.map((cell, at) =>
          cell.replace('<c', `<c r="${'ABCD'[at]}${row + 1}"`),
        );
        return `<row r="${row + 1}">${placed.join('')}</row>`;
      })
      .join('')}</sheetData></worksheet>`,
  };
  return zipSync(
    Object.fromEntries(Object.entries(parts).map(([name, xml]) => [name, strToU8(xml)])),
  );
}

test('a long spreadsheet is read, in the workers that the page may start', async ({
  page,
  server,
}) => {
  await signUp(page, server.url);
  await say(page, '导入账单');
  // As with the CSV, listen first and tap afterwards.
  const chooser = page.waitForEvent('filechooser');
  await tap(page.getByRole('button', { name: '选一份账单' }));
  const buffer = Buffer.from(spreadsheet(10_000));
  await (await chooser).setFiles({ name: '账单.xlsx', mimeType: 'application/zip', buffer });
  await expect(page.getByText(/^认出 10000 笔/)).toBeVisible();
});

test('a backup opens with its recovery code and holds every entry and photo', async ({
  page,
  server,
}) => {
  await signUp(page, server.url);
  // This must be the account that signUp has just made in the page, or the backup would hold none
  // of these entries.
  const ask = await signIn(server.url, '13900001111');
  const [lunch] = await spend(ask, [
    ['餐饮', '午饭'],
    ['交通', '地铁🚇'],
  ]);
  const photo = await page.screenshot({ type: 'jpeg', quality: 20 });
  // For a form, ask sets no content type, so that fetch can add it with the boundary between the
  // parts.
  const form = new FormData();
  form.append('file', new Blob([new Uint8Array(photo)]), 'a.jpg');
  await ask(`POST /records/${lunch}/photos`, form);

  await say(page, '数据与信任');
  await tap(page.getByRole('button', { name: /^云端加密备份/ }));
  await tap(page.getByRole('button', { name: '现在备份一次' }));
  // The code is read while it is on show, because the backup can't be opened below without it.
  const code = (await page.getByText(/^TBK-/).textContent()) ?? '';
  await expect(page.getByRole('button', { name: '好了' })).toBeDisabled();
  await tap(page.getByRole('checkbox', { name: '我已经把它抄下来了' }));
  await tap(page.getByRole('button', { name: '好了' }));
  await expect(page.getByText('已抄')).toBeVisible();

  // The folder made here is new each time, and the one named within it doesn't exist before the
  // script runs.
  const folder = path.join(mkdtempSync(path.join(tmpdir(), 'tallybrook-')), 'opened');
  // The script's path is relative, so the tests have to run from the project's root. A failing
  // script makes execFileSync throw, with the piped error output in the message, which is what
  // toThrow searches.
  const open = (typed: string) =>
    execFileSync('node', ['scripts/openBackup.ts', typed, folder], {
      env: { ...process.env, TALLYBROOK_DATA: server.dataDir },
      encoding: 'utf8',
      stdio: 'pipe',
    });
  expect(() => open('TBK-0000-0000-0000-0000-0000')).toThrow('none of the backups');
  // Typed in lower case, the code still has to open the backup.
  expect(open(code.toLowerCase())).toContain('2 entries, 1 photos');
  const { dataset } = JSON.parse(readFileSync(path.join(folder, 'ledger.json'), 'utf8'));
  const entries: Record<string, unknown>[] = await ask('GET /records?sort=date_asc');
  // Narrows both sides to the fields they are compared by. The order counts as well, also between
  // the two entries of the same day.
  const kept = ({ id, amount, remark, record_date, category_id }: Record<string, unknown>) => ({
    id,
    amount,
    remark,
    record_date,
    category_id,
  });
  expect(dataset.records.map(kept)).toEqual(entries.map(kept));
  const [{ id }] = dataset.record_photos;
  // The photo has to come back byte for byte, so neither the upload nor the backup may encode it
  // anew.
  expect(readFileSync(path.join(folder, `photo-${id}.jpg`)).equals(photo)).toBe(true);
});
