/*
 * Feeds written-out bills, payslips and bank messages to guessReceipt and compares the sum,
 * currency, direction, day and shop it finds, then checks when assessOcr accepts a reading. No
 * picture or model takes part: a short string stands for the rows that would have been read. The
 * tables split the checks by field, but the fields hang together. The direction is decided first
 * and handed to the searches for sum, day and shop, so a change to it can move results in several
 * tables.
 */
import { expect, test } from 'vitest';
import { assessOcr, guessReceipt } from './receiptGuess.ts';

/**
 * Rows are parted by a bar with a blank on either side. Two blanks within a row matter too, since
 * shopOn splits cells there. The score is the same for all lines, so their mean is that score;
 * guessReceipt itself looks only at the text.
 */
const linesOf = (text: string, score = 0.9) =>
  text.split(' | ').map((line) => ({ text: line, score }));
/**
 * The day is fixed because dateOn measures against it: later days are dropped, a day without a
 * year is tried in this year and the last, and "yesterday" is counted from it. With the real clock
 * the expected days would drift.
 */
const guess = (text: string) => guessReceipt(linesOf(text), '2026-12-17');

// Null is a result of its own here: readReceiptHere gives up its own reading when there is no sum,
// whereas a wrong sum would go on into the entry.
test.each([
  ['星巴克 | 2026-03-05 12:30 | 合计 ¥38.50 | 现金 50.00 | 找零 11.50', 38.5],
  ['合计：¥1,280.00', 1280],
  ['合计 12800', 12800],
  ['合计 12,800,000', null],
  ['¥25 | 数量 3', 25],
  ['数量 3', null],
  ['合计 | 共享单车 | 面包 6.5', 6.5],
  // A day is no sum, and neither are a count and a phone number.
  ['12-25 合计 9.9', 9.9],
  ['合计 3件 9.90 | 电话 138-1234-5678', 9.9],
  // What was paid counts, not what stood there before or was handed over.
  ['合计 96.30 | 优惠 10.00 | 微信 86.30', 86.3],
  ['应收 17.40 | 实收 20.00 | 找零 2.60', 17.4],
  ['合计 466 | 会员价 399 | 刷卡 399', 399],
  ['应收 30.00元 | 减免 5.00元 | 实收 25.00元', 25],
  ['总金额 53.50 | 医保支付 30.00 | 个人支付 23.50', 23.5],
  ['押金 1000.00 | 消费总额 736.00 | 退还押金 264.00', 736],
  ['Subtotal 13.50 | Tax 8% 1.08 | TOTAL 14.58 | CASH 20.00 | CHANGE 5.42', 14.58],
  ['SUBTOTAL 34.47 | SAVINGS -3.00 | TOTAL 31.47 | POINTS BALANCE 2140', 31.47],
  [
    'Item total 62.00 | Savings 4.00 | Tax 1.37 | Total incl tax 59.37 | Card balance 200.00',
    59.37,
  ],
  ['交易成功 | -128.00 | 订单金额 158.00 | 店铺优惠 -30.00', 128],
  ['应交 265.00 | 实交 300.00 | 找回 35.00', 265],
  ['费用总额 168.00 | 统筹支付 100.80 | 个人账户支付 25.20 | 现金支付 42.00', 42],
  ['SUBTOTAL 45.74 | TAX 0.38 | **** BALANCE 46.12 | GIFT CARD 20.00 | DEBIT 26.12', 46.12],
  ['Eucalyptus 4.50 | Tulips 9.00 | Wrapping 5.00 | Cash 20.00 | Change 1.50', 18.5],
  ['Amount due 77.30 | Tip 18.70 | Total 96.00', 96],
  ['Retail price 48.99 | Insurance paid 33.99 | Your copay 15.00', 15],
  ['个人现金支付：118.50个人自付：98.50个人自费：20.00', 118.5],
  ['小計 ¥1,463 | 消費税 ¥117 | 合計 ¥1,580 | ¥2,000 | ¥420', 1580],
  ['Pullover 49,99 | Socken 39,98 | Summe 89,97 | EC-Karte 89,97 | MwSt 14,36', 89.97],
  ['合计 65.60 | 会员折让 -5.00 | 医保个账 15.00 | 现金/扫码 45.60', 45.6],
  ['Your cashier was SELF 04 | Balance due 53.27 | Store 118 TRM 04', 53.27],
  ['合计 388 | 打折后 360 | 抹零实收 358', 358],
  ['Schnitzel 19,90 | Melange 3,40 | Soda 3,10 | Summe 26,40 | Bar 50,00 | Rückgeld 23,60', 26.4],
  // A word may stand above its figure, also at the end of a line that goes on below.
  ['支付 ¥68.00 | 门市价 | ¥198.00', 68],
  ['消费人民币1,536.00元，剩余额度为 | 28,464.00元', 1536],
  // Rather none than one of several.
  ['房费 328.00 | 早餐 38.00', null],
  ['12月支出 ¥257.30 | 面馆 -45.80 | 超市 -188.00 | 打车 -23.50', null],
])('%s: the sum is %s', (text, amount) => {
  expect(guess(text).amount).toBe(amount);
});

