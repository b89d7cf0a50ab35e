/*
 * Settles which sentences open a page, with what filled in, and which don't. The parser gives a
 * command or null; a command is then held until the sheet of the same page takes it. What waits is
 * module state, so the last test ends by taking it out again.
 */
import { expect, test } from 'vitest';
import { parsePageCommand, setPendingPageCommand, takePendingPageCommand } from './pageCommand';

// A sum may carry a unit, as 1.5万 is 15,000 and 2w is 20,000, while the 3 of 第3期 and the 1234 of
// 尾号1234 are no sums.
test.each([
  ['导出账本', { page: 'export' }],
  ['备份一下', { page: 'export' }],
  ['帮我加一个招行账户', { page: 'accounts', name: '招行' }],
  ['新建一个建设银行账户', { page: 'accounts', name: '建设银行' }],
  ['支付宝账号在哪', { page: 'accounts', name: '支付宝' }],
  ['信用卡账户', { page: 'accounts', name: '信用卡' }],
  ['新建账户', { page: 'accounts' }],
  ['新建招行账户5000', { page: 'accounts' }],
  ['借给弟弟2000，支付宝转的', { page: 'debts', amount: 2000, name: '弟弟', direction: 'out' }],
  ['打开我的账户', { page: 'accounts' }],
  ['打开账户管理', { page: 'accounts' }],
  ['还招行信用卡3000', { page: 'cards', amount: 3000, hint: '招行' }],
  ['信用卡还款 2,000.50', { page: 'cards', amount: 2000.5 }],
  ['还卡1.5万', { page: 'cards', amount: 15_000 }],
  ['刷卡3.5K', { page: 'cards', amount: 3500 }],
  ['还卡0', { page: 'cards' }],
  ['还信用卡第3期500', { page: 'cards', amount: 500 }],
  ['还尾号1234信用卡500', { page: 'cards', amount: 500 }],
  ['借给小王500块', { page: 'debts', amount: 500, name: '小王', direction: 'out' }],
  ['借了老王2w', { page: 'debts', amount: 20_000, name: '老王', direction: 'in' }],
  ['小王还款200', { page: 'debts', amount: 200, hint: '小王', direction: 'in' }],
  ['谁欠我钱', { page: 'debts' }],
])('%s', (line, command) => {
  expect(parsePageCommand(line)).toEqual({ amount: null, name: null, hint: null, ...command });
});

test.each([
  '欠款看看',
  '帮我还浦发卡两千',
  '午饭30刷卡',
  '今天晚上8点还信用卡',
  '提醒我还钱',
  '朋友还钱200',
  '小王还钱两百',
  '小王还钱给我500',
  '房贷还款3000',
  '游戏账号续费30',
  '买备份硬盘500',
  '记一笔 还款 小王 120 元',
  `借给小王${'好'.repeat(13)}`,
  '',
])('%j is no command', (line) => {
  expect(parsePageCommand(line)).toBeNull();
});

// Asking for debts first must leave the cards command in place; toBe checks that the very same
// object comes back.
test('a command waits for its own sheet and is taken once', () => {
  const command = { page: 'cards', amount: 5, name: null, hint: null } as const;
  setPendingPageCommand(command);
  expect(takePendingPageCommand('debts')).toBeNull();
  expect(takePendingPageCommand('cards')).toBe(command);
  expect(takePendingPageCommand('cards')).toBeNull();
});
