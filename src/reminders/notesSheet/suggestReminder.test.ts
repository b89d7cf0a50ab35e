/*
 * Checks which notes yield a reminder and which day and time are read from them, with a fixed now,
 * since words such as 明天 and 下周一 depend on it.
 */
import { expect, it } from 'vitest';
import { suggestReminder } from './suggestReminder';

const WEDNESDAY = new Date('2026-12-16T11:00+08:00');
const SUNDAY = new Date('2026-12-20T11:00+08:00');
const MONDAY = new Date('2026-12-21T11:00+08:00');

// Without a day, or with a bare hour from 8 to 12, the time stays null but the reminder is still
// suggested. 下周天 on Wednesday gives 2 - 7 - 6 = -11, eleven days ahead: the 27th. 晚上12点 belongs to
// the night, so it falls on the following date.
it.each([
  ['明天下午3点去接孩子', '2026-12-17 15:00'],
  ['明天3点去接孩子', '2026-12-17 03:00'],
  ['明天8点开会要带电脑', null],
  ['明天早上8点开会要带电脑', '2026-12-17 08:00'],
  ['下周一交报告 下午两点半', '2026-12-21 14:30'],
  ['下周天 早上9点 接机', '2026-12-27 09:00'],
  ['周三去医院 上午十点', '2026-12-16 10:00'],
  ['礼拜五 下午五点 还书', '2026-12-18 17:00'],
  ['3/5 晚上7点半 约饭', '2027-03-05 19:30'],
  ['4月31日 下午2点 办证', '2027-05-01 14:00'],
  ['12月25日 下午3点 送礼物', '2026-12-25 15:00'],
  ['明天中午1点 取快递', '2026-12-17 13:00'],
  ['明天二十三点 回电话', '2026-12-17 23:00'],
  ['明天晚上12点 抢票要准时', '2026-12-18 00:00'],
  ['明天下午3时去接孩子', '2026-12-17 15:00'],
  ['今天和明天 下午3点 去银行', '2026-12-17 15:00'],
  ['明天去买一点水果', null],
  ['明天 3点70分 打电话', null],
  ['下周末 下午3点 看电影', null],
  ['提醒我 下午3点', null],
])('%s asks for a reminder at %s', (note, remindAt) => {
  expect(suggestReminder(note, WEDNESDAY)).toEqual({ title: note, remindAt });
});

// 下周一 is one day away on Sunday (6 - 7 - 0) but seven on Monday (0 - 7 - 0); a plain weekday can
// mean today.
it.each([
  ['下周一 下午3点 开会要早到', SUNDAY, '2026-12-21'],
  ['周日 下午3点 去公园', SUNDAY, '2026-12-20'],
  ['下周一 下午3点 开会要早到', MONDAY, '2026-12-28'],
  ['周一 下午3点 去公园', MONDAY, '2026-12-21'],
])('%s, written on %s, means %s', (note, now, day) => {
  expect(suggestReminder(note, now)?.remindAt).toBe(`${day} 15:00`);
});

// In order: money spent, a price despite 去 and 买, too short, no word for a task, and empty.
it.each(['今天花了50块', '去超市买菜 30元', '要买', '天气真好呀', ''])(
  '"%s" asks for none',
  (note) => {
    expect(suggestReminder(note, WEDNESDAY)).toBeNull();
  },
);

it('reads the beginning of a long note', () => {
  // The line break and space become one space, so the 200 characters read end just before 明天.
  const note = `${'买'.repeat(199)}\n 明天`;
  expect(suggestReminder(note)).toEqual({ title: '买'.repeat(40), remindAt: null });
});
