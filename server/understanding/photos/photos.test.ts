/*
 * Checks photo uploads through the HTTP routes, with a model whose answers each test sets through
 * one shared mock. Pictures are drawn on the spot, so the expected text is known exactly. The
 * cases in the middle skip the upload and hand lines of text straight to readBill, which tests the
 * guessing apart from the slow reading.
 */
import sharp from 'sharp';
import { afterAll, expect, test, vi } from 'vitest';
import { startStandIn } from '../../model/standIn.ts';
import { startTestApp } from '../../testApp.ts';
import { readBill } from './bills.ts';

const reply = vi.fn();
const { env, stop } = await startStandIn(reply);
afterAll(stop);
const { app, services, signUp } = await startTestApp({ env });
const { token, ...user } = signUp();

async function upload(url: string, picture: Uint8Array<ArrayBuffer>) {
  const payload = new FormData();
  payload.append('image', new Blob([picture]), 'photo.jpg');
  const headers = { authorization: `Bearer ${token}` };
  return (await app.inject({ method: 'POST', url: `/api${url}`, headers, payload })).json();
}

/** A white page with some lines of print. */
async function page(...lines: string[]) {
  // Baselines lie 60 apart from 80 on, so the second line stands at 140; the height grows by the
  // same 60 and leaves 80 below the last one. Without lines a blank page of 700 by 100 remains.
  // Lines go into the markup unescaped, so they must not contain < or &.
  const text = lines.map((line, i) => `<text x="40" y="${80 + 60 * i}">${line}</text>`).join('');
  const svg = `<svg width="700" height="${100 + 60 * lines.length}"><g font-size="36" font-family="sans-serif">${text}</g></svg>`;
  return new Uint8Array(
    await sharp(Buffer.from(svg)).flatten({ background: '#fff' }).jpeg().toBuffer(),
  );
}

// Reading keeps a processor busy for some seconds, and longer beside other work.
const PATIENCE_MS = 180_000;

test(
  'the sum and the day are read from a photo, and what is no picture is refused',
  async () => {
    // CASH is larger than TOTAL, so simply taking the highest figure would give 20.00 and fail.
    const bill = await page(
      'Blue Door Cafe',
      '2026-03-05 12:30',
      'TOTAL 14.58',
      'CASH 20.00',
      'CHANGE 5.42',
    );
    expect((await upload('/ai/parse-image', bill)).data).toMatchObject({
      intent: 'record',
      record: { type: 'expense', amount: 14.58, record_date: '2026-03-05' },
    });
    // A JPEG cut off after 500 bytes cannot be decoded, which ends in a refusal; the blank page
    // below opens well and merely names no sum.
    expect(await upload('/ai/parse-image', bill.slice(0, 500))).toMatchObject({ code: 502 });
    const blank = await upload('/ai/parse-image', await page());
    expect(blank.data).toMatchObject({ text: '', intent: 'unknown' });
  },
  PATIENCE_MS,
);

test.each([
  ['春风面馆 | 支付宝支付 18.00', { type: 'expense', account_hint: '支付宝' }, '餐饮'],
  [
    '春风面馆 | 18.00 | 付款方式 招商银行储蓄卡(1234)',
    { type: 'expense', account_hint: '招商银行储蓄卡' },
    '餐饮',
  ],
  ['+88.00 | 退款成功 | 2026-03-05', { type: 'income', amount: 88 }, '退款'],
])('%s becomes an entry', (text, entry, category) => {
  // Each piece between bars stands for one row of the bill, read with full certainty.
  const lines = text.split(' | ').map((line) => ({ text: line, score: 1 }));
  const { record } = readBill(services.db, { ...user, sessionId: 0 }, lines);
  expect(record).toMatchObject(entry);
  expect(record?.category_candidates[0]?.name).toBe(category);
});

test('a model says what a picture shows; without an answer nobody pretends to know', async () => {
  reply.mockReturnValue('一只橘猫趴在窗台上。');
  const picture = await page();
  expect((await upload('/ai/look', picture)).data).toEqual({
    unclear: false,
    scene: '一只橘猫趴在窗台上。',
  });
  expect(reply.mock.lastCall?.[0].messages[1].content[0].image_url.url).toMatch(
    /^data:image\/jpeg/,
  );
  // The mock keeps its last answer until it is set again, so this replaces the cat from above.
  reply.mockReturnValue('看不清');
  expect((await upload('/ai/look', picture)).data).toEqual({ unclear: true, scene: '' });
});
