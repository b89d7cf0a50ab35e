/*
 * Takes recurring rules through their life: set, run, changed, stopped, moved to another family.
 * Requests of the household's members change the rules, `on` sets the clock and calls `runRules`
 * until nothing is due, and the dates of the entries are compared with the expected ones. The
 * clock starts on Thursday, 15 January 2026, and since a new rule never begins on the day it is
 * set, one for Thursdays or for the 15th first runs a week or a month later.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startHousehold } from '../../ledger/testHousehold.ts';
import { runRules } from './recurring.ts';

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-01-15T10:00:00+08:00') });
});
afterEach(() => vi.useRealTimers());

async function start() {
  const house = await startHousehold();
  const { anna, services } = house;
  const rules = () => anna.ask('GET', '/recurring');
  /** Lets the server work on a day, and gives the entries of all days, oldest first. */
  const on = async (day: string) => {
    vi.setSystemTime(new Date(`${day}T00:00:10+08:00`));
    // One call books at most 20 rules and moves each by a single date, so a rule that is three
    // months behind needs three calls, and a last one to find nothing due.
    while (runRules(services));
    const entries = await anna.ask('GET', '/records?sort=date_asc');
    return entries.map((entry: { record_date: string }) => entry.record_date);
  };
  return { ...house, rules, on };
}

const RENT = { type: 'expense', amount: 3000, freq: 'monthly', remark: '房租', day_of_month: 31 };

test('an entry is booked on each of its days, once, however long the server was off', async () => {
  const { anna, ben, stranger, rules, on } = await start();
  await anna.ask('POST', '/recurring', RENT);
  const milk = { type: 'expense', amount: 12, freq: 'weekly', remark: '', day_of_week: 4 };
  await anna.ask('POST', '/recurring', milk);
  expect(await rules()).toMatchObject([
    { freq: 'weekly', day_of_week: 4, day_of_month: null, next_run_at: '2026-01-22' },
    { ...RENT, next_run_at: '2026-01-31', last_run_at: null, enabled: true, visibility: 'family' },
  ]);

  expect(await on('2026-01-22')).toEqual(['2026-01-22']);
  expect(await on('2026-01-22')).toEqual(['2026-01-22']);
  // The weekly rule comes first: after the 22nd it is next due on 29 January, before the rent on
  // the 31st.
  const [{ id }] = await rules();
  await ben.ask('PUT', `/recurring/${id}`, { enabled: false });
  const rent = ['2026-01-31', '2026-02-28', '2026-03-31'];
  // The rent catches up on all three months, while the stopped rule books none of its Thursdays.
  expect(await on('2026-04-02')).toEqual(['2026-01-22', ...rent]);
  expect(await rules()).toMatchObject([
    { remark: '房租', last_run_at: '2026-03-31', next_run_at: '2026-04-30' },
    { enabled: false, last_run_at: '2026-01-22', next_run_at: null },
  ]);

  // 2 April is a Thursday: it goes on from today.
  await ben.ask('PUT', `/recurring/${id}`, { enabled: true });
  // The stored day was 29 January. Switching on looks from the later of that day and today, today
  // included, so 2 April itself is booked and the Thursdays between are not.
  expect(await on('2026-04-02')).toEqual(['2026-01-22', ...rent, '2026-04-02']);
  expect(await stranger.ask('PUT', `/recurring/${id}`, { enabled: false })).toBe(404);
});

test('a family that has as many tags as it may gets its entries with plain words instead', async () => {
  const { anna, services, on } = await start();
  await anna.ask('POST', '/recurring', { ...RENT, remark: '交给 #房东#' });
  // Fills the family's tag table, so that the new tag in the remark finds no room. The entry must
  // still be booked, its remark without the # signs.
  services.db.run(
    `WITH RECURSIVE numbers (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM numbers WHERE n < 50000)
     INSERT INTO tag_totals SELECT ?, n, 'day', '2025-01-01', 0, 1, 1, 1 FROM numbers`,
    anna.familyId,
  );
  await on('2026-01-31');
  expect(await anna.ask('GET', '/records')).toMatchObject([{ remark: '交给 房东', tags: [] }]);
});

