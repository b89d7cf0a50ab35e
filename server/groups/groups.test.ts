/*
 * Runs group trips through the routes of a test app and checks who owes whom to the cent, what
 * each person's own ledger counts as spent, and which requests are refused. startTrip builds the
 * common start: a draft group founded by Anna and joined by Ben and Cleo, with a stranger outside.
 * Its accounts helper is also an invariant check, because it asserts each time that nets add up to
 * zero and shares to the total. Refusals come back from ask as plain numbers, so they are compared
 * like other results. The last test plays sixty random steps per seed and then settles everything.
 */
import { expect, test } from 'vitest';
import { goOnMoving } from '../family/moving.ts';
import { startTestApp } from '../testApp.ts';
import { randomFrom } from '../testRandom.ts';
import { wallDay } from '../values/clock.ts';
import { confirmForLeft, eraseGroups, forgetNames } from './leaving.ts';

/** Four people of four households, three of them in an open group. */
async function startTrip() {
  const { call, signUp, services } = await startTestApp();
  // Signs up a new user and ties ask to their token. A successful request gives its data, which
  // may be null, and a refused one gives its code, so a refusal doesn't throw.
  const person = () => {
    const user = signUp();
    const ask = async (method: string, url: string, body?: unknown) => {
      const { code, data } = await call(method, url, body, user.token);
      return code === 0 ? data : code;
    };
    return { ...user, ask };
  };
  const [anna, ben, cleo, stranger] = [person(), person(), person(), person()];
  // The spaces around the name are there to be trimmed: a later test finds the bare name as the
  // remark of a booking.
  const { id, invite_code: code } = await anna.ask('POST', '/groups', { name: ' 海边 ' });
  // Ben types the code in lower case and must get in all the same. Anna, Ben and Cleo enter in
  // this order, which is also the order of members and so of the nets below.
  await ben.ask('POST', '/groups/join', { code: code.toLowerCase() });
  await cleo.ask('POST', '/groups/join', { code });
  const at = `/groups/${id}`;
  // Counts up so that each payment has a client_key of its own; otherwise two equal payments could
  // be taken for one entry sent twice.
  let keys = 0;
  const pay = (who: typeof anna, amount: number, remark: string, more: object = {}) => {
    keys += 1;
    const entry = { amount, remark, record_date: wallDay(), visibility: 'family' };
    // What is in more comes last and replaces the defaults, the key included.
    return who.ask('POST', `${at}/records`, { ...entry, client_key: `k${keys}`, ...more });
  };
  // Reads the settlement and the group as one person sees them and adds the nets in member order.
  // The person must have been in the group, since a refusal has no members to read.
  const accounts = async (who: typeof anna) => {
    const settlement = await who.ask('GET', `${at}/settlement`);
    const members = (await who.ask('GET', at)).members as { net: number; share: number }[];
    // Amounts arrive in yuan with fractions, so each is rounded to whole cents before adding; sums
    // of the raw numbers could miss zero by a hair.
    const cents = (sum: number, amount: number) => sum + Math.round(amount * 100);
    // Whatever happens, nobody's money is lost.
    expect(members.map(({ net }) => net).reduce(cents, 0)).toBe(0);
    expect(members.map(({ share }) => share).reduce(cents, 0)).toBe(
      Math.round(settlement.total * 100),
    );
    return { ...settlement, nets: members.map(({ net }) => net) };
  };
  return { anna, ben, cleo, stranger, at, code, pay, accounts, services };
}

