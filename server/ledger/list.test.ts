/*
 * Checks which entries a member finds and in what order, by filters, by words of the remark and by
 * the price of the same thing. Most tests ask through the API; the last one calls the functions
 * directly, because it needs several changes within a single turn. What a reader must not see is
 * stored along with the rest, so that a leak would show up in the expected lists.
 */
import { expect, test } from 'vitest';
import { updateRecord } from './changes.ts';
import { recordsFor } from './list.ts';
import type { RecordForm } from './recordShapes.ts';
import { createRecord } from './records.ts';
import { startHousehold } from './testHousehold.ts';

/**
 * Stored in this order, which is not that of the days. Two entries share 2026-02-01, so the later
 * one in this list shows how ties are broken.
 */
const ENTRIES = [
  { day: '2026-01-31', remark: '午饭 32', category: '餐饮' },
  { day: '2026-02-01', remark: '超市买菜', category: '买菜', by: 'ben', amount: 900 },
  { day: '2026-02-01', remark: '打车 #大理之旅', category: '交通' },
  { day: '2026-02-03', remark: '午饭 100%', visibility: 'private' },
  { day: '2026-02-03', remark: '秘密', visibility: 'private', by: 'ben' },
  { day: '2026-02-05', remark: 'KFC 午餐_套餐', voided: true },
  { day: '2026-02-04', remark: '工资', type: 'income', category: '工资' },
  { day: '2026-02-02', remark: '进货', scope: 'shop' },
];

async function startLedger() {
  const home = await startHousehold();
  // An entry of another family with the same words as Anna's; it must not turn up in her lists.
  await home.stranger.ask('POST', '/records', home.entry({ remark: '午饭' }));
  // `category`, `by` and `voided` are instructions for this loop; what remains goes into the form
  // as it is.
  for (const { day, category, by, voided, ...changes } of ENTRIES) {
    const author = by === 'ben' ? home.ben : home.anna;
    const category_id = category ? await home.categoryOf(category) : null;
    const form = home.entry({ record_date: day, category_id, ...changes });
    const { id } = await author.ask('POST', '/records', form);
    if (voided) await author.ask('DELETE', `/records/${id}`);
  }
  const list = async (filters: object) => {
    const query = new URLSearchParams(filters as Record<string, string>);
    const found = await home.anna.ask('GET', `/records?${query}`);
    // Only the remarks are kept, in the order received, so that a case checks both the choice and
    // the order.
    return found.map(({ remark }: { remark: string }) => remark);
  };
  return { ...home, list };
}

test('entries are found by any mix of filters, newest day first', async () => {
  const { list, categoryOf } = await startLedger();
  const food = await categoryOf('餐饮');
  // Everything is seen as Anna. Without other filters, voided entries, the shop's and Ben's
  // private one stay out. On equal days the later entry comes first, and `date_asc` turns that
  // round too. 餐饮 also finds what lies under 买菜, and the signs % and _ in a remark stand for
  // themselves.
  const cases: [object, string[]][] = [
    [{}, ['工资', '午饭 100%', '打车 #大理之旅', '超市买菜', '午饭 32']],
    [{ sort: 'date_asc', end: '2026-02-01' }, ['午饭 32', '超市买菜', '打车 #大理之旅']],
    [{ start: '2026-02-01', end: '2026-02-03', member: 'me' }, ['午饭 100%', '打车 #大理之旅']],
    [{ member: 'ta' }, ['超市买菜']],
    [{ visibility: 'private' }, ['午饭 100%']],
    [{ type: 'income' }, ['工资']],
    [{ type: 'expense', sort: 'largest', pageSize: 2 }, ['超市买菜', '午饭 100%']],
    [{ type: 'expense', sort: 'largest', remark: '午' }, ['午饭 100%', '午饭 32']],
    [{ category_id: food }, ['超市买菜', '午饭 32']],
    [{ category_id: food, member: 'ta' }, ['超市买菜']],
    [{ tag: '大理之旅' }, ['打车 #大理之旅']],
    [{ scope: 'shop' }, ['进货']],
    [{ scope: 'shop', category_id: food }, []],
    [{ page: 2, pageSize: 2 }, ['打车 #大理之旅', '超市买菜']],
    [{ page: 4, pageSize: 2 }, []],
    [{ remark: '午' }, ['午饭 100%', '午饭 32']],
    [{ remark: ' 午饭 ', include_voided: '1' }, ['午饭 100%', '午饭 32']],
    [{ remark: 'kfc 午餐', include_voided: '1' }, ['KFC 午餐_套餐']],
    [{ remark: '0%' }, ['午饭 100%']],
    [{ remark: '午_' }, []],
    [{ remark: '饭午' }, []],
    [{ remark: '" OR *' }, []],
    [{ remark: '秘密' }, []],
    [{ remark: '午饭', start: '2026-02-01', sort: 'date_asc' }, ['午饭 100%']],
  ];
  for (const [filters, remarks] of cases) {
    expect(await list(filters), JSON.stringify(filters)).toEqual(remarks);
  }
});

