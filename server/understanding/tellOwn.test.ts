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
  expect(await titleOf('小王还欠我多少')).toBe('「欠款」里没有小王欠你的钱');
  // How much that is in all, cards tell as well.
  await anna.ask('POST', '/cards', { name: '花呗', owed: 40 });
  expect(await titleOf('我还欠多少钱')).toBe('你一共还欠 ¥240.00');
  expect(await titleOf('how much do I owe')).toBe('You still owe in all ¥240.00');
  expect(await titleOf('我欠谁钱')).toBe('你还欠小李 ¥200.00');
  // Cards and what happened have answers of their own.
  for (const text of ['我欠信用卡多少', '老周还了我100', '谁欠谁']) {
    expect(await titleOf(text)).toBeNull();
  }
  expect(await titleOf('谁欠我钱', ben)).toBe('「欠款」里没有人欠你钱');
  const chat = { text: '老周还欠我多少', history: [], lang: 'zh' };
  expect(JSON.stringify(await anna.ask('POST', '/ai/chat', chat))).toContain('老周还欠你 ¥500.00');
});

test('what is open at home is told from the settlement, whoever of the two is asked about', async () => {
  const { anna, ben, entry } = await startHousehold();
  expect(await titleOf('小本欠我多少', anna)).toBe('你和小本不欠彼此');
  await anna.ask('POST', '/records', entry({ amount: 100 }));
  for (const [text, person, title] of [
    ['小本欠我多少', anna, '小本该给你 ¥50.00'],
    ['老公还欠我多少钱', anna, '小本该给你 ¥50.00'],
    ['我欠小本多少', anna, '反过来，小本该给你 ¥50.00'],
    ['how much do I owe 安娜', ben, 'You owe 安娜 ¥50.00'],
  ] as const) {
    expect(await titleOf(text, person), text).toBe(title);
  }
  await anna.ask('POST', '/debts', {
    direction: 'in',
    debtor: '小本',
    total_amount: 70,
    remark: '',
  });
  const { help } = await anna.ask('POST', '/ai/parse-text', { text: '小本欠我多少' });
  expect(help.go).toBe('settlement');
  expect(help.steps).toContain('「欠款」里另外还记着 ¥70.00');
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
  expect(await titleOf('去海南的钱攒了多少了', stranger)).toBe('还没有「去海南」这个目标');
});