test('what was paid for a group is split to the cent, and only the own part is spending', async () => {
  const { anna, ben, cleo, stranger, at, code, pay, accounts } = await startTrip();
  // The group is still a draft, and a draft takes no payments.
  expect(await pay(anna, 100, '民宿')).toBe(400);
  await anna.ask('POST', `${at}/open`);
  await pay(anna, 100, '民宿');
  // 100 in three parts is 33.34 for Anna and 33.33 each for the others, so the odd cent falls to
  // her and her net is 100 − 33.34 = 66.66.
  expect((await accounts(ben)).nets).toEqual([66.66, -33.33, -33.33]);
  expect((await anna.ask('GET', '/summary/today')).month.expense).toBe(33.34);
  // With an own share of 0 the whole 30 is borne by the other two, 15 each: Anna goes from 66.66
  // to 51.66, Cleo from −33.33 to −48.33, and Ben gains 30.
  await pay(ben, 30, '打车', { my_share: 0 });
  expect((await accounts(cleo)).nets).toEqual([51.66, -3.33, -48.33]);
  // Nobody can bear more of a payment than its amount.
  expect(await pay(ben, 30, '打车', { my_share: 31 })).toBe(400);

  // The same key with the same sum is the same entry; another day alone makes no other one.
  await pay(cleo, 9, '水', { client_key: 'same' });
  await pay(cleo, 9, '水', { client_key: 'same', record_date: '2026-01-01' });
  await pay(cleo, 6, '水', { client_key: 'same' });
  // 100 + 30 + 9 + 6: the repeated 9 is counted once, while the 6 is an entry of its own although
  // its key is the same.
  expect((await accounts(anna)).total).toBe(145);

  // Who comes later bears nothing of what was before.
  await stranger.ask('POST', '/groups/join', { code });
  expect((await accounts(anna)).nets.at(-1)).toBe(0);
});

test('a changed amount, a refund and a voided entry are split anew; other changes move nothing', async () => {
  const { anna, ben, at, pay, accounts } = await startTrip();
  await anna.ask('POST', `${at}/open`);
  await pay(anna, 100, '民宿');
  const [record] = await anna.ask('GET', '/records');
  // An entry of a group can't turn into income.
  expect(await anna.ask('PUT', `/records/${record.id}`, { type: 'income' })).toBe(400);
  await anna.ask('PUT', `/records/${record.id}`, { remark: '酒店', record_date: '2026-01-02' });
  expect((await accounts(anna)).nets).toEqual([66.66, -33.33, -33.33]);
  expect((await ben.ask('GET', `${at}/records`)).items).toMatchObject([
    { remark: '酒店', recordDate: '2026-01-02', amount: 100, myShare: 33.33, advance: null },
  ]);
  // Brings the date back to today as well, because the summary checked next covers just the
  // current month. 200 splits into 66.67, 66.67 and 66.66.
  await anna.ask('PUT', `/records/${record.id}`, { amount: 200, record_date: wallDay() });
  expect((await accounts(anna)).nets).toEqual([133.33, -66.67, -66.66]);
  expect((await anna.ask('GET', '/summary/today')).month.expense).toBe(66.67);
  const refund = { type: 'refund', amount: 20, refund_of: record.id, record_date: wallDay() };
  await anna.ask('POST', '/records', refund);
  // 200 − 20 leaves 180, which is 60 for each, so the uneven cents of the first split are gone
  // again.
  expect((await accounts(anna)).nets).toEqual([120, -60, -60]);
  // Voiding the expense takes its refund out of the group too, or the total would be −20 and not
  // 0. Restoring it brings both back.
  await anna.ask('DELETE', `/records/${record.id}`);
  expect(await accounts(ben)).toMatchObject({ total: 0, nets: [0, 0, 0], transfers: [], dues: [] });
  await anna.ask('POST', `/records/${record.id}/restore`);
  expect((await accounts(anna)).nets).toEqual([120, -60, -60]);
});

test('two of one household who are both in a group owe each other their parts there alone', async () => {
  const { anna, ben, at, pay, accounts } = await startTrip();
  const { inviteCode: invite_code } = await anna.ask('GET', '/family/me');
  await ben.ask('POST', '/family/join', { invite_code });
  await anna.ask('POST', `${at}/open`);
  await pay(anna, 90, '晚饭');
  expect((await accounts(anna)).nets).toEqual([60, -30, -30]);
  // The household's own settlement stays empty, so the same dinner isn't owed a second time there.
  expect((await anna.ask('GET', '/records/settlement')).transfers).toEqual([]);
});