// The order of checks in currencyOn decides these. HK$ and yen marks count even among Chinese
// characters, but 春风面馆 with $38.50 first matches the dollar and then falls back to yuan because of
// its characters. 交易地金额 ends the search before JPY is looked for. In f11.99 plainRows has already
// turned the f into £.
test.each([
  ['BLUE DOOR CAFE | Latte $4.90 | TOTAL $24.90', 24.9, 'USD'],
  ['Cafe Central | Melange 6,20 | Total EUR 12,40', 12.4, 'EUR'],
  ['翠华餐厅 | 合计 HK$86.00', 86, 'HKD'],
  ['春风面馆 | 合计 $38.50', 38.5, undefined],
  ['Blue Bottle | TOTAL 38.50 RMB', 38.5, undefined],
  // The card asks what it was in yuan.
  ['小計 ¥1,463 | 消費税 ¥117 | 合計 ¥1,580', 1580, 'JPY'],
  ['境外消费 ¥1,086.40 | 交易地金额 JPY 22,800', 1086.4, undefined],
  ['THE CROWN | Total £12.40', 12.4, 'GBP'],
  ['Amount paid  f11.99', 11.99, 'GBP'],
  // Where a sign may have been lost in reading, the card asks which it was.
  ['THE CROWN | Fish and chips 9.50 | Total 12.40', 12.4, 'XXX'],
  ['Backhaus Weber | Brezel 2,40 | Summe 2,40', 2.4, 'XXX'],
  ['LUCKY COFFEE | Latte 18.00 | Total 18.00 | WeChat Pay', 18, undefined],
])('%s: the sum is %s %s', (text, amount, currency) => {
  // For yuan guessReceipt leaves the key out, so it reads as undefined here, not null.
  const { amount: sum, currency: money } = guess(text);
  expect([sum, money]).toEqual([amount, currency]);
});

