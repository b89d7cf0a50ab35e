/*
 * Runs whole bills, written as lines of text, through `parseBillText` and compares what comes out;
 * cells, quoting and keys are also tested by themselves. Most bills go through `read`, which boils
 * a result down to signed sums and three counts of rows left out, so a case fails both when a row
 * is booked wrongly and when it is dropped for another reason. The last tests look at whole rows
 * and at their keys, which have to stay the same from one import to the next.
 */
import { expect, test } from 'vitest';
import { normBillAmount, normBillDate } from './cells';
import { billClientKey } from './clientKey';
import { parseCsv } from './csv';
import { type BillRow, billSummary, parseBillText } from './parseBill';

/** What a bill comes to: its entries in short, and how many rows were left out for which reason. */
function read(...lines: string[]) {
  const { rows, skipped, error } = parseBillText(lines.join('\n'));
  // A bill that can't be read yields its bare error, so such a case expects a string like
  // "no_header".
  if (error) return error;
  // The counts in `left` follow this order: [1, 2, 2] is one row without a usable direction, two
  // closed and two invalid.
  const { direction, closed, invalid } = skipped;
  return {
    rows: rows.map(({ type, amount }) => (type === 'income' ? amount : -amount)),
    left: [direction, closed, invalid],
  };
}

// The quote in x"y,z" opens inside a cell and closes on the same line, so its comma stays in the
// cell; the one after 12 finds no partner and is kept as a sign. A blank line gives a row with one
// empty cell, while the line break at the end adds no row.
test('quoted cells keep separators and line breaks, and a stray quote is only a sign', () => {
  expect(parseCsv('\uFEFFa,"b,""c""\r\nd",e\r\n\nx"y,z"\n12" 蛋糕,30\n')).toEqual([
    ['a', 'b,"c"\r\nd', 'e'],
    [''],
    ['xy,z'],
    ['12" 蛋糕', '30'],
  ]);
});

// 45292.5 is noon of a spreadsheet's day, and 19999 lies just below the 20,000 from which numbers
// count as such days. Eight digits may have six more for the time behind them.
test.each([
  ['45292.5', '2024-01-01'],
  ['19999', ''],
  ['2024年3月5日 12:30:45', '2024-03-05'],
  ['2023/02/29', ''],
  ['20240305093000', '2024-03-05'],
  ['31/03/2026', '2026-03-31'],
  ['5 Mar 2026', '2026-03-05'],
  ['Mar 5, 2026', '2026-03-05'],
  ['soon', ''],
])('the day in %s is "%s"', (cell, day) => expect(normBillDate(cell)).toBe(day));

// 1.005 * 100 is slightly below 100.5 in floating point, so plain rounding would lose the cent.
// Brackets mean a minus, which `normBillAmount` drops again. `toBe` takes NaN as equal to NaN.
test.each([
  ['¥1,234.50', 1234.5],
  ['-1234.5', 1234.5],
  ['（12.50）', 12.5],
  ['12.5元', 12.5],
  ['1.005', 1.01],
  ['$12.50', Number.NaN],
  ['', Number.NaN],
])('the sum in %s is %d yuan', (cell, sum) => expect(normBillAmount(cell)).toBe(sum));

/**
 * It has columns for both direction and status, so `directionsOf` trusts the named direction: the
 * book whose title speaks of buying funds stays an expense.
 */
const HEADER = '交易时间,交易分类,交易对方,商品说明,收/支,金额,交易状态,交易订单号';