test('who has more open with somebody than a payment can settle in a moment gets even first', async () => {
  const { anna, ben, at, pay, services } = await startTrip();
  await anna.ask('POST', `${at}/open`);
  await pay(anna, 90, '晚饭');
  await anna.ask('POST', `${at}/dues/${ben.id}/confirm`);
  // Raises what is open between different people directly in the table, which reaches the limit
  // without making the entries for it. Rows where payer and person are the same are left alone.
  services.db.run('UPDATE group_sums SET open = open + 2000 WHERE payer_id <> person_id');
  const [{ id }] = await anna.ask('GET', '/records?type=expense');
  expect(await pay(anna, 30, '打车')).toBe(400);
  expect(await anna.ask('PUT', `/records/${id}`, { amount: 60 })).toBe(400);
  // The refused payment must leave no entry behind, so the count is still that of the dinner
  // alone.
  expect((await anna.ask('GET', at)).groupRecordCount).toBe(1);
  services.db.run('UPDATE group_sums SET open = open - 2000 WHERE payer_id <> person_id');
  // Null is the data of a successful payment here; a refusal would be a number.
  expect(await pay(anna, 30, '打车')).toBeNull();
});

test('refunds in parts, and changed ones, leave no cent behind', async () => {
  const { anna, at, pay, accounts } = await startTrip();
  await anna.ask('POST', `${at}/open`);
  await pay(anna, 0.5, '糖');
  const [{ id: refund_of }] = await anna.ask('GET', '/records');
  const refund = { type: 'refund', refund_of, record_date: wallDay() };
  for (const amount of [0.1, 0.1, 0.1, 0.1])
    await anna.ask('POST', '/records', { ...refund, amount });
  // Takes the record listed first, which has to be one of the refunds: 0.50 − 3 × 0.10 − 0.20 = 0.
  // If the expense itself were changed, the total would not come out at 0.
  const [{ id }] = await anna.ask('GET', '/records');
  await anna.ask('PUT', `/records/${id}`, { amount: 0.2, record_date: wallDay() });
  expect(await accounts(anna)).toMatchObject({ total: 0, nets: [0, 0, 0] });
  expect((await anna.ask('GET', '/summary/today')).month.expense).toBe(0);
});

test('a payment is kept as it was said, confirmed once, and can be taken back', async () => {
  const { anna, ben, cleo, stranger, at, pay, accounts } = await startTrip();
  await anna.ask('POST', `${at}/open`);
  await pay(anna, 90, '晚饭');
  const open = { paymentId: null, amount: 30, saidPaid: false, received: false };
  expect((await accounts(anna)).dues).toMatchObject([
    { ...open, userId: ben.id },
    { ...open, userId: cleo.id },
  ]);
  const dues = `${at}/dues/${ben.id}`;
  // Only the one who owes can say that they paid; Anna is the payee here.
  expect(await anna.ask('POST', `${dues}/say-paid`)).toBe(403);
  expect(await stranger.ask('POST', `${dues}/confirm`)).toBe(404);
  // The amount sent along is what the debtor saw on the screen. 20 doesn't match the 30 that is
  // open, so nothing is recorded.
  expect(await ben.ask('POST', `${dues}/say-paid?to=${anna.id}&amount=20`)).toBe(409);
  // Said twice, it must still be one payment: the claims read below hold just the new rest and
  // this one.
  for (const _ of [1, 2]) await ben.ask('POST', `${dues}/say-paid?to=${anna.id}&amount=30`);
  await pay(anna, 6, '水');
  const [rest, said] = (await accounts(ben)).myClaims;
  expect(rest).toMatchObject({ ...open, amount: 2 });
  expect(said).toMatchObject({ amount: 30, saidPaid: true, received: false });
  // A payment counts in the nets as soon as it is said: Anna paid 96 and bears 32, which makes 64,
  // less Ben's 30 is 34.
  expect((await accounts(anna)).nets).toEqual([34, -2, -32]);
  // What Anna has advanced, in contrast, goes down only when she confirms, so it is still 96 − 32
  // = 64.
  expect((await anna.ask('GET', '/groups/mine/advance')).amount).toBe(64);

  const confirm = `${dues}/confirm?payment_id=${said.paymentId}`;
  // The second confirmation must change nothing; Ben's ledger below holds a single expense of 30.
  for (const _ of [1, 2]) await anna.ask('POST', confirm);
  expect((await accounts(ben)).myClaims).toMatchObject([{ amount: 2 }, { received: true }]);
  const [back] = await anna.ask('GET', '/records?type=advance_back');
  // Money that comes back is no income and no spending, hence spent is 0.
  expect(back).toMatchObject({ amount: 30, spent: 0 });
  expect(await ben.ask('GET', '/records')).toMatchObject([
    { type: 'expense', amount: 30, remark: '海边', category_name: '其他支出' },
  ]);

  // Voided where it was booked it hasn't come back, and neither side can bring it in again by itself.
  await anna.ask('DELETE', `/records/${back.id}`);
  // Voiding Anna's booking takes back the confirmation, not Ben's word that he paid. His expense
  // is voided with it, which is why his list is empty.
  expect((await accounts(ben)).myClaims[1]).toMatchObject({ saidPaid: true, received: false });
  expect(await ben.ask('GET', '/records')).toEqual([]);
  const [{ id: spent }] = await ben.ask('GET', '/records?include_voided=1');
  // The two bookings belong to one payment, so restoring either alone is refused; the way back is
  // to confirm again, as Anna does next.
  expect(await ben.ask('POST', `/records/${spent}/restore`)).toBe(400);
  expect(await anna.ask('POST', `/records/${back.id}/restore`)).toBe(400);
  await anna.ask('POST', `${dues}/confirm`);
  await anna.ask('POST', `${dues}/unconfirm?payment_id=${said.paymentId}`);
  expect(await anna.ask('GET', '/records?type=advance_back')).toEqual([]);

  expect(await cleo.ask('GET', `${at}/reminder`)).toMatchObject({ show: true });
  await cleo.ask('GET', `${at}/reminder?off=1`);
  expect(await cleo.ask('GET', `${at}/reminder`)).toMatchObject({ show: false });
});