// Direction and sum are checked together because sumOn is given the direction. Rows with
// somebody's own words still count for the direction but not for the sum, so the 1.8 in 商品说明
// 退款-四件套 1.8m床 is no candidate. Broken messages are joined first, which makes 养 and 老金 one word
// again, and $612.o0 becomes $612.00.
test.each([
  ['工资条 | 应发合计 9500.00 | 个税 62.30 | 实发工资 7801.70', 'income', 7801.7],
  ['PAYSLIP | Gross pay 3,200.00 | Tax 420.00 | Net pay 2,600.00', 'income', 2600],
  ['退款到账通知 | 原订单金额 86.00 | 退款金额 36.00', 'income', 36],
  [
    '【市社保中心】张淑珍，您2026年12月养 | 老金2300.00元已于12月15日发放至您的社 | 保卡金融账户，请注意查收。',
    'income',
    2300,
  ],
  ['您尾号2276卡12月21日14:02手机银行收 | 入(陈默)3,000元，余额7,688.45元。', 'income', 3000],
  ['李雷的红包 | 新年快乐 | 200.00元 | 已存入零钱', 'income', 200],
  ['您尾号3321的储蓄卡入账人民币6,500.00元 | 余额18,320.55元', 'income', 6500],
  ['应发  扣款  实发 | 9000.00  750.00  8250.00 | 工资表', 'income', 8250],
  [
    'Gross pay  Taxes | $4,310.00  $1,049.60 | Deductions  Take home | $0.00  $3,260.40',
    'income',
    3260.4,
  ],
  ['Net pay 2,914.62 26,231.58 | Payslip', 'income', 2914.62],
  ['账户余额 8,120.10 | +3,000.00 | 转账', 'income', 3000],
  [
    'Notice of refund, tax year 2025 | Last year you paid $4,310.00 | We sent a refund of $612.o0',
    'income',
    612,
  ],
  ['赔付成功 | ¥30.00 | 订单实付  ¥128.00', 'income', 30],
  ['押金 3500元 | 扣除保洁费 500元 | 实退押金 3000元', 'income', 3000],
  ['家居旗舰店 | +59.00 | 退款成功 | 商品说明  退款-四件套 1.8m床', 'income', 59],
  [
    'Gross pay  3,282.00 | Deductions  750.32 | Year to date | Gross pay  25,446.00  2,531.68 | Net pay  19,614.64',
    'income',
    2531.68,
  ],
  ['工资条 | 本年累计 | 实发  103,535.96 | 本月 | 实发  9,412.36', 'income', 9412.36],
  ['面馆 | -45.80 | 申请退款', 'expense', 45.8],
  ['你发出的红包 | 已领取5/6个，共75.20/90.00元', 'expense', 90],
  ['无赔款优待 -135.00 | 应缴保费 2,150.00', 'expense', 2150],
  ['红包详情 | 你发出的红包 | 100.00元', 'expense', 100],
  ['阿杰发出的红包 | 3.66元 | 已存入零钱', 'income', 3.66],
  ['Refund | CANDLE -19.80 | TOTAL -39.60 | VISA 39.60', 'income', 39.6],
  ['改签成功 | 原票价 69.00 | 新票价 142.00 | 补差价 73.00', 'expense', 73],
  ['对方银行已入账 | 收款账号  6222 *****  8830 | 转账金额  2,400.00元', 'expense', 2400],
  ['购买成功 | 到账580书币 | 支付金额  58.00元', 'expense', 58],
  ['买家已付款 | 实付款  ¥166.00', 'expense', 166],
  ['Bottle refund 46 @ 0.10  -4.60 | Total  $148.20', 'expense', 148.2],
  ['李雷已收款 | ¥600.00 | 收款时间 2026-12-14', 'expense', 600],
  ['个人自付 1,862.40 | 预交金 5,000.00 | 应退 3,137.60', 'expense', 1862.4],
  ['押金 1000.00 | 消费合计 688.00 | 应退 312.00', 'expense', 688],
  ['服装店 | 合计 299.00 | 七天内可退款', 'expense', 299],
  ['TOTAL 59.98 | Items can be refunded within 30 days', 'expense', 59.98],
  ['合计 45.60 | 微信支付 45.60 | 积分入账 45', 'expense', 45.6],
  ['票价 45.00 | 退票说明：可全额退款，退款金额原路退回，预计1-7个工作日到账', 'expense', 45],
  ['扫码付款 | 收款方 老李水果 | 付款金额 ¥23.50', 'expense', 23.5],
])('%s: %s of %s', (text, type, amount) => {
  expect(guess(text)).toMatchObject({ type, amount });
});

// The heaviest day wins, and the later one on a tie. Example: 12-30 has not come in 2026, so it
// means 2025-12-30; words about payment give it at most 2, and being over 270 days old takes 2
// away, leaving at most 0. 预订时间 adds nothing to 2026-12-10, but its year adds 0.5, so that day
// wins.
test.each([
  ['12-25 | 合计 9.9', '2025-12-25'],
  ['12/17 | 合计 9.9', '2026-12-17'],
  ['3月8 | 合计 9.9', '2026-03-08'],
  ['13-05 | 合计 9.9', null],
  ['138-1234-5678 | 合计 9.9', null],
  ['2026.13.40 | 合计 9.9', null],
  ['2026年12月1日', '2026-12-01'],
  // The blank before the time is often lost.
  ['2026-12-1110:26', '2026-12-11'],
  ['Order221015/12/2026', '2026-12-15'],
  ['Invoice007711December2026', '2026-12-11'],
  ['场次 2026-12-24 19:40 | 购买时间 2026-12-10 14:02', '2026-12-10'],
  ['入住日期 2026-10-04 | 离店日期 2026-10-06', '2026-10-06'],
  ['抄表日期 2026-11-28 | 缴费时间 2026-12-05 20:10', '2026-12-05'],
  ['下单时间 2026-12-01 22:10 | 付款时间 2026-12-03 08:01', '2026-12-03'],
  ['付款时间 2026-12-01 | 退款成功 | 退款时间 2026-12-05', '2026-12-05'],
  ['Pay period: 01/12/2026 - 16/12/2026 Pay date: 15/12/2026', '2026-12-15'],
  ['抄表日期  缴费日期 | 2026-12-02  2026-12-09', '2026-12-09'],
  ['Due by 16 Dec 2026 | Payment received | 9 Dec 2026', '2026-12-09'],
  ['Departure Dec 14, 2026 | Copy printed: December 16, 2026 | Dec 15  Visa  374.78', '2026-12-15'],
  ['Thursday 17 December | Northgate Bank  Yesterday, 16:05', '2026-12-16'],
  ['发出时间 2026-12-12 22:48 | 领取时间 2026-12-13 08:20', '2026-12-12'],
  ['10 December 2026 | Dear customer | On 1 December 2026 we paid', '2026-12-01'],
  ['16 Dec 2026 | Amount paid | Billing period  11 Dec - 17 Jan', '2026-12-16'],
  [
    '【滨海银行】您尾号6108的信用卡12月 | 14日15:39在百货消费428.60元，可用额度 | 18,571.40元。',
    '2026-12-14',
  ],
  ['在线支付 1,076.00 | 12-30  498.00 | 预订时间 2026-12-10 18:20', '2026-12-10'],
  ['交易日  2026-12-08 | 卡号 6108 | 记账  2026-12-10', '2026-12-08'],
  ['已付款 | 出发 2027-01-20', null],
  ['11/20/2026 08:41 AM', '2026-11-20'],
  ['09/12/2026 18:03', '2026-12-09'],
  ['26-12-09 07:33', '2026-12-09'],
  ['Tue 8 Dec 10:31', '2026-12-08'],
  ['Dec3,202619:22', '2026-12-03'],
])('%s: the day is %s', (text, date) => {
  expect(guess(text).date).toBe(date);
});