// Refunds lower the purchase they belong to: 199 less 59 is 140, and on the card 259 less 59 is
// 200, while the 30 from a shop without a purchase stays as income. Where only the balance tells,
// the lines run from new to old: 1250 - 450 = 800 came in, 450 - 500 = -50 went out, 500 - 100 =
// 400 came in. The last line has no older balance to compare with, nor a word for income, so its
// 20 counts as spent.
test.each<[string, string[], ReturnType<typeof read>]>([
  ['without a header', ['日期,事情', '2026-03-05,买菜'], 'no_header'],
  [
    'with rows that count for nothing',
    [
      HEADER,
      '2026-03-05 9:07,,超市,牛奶,支出,12.5,支付成功,A1',
      '2026-03-05,,超市,牛奶,支出,12.5,支付成功,A1',
      '2026-03-05,,银行,提现,不计收支,100,成功,A2',
      '2026-03-05,,超市,牛奶,支出,30,支付失败,A3',
      '2026-03-05,,书店,基金申购入门,支出,50,支付成功,A7',
      '2026-03-05,,老赵,转账,支出,50,对方已退还,A4',
      '不是日子,,超市,牛奶,支出,30,交易关闭,A5',
      '2026-03-05,,超市,试吃,支出,0.00,支付成功,A6',
      ',,,',
    ],
    { rows: [-12.5, -50], left: [1, 2, 2] },
  ],
  [
    'with refunds that the purchases tell of',
    [
      HEADER,
      '2026-03-06,退款,鞋店,鞋,收入,59,已退款(￥59.00),B3',
      '2026-03-05,购物,鞋店,鞋,支出,199,已退款(￥59.00),B2',
      '2026-03-05,购物,鞋店,伞,支出,299.00(已退款100.00),交易成功,B4',
      '2026-03-04,购物,鞋店,帽子,支出,40,已全额退款,B1',
      '2026-03-04,购物,鞋店,袜子,支出,59,支付成功,B0',
    ],
    { rows: [-140, -199, -59], left: [0, 2, 0] },
  ],
  [
    'with a refund that names its purchase',
    [
      HEADER,
      '2026-03-06,退款,鞋店,退款-鞋,不计收支,89,退款成功,20260305001_1',
      '2026-03-05,购物,鞋店,鞋,支出,178,交易成功,20260305001',
      '2026-03-05,购物,鞋店,鞋,支出,178,交易成功,20260305002',
    ],
    { rows: [-89, -178], left: [0, 1, 0] },
  ],
  [
    'with refunds that name nothing but the shop',
    [
      HEADER,
      '2026-03-08,退款,小店,碗,收入,20,退款成功,C4',
      '2026-03-07,购物,小店,碗,支出,80,支付成功,C3',
      '2026-03-06,退款,小店,杯子,收入,59,退款成功,C2',
      '2026-03-05,购物,小店,杯子,支出,59,支付成功,C1',
    ],
    { rows: [-60], left: [0, 3, 0] },
  ],
  [
    'whose order numbers a spreadsheet has rounded',
    [
      HEADER,
      '2026-03-05,,超市,,支出,12,成功,2.02603E+18',
      '2026-03-05,,超市,,支出,13,成功,2.02603E+18',
      '2026-03-05,,超市,,支出,14,成功,--',
      '2026-03-05,,超市,,支出,14,成功,--',
    ],
    { rows: [-12, -13, -14, -14], left: [0, 0, 0] },
  ],
  [
    'with foreign money, of which only some is told in yuan',
    [
      '交易日期,交易金额,交易币种,入账金额,入账币种,摘要,借贷标志',
      '2026-03-05,30.00,人民币,30.00,人民币,午饭,借',
      '2026-03-06,10.00,美元,72.50,人民币,书,借',
      '2026-03-07,10.00,美元,10.00,美元,书,借',
    ],
    { rows: [-30, -72.5], left: [0, 0, 1] },
  ],
  [
    'of an account for several currencies',
    [
      '交易日期,币种,收入金额,支出金额,余额,附言',
      '2026-03-05,人民币,,30.00,70.00,午饭',
      '2026-03-06,美元,,10.00,90.00,书',
    ],
    { rows: [-30], left: [0, 0, 1] },
  ],
  [
    'whose currency stands beside its sums, and what they come to in yuan',
    [
      '交易日期,账户币种,交易金额,人民币金额,摘要',
      '2026-03-05,人民币,-30.00,30.00,午饭',
      '2026-03-06,美元,-10.00,72.50,书',
    ],
    { rows: [-30, -72.5], left: [0, 0, 0] },
  ],
  [
    'with money out and in, and foreign money in yuan too',
    [
      'Date,Currency Code,Money Out,Money In,CNY Amount,Description',
      '2026-03-05,CNY,30,,,lunch',
      '2026-03-06,USD,10,,72.50,book',
      '2026-03-07,USD,10,,,book',
    ],
    { rows: [-30, -72.5], left: [0, 0, 1] },
  ],
  [
    'whose currency stands in a line above, or is only named there',
    ['账户币种,人民币', '币种', '交易日期,交易金额,摘要', '2026-03-05,-30.00,午饭'],
    { rows: [-30], left: [0, 0, 0] },
  ],
  [
    'of an account in foreign money',
    ['Account currency: USD', 'Date,Amount,Description', '2026-03-05,-30.00,lunch'],
    { rows: [], left: [0, 0, 1] },
  ],
  ...[
    [
      '日期,时间,类型,分类,金额,币种,汇率,折合人民币,计入支出,账户,转入账户,备注,记账人,账本,谁能看到,状态',
      '支出/收入/转账/待确认/被退回',
    ],
    [
      'Date,Time,Type,Category,Amount,Currency,Rate,In yuan,Counts as spent,Account,To account,Note,By,Book,Seen by,Status',
      'Expense/Income/Transfer/To confirm/Declined',
    ],
  ].map(([header = '', words = '']): [string, string[], ReturnType<typeof read>] => {
    // Taken by position, so both languages must list their words in this order.
    const [expense, income, transfer, waits, declined] = words.split('/');
    // 10 USD count as the 72.5 yuan they came to, not as the 36.25 of one's own share. Both
    // transfers are left out for their direction and the declined row as closed, but the one still
    // to be confirmed is kept.
    return [
      'that the app has exported, with the full sum of what was shared',
      [
        header,
        `2026-03-05,09:07,${expense},餐饮,10,USD,7.25,72.5,36.25,,,午饭,安娜,家庭,全家,`,
        `2026-03-05,09:07,${income},工资,100,CNY,,100,0,,,,安娜,家庭,全家,`,
        `2026-03-05,09:07,${transfer},,5,CNY,,5,0,现金,微信,,安娜,家庭,全家,`,
        `2026-03-05,09:07,${transfer},,5,CNY,,5,0,现金,微信,,安娜,家庭,全家,`,
        `2026-03-05,09:07,${expense},购物,4000,CNY,,4000,0,,,,安娜,家庭,全家,${waits}`,
        `2026-03-05,09:07,${expense},购物,5000,CNY,,5000,0,,,,安娜,家庭,全家,${declined}`,
      ],
      { rows: [-72.5, 100, -4000], left: [2, 1, 0] },
    ];
  }),
  [
    'of an account whose card is repaid, with cells that keep a spreadsheet from rounding them',
    [
      '完成时间,借贷标志,金额,摘要',
      '="2026-03-05 08:00",借,="30.00",午饭',
      '2026-03-06,借,900.00,信用卡还款',
      '2026-03-07,退款,20.00,午饭',
    ],
    { rows: [-10], left: [1, 1, 0] },
  ],
  [
    'without a column for the direction, by words and a single minus',
    ['日期,金额,对方', '2026-03-05,-35,公司工资', '2026-03-05,35,公司工资', '2026-03-05,35,超市'],
    { rows: [-35, 35, -35], left: [0, 0, 0] },
  ],
  [
    'where money out carries a minus',
    [
      '交易日期,交易时间,交易金额,摘要',
      '2026-03-05,09:00:00,-35.00,消费',
      '2026-03-06,09:00:00,-20.00,工资卡年费',
      '2026-03-07,09:00:00,500.00,跨行转账',
      '2026-03-08,09:00:00,-800.00,信用卡还款',
      '合计,,-355.00,4 笔',
    ],
    { rows: [-35, -20, 500], left: [1, 0, 0] },
  ],
  [
    'of an English bank, with payments to a card and between own accounts',
    [
      'Date,Description,Amount,Balance',
      '2026-03-05,CREDIT CARD PAYMENT,-640.00,9360.00',
      '2026-03-06,TRANSFER TO OWN SAVINGS,-500.00,8860.00',
      '2026-03-07,ONLINE TRANSFER FROM SAV ...1234,200.00,9060.00',
      '2026-03-08,CHASE CREDIT CRD AUTOPAY,-60.00,9000.00',
      '2026-03-09,CARD PAYMENT TO TESCO,-30.00,8970.00',
      '2026-03-10,TRANSFER TO J SMITH,-20.00,8950.00',
      '2026-03-11,Payment to Chase card ending in 1234,-50.00,8900.00',
    ],
    { rows: [-30, -20], left: [5, 0, 0] },
  ],
  [
    'where only the balance tells',
    [
      '交易日期,交易金额,账户余额,摘要',
      '20260308,800.00,1250.00,网银互联',
      '20260307,50.00,450.00,消费',
      '20260306,400.00,500.00,网银互联',
      '20260305,20.00,100.00,消费',
    ],
    { rows: [800, -50, 400, -20], left: [0, 0, 0] },
  ],
  [
    'of a credit card, where a minus is money back',
    [
      '信用卡账单',
      '交易日期,商户名称,交易类型,交易金额',
      '2026-03-05,鞋店,消费,259.00',
      '2026-03-06,鞋店,退货,-59.00',
      '2026-03-07,书店,退货,-30.00',
      '2026-03-08,自动还款,还款,-900.00',
      '2026-03-09,循环利息,利息,12.34',
    ],
    { rows: [-200, 30, -12.34], left: [1, 1, 0] },
  ],
  [
    'with a column each for money out and in',
    [
      'Transaction Date,Description,Debit,Credit,Balance',
      '03/01/2026,OPENING BALANCE,,,100.00',
      '03/01/2026,TEA,5.00,,95.00',
      '03/14/2026,SALARY,0.00,"1,000.00","1,095.00"',
    ],
    { rows: [-5, 1000], left: [0, 0, 0] },
  ],
  [
    'between tabs, with the directions among the kinds',
    ['日期\t类型\t分类\t金额', '2026-03-05\t支出\t餐饮\t30', '2026-03-05\t收入\t工资\t900'],
    { rows: [-30, 900], left: [0, 0, 0] },
  ],
])('a bill %s', (_, lines, wanted) => expect(read(...lines)).toEqual(wanted));