test('what somebody pays for their own part is booked in their own categories and waits for nobody', async () => {
  const { anna, ben, cleo, at, pay, accounts } = await startTrip();
  const categoryOf = async (who: typeof anna, name: string) =>
    (await who.ask('GET', '/categories?children=1')).find(
      (category: { name: string }) => category.name === name,
    ).id;
  const { inviteCode: invite_code } = await ben.ask('GET', '/family/me');
  await cleo.ask('POST', '/family/join', { invite_code });
  // Sets a low limit for large amounts in Ben's household. The bookings of 20 and 30 are above it
  // and must count nevertheless.
  await ben.ask('PUT', '/family/threshold', { large_amount_threshold: 10 });
  // Only Anna has this category, so Ben's part of that payment has to fall back to 其他支出.
  await anna.ask('POST', '/categories', { name: '潜水', type: 'expense' });
  await anna.ask('POST', `${at}/open`);
  await pay(anna, 90, '机票', { category_id: await categoryOf(anna, '旅行') });
  await pay(anna, 60, '教练', { category_id: await categoryOf(anna, '潜水') });
  await pay(anna, 30, '海鲜', { category_id: await categoryOf(anna, '餐饮') });
  await pay(ben, 15, '车', { category_id: await categoryOf(ben, '交通') });
  // Ben's parts are 30 + 20 + 10 = 60, while Anna owes him 5 of the car. Both sides are booked in
  // full: three expenses, and an advance_back of 5.
  await anna.ask('POST', `${at}/dues/${ben.id}/confirm`);
  const booked = await ben.ask('GET', '/records');
  expect(
    booked.map((entry: Record<string, unknown>) => [entry.category_name, entry.spent]),
  ).toEqual([
    [null, 0],
    ['餐饮', 10],
    ['其他支出', 20],
    ['旅行', 30],
    // Cleo lives with Ben.
    ['交通', 10],
  ]);
  expect(booked[0]).toMatchObject({ type: 'advance_back', amount: 5 });
  expect((await accounts(anna)).transfers).toMatchObject([
    { fromId: cleo.id, toId: anna.id, amount: 60 },
    { fromId: cleo.id, toId: ben.id, amount: 5 },
  ]);
  // 30 + 20 + 10 for his own parts, and 10 for the car, being his 5 and the 5 of Cleo, who is in
  // his household.
  expect((await ben.ask('GET', '/summary/today')).month.expense).toBe(70);
});

