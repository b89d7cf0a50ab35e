/*
 * Covers how a short sentence becomes a reminder: its day, clock time, amount and title, and above
 * all what must be refused. A refusal matters as much as a match, since a wrong reminder would be
 * taken as an answer. The later tests read clock times by themselves and split one sentence into
 * several reminders.
 */
import { expect, test } from 'vitest';
import { clockOf, matchSchedule, matchScheduleMulti } from './schedule';

/**
 * The weekday decides the expected dates: 周四 said on a Thursday means a week later, 周三 is six days
 * ahead, and 这周一 is already over. At ten o'clock the default time of 09:00 has also passed for
 * today.
 */
const thursday = new Date('2026-12-17T10:00+08:00');

// Some refusals hang on a limit: 41 characters are one too many, and 两点 without a part of the day
// could be night or afternoon, while 6点钟 is just late enough to count as morning. 12月15日 would
// roll over to next year, so with a sum and no clock it is taken as spent.
test.each([
  // Days.
  ['今天晚上8点还信用卡', '2026-12-17 20:00', '还信用卡'],
  ['明天下午三点交电费', '2026-12-18 15:00', '交电费'],
  ['大后天去体检', '2026-12-20 09:00', '体检'],
  ['周三开家长会', '2026-12-23 09:00', '开家长会'],
  ['周四开家长会', '2026-12-24 09:00', '开家长会'],
  ['这周六去体检', '2026-12-19 09:00', '体检'],
  ['这周日去体检', '2026-12-20 09:00', '体检'],
  ['这周一请同事喝咖啡', undefined, undefined],
  ['下周一开家长会', '2026-12-21 09:00', '开家长会'],
  ['下周三开家长会', '2026-12-23 09:00', '开家长会'],
  ['下周天开家长会', '2026-12-27 09:00', '开家长会'],
  ['12月1号交房租', '2027-12-01 09:00', '交房租'],
  ['12月17日晚上8点交房租', '2026-12-17 20:00', '交房租'],
  // What stands around the task.
  ['我打算明天去医院复诊。', '2026-12-18 09:00', '医院复诊'],
  ['明天晚上8点提醒我还信用卡', '2026-12-18 20:00', '还信用卡'],
  ['明天记得去医院', '2026-12-18 09:00', '去医院'],
  ['明天下午开会', '2026-12-18 09:00', '开会'],
  ['明天6点钟起床', '2026-12-18 06:00', '起床'],
  ['明天，把书还了', '2026-12-18 09:00', '书还了'],
  ['明天要下午三点交电费', '2026-12-18 15:00', '下午三点交电费'],
  // Refused.
  ['今天交电费', undefined, undefined],
  ['明天花了50', undefined, undefined],
  ['明天的天气', undefined, undefined],
  ['明天天气好', undefined, undefined],
  ['明天真的不想上班', undefined, undefined],
  ['明天下午4点提醒我老伴去拿报告', undefined, undefined],
  ['明天肯定又热得要命', undefined, undefined],
  ['后天', undefined, undefined],
  ['13月1号交房租', undefined, undefined],
  ['明天晚上12点开会', undefined, undefined],
  ['明天七八点出门', undefined, undefined],
  ['明天两点打麻将', undefined, undefined],
  ['明天下午三点开会，两点半提醒我', undefined, undefined],
  ['明天下午3:30开会', undefined, undefined],
  [`明天交电费${'啊'.repeat(36)}`, undefined, undefined],
  ['明天不去爬山了', undefined, undefined],
  ['明天还房贷3万', undefined, undefined],
  ['明天交停车费3块5', undefined, undefined],
  ['明天交房租1,200元', undefined, undefined],
  ['明天交学费一千二', undefined, undefined],
  ['周五晚上见房东，七点半', undefined, undefined],
  ['周三到周五出差', undefined, undefined],
  ['后天停水 提醒我明天接水', undefined, undefined],
  ['周日考试，周六晚上告诉我一声', undefined, undefined],
  ['周一、周三晚上瑜伽课', undefined, undefined],
  ['明天晚八点开会', undefined, undefined],
  ['周五8号下午三点复诊', undefined, undefined],
  // Spent already.
  ['周一交的房租，2800', undefined, undefined],
  ['周一打车42', undefined, undefined],
  ['12月15日买菜56', undefined, undefined],
  ['12月1号订酒店 1600 #三亚', undefined, undefined],
])('%s', (sentence, remindAt, title) => {
  // A refused sentence gives null, which reads here as undefined for both values.
  const reminder = matchSchedule(sentence, thursday)?.reminder;
  expect([reminder?.remind_at, reminder?.title]).toEqual([remindAt, title]);
});

