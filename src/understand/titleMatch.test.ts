/*
 * Checks which reminders matchReminders picks out by a few words, first one title at a time, then
 * in a list of mixed states.
 */
import { expect, test } from 'vitest';
import { matchReminders } from './titleMatch';

const reminder = (title: string, status = 'pending') => ({ title, status });

// 水电费 finds 交电费 by the pair 电费 they share, and 开会 finds 会议 only once it is reworded; a title of
// mere punctuation cleans to nothing and is never meant.
test.each([
  ['交房租', '房租到期', true],
  ['交 房 租！', '房租到期', true],
  ['开会', '周五的会议', true],
  ['拿快递', '快递到了', true],
  ['明天交水费', '水费', true],
  ['水电费', '交电费', true],
  ['买菜', '菜场', false],
  ['会', '开会', true],
  ['饭', '吃早餐', false],
  ['交租', '？！', false],
  ['dentist appointment', 'Call the dentist', true],
  ['dentist', 'Pay the rent', false],
])('"%s" means "%s": %s', (hint, title, expected) => {
  expect(matchReminders([reminder(title)], hint)).toHaveLength(expected ? 1 : 0);
});

test('without a hint everything open is meant, and never what is closed or only news', () => {
  const list = [
    ...['pending', 'done', 'sent', 'cancelled'].map((status) => reminder('交费', status)),
    { ...reminder('小本记了 2 笔'), is_notice: true },
  ];
  // The last hint cleans to nothing, so it counts as none.
  for (const hint of [null, undefined, '', ' ？！']) {
    expect(matchReminders(list, hint)).toEqual([list[0], list[2]]);
  }
  expect(matchReminders(list, '交费')).toEqual([list[0], list[2]]);
  expect(matchReminders(null, '交费')).toEqual([]);
});