test('a bill becomes a sentence as somebody would type it', () => {
  // 账单详情 is passed over as a title, and the sum is joined as a number, so 38.50 becomes 38.5.
  expect(guess('账单详情 | 春风面馆 | 2026-03-05 12:30 | 合计 ¥38.50')).toMatchObject({
    merchant: '春风面馆',
    sentence: '春风面馆 2026-03-05 38.5',
  });
  // 面包 is only a cell beside a figure, and such a cell counts as a shop only if it holds a word
  // like 店 or 超市.
  expect(guess('合计 | 面包 6.5')).toMatchObject({ merchant: null, sentence: '6.5' });
  // Without a sum or a day no shop is looked for, even though this row would pass as one.
  expect(guess('春风面馆')).toMatchObject({ merchant: null, sentence: '', raw: '春风面馆' });
});

// A kind of business outweighs position: 中国石化文三路加油站 comes after its label further down, yet beats
// 中国建设银行 in the first row. 南山路店 is left out as a mere branch, so 老灶火锅 stands. The row 付款方  孙浩 is
// only kept because money came in; otherwise the payer is the user.
test.each([
  ['退款成功 | +299.00 | 退款-云朵母婴店', '云朵母婴店'],
  ['你已收款，资金已存入零钱 | ¥500.00 | 付款方  孙浩', '孙浩'],
  ['Your refund | Hi Emma, | $34.99 | Birch & Lane', 'Birch & Lane'],
  ['出租汽车统一票据 | 杭州市 | 单位  顺行出租汽车公司 | 实收金额  35.00元', '顺行出租汽车公司'],
  ['转账成功 | ¥3,200.00 | 人民币叁仟贰佰元整 | 收款人  赵国强', '赵国强'],
  ['老灶火锅 | 南山路店 | 实收  354.00', '老灶火锅'],
  ['Severn Vale Water  My account | Meter readings | Total  122.25', 'Severn Vale Water'],
  ['You spent £27.30 at Olive & Thyme. Your | balance is £318.44', 'Olive & Thyme'],
  ['停车缴费 | 万和停车场  沪B66K21 | 实收 10.00', '万和停车场'],
  [
    '中国建设银行 | 账户交易提醒 | 交易商户  中国石化文三路加油站 | 交易金额  320.00元',
    '中国石化文三路加油站',
  ],
  ['< Visa | $42.16 | Target | Total  $42.16', 'Target'],
])('%s: the shop is %s', (text, merchant) => {
  expect(guess(text).merchant).toBe(merchant);
});

test('few lines and unsure ones are not good enough', () => {
  // Blank lines are dropped before counting, so this is nothing read, not a poor reading.
  expect(assessOcr(linesOf(' '))).toBe('none');
  expect(assessOcr(linesOf('a | b'))).toBe('blurry');
  expect(assessOcr(linesOf('a | b | c', 0.4))).toBe('blurry');
  // Both limits are inclusive: three lines with a mean of exactly 0.5 pass.
  expect(assessOcr(linesOf('a | b | c', 0.5))).toBe('ok');
});
