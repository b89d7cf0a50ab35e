/*
 * Asks questions about money in plain words and checks which days and which thing they are taken
 * to be about. The entries are made once for the whole file, and the tests only read them. Each
 * answer goes through two calls: the sentence is parsed first, then its days and keyword are sent
 * to the statistics, so a wrong range also shows in the sum and the count.
 */
import { expect, test } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';
import { addDays } from '../values/clock.ts';

const { anna, ben, today, entry, categoryOf } = await startHousehold();
const month = `${today.slice(0, 7)}-01`;
/**
 * Counts back from the first of the month and not from today, so these days lie outside this month
 * whenever the tests run.
 */
const before = (days: number) => addDays(month, -days);
const fuel = await categoryOf('加油');

for (const [record_date, remark, amount, more] of [
  ['2021-04-02', '机票 #大理之旅', 900, {}],
  ['2021-05-01', '客栈 #大理之旅', 700, {}],
  ['2021-05-03', '米线 #大理之旅', 40, { visibility: 'private' }],
  ['2023-10-02', '酒店 #大阪旅行', 1200, {}],
  [before(400), '洗牙', 260, {}],
  [before(100), '看牙医', 300, {}],
  [before(10), '92号', 280, { category_id: fuel }],
  [month, '咖啡 星巴克', 35, {}],
  [month, 'lunch', 48, {}],
] as const) {
  await anna.ask('POST', '/records', entry({ record_date, remark, amount, ...more }));
}

/** The days and the thing that a question is understood to be about, and what the ledger says to that. */
async function asked(text: string, person = anna) {
  const { query } = await person.ask('POST', '/ai/parse-text', { text });
  const { from, to, keyword } = query;
  const word = encodeURIComponent(keyword ?? '');
  const path = `/stats/spent-on?word=${word}&start=${from}&end=${to}`;
  const { expense, count } = await person.ask('GET', path);
  // A single day is given once and a range as two days with a space between, which the
  // expectations rely on.
  return [from === to ? from : `${from} ${to}`, keyword, expense, count];
}

test('a trip brings its days along, as far as who asks sees it', async () => {
  const days = '2021-04-02 2021-05-03';
  expect(await asked('大理之旅花了多少钱')).toEqual([days, '大理之旅', 1640, 3]);
  // Ben doesn't see Anna's private 40, so for him the trip ends two days earlier and costs 900 +
  // 700 = 1600.
  expect(await asked('大理之旅花了多少钱', ben)).toEqual([
    '2021-04-02 2021-05-01',
    '大理之旅',
    1600,
    2,
  ]);
  // The tag itself isn't in this sentence; the place 大理 together with a word of travel is enough.
  expect(await asked('去大理玩花了多少')).toEqual([days, '大理之旅', 1640, 3]);
  expect(await asked('上次旅行花了多少钱')).toEqual(['2023-10-02', '大阪旅行', 1200, 1]);
  // Two trips give one range, from the start of the earlier to the end of the later, with 1640 +
  // 1200 = 2840. The names keep the order of the sentence.
  expect(await asked('大阪旅行和大理之旅一共花了多少')).toEqual([
    '2021-04-02 2023-10-02',
    '大阪旅行、大理之旅',
    2840,
    4,
  ]);
});

test('what is asked without days is looked for in this month, and else where it was last', async () => {
  expect((await asked('星巴克花了多少'))[0]).toMatch(new RegExp(`^${month} `));
  // This month has no such entry, so the range shrinks to the day of the latest one.
  expect(await asked('机票花了多少')).toEqual(['2021-04-02', '机票', 900, 1]);
  expect(await asked('上次看牙花了多少')).toEqual([before(100), '看牙', 300, 1]);
});

test('the first entry and the last one bring their days along', async () => {
  for (const [text, day] of [
    ['最早的一笔账', '2021-04-02'],
    ['第一笔账是什么时候记的', '2021-04-02'],
    ['our very first expense', '2021-04-02'],
    ['第一次看牙是什么时候', before(400)],
    ['最后一笔账', month],
    ['上一笔多少钱', month],
  ]) {
    // The sentence is put on both sides so that a failure shows which one it was.
    expect([text, (await asked(`${text}`))[0]]).toEqual([text, day]);
  }
});

test('things are found by everyday words in either language, and each entry once', async () => {
  const lastTime = before(10);
  // The entry's remark is only 92号, so it is found through its fuel category.
  expect(await asked('油钱花了多少')).toEqual([lastTime, '油钱', 280, 1]);
  expect(await asked('how much was petrol')).toEqual([lastTime, 'petrol', 280, 1]);
  expect((await asked('这个月午饭花了多少')).slice(1)).toEqual(['午饭', 48, 1]);
  // Both words fit the one entry 咖啡 星巴克, which must count as 35 and not as 70.
  expect((await asked('这个月咖啡和星巴克花了多少')).slice(1)).toEqual(['咖啡、星巴克', 35, 1]);
});