test('what is paid to somebody who has no account any more counts at once', async () => {
  const { anna, cleo, at, pay, accounts } = await startTrip();
  await anna.ask('POST', `${at}/open`);
  await pay(cleo, 90, '船票');
  await cleo.ask('POST', '/account/delete', { confirm_text: 'DELETE' });
  // An account that is gone can't be named by its user id any more, so the payee is taken from the
  // claim and not from cleo.id.
  const [{ payeeUserId }] = (await accounts(anna)).myClaims;
  await anna.ask('POST', `${at}/dues/${anna.id}/say-paid?to=${payeeUserId}`);
  // Received without anybody confirming, since Cleo can't do it any more; Anna's 30 is therefore
  // spent at once.
  expect((await accounts(anna)).myClaims).toMatchObject([{ amount: 30, received: true }]);
  expect((await anna.ask('GET', '/summary/today')).month.expense).toBe(30);
});

/**
 * What can happen between Anna (A) and Ben (B). Only payments and refunds carry an amount; the
 * other steps concern whatever is open or said at that time.
 */
type Step =
  'A pays' | 'B pays' | 'refund to A' | 'B says paid' | 'A says paid' | 'A confirms' | 'B confirms';

// Each row holds the steps, what B owes A after them (negative if A owes B), and what each has
// spent once all is settled. Take the third: of 400 B pays his 200, then 200 is refunded, so each
// bears only 100 and A owes B 100. In the fourth B pays 50 of the first 100, and the later 60
// leaves him owing 30; each bears 160 / 2 = 80.
test.each<[steps: [Step, number?][], between: number, spent: number]>([
  [
    [
      ['A pays', 300],
      ['B pays', 100],
    ],
    100,
    200,
  ],
  [
    [
      ['A pays', 100],
      ['B pays', 100],
    ],
    0,
    100,
  ],
  [[['A pays', 400], ['B says paid'], ['A confirms'], ['refund to A', 200]], -100, 100],
  [[['A pays', 100], ['B says paid'], ['A pays', 60], ['A confirms']], 30, 80],
  // What goes back is booked before what had come.
  [
    [
      ['A pays', 400],
      ['B says paid'],
      ['refund to A', 200],
      ['A says paid'],
      ['B confirms'],
      ['A confirms'],
    ],
    0,
    100,
  ],
])('%j leave B owing A %d, and each has spent %d in the end', async (steps, between, spent) => {
  const { anna, ben, cleo, at, pay, accounts } = await startTrip();
  // Cleo leaves before anything is paid, so all amounts split in two. She is still listed as a
  // member, hence the third net of 0.
  await cleo.ask('POST', `${at}/leave`);
  await anna.ask('POST', `${at}/open`);
  // The path names the debtor whoever is asking: a debtor says paid on their own dues, a payee
  // confirms on those of the other.
  const settle = (who: typeof anna, what: 'say-paid' | 'confirm', debtor: typeof anna) =>
    who.ask('POST', `${at}/dues/${debtor.id}/${what}`);
  for (const [step, amount = 0] of steps) {
    if (step === 'A pays') await pay(anna, amount, '菜');
    if (step === 'B pays') await pay(ben, amount, '酒');
    if (step === 'B says paid') await settle(ben, 'say-paid', ben);
    if (step === 'A says paid') await settle(anna, 'say-paid', anna);
    if (step === 'A confirms') await settle(anna, 'confirm', ben);
    if (step === 'B confirms') await settle(ben, 'confirm', anna);
    if (step === 'refund to A') {
      const [{ id }] = await anna.ask('GET', '/records?type=expense');
      const refund = { type: 'refund', refund_of: id, amount, record_date: wallDay() };
      await anna.ask('POST', '/records', refund);
    }
  }
  // Written as 0 − between because toEqual tells −0 from 0, and −between would be −0 in the rows
  // with 0.
  expect((await accounts(anna)).nets).toEqual([between, 0 - between, 0]);
  // Settles what is left in either direction; where nothing is open, the confirmation must not
  // alter the result.
  await settle(anna, 'confirm', ben);
  await settle(ben, 'confirm', anna);
  // Holds the search word and the range of days, so that the list and the statistics are asked for
  // exactly the same.
  const asked = `${encodeURIComponent('海边')}&start=${wallDay()}&end=${wallDay()}`;
  for (const who of [anna, ben]) {
    expect((await who.ask('GET', '/summary/today')).month.expense).toBe(spent);
    const listed: { spent: number }[] = await who.ask('GET', `/records?about=${asked}`);
    // The figure of the statistics has to equal the spent amounts of the listed entries, with
    // money paid back or returned among them.
    expect((await who.ask('GET', `/stats/spent-on?word=${asked}`)).expense).toBe(
      listed.reduce((sum, entry) => sum + entry.spent, 0),
    );
  }
});

