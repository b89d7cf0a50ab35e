import { expect, test } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';

const { anna, ben, stranger } = await startHousehold();

const titleOf = async (text: string, person = anna) => {
  const { help } = await person.ask('POST', '/ai/parse-text', { text });
  return help?.tells ? help.title : null;
};

test('who owes whom is told from one’s own debts, also in the chat', async () => {
  expect(await titleOf('谁欠我钱')).toBe('「欠款」里没有人欠你钱');
  const lend = (debtor: string, total_amount: number, direction = 'in') =>
    anna.ask('POST', '/debts', { direction, debtor, total_amount, remark: '' });
  await lend('老周', 500);
  expect(await titleOf('谁欠我钱')).toBe('老周还欠你 ¥500.00');
  await lend('Tom', 90);
  await lend('小李', 200, 'out');
  expect(await titleOf('谁欠我钱')).toBe('他们一共还欠你 ¥590.00');
  expect(await titleOf('老周还欠我多少')).toBe('老周还欠你 ¥500.00');
  expect(await titleOf('how much does Tom owe me')).toBe('Tom still owes you ¥90.00');
  expect(await titleOf('我欠谁钱')).toBe('你还欠小李 ¥200.00');
  // Cards, others and what happened have answers of their own.
  for (const text of ['我欠信用卡多少', '小王还欠我多少', '老周还了我100', '谁欠谁']) {
    expect(await titleOf(text)).toBeNull();
  }
  expect(await titleOf('谁欠我钱', ben)).toBe('「欠款」里没有人欠你钱');
  const chat = { text: '老周还欠我多少', history: [], lang: 'zh' };
  expect(JSON.stringify(await anna.ask('POST', '/ai/chat', chat))).toContain('老周还欠你 ¥500.00');
});

test('what was saved for something is told by its goal', async () => {
  const goal = { targetAmount: 8000, savedAmount: 1200, dueDate: '', note: '' };
  await anna.ask('POST', '/goals', { ...goal, title: '去海南' });
  await anna.ask('POST', '/goals', { ...goal, title: 'Trip to Lisbon', savedAmount: 8000 });
  expect(await titleOf('去海南的钱攒了多少了')).toBe('「去海南」攒了 ¥1,200.00');
  expect(await titleOf('how much have I saved for Lisbon', ben)).toBe(
    '¥8,000.00 saved for “Trip to Lisbon”',
  );
  expect(await titleOf('这个月攒了多少钱')).toBeNull();
  expect(await titleOf('去海南的钱攒了多少了', stranger)).toBeNull();
});