// The latest day named in the head, 2026-01-05, is the end. 12/30 would lie after it in 2026 and
// so falls in 2025; 01/02 and 0103 fit into 2026.
test('days without a year are those of the period above them', () => {
  const { rows } = parseBillText(
    '账单周期：2025/12/06-2026/01/05\n交易日,商户,金额\n12/30,店,5\n01/02,店,5\n0103,店,5',
  );
  expect(rows.map(({ date }) => date)).toEqual(['2025-12-30', '2026-01-02', '2026-01-03']);
});

test('a row says where the money went, and nothing twice', () => {
  const { rows, source } = parseBillText(
    [
      '支付宝账单',
      `${HEADER},备注`,
      '2026-03-05 9:07,餐饮,超市,超市,支出,12.5,成功,/,市',
      '2026-03-05 09:07,餐饮,超市,超市,支出,12.5,成功,/,市',
      `2026-03-05,餐饮,超市,${'长'.repeat(94)}🎂,支出,12.5,成功,/,/`,
    ].join('\n'),
  );
  expect(source).toBe('alipay');
  // `index` counts lines from 1, with the title and the header. Merchant, product and note repeat
  // each other here, so the remark names the shop once.
  expect(rows[0]).toMatchObject({ index: 3, time: '09:07', remark: '超市', categoryRaw: '餐饮' });
  expect(rows.map(({ occurrence }) => occurrence)).toEqual([0, 1, 0]);
  // A lone "/" is no order number, so the keys come from the fields, and `occurrence` alone tells
  // the first two rows apart.
  expect(new Set(rows.map(billClientKey)).size).toBe(3);
  // This comes to 99 units. The cake takes two, and is left out whole rather than cut in half.
  expect(rows[2]?.remark).toBe(`超市 · ${'长'.repeat(94)}`);
  expect(billSummary(rows)).toMatchObject({ expense: 3, expenseSum: 37.5, income: 0 });
});