test('what was paid to somebody who deletes their account counts, and with the last one all of it goes', async () => {
  const { anna, ben, cleo, at, pay, services } = await startTrip();
  await anna.ask('POST', `${at}/open`);
  await pay(anna, 90, '民宿');
  await ben.ask('POST', `${at}/dues/${ben.id}/say-paid`);
  const leave = async ({ ask }: typeof anna) => {
    expect(await ask('POST', '/account/delete', { confirm_text: 'DELETE' })).toBeTypeOf('object');
    // Runs the background jobs until none has work left. The order matters: || reaches forgetNames
    // only when no payment waits for confirmation, and eraseGroups only when no name is left to
    // forget.
    while (confirmForLeft(services) || forgetNames(services) || eraseGroups(services));
  };
  await leave(anna);
  // Anna can't confirm any more, so confirmForLeft did it for her, and Ben's 30 became spending.
  expect((await ben.ask('GET', '/summary/today')).month.expense).toBe(30);
  expect((await ben.ask('GET', `${at}/settlement`)).myClaims).toMatchObject([{ received: true }]);
  await leave(ben);
  // Those who deleted their accounts remain as members without a name, because what Cleo owes
  // still refers to them.
  expect((await cleo.ask('GET', at)).members).toHaveLength(3);
  await leave(cleo);
  expect(services.db.all('SELECT id FROM groups')).toEqual([]);
});

test('who left or never came can change nothing, and an ended group stays to be read', async () => {
  const { anna, ben, stranger, at, code, pay, accounts } = await startTrip();
  expect(await ben.ask('POST', `${at}/open`)).toBe(403);
  await anna.ask('POST', `${at}/open`);
  await pay(anna, 30, '午饭');
  for (const url of [at, `${at}/records`, `${at}/settlement`, `${at}/reminder`]) {
    expect(await stranger.ask('GET', url)).toBe(404);
  }
  // Ben still owes 10 of the lunch, so the note speaks of unsettled money; leaving doesn't cancel
  // it.
  expect(await ben.ask('POST', `${at}/leave`)).toMatchObject({ note: /没结清/ });
  expect(await pay(ben, 3, '水')).toBe(403);
  await pay(anna, 10, '茶');
  // The tea is split between Anna and Cleo alone: Ben stays at −10, Cleo has −10 − 5, and Anna
  // gets 20 + 5.
  expect((await accounts(anna)).nets).toEqual([25, -10, -15]);
  expect(await anna.ask('DELETE', at)).toBe(400);
  expect(await anna.ask('POST', `${at}/leave`)).toBe(400);
  await anna.ask('POST', `${at}/revoke`);
  expect(await pay(anna, 3, '水')).toBe(400);
  expect(await stranger.ask('POST', '/groups/join', { code })).toBe(404);
  // Both members who left and the state of the group make it read-only, and a read-only group
  // shows no invite code.
  expect(await ben.ask('GET', at)).toMatchObject({ readOnly: true, inviteCode: null });
  expect((await ben.ask('GET', '/groups')).items).toMatchObject([{ status: 'revoked' }]);
});