test('an entry is booked when its day comes, never because somebody saves a rule', async () => {
  const { anna, rules, on } = await start();
  const today = { ...RENT, day_of_month: 15 };
  await anna.ask('POST', '/recurring', today);
  const [{ id }] = await rules();
  // Stopping and starting keep the stored 15 February, as it is later than today. The change to
  // the 31st gives 31 January, and the one back to the 15th looks from 16 January on and gives 15
  // February again.
  for (const change of [{ enabled: false }, { enabled: true }, RENT, today]) {
    await anna.ask('PUT', `/recurring/${id}`, change);
    expect(await on('2026-01-15')).toEqual([]);
  }
  expect(await rules()).toMatchObject([{ next_run_at: '2026-02-15' }]);

  // Saved before the server has come to what is due.
  vi.setSystemTime(new Date('2026-03-16T10:00:00+08:00'));
  // Only the amount changes, so the rule keeps its overdue 15 February and the save books nothing
  // itself; the run after it books both months.
  await anna.ask('PUT', `/recurring/${id}`, { ...today, amount: 3100 });
  expect(await on('2026-03-16')).toEqual(['2026-02-15', '2026-03-15']);
  expect(await rules()).toMatchObject([{ amount: 3100, next_run_at: '2026-04-15' }]);
});

// In the first life, February is booked on the 15th, so the change to the 25th aims at 25 March.
// The change to the 10th on 18 March gives 10 March, which is over and booked at once. With March
// done, the 31st then means 30 April.
test('a rule whose day is changed books each month and each week once', async () => {
  // Jan 15 is a Thursday. Each line: a day, what the rule becomes on it, and what is booked by then.
  const monthly = (day_of_month: number) => ({ ...RENT, day_of_month });
  // Weeks run from Monday to Sunday. With Thursday the 22nd booked, a change to Monday gives the
  // 26th; with that one booked, Sunday means 8 February, not the 1st, which ends the same week.
  const weekly = (day_of_week: number) => ({ ...RENT, freq: 'weekly', day_of_week });
  const lives: [object, ...[string, object, string[]][]][] = [
    [
      monthly(15),
      ['2026-02-16', monthly(25), ['2026-02-15']],
      ['2026-03-18', monthly(10), ['2026-02-15', '2026-03-10']],
      ['2026-03-19', monthly(31), ['2026-02-15', '2026-03-10']],
      ['2026-04-30', {}, ['2026-02-15', '2026-03-10', '2026-04-30']],
    ],
    [
      weekly(4),
      ['2026-01-23', weekly(1), ['2026-01-22']],
      ['2026-01-27', weekly(0), ['2026-01-22', '2026-01-26']],
      ['2026-02-08', {}, ['2026-01-22', '2026-01-26', '2026-02-08']],
    ],
    // It rested in April, until that month's day was over.
    [
      monthly(15),
      ['2026-03-16', { enabled: false }, ['2026-02-15', '2026-03-15']],
      ['2026-04-20', { enabled: true }, ['2026-02-15', '2026-03-15']],
      ['2026-04-21', monthly(25), ['2026-02-15', '2026-03-15']],
      ['2026-05-20', {}, ['2026-02-15', '2026-03-15', '2026-04-25']],
    ],
    // Nothing booked yet, and then another kind of rule: nothing of the past.
    [
      monthly(20),
      ['2026-01-18', monthly(16), []],
      ['2026-02-16', weekly(1), ['2026-02-16']],
      ['2026-02-23', monthly(5), ['2026-02-16', '2026-02-23']],
      ['2026-03-05', {}, ['2026-02-16', '2026-02-23', '2026-03-05']],
    ],
  ];
  for (const [first, ...steps] of lives) {
    // The clock must go back before the rule is set, as its first day is counted from today.
    vi.setSystemTime(new Date('2026-01-15T10:00:00+08:00'));
    const { anna, rules, on } = await start();
    await anna.ask('POST', '/recurring', first);
    const [{ id }] = await rules();
    for (const [day, change, booked] of steps) {
      // What is due by this day is booked under the old rule before the change is made.
      await on(day);
      if (Object.keys(change).length > 0) await anna.ask('PUT', `/recurring/${id}`, change);
      // The second run shows what the change itself made due. The day stands on both sides so that
      // a failure names its step.
      expect([day, await on(day)]).toEqual([day, booked]);
    }
  }
});

