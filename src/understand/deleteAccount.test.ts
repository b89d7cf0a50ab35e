/*
 * Holds asksToDeleteAccount to Chinese and English lines it must accept and to near misses it must
 * turn down.
 */
import { expect, test } from 'vitest';
import { asksToDeleteAccount } from './deleteAccount';

test('only the account with this app is meant, none of the money', () => {
  const asking = [
    '注销账号',
    '我想注销账号。',
    '怎么注销我的帐号？',
    '注销',
    '删除我的账号',
    '帮我注销账户',
  ];
  const english = ['Delete my account', 'How do I delete my account?', 'please close my account.'];
  // 删除账户 is refused though 注销账户 passes, as 删除 needs 账号 or 帐号 after it.
  const others = [
    '注销信用卡',
    '注销工行账户',
    '删除账户',
    '账号',
    '注销公司花了200',
    '提醒我注销账号',
    '游戏账号续费30',
    'delete my bank account',
    'close the cash account',
  ];
  // Filtering keeps just the misjudged lines, so a failure names them.
  expect([...asking, ...english].filter((line) => !asksToDeleteAccount(line))).toEqual([]);
  expect(others.filter(asksToDeleteAccount)).toEqual([]);
});