test('a row has the same key before and after a part of it came back', () => {
  const bill = ['信用卡账单', '交易日期,商户名称,交易金额', '2026-03-05,鞋店,259.00'];
  const keyIn = (lines: string[]) => parseBillText(lines.join('\n')).rows.map(billClientKey);
  // The refund lowers the amount to 200, but the key is reckoned from the full 259. It adds no row
  // of its own either, or the lists would differ in length.
  expect(keyIn([...bill, '2026-03-06,鞋店,-59.00'])).toEqual(keyIn(bill));
});

// When this fails, the reckoning has changed, and a bill imported again would be booked twice. The
// expected keys must not be adapted to new code.
test('the keys of rows stay what they are in the ledgers', () => {
  const row = { date: '2024-03-05', amount: 12.5, type: 'expense', occurrence: 0 } as BillRow;
  // With an order number, nothing else enters the key, so the fields missing from `row` don't
  // matter.
  expect(billClientKey({ ...row, tradeNo: 'abc' })).toBe('impalkhd1o3f1r1');
  const unnumbered = { ...row, merchant: '超市', remark: '超市', tradeNo: '' };
  // Reckoned from "r:2024-03-05|12.50|expense|超市|超市|0", so the order of the fields and the two
  // decimals count too.
  expect(billClientKey(unnumbered)).toBe('imp13513sj2zsu65');
});
