/*
 * Sends a household of three through eighty random steps over the API, then pays off what its
 * members owe each other. After each step the spending figures and account balances must equal
 * sums that the test takes itself from the listed entries. Once the steps are over, the same is
 * asked of reports, trends, tags, topics and the exported file. Picks, amounts and days draw on
 * one seeded generator, so the order of the calls is part of what a seed stands for.
 */
import { expect, test } from 'vitest';
import { randomFrom } from '../testRandom.ts';
import { addDays, addMonths } from '../values/clock.ts';
import { startHousehold } from './testHousehold.ts';

/**
 * What the test reads of a listed entry. `amount` is in the entry's own currency and needs
 * `fx_rate` to become yuan, while `spent` is summed without a rate.
 */
interface Listed {
  id: number;
  type: string;
  amount: number;
  fx_rate: number | null;
  record_date: string;
  user_id: number;
  visibility: string;
  confirm_status: string;
  voided_at: string | null;
  refund_of: number | null;
  spent: number;
  tags: string[];
  category_name: string | null;
  account_id: number | null;
  to_account_id: number | null;
}

/**
 * Rounds because a product of decimals can miss the whole cent: 19.99 * 100 is a little less than
 * 1999. Whole cents can then be compared with `toBe`.
 */
const cents = (yuan: number) => Math.round(yuan * 100);
const sumOf = <T>(list: readonly T[], value: (item: T) => number) =>
  list.reduce((sum, item) => sum + value(item), 0);
/**
 * Turns each entry into cents before adding, so that no fractions pile up over a long list.
 */
const spentIn = (list: readonly Listed[]) => sumOf(list, ({ spent }) => cents(spent));

/**
 * The last day is the one before the next month begins: 2026-02 gives 2026-02-01 to 2026-02-28,
 * and leap years need no case of their own.
 */
const daysOf = (month: string) =>
  `start=${month}-01&end=${addDays(`${addMonths(month, 1)}-01`, -1)}`;

/** Three who live together, and one of them in a group with a friend. */
async function startYear(seed: number) {
  const household = await startHousehold();
  const { anna, ben, stranger: friend, join, app, today, categoryOf } = household;
  const { inviteCode } = await anna.ask('GET', '/family/me');
  const home = [anna, ben, join({ nickname: '小满', inviteCode })];
  const accounts: number[] = [];
  // One after another, so that the account at an index belongs to the member at the same index of
  // `home`; `purseOf` relies on it.
  for (const who of home) accounts.push((await who.ask('POST', '/accounts', { name: '卡' })).id);
  const purseOf = (who: typeof anna) => accounts[home.indexOf(who)] ?? 0;
  const { id: groupId, invite_code: code } = await anna.ask('POST', '/groups', { name: '海边' });
  await friend.ask('POST', '/groups/join', { code });
  await anna.ask('POST', `/groups/${groupId}/open`);
  // Lies just below the 300 that `sum` can reach, so a few of the random amounts exceed it. Those
  // abroad stay under it: 30 at a rate of 7.13 makes 213.90.
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 280 });
  await anna.ask('PATCH', '/family/budget', { month_budget: 1000 });
  const categories = [
    null,
    await categoryOf('餐饮'),
    await categoryOf('买菜'),
    await categoryOf('旅行'),
  ];

  // Eleven months back plus the current one make twelve: on 2026-03-15 the year starts on
  // 2025-04-01 and its months run from 2025-04 to 2026-03.
  const first = `${addMonths(today.slice(0, 7), -11)}-01`;
  const months = Array.from({ length: 12 }, (_, at) => addMonths(first.slice(0, 7), at));
  const year = `start=${first}&end=${today}`;

  /** The entries that a member sees, the newest first. */
  async function listFor({ ask }: typeof anna, query = ''): Promise<Listed[]> {
    // The number of pages read so far gives the next page to ask for. A page of fewer than 200
    // ends the loop, so a list of exactly 400 takes a third, empty page.
    const pages: Listed[][] = [];
    do {
      pages.push(await ask('GET', `/records?pageSize=200&page=${pages.length + 1}${query}`));
    } while (pages.at(-1)?.length === 200);
    return pages.flat();
  }

  /** The lines of the file that a member exports, by the titles of their columns. */
  async function exported({ token }: typeof anna) {
    const { payload } = await app.inject({
      url: '/api/export/all?format=ledger',
      headers: { authorization: `Bearer ${token}` },
    });
    // Drops the character ahead of the titles and splits cells at every comma, which holds only
    // while no remark or name in this test contains one.
    const [head = [], ...lines] = payload
      .slice(1)
      .trimEnd()
      .split('\r\n')
      .map((line) => line.split(','));
    return lines.map((line) => Object.fromEntries(head.map((title, at) => [title, line[at]])));
  }

  const random = randomFrom(seed);
  // An empty list gives undefined in spite of the cast, so whoever picks from a list that may be
  // empty has to check the result.
  const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)] as T;
  return {
    ...{ ...household, friend, home, purseOf, groupId, categories, months, year },
    ...{ listFor, exported, pick },
    // At least one cent, at most `most` yuan: a draw of 0.5 gives 150 by default, and a draw of 0
    // gives 0.01 instead of nothing.
    sum: (most = 300) => Math.max(1, Math.round(random() * most * 100)) / 100,
    // Offsets run from 0 to 329, and the current month begins at least 334 days after `first`, so
    // no entry is dated in the future.
    anyDay: () => addDays(first, Math.floor(random() * 330)),
  };
}