test('an entry has the category that its name has in this family', async () => {
  const { anna, ben, rules } = await start();
  await anna.ask('POST', '/categories', { name: '房贷', type: 'expense' });
  for (const [remark, type] of [
    ['湖边房贷', 'expense'],
    ['房租', 'expense'],
    ['', 'expense'],
    ['', 'income'],
  ]) {
    await ben.ask('POST', '/recurring', { ...RENT, remark, type });
  }
  const names = (await rules()).map((rule: { category_name: string }) => rule.category_name);
  // All four rules are due on the same day, so they are listed by id, in the order they were
  // added. The first remark meets the category Anna made, though Ben sets the rule; an empty one
  // falls to the catch-all of its type.
  expect(names).toEqual(['房贷', '居住', '其他支出', '其他收入']);
});

test('a rule that is turned round or gets another name is filed anew', async () => {
  const { anna, rules } = await start();
  const wages = { ...RENT, remark: '工资' };
  await anna.ask('POST', '/recurring', wages);
  const categoryAfter = async (form: object) => {
    // The rule just added is the first of a new household, hence the id 1.
    await anna.ask('PUT', '/recurring/1', form);
    const [{ category_name }] = await rules();
    return category_name;
  };
  // Only the type differs here, and that alone must look the category up again.
  expect(await categoryAfter({ ...wages, type: 'income' })).toBe('工资');
  expect(await categoryAfter(RENT)).toBe('居住');
});

test('a rule comes along into a joined family, and stays there when who set it leaves', async () => {
  const { anna, stranger, rules, on } = await start();
  await stranger.ask('POST', '/recurring', { ...RENT, day_of_month: 20 });
  const { inviteCode } = await anna.ask('GET', '/family/me');
  await stranger.ask('POST', '/family/join', { invite_code: inviteCode });
  expect(await on('2026-01-20')).toEqual(['2026-01-20']);
  await stranger.ask('POST', '/family/leave');
  // The rule belongs to the family, not to its author, so it goes on. With the author gone,
  // `authorOf` picks another member, here Anna, for the entry of February.
  expect(await on('2026-02-20')).toEqual(['2026-01-20', '2026-02-20']);
  expect(await anna.ask('GET', '/records')).toMatchObject([
    { user_id: anna.id, category_name: '居住' },
    { user_id: stranger.id, category_name: '居住' },
  ]);
  expect([await stranger.ask('GET', '/recurring'), await rules()]).toMatchObject([[], [{}]]);
});

test('a large amount waits for the other member', async () => {
  const { anna, ben, on } = await start();
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 1000 });
  await anna.ask('POST', '/recurring', { ...RENT, day_of_month: 20 });
  await on('2026-01-20');
  expect(await ben.ask('GET', '/records')).toMatchObject([
    { amount: 3000, confirm_status: 'pending' },
  ]);
});

test('a rule that can not run is refused', async () => {
  const { anna, rules } = await start();
  // The 32nd and the remark of 31 characters break the schema. Zero is a valid number there, and
  // so is a weekly rule without its day, which `valuesOf` refuses.
  for (const changes of [
    { amount: 0 },
    { day_of_month: 32 },
    { freq: 'weekly' },
    { remark: '长'.repeat(31) },
  ]) {
    expect(await anna.ask('POST', '/recurring', { ...RENT, ...changes })).toBe(400);
  }
  expect(await rules()).toEqual([]);
});
