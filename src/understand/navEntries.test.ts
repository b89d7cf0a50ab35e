/*
 * Checks by tables of sample lines which screen a line opens, spoken or typed, and which one small
 * talk merely suggests. The expected value is the entry's key, or undefined where nothing may
 * open. The names themselves are tested too, since the lookup depends on their being unique.
 */
import { expect, test } from 'vitest';
import {
  looksLikeNavAsk,
  NAV_ENTRIES,
  parseOpenCommand,
  suggestNavFromChat,
  withinOneEdit,
} from './navEntries';

test('no two entries share a name', () => {
  const aliases = NAV_ENTRIES.flatMap((entry) => [...entry.aliases, ...entry.english]);
  // The lookup is a map by name, in which a later duplicate would replace the earlier entry.
  expect(new Set(aliases).size).toBe(aliases.length);
});

test('every name opens its own entry, alone and in a command', () => {
  for (const entry of NAV_ENTRIES) {
    for (const alias of entry.aliases) {
      expect(parseOpenCommand(alias), alias).toBe(entry);
      // The words around the name come off one at a time, 帮我, then 打开, and 吧 at the end, with a
      // lookup after each cut.
      expect(parseOpenCommand(`帮我打开${alias}吧！`), alias).toBe(entry);
    }
  }
});

// What is left after the asking words must be a name as a whole, so a sentence that merely begins
// with Budget opens nothing.
test.each([
  ['On-device models', 'sheet:models'],
  ['Open the chat log, please', 'sheet:chatlog'],
  ['Show me our budget', 'sheet:budget'],
  ["Where's my calendar?", 'sheet:calendar'],
  ['Open Things at home', 'sheet:cases'],
  ['open her and me', 'sheet:relation'],
  ['Budget for the trip is gone', undefined],
  ['open a bottle', undefined],
])('"%s" opens %s', (line, key) => {
  expect(parseOpenCommand(line)?.key).toBe(key);
});

// Typed lines get two more chances. 我家的账单 ends in a name behind three characters, where four are
// allowed, and 信用咔 is one character off 信用卡. 我的分 is one short of both 我的分期 and 我的分类, and such a
// tie opens nothing. The last line has 21 characters, one over the limit.
test.each([
  // Said or typed.
  ['帮我打开信用卡页面', 'sheet:cards', 'sheet:cards'],
  ['去看看我的日程吧', 'sheet:calendar', 'sheet:calendar'],
  ['我想看看统记', 'tab:stats', 'tab:stats'],
  ['信用卡片', 'sheet:cards', 'sheet:cards'],
  ['带我去「家庭设置」', 'sheet:family', 'sheet:family'],
  ['这个月预算', 'sheet:budget', 'sheet:budget'],
  ['本月账单', 'tab:records', 'tab:records'],
  ['账单在哪里？', 'tab:records', 'tab:records'],
  ['跟小雨结一下', 'sheet:settlement', 'sheet:settlement'],
  ['我和老婆算算账吧', 'sheet:settlement', 'sheet:settlement'],
  ['跟房东结一下房租', undefined, undefined],
  // Typed only.
  ['我家的账单', undefined, 'tab:records'],
  ['信用咔', undefined, 'sheet:cards'],
  ['明天的日程', undefined, 'sheet:calendar'],
  // Neither.
  ['我的分', undefined, undefined],
  ['我不想看账单', undefined, undefined],
  ['明天开会提醒', undefined, undefined],
  ['取消快递提醒', undefined, undefined],
  ['新建提醒', undefined, undefined],
  ['这个月支出分类', undefined, undefined],
  ['分类管理', 'sheet:categories', 'sheet:categories'],
  ['周三开会提醒', undefined, undefined],
  ['五十元存钱', undefined, undefined],
  ['上周的流水', undefined, undefined],
  ['上个月的账单', undefined, undefined],
  ['这个月钱都花哪了', undefined, undefined],
  ['打开账单看看多少', undefined, undefined],
  ['打开aa', undefined, undefined],
  ['', undefined, undefined],
  [`打开${'我'.repeat(17)}账单`, undefined, undefined],
])('%s opens %s when said, %s when typed', (line, said, typed) => {
  expect(parseOpenCommand(line)?.key).toBe(said);
  expect(parseOpenCommand(line, 'text')?.key).toBe(typed);
});

// A swap counts as two edits: abc and acb part at the second character, and the rests behind it, c
// and b, differ.
test.each([
  ['ab', 'ab', true],
  ['ab', 'abc', true],
  ['abc', 'bc', true],
  ['abc', 'axc', true],
  ['abc', 'acb', false],
  ['ab', 'abcd', false],
  ['abcd', 'xbc', false],
])('%s and %s are within one edit: %s', (a, b, near) => {
  expect(withinOneEdit(a, b)).toBe(near);
});

// Between names of equal length the later in the line wins: 账本 over 预算. 查一下 counts as a question
// about money, 家庭财报 has no word for looking, and the chat itself is never suggested.
test.each([
  ['我想看家庭财报', 'sheet:reports'],
  ['查预算和账本', 'tab:records'],
  ['看看聊天记录', 'sheet:chatlog'],
  ['open her and me', 'sheet:relation'],
  ['show me the chat', undefined],
  ['see you at home', undefined],
  ['查一下信用卡', undefined],
  ['家庭财报', undefined],
  ['找糯糯聊天', undefined],
])('%s suggests %s', (line, key) => {
  expect(suggestNavFromChat(line)?.key).toBe(key);
});

test('a question about money is no question for a screen', () => {
  expect(['账单在哪', '怎么进家庭', '我花了多少', ''].map(looksLikeNavAsk)).toEqual([
    true,
    true,
    false,
    false,
  ]);
});
