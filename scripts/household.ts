/** Registers a household of two with a year behind it at the running server, for trying things out. */
import { type Ask, join } from '../e2e/api.ts';
import { addDays, addMonths, wallDay } from '../server/values/clock.ts';

/**
 * An empty TALLYBROOK_PORT counts as unset here, since || passes over an empty string as well.
 */
const server = `http://localhost:${process.env.TALLYBROOK_PORT || 8787}`;
/**
 * Counted back from the current month, which is booked too: 12 gives thirteen months, the oldest
 * and the newest of the same name.
 */
const MONTHS = 12;

/** What each of the two spends in a month: the day, the category, the remark and the amount. */
const HIS: [day: number, category: string, remark: string, amount: number][] = [
  [1, '居住', '房租', 3000],
  [3, '餐饮', '午饭', 28],
  [6, '交通', '打车回家', 36.5],
  [12, '通讯', '话费', 59],
  [19, '娱乐', '电影', 90],
  [26, '餐饮', '聚餐 #同事', 188],
];
/**
 * No day in either list goes beyond 28, so each date exists in February, too.
 */
const HERS: typeof HIS = [
  [2, '买菜', '买菜', 76.4],
  [8, '水电', '水电费', 212.3],
  [9, '餐饮', '咖啡', 22],
  [15, '医疗', '买药', 45.8],
  [21, '买菜', '水果 牛奶', 93.2],
  [24, '服装鞋帽', '外套', 299],
];

/**
 * Books one person's months into one account, oldest first and one request at a time. Categories
 * are found by their exact name among those the server lists for this person; a name that isn't
 * there gives an undefined id.
 */
async function book(ask: Ask, spendings: typeof HIS, account: number) {
  const categories: { id: number; name: string }[] = await ask('GET /categories?children=1');
  const idOf = (name: string) => categories.find((category) => category.name === name)?.id;
  const record = (type: string, record_date: string, entry: [string, string, number]) => {
    const [category, remark, amount] = entry;
    // Days compare rightly as text because year, month and day have fixed widths. On the 12th, the
    // current month gets the salary of the 10th and his spendings up to the phone bill of the
    // 12th, but neither cinema nor dinner.
    if (record_date > wallDay()) return;
    const what = { type, amount, remark, record_date, category_id: idOf(category) };
    return ask('POST /records', { ...what, account_id: account, client_key: crypto.randomUUID() });
  };
  for (let back = MONTHS; back >= 0; back--) {
    const month = addMonths(wallDay().slice(0, 7), -back);
    await record('income', `${month}-10`, ['工资', '工资', 9000]);
    for (const [day, ...entry] of spendings) {
      // Without the padding, "2026-03-3" would sort after "2026-03-12" and be taken for a day to
      // come.
      await record('expense', `${month}-${String(day).padStart(2, '0')}`, entry);
    }
  }
}

/** Somebody who isn't registered yet. */
const newPhone = () => `139${String(Math.trunc(Math.random() * 1e8)).padStart(8, '0')}`;

/**
 * Drawn anew at each run, so running it again adds another household instead of signing in to the
 * last one.
 */
const [his, hers] = [newPhone(), newPhone()];
const him = await join(server, his);
/**
 * The code exists only once he has joined, and with it she enters his family instead of starting
 * her own; so these three steps keep their order.
 */
const { inviteCode } = await him('GET /family/me');
const her = await join(server, hers, inviteCode);
await him('PATCH /users/me', { nickname: '小满' });
await her('PATCH /users/me', { nickname: '小雨' });

const bank = await him('POST /accounts', { name: '招行卡', type: 'card', balance: 12000 });
const wallet = await her('POST /accounts', { name: '微信', type: 'other', balance: 800 });
await book(him, HIS, bank.id);
await book(her, HERS, wallet.id);

const soon = (days: number, time: string) => `${addDays(wallDay(), days)} ${time}:00`;
await him('PATCH /family/budget', { month_budget: 6000 });
await him('POST /goals', { title: '去海边', targetAmount: 8000, savedAmount: 2500 });
// The same rent that his list books by hand on the 1st of each month.
await him('POST /recurring', {
  type: 'expense',
  amount: 3000,
  freq: 'monthly',
  day_of_month: 1,
  remark: '房租',
});
await her('POST /savings', {
  title: '应急钱',
  engine: 'A',
  periodDays: 30,
  totalPeriods: 12,
  amount: 500,
});
await her('POST /cards', {
  name: '信用卡',
  bank: '招商银行',
  credit_limit: 20000,
  bill_day: 5,
  repay_day: 25,
  min_payment: null,
});
await her('POST /debts', { direction: 'in', debtor: '老周', total_amount: 500, remark: '' });
await him('POST /reminders', {
  title: '交水电费',
  remark: '',
  remind_at: soon(1, '09:00'),
  client_key: crypto.randomUUID(),
});
await her('POST /reminders', {
  title: '接孩子',
  remark: '',
  remind_at: soon(0, '23:00'),
  client_key: crypto.randomUUID(),
});

console.log(
  `At ${server} there are now 小满 (${his}) and 小雨 (${hers}), both with the password "green tea".`,
);
