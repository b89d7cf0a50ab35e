import { monthText } from './days';
import { fill, getLocale } from './i18n';

/**
 * What the server writes into notices, cards and reminders, in English; it writes in Chinese itself.
 * What stands in a mark of the Chinese text takes its place in the English one.
 */
const ENGLISH: readonly (readonly [zh: string, en: string])[] = [
  // Notices
  ['{who}记了一笔 {sum}，等你确认', '{who} recorded {sum}, waiting for your OK'],
  ['{who}导入了 {n} 笔大额，等你确认', '{who} imported {n} large entries, waiting for your OK'],
  ['{who}今天记了 {n} 笔', '{who} recorded {n} [entry|entries] today'],
  ['{sum}，等你点头才入账。', '{sum}, counts once you agree.'],
  ['等你点头才入账。', 'Counts once you agree.'],
  ['{time} 就该办了。', 'Was due on {time}.'],
  ['{who}请你办一件事', '{who} asks you to see to something'],
  ['{who}替你办好了一件事', '{who} ticked off a reminder of yours'],
  ['{who}取消了你的提醒', '{who} cancelled a reminder of yours'],
  ['{who}改了你的提醒时间', '{who} moved a reminder of yours'],
  ['这个月的预算用过头了', 'Over the budget'],
  ['这个月的预算快用完了', 'Budget nearly used up'],
  ['多出 {sum}，还有 {n} 天。', '{sum} over, {n} day[s] to go.'],
  ['还剩 {sum}，还有 {n} 天。', '{sum} left for {n} day[s].'],
  ['「{goal}」攒到了', '“{goal}” is reached'],
  ['目标 {sum}，到了。', 'Goal of {sum}: reached.'],
  ['该还{who}钱了', 'Time to pay {who} back'],
  ['{who}该还你钱了', '{who} should pay you back'],
  ['「{card}」该还款了', '“{card}” wants to be repaid'],
  ['「{plan}」该还一期了', '“{plan}”: a period is due'],
  ['还差 {sum}，{day} 到期。', '{sum} to go, due {day}.'],
  ['「{plan}」该存一期了', '“{plan}”: time to save'],
  ['{day} 这一期，存了就记一下。', 'For {day}. Note it once it’s saved.'],
  ['去看看', 'Take a look'],
  ['去办', 'See to it'],
  ['看预算', 'Budget'],
  ['看看', 'Look'],
  // Cards of the home
  ['{month} 月一共花了 {sum}', 'Spent {sum} in {month}'],
  ['{n} 笔。', '{n} [entry|entries].'],
  ['看数据', 'See figures'],
  // The monthly letter
  [
    '支出按已入账的算，减去退款；转账和借还不算在内。',
    'Spending counts what is booked, less refunds; transfers, loans and repayments don’t count.',
  ],
  ['一笔账有几个标签的，每个标签都算上它。', 'An entry with several tags counts for each of them.'],
  // What she says first
  [
    '「{title}」过了点还没打勾，今晚要办吗？',
    '“{title}” is past its time and not ticked off. Tonight?',
  ],
  [
    '今天还没听你说过一笔。想说的话，我在。',
    'I haven’t heard of a single entry today. I’m here if you like.',
  ],
  // How she stands with the user, and what she remembers
  [
    '这个月你纠正过我 {n} 次，我先少说，多听。',
    'You corrected me {n} time[s] this month. I’ll say less and listen more.',
  ],
  [
    '上个月你纠正过我 {before} 次，这个月 {n} 次。',
    'You corrected me {before} time[s] last month, and {n} time[s] this month.',
  ],
  ['这个月你还没纠正过我。', 'You haven’t corrected me this month.'],
  [
    '这个月你纠正过我 {n} 次，我记着。',
    'You corrected me {n} time[s] this month. I keep that in mind.',
  ],
  ['我不猜你的心情，你说了我才知道。', 'I don’t guess your mood. I know it when you tell me.'],
  [
    '今天你的话改了又改。不急，慢慢说。',
    'You rewrote your words a lot today. No hurry, take your time.',
  ],
  ['今天你说话跟平常一样。', 'You sound the way you always do today.'],
  [
    '记得的事会慢慢变淡。不想留的，在「糯糯的记忆」里删掉就好。',
    'Memories fade slowly. Delete what you don’t want kept in “Pemmo remembers”.',
  ],
  [
    '长期记忆关着，这家店没记住。要记的话，先在「糯糯的记忆」里打开。',
    'Long-term memory is off, so this place wasn’t remembered. You can turn it on in “Pemmo remembers”.',
  ],
  // Notes
  ['(无标题)', '(Untitled)'],
  ['(这段内容损坏了，打不开)', '(This part is damaged and can’t be opened)'],
  // How a phrase is recorded
  ['支出', 'Expense'],
  ['收入', 'Income'],
  ['记一笔', 'An entry'],
  // Groups
  ['说好 {n} 个人，还差 {m} 个', '{n} [person|people] expected, {m} still to come'],
  ['你已经退出这个团，账还能看。', 'You have left this group; you can still look at it.'],
  ['这个团已经撤销，账还能看。', 'This group was revoked; you can still look at it.'],
  [
    '退出了。还没结清的钱还在，结清后在这里说一声。',
    'You have left. What you still owe stays; say so here once it is paid.',
  ],
  ['退出了，账还能看。', 'You have left; you can still look at it.'],
  ['撤销了。账和份额都在，随时能回看。', 'Revoked. Records and shares stay; look back anytime.'],
  // Kinds of accounts
  ['现金', 'Cash'],
  ['银行卡/信用卡', 'Bank or credit card'],
  ['借款', 'Loan'],
  ['其他', 'Other'],
];

/** What it notes in the ledger with a payment. Elsewhere people write such words themselves. */
const NOTED: typeof ENGLISH = [
  ['刷卡', 'Paid by card'],
  ['还款', 'Repayment'],
  ['借款', 'Loan'],
  ['还给{who}', 'Paid back to {who}'],
  ['{who}还款', 'Paid back by {who}'],
  ['{plan} 第 {n}/{months} 期', '{plan}, period {n} of {months}'],
  ['还{card}', 'Repaid {card}'],
  ['收回垫款 · {who}', 'Got back from {who}'],
];

const patternsOf = (texts: typeof ENGLISH) =>
  texts.map(([zh, en]) => {
    const pattern = zh.replace(/[.?/()]/g, '\\$&').replace(/\{(\w+)\}/g, '(?<$1>.+?)');
    return [new RegExp(`^${pattern}$`, 's'), en] as const;
  });

const PATTERNS = patternsOf(ENGLISH);
const NOTED_PATTERNS = patternsOf(NOTED);

/** A text of the server in the language in force; what people have written themselves stays. */
export const serverText = (text: string) => inForce(text, PATTERNS);

/** The same for the remark of a payment. */
export const notedText = (text: string) => inForce(text, NOTED_PATTERNS);

function inForce(text: string, patterns: typeof PATTERNS): string {
  if (getLocale() !== 'en') return text;
  for (const [pattern, english] of patterns) {
    const found = pattern.exec(text);
    if (!found) continue;
    const { month, ...values } = found.groups ?? {};
    return fill(english, { ...values, ...(month && { month: monthText(Number(month)) }) });
  }
  return text;
}