// A number counts as money with a unit, at the very end, or between a paying verb and its object,
// as in 交300电费. The amount then leaves the title, along with a comma left dangling.
test.each([
  ['明天下午三点交电费200', 200, '交电费'],
  ['明天 9点半 交电费 200元', 200, '交电费'],
  ['明天下午3点200元交电费', 200, '交电费'],
  ['明天买2个西瓜', null, '买2个西瓜'],
  ['明天去3号楼开会', null, '3号楼开会'],
  ['明天接G102', null, '接G102'],
  ['明天交300电费', 300, '交电费'],
  ['明天交电费，200', 200, '交电费'],
])('the amount of %s', (sentence, amount, title) => {
  expect(matchSchedule(sentence, thursday)?.reminder).toMatchObject({ amount, title });
});

// At eight the default of nine is still ahead, so the check for a future time can't refuse these.
// Other rules must: a sum after 今天, the ending 付的, and a line with no action in it.
test('what was spent or only said on an early morning is no reminder for nine', () => {
  for (const said of ['今天早饭12', '今天和小雨AA，火锅240我付的', '今天太阳好得很巴适']) {
    expect(matchSchedule(said, new Date('2026-12-17T08:00+08:00')), said).toBeNull();
  }
});

test('a time that was not said is marked as guessed', () => {
  // Both sentences end up at 09:00, so only the flag tells a said time from the default.
  expect(matchSchedule('明天交电费', thursday)?.reminder.time_guessed).toBe(true);
  expect(matchSchedule('明天9点交电费', thursday)?.reminder.time_guessed).toBe(false);
});

// 晚上12点 is null because that hour belongs to the next day. In 三点十一个人 the number counts people, so
// the minutes stay at zero. 买一点 means a little and is skipped, and the search goes on to 下午一点.
test.each([
  ['中午12点', '12:00'],
  ['中午1点', '13:00'],
  ['晚上十一点', '23:00'],
  ['晚上12点', null],
  ['二十点', '20:00'],
  ['二十一点', '21:00'],
  ['25点', null],
  ['三点十五', '03:15'],
  ['三点一刻', '03:15'],
  ['3点5分', '03:05'],
  ['3点5个人吃饭', '03:00'],
  ['三点十一个人吃饭', '03:00'],
  ['改到周三三点', '03:00'],
  ['改到周三一点', '01:00'],
  ['改到一点', '01:00'],
  ['早一点起床', null],
  ['下午3时', '15:00'],
  ['一时忘了', null],
  ['买一点菜，下午一点去', '13:00'],
])('the clock of %s', (text, clock) => {
  expect(clockOf(text)).toBe(clock);
});

// Clauses are tried first; without separators the text is cut at each day word, which also drops
// an opening such as 记一下. A single reminder gives an empty list.
test.each([
  ['明天交电费，后天去体检', ['交电费', '体检']],
  ['明天交电费大后天去体检下周三开会', ['交电费', '体检', '开会']],
  ['记一下：明天交电费后天去体检', ['交电费', '体检']],
  ['明天交电费', []],
])('%s asks for several reminders', (sentence, titles) => {
  expect(matchScheduleMulti(sentence, thursday).map((match) => match.reminder.title)).toEqual(
    titles,
  );
});