test.each([1, 2, 3, 4, 5, 34])(
  'a trip comes out even, whatever happens on it (%i)',
  async (seed) => {
    const {
      anna,
      ben,
      cleo,
      stranger: dora,
      at,
      code,
      pay,
      accounts,
      services,
    } = await startTrip();
    // The same seed gives the same course of events, so a failing run can be repeated by its
    // number.
    const random = randomFrom(seed);
    // An empty list gives undefined in spite of the cast, so steps that may find nothing look at
    // what they got first.
    const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)] as T;
    const sum = () => Math.ceil(random() * 30_000) / 100;
    // Part of an amount in whole cents, at least 0.01: half of 10 is 5, and a tiny fraction of
    // 0.02 is still 0.01.
    const part = (amount: number) => Math.max(1, Math.round(random() * amount * 100)) / 100;
    const day = { record_date: wallDay() };
    await dora.ask('POST', '/groups/join', { code });
    await anna.ask('POST', `${at}/open`);
    const everybody = [anna, ben, cleo, dora];
    // A copy, so that taking Cleo out later leaves everybody complete for the checks.
    const inside = [...everybody];
    const purses = new Map<typeof anna, number>();
    for (const who of everybody) {
      const purse = { name: `${who.id}`, visibility: 'private' };
      purses.set(who, (await who.ask('POST', '/accounts', purse)).id);
    }
    // Pays for the group and then moves the entry, taken as the first in the person's own list, to
    // their purse, so that the purse balances can be checked at the end.
    const spend = async (who: typeof anna, remark: string, more?: object) => {
      await pay(who, sum(), remark, more);
      const [{ id }] = await who.ask('GET', '/records?member=me');
      await who.ask('PUT', `/records/${id}`, { account_id: purses.get(who) });
    };
    // What everybody has paid with once is where their money comes back to.
    for (const who of everybody) await spend(who, '车');

    interface Due {
      userId: number;
      payeeUserId: number;
      paymentId: number | null;
      amount: number;
      saidPaid: boolean;
      received: boolean;
    }
    /** What people see of each other is the same from both sides. */
    async function mirror() {
      const owed: string[] = [];
      const owe: string[] = [];
      for (const who of everybody) {
        const { dues, myClaims, transfers } = await accounts(who);
        // Puts a due into one string, debtor first, so that the payee's view and the debtor's can
        // be compared as sorted lists. A payment id of null becomes an empty field.
        const line = (from: number, to: number, { paymentId, amount, saidPaid, received }: Due) =>
          [from, to, paymentId, amount, saidPaid, received].join();
        owed.push(...dues.map((due: Due) => line(due.userId, who.id, due)));
        owe.push(...myClaims.map((claim: Due) => line(who.id, claim.payeeUserId, claim)));
        // Dues without a payment id are what nobody has said to be paid yet; exactly these must
        // appear as transfers. Sorting numbers as text is enough here, as both lists are sorted
        // alike.
        const open = [...dues, ...myClaims].filter(({ paymentId }: Due) => paymentId === null);
        const mine = transfers.filter(
          ({ fromId, toId }: { fromId: number; toId: number }) =>
            fromId === who.id || toId === who.id,
        );
        expect(open.map(({ amount }: Due) => amount).sort()).toEqual(
          mine.map(({ amount }: Due) => amount).sort(),
        );
      }
      expect(owed.sort()).toEqual(owe.sort());
    }

    for (let step = 0; step < 60; step += 1) {
      // Anna and Ben become one household at a different step for each seed: step 7 for seed 1, 35
      // for seed 5, 58 for seed 34. So it happens both before and after Cleo leaves at step 30.
      if (step === (seed * 7) % 60) {
        const { inviteCode: invite_code } = await anna.ask('GET', '/family/me');
        await ben.ask('POST', '/family/join', { invite_code });
        // Finishes the move before the next step, so that no check meets it halfway.
        while (goOnMoving(services));
      }
      if (step === 30) {
        await cleo.ask('POST', `${at}/leave`);
        inside.splice(2, 1);
      }
      const who = pick(inside);
      const records: { id: number; type: string; amount: number; remark: string }[] = await who.ask(
        'GET',
        '/records?member=me&pageSize=200',
      );
      const of = (type: string, remark: string) =>
        pick(records.filter((record) => record.type === type && record.remark === remark));
      const paid = of('expense', '菜');
      const back = of('refund', '退款');
      const got = pick(records.filter(({ type }) => type === 'advance_back'));
      const { dues, myClaims } = await accounts(who);
      const due: Due | undefined = pick(dues);
      const claim: Due | undefined = pick(myClaims);
      const paymentOf = ({ paymentId }: Due) =>
        paymentId === null ? '' : `?payment_id=${paymentId}`;
      const amount = sum();
      // The possible events. One that lacks its entry, due or claim does nothing, and one that the
      // server refuses just returns a code; either way the accounts must agree afterwards.
      const steps = {
        even: () => spend(who, '菜'),
        own: () => spend(who, '菜', { my_share: 1 }),
        // The entry is dated today again so that it stays within the month that the final check
        // adds up.
        changed: () => paid && who.ask('PUT', `/records/${paid.id}`, { ...day, amount }),
        void: () => paid && who.ask('DELETE', `/records/${paid.id}`),
        restore: async () => {
          const all: { id: number; voided_at: string | null }[] = await who.ask(
            'GET',
            '/records?author=me&include_voided=1&pageSize=200',
          );
          const gone = pick(all.filter(({ voided_at }) => voided_at));
          return gone && who.ask('POST', `/records/${gone.id}/restore`);
        },
        refund: () => {
          const refund = { ...day, type: 'refund', remark: '退款', refund_of: paid?.id };
          return paid && who.ask('POST', '/records', { ...refund, amount: part(paid.amount) });
        },
        less: () =>
          back && who.ask('PUT', `/records/${back.id}`, { ...day, amount: part(back.amount) }),
        says: () =>
          claim && who.ask('POST', `${at}/dues/${who.id}/say-paid?to=${claim.payeeUserId}`),
        confirms: () => due && who.ask('POST', `${at}/dues/${due.userId}/confirm${paymentOf(due)}`),
        undoes: () =>
          due?.received && who.ask('POST', `${at}/dues/${due.userId}/unconfirm${paymentOf(due)}`),
        voidsBack: () => got && who.ask('DELETE', `/records/${got.id}`),
      };
      const happens = pick(Object.keys(steps) as (keyof typeof steps)[]);
      await steps[happens]();
      await mirror();
    }

    // Cleo takes part too: who has left can still say that they paid and confirm what they got.
    for (const who of everybody) await who.ask('POST', `${at}/dues/${who.id}/say-paid`);
    for (const who of everybody) {
      for (const { userId, received } of (await accounts(who)).dues as Due[]) {
        if (!received) await who.ask('POST', `${at}/dues/${userId}/confirm`);
      }
    }
    expect(await accounts(anna)).toMatchObject({ nets: [0, 0, 0, 0], transfers: [] });
    // Rows where payer and person are the same are somebody's own part of what they paid, so they
    // are left out here.
    const ofOthers = 'SELECT sum(open) AS open FROM group_sums WHERE payer_id <> person_id';
    expect(services.db.get(ofOthers)).toEqual({ open: 0 });
    const members: { share: number }[] = (await anna.ask('GET', at)).members;
    // Members are listed in the order in which they came in, which is the order of everybody, so
    // the index joins the two.
    const bears = everybody.map((_, at) => members[at]?.share ?? 0);
    const spent = async (who: typeof anna) =>
      (await who.ask('GET', '/summary/today')).month.expense as number;
    const [a = 0, b = 0, c = 0, d = 0] = bears;
    // Anna and Ben share a household by now, so her summary covers both shares; the sum is rounded
    // to drop the error of adding fractions.
    expect([await spent(anna), await spent(cleo), await spent(dora)]).toEqual([
      Math.round((a + b) * 100) / 100,
      c,
      d,
    ]);
    // And from each purse went what its owner bears.
    for (const [at, who] of everybody.entries()) {
      const purse = (await who.ask('GET', '/accounts')).find(
        ({ id }: { id: number }) => id === purses.get(who),
      );
      // All advances have come back to the purses, so each is down by just its owner's share. 0 −
      // x again avoids −0 for a share of 0.
      expect(purse.balance).toBe(0 - (bears[at] ?? 0));
    }
  },
);