test.each([1, 2, 3])(
  'a household lives a year, and each figure says the same wherever it stands (%i)',
  async (seed) => {
    const household = await startYear(seed);
    const { anna, ben, friend, home, groupId, months, year } = household;
    const { entry, listFor, exported, purseOf, pick, sum, anyDay } = household;

    /** All that anybody at home has noted, with what only they see. */
    async function wholeLedger() {
      // Joins what the three see. An entry of the family comes in several lists and is kept once
      // by its id; a private one comes from its author's list.
      const lists = await Promise.all(home.map((who) => listFor(who)));
      return [...new Map(lists.flat().map((each) => [each.id, each])).values()];
    }

    /** What is told of a person and what lies in each account is what the entries say. */
    async function agree(what: string) {
      const ledger = await wholeLedger();
      const spent = await Promise.all(
        home.map(async (who) => {
          // The word means the person who asks, so the answer has to match the entries listed for
          // that same person under `member=me`.
          const { expense } = await who.ask(
            'GET',
            `/stats/spent-on?word=${encodeURIComponent('我')}&${year}`,
          );
          expect(cents(expense), what).toBe(spentIn(await listFor(who, '&member=me')));
          return cents(expense);
        }),
      );
      // Asked by Anna alone, yet it must equal the three personal figures added up, which include
      // what each member keeps private.
      const { expense } = await anna.ask('GET', `/stats/overview?${year}`);
      expect(cents(expense), what).toBe(sumOf(spent, (each) => each));
      for (const { id, balance } of await anna.ask('GET', '/accounts')) {
        // Builds the balance up from zero, which works because the accounts were opened without
        // one. Entries not confirmed have moved no money yet.
        const moved = sumOf(ledger, (each) => {
          if (each.confirm_status !== 'confirmed') return 0;
          // The sign is that of `account_id`; the account in `to_account_id` gets the opposite. A
          // `debt_out` of 50 takes 5000 cents from the first and adds 5000 to the second.
          const comes = ['refund', 'income', 'debt_in', 'advance_back'].includes(each.type);
          // Rounds each entry after applying its rate, as the ledger does: 12.34 at 7.13 is
          // 8798.42 and counts as 8798 cents.
          const value = Math.round(cents(each.amount) * (each.fx_rate ?? 1)) * (comes ? 1 : -1);
          return (each.account_id === id ? value : 0) - (each.to_account_id === id ? value : 0);
        });
        expect(cents(balance), what).toBe(moved);
      }
    }

    /** The same figure of the home is named in many places. */
    async function agreeOnMonths() {
      const ledger = await wholeLedger();
      const trend = await anna.ask('GET', '/stats/monthly-trend');
      // The trend is read by position, so it must list the same twelve months, oldest first.
      for (const [at, month] of months.entries()) {
        const entries = ledger.filter(({ record_date }) => record_date.startsWith(month));
        // An entry has its `amount` even while it waits, so income that is not confirmed must be
        // left out by hand. It is noted without a rate here, so `amount` is already in yuan.
        const earned = entries.filter(
          ({ type, confirm_status }) => type === 'income' && confirm_status === 'confirmed',
        );
        // Ben asks for the report and Anna for the trend and overview, so the figures of the home
        // must not depend on who reads them.
        const report = await ben.ask('GET', `/reports/monthly?month=${month}`);
        const told = {
          expense: spentIn(entries) / 100,
          income: sumOf(earned, ({ amount }) => cents(amount)) / 100,
        };
        expect(report, month).toMatchObject(told);
        expect(trend[at], month).toMatchObject({ month, ...told });
        const overview = await anna.ask('GET', `/stats/overview?${daysOf(month)}`);
        expect(overview, month).toMatchObject(told);
      }
      const { month, budget } = await anna.ask('GET', '/summary/today');
      expect([month.expense, budget.spent]).toEqual([trend.at(-1).expense, trend.at(-1).expense]);
      // Twelve months can reach into two calendar years, so the years are added up before they are
      // compared with the ledger.
      const years: { expense: number }[] = await anna.ask('GET', '/stats/yearly');
      expect(sumOf(years, ({ expense }) => cents(expense))).toBe(spentIn(ledger));
    }

    /** What says more than a sum says it of the entries that its reader sees. */
    async function agreeWith(who: typeof anna) {
      const seen = await listFor(who);
      const lines = await exported(who);
      expect(lines).toHaveLength(seen.length);
      const byTag = new Map<string, number>();
      for (const { tags, spent } of seen) {
        // An entry with two tags counts in full under both: a ticket of 20 tagged 大理之旅 and 报销 adds
        // 2000 cents to each.
        for (const tag of tags) byTag.set(tag, (byTag.get(tag) ?? 0) + cents(spent));
      }
      const tagged: { tag: string; amount: number }[] = await who.ask(
        'GET',
        `/stats/by-tag?${year}`,
      );
      expect(new Map(tagged.map(({ tag, amount }) => [tag, cents(amount)]))).toEqual(byTag);
      for (const { kind, key, n, expense } of (await who.ask('GET', '/topics')).items) {
        // Apart from groups, the kind of a topic is itself the name of the filter that lists its
        // entries.
        const query = kind === 'group' ? `group_id=${key}` : `${kind}=${encodeURIComponent(key)}`;
        const listed = await listFor(who, `&${query}`);
        expect([listed.length, spentIn(listed)], key).toEqual([n, cents(expense)]);
      }
      for (const month of months) {
        const entries = seen.filter(({ record_date }) => record_date.startsWith(month));
        const inFile = lines.filter(({ 日期: day }) => day?.startsWith(month));
        expect(sumOf(inFile, (line) => cents(Number(line.计入支出)))).toBe(spentIn(entries));
        const shares: { amount: number }[] = await who.ask(
          'GET',
          `/stats/by-type?${daysOf(month)}`,
        );
        expect(sumOf(shares, ({ amount }) => cents(amount))).toBe(spentIn(entries));
        const { mine, trip } = await who.ask('GET', `/reports/monthly?month=${month}`);
        const hidden = entries.filter(({ visibility }) => visibility === 'private');
        expect(cents(mine.privateAmount)).toBe(spentIn(hidden));
        const ofTrip = entries.filter(
          ({ tags, visibility }) => tags.includes('大理之旅') && visibility === 'family',
        );
        // Where the tagged entries of a month add up to less than zero, the report has to say 0. A
        // month without a trip counts as 0 as well.
        expect(cents(trip?.total ?? 0)).toBe(Math.max(0, spentIn(ofTrip)));
      }
    }

    // Moves money from the purse of `who` to that of `other`; with `debt_in` it flows the other
    // way. A fresh key for each call keeps repayments of equal sums apart.
    const repay = (who: typeof anna, other: typeof anna, amount: number, type = 'debt_out') =>
      who.ask('POST', '/records', {
        ...{ type, amount, for_user_id: other.id, record_date: anyDay() },
        client_key: crypto.randomUUID(),
        account_id: purseOf(who),
        to_account_id: purseOf(other),
      });

    for (let step = 0; step < 80; step += 1) {
      const who = pick(home);
      const other = pick(home.filter((each) => each !== who));
      // These picks are drawn before the step is chosen, whether it uses them or not. They come
      // from what `who` sees, and are undefined where nothing fits.
      const paid = pick(await listFor(who, '&type=expense'));
      const listed = await listFor(who, '&include_voided=1');
      const any = pick(listed.filter(({ voided_at }) => !voided_at));
      const voided = pick(listed.filter(({ voided_at }) => voided_at));
      const waits = pick(listed.filter(({ confirm_status }) => confirm_status === 'pending'));
      // What is in `more` comes last and so replaces the random fields, though their random
      // numbers have been drawn all the same.
      const spend = (more: object = {}) =>
        who.ask(
          'POST',
          '/records',
          entry({
            amount: sum(),
            record_date: anyDay(),
            account_id: purseOf(who),
            category_id: pick(household.categories),
            remark: pick(['午饭', '米线 #大理之旅', '书 #报销', '车票 #大理之旅 #报销']),
            ...more,
          }),
        );
      const forGroup = {
        ...{ amount: sum(), remark: pick(['民宿', '船票 #大理之旅']), record_date: anyDay() },
        ...{ visibility: 'family', client_key: crypto.randomUUID() },
      };
      // Functions, so that only the chosen step acts. One that finds nothing to act on does
      // nothing, and the figures are compared even so.
      const steps = {
        shared: () => spend(),
        hidden: () => spend({ visibility: 'private' }),
        abroad: () => spend({ amount: sum(30), currency: 'USD', fx_rate: 7.13 }),
        earned: () => spend({ type: 'income', category_id: null }),
        byTwo: () => spend({ shared_by: [who.id, other.id] }),
        forOne: () => spend({ for_user_id: other.id }),
        inGroup: () => pick([anna, friend]).ask('POST', `/groups/${groupId}/records`, forGroup),
        // Either of the two may be the one who owes, so both directions are tried. The id in both
        // paths is the payer's; the other one confirms.
        groupSettles: async () => {
          for (const [from, to] of [
            [friend, anna],
            [anna, friend],
          ] as const) {
            await from.ask('POST', `/groups/${groupId}/dues/${from.id}/say-paid`);
            await to.ask('POST', `/groups/${groupId}/dues/${from.id}/confirm`);
          }
        },
        // Takes back at most what was paid: for an entry of 40 the refund lies between 0.01 and
        // 40.
        refund: () =>
          paid &&
          who.ask('POST', '/records', {
            ...{ type: 'refund', refund_of: paid.id, record_date: anyDay(), remark: '退款' },
            amount: sum(paid.amount),
          }),
        // `who` may also be the author of the waiting entry. The reply is not looked at; the
        // figures have to agree whether the decision is accepted or refused.
        decided: () =>
          waits && who.ask('POST', `/records/${waits.id}/${pick(['confirm', 'reject'])}`),
        changed: () => any && who.ask('PUT', `/records/${any.id}`, { amount: sum() }),
        retold: () => any && who.ask('PUT', `/records/${any.id}`, { remark: '晚饭 #丽江' }),
        voids: () => any && who.ask('DELETE', `/records/${any.id}`),
        restores: () => voided && who.ask('POST', `/records/${voided.id}/restore`),
        repays: () => repay(who, other, sum(), pick(['debt_out', 'debt_in'])),
      };
      const happens = pick(Object.keys(steps) as (keyof typeof steps)[]);
      await steps[happens]();
      // The label shows in a failure which step broke the figures, such as "17 refund".
      await agree(`${step} ${happens}`);
    }
    await agreeOnMonths();
    for (const who of home) await agreeWith(who);

    const { transfers } = await anna.ask('GET', '/records/settlement');
    // Without a debt left over the rest of the test would prove nothing.
    expect(transfers).not.toEqual([]);
    for (const { fromId, toId, amount } of transfers) {
      const [from, to] = [fromId, toId].map((id) => home.find((who) => who.id === id) ?? anna);
      // Paying just the proposed transfers must leave nothing to settle, which Ben is asked about
      // below.
      await repay(from ?? anna, to ?? anna, amount);
    }
    await agree('settled');
    expect((await ben.ask('GET', '/records/settlement')).transfers).toEqual([]);
  },
);