test('a changed entry is found by its new words and day only', async () => {
  const { anna, list } = await startLedger();
  // The end date leaves only the entry of 2026-01-31, the one the test goes on to change.
  const [lunch] = await anna.ask('GET', '/records?end=2026-01-31');
  await anna.ask('PUT', `/records/${lunch.id}`, {
    remark: '早饭 #周末',
    record_date: '2026-03-01',
  });
  // The old words must be gone from the index, not merely joined by the new ones.
  expect(await list({ remark: '午饭 3' })).toEqual([]);
  expect(await list({ remark: '饭' })).toEqual(['早饭 #周末', '午饭 100%']);
  expect(await list({ tag: '周末' })).toEqual(['早饭 #周末']);
});

test('the price of the same words counts what the user may see and what was really paid', async () => {
  const { anna, ben, entry } = await startHousehold();
  const buy = (person: typeof anna, amount: number, changes = {}) =>
    person.ask('POST', '/records', entry({ amount, remark: '牛奶', ...changes }));
  await buy(anna, 10, { record_date: '2026-01-05' });
  // Worded differently but naming the same thing, so it counts. Of the next two, one is private to
  // Ben and the other names more than milk.
  await buy(ben, 13, { record_date: '2026-01-09', remark: '昨天买牛奶花了13' });
  await buy(ben, 99, { visibility: 'private' });
  await buy(ben, 50, { remark: '牛奶和面包' });
  const asked = await buy(anna, 20);
  const path = `/records/price-history?remark=${encodeURIComponent(' 牛奶20')}`;
  // The entry of 20 is left out by its id, which leaves (10 + 13) / 2 = 11.5. The last price is
  // Ben's 13, not the private 99.
  expect(await anna.ask('GET', `${path}&exclude_id=${asked.id}`)).toMatchObject({
    count: 2,
    avg: 11.5,
    last: { amount: 13, record_date: '2026-01-09' },
  });
  expect(await anna.ask('GET', '/records/price-history?remark=x')).toMatchObject({
    count: 0,
    avg: null,
    last: null,
  });
});

test('whatever becomes of entries in the turn in which they are made, the search finds what is left of them', async () => {
  const { anna, services, entry } = await startHousehold();
  const { db } = services;
  const user = { ...anna, sessionId: 1 };
  // Goes past the API, so that no request comes between one change and the next.
  const add = (remark: string) => createRecord(db, user, entry({ remark }) as RecordForm).id;
  const found = (remark: string) => recordsFor(db, user, { remark }).map(({ id }) => id);
  const before = add('早饭');
  // Waiting here sets 早饭 apart from the changes below, which all happen before the next wait.
  await db.settled();

  const lunch = add('午饭');
  // The error undoes both the new 晚饭 and the renaming to 早茶, so a search for 茶 must not find the
  // old entry and one for 饭 still must.
  expect(() =>
    db.transaction(() => {
      add('晚饭');
      updateRecord(db, user, before, { remark: '早茶' });
      throw new Error('of a disk');
    }),
  ).toThrow();
  // It takes the id of the one that was undone.
  const tea = add('奶茶');
  updateRecord(db, user, lunch, { remark: '午茶' });
  // Made and deleted before the index has settled, so it must leave no trace there.
  db.run('DELETE FROM records WHERE id = ?', add('夜茶'));
  await db.settled();
  // The renamed 午饭 is found by its new word alone, and the later entry comes first.
  expect(found('茶')).toEqual([tea, lunch]);
  expect(found('饭')).toEqual([before]);
  // FTS5 takes this insert as a command, not as a row: it checks the index and throws if its parts
  // do not fit together.
  db.run("INSERT INTO record_search (record_search) VALUES ('integrity-check')");
  db.run('DELETE FROM records');
  await db.settled();
  // With all entries deleted, any row left in the index with a token beginning with f would show
  // up here.
  expect(db.all("SELECT rowid FROM record_search WHERE record_search MATCH 'f*'")).toEqual([]);
});
