/*
 * Tables of Chinese and English sentences check which family member a sentence is bound to, and
 * for whom money counts as spent. The helper turns bare nicknames into a family whose user ids are
 * their places counted from 1. Its first member is the signed-in user, so partner words and
 * pronouns can lead only to the later ones.
 */
import { expect, test } from 'vitest';
import { buildEntities, resolveParty, spentFor } from './party';

const family = (...nicknames: (string | null)[]) =>
  buildEntities(
    nicknames.map((nickname, i) => ({ user_id: i + 1, nickname, username: null, isSelf: i === 0 })),
  );

test.each([
  ['给小美买了花', ['阿强', '小美'], 2, 'name'],
  ['阿强交了电费', ['阿强', '小美'], 1, 'name'],
  ['小美美的生日', ['阿强', '小美', '小美美'], 3, 'name'],
  ['妈的药费', ['阿强', '妈'], 2, 'name'],
  ['林', ['波', '林'], 2, 'name'],
  ['提醒林明天交水费', ['波', '林'], 2, 'name'],
  ['提醒他交水费', ['阿强', '小美'], 2, 'pronoun'],
  ['跟TA说一声', ['阿强', '小美'], 2, 'pronoun'],
  ['提醒他给阿姨打电话', ['阿强', '小美'], 2, 'pronoun'],
  ['给老婆买的', ['阿强', '小美'], 2, 'partner'],
  ['flowers for my wife', ['阿强', '小美'], 2, 'partner'],
])('%s means a member of %j', (text, names, userId, how) => {
  expect(resolveParty(text, family(...names))).toMatchObject({ kind: 'bound', userId, how });
});

// 林 has one character and is no kinship word, so inside 园林 it does not count as the name. In the
// 王阿姨 row the earlier 阿姨 takes the 她 away from 小美.
test.each([
  ['给老公买的', ['阿强']],
  ['Ask A', ['阿强', 'A']],
  ['园林门票 30', ['波', '林']],
  ['其他支出 30', ['阿强', '小美']],
  ['买吉他', ['阿强', '小美']],
  ['王阿姨的菜不新鲜，退了她20', ['阿强', '小美']],
  ['客户的快递我先垫了12，他回头给', ['阿强', '小美']],
  ['给王先生寄样品12', ['阿强', '小美']],
  ['taxi yesterday 38', ['阿强', '小美']],
  ['买菜', ['阿强', '小美']],
  ['  ', ['阿强', '小美']],
])('%s means nobody of %j', (text, names) => {
  expect(resolveParty(text, family(...names))).toBeNull();
});

// What stands right before the name decides: 和 makes 小美 a companion, but in 和朋友给小美买蛋糕 it is 给, so
// she bears the whole.
test.each([
  ['给小美买花 30', 2],
  ['flowers for my wife 30', 2],
  ['和小美看电影 80', null],
  ['coffee with 小美 7.80', null],
  ['dinner with my wife 60', null],
  ['跟她打车 30', null],
  ['和朋友给小美买蛋糕 90', 2],
])('%s was spent for the member %s', (text, userId) => {
  expect(spentFor(text, family('阿强', '小美'))).toBe(userId);
});

test('of several others up to three are offered', () => {
  // Without the signed-in user four are left, and the cut at three drops 丁丁.
  expect(resolveParty('给老婆买的', family('我', '甲甲', '乙乙', '丙丙', '丁丁'))).toEqual({
    kind: 'ambiguous',
    candidates: [
      { userId: 2, name: '甲甲' },
      { userId: 3, name: '乙乙' },
      { userId: 4, name: '丙丙' },
    ],
  });
});

test('a member without any name goes by a number and answers to nothing', () => {
  expect(family(' ', null)[1]).toEqual({ userId: 2, name: '成员2', aliases: [], isSelf: false });
  expect(buildEntities(null)).toEqual([]);
});
