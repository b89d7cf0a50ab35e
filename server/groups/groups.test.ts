import { expect, test } from 'vitest';
import { startTestApp } from '../testApp.ts';
import { wallDay } from '../values/clock.ts';

/** Four people of four households, three of them in an open group. */
async function startTrip() {
  const { call, signUp } = await startTestApp();
  const person = () => {
    const user = signUp();
    const ask = async (method: string, url: string, body?: unknown) => {
      const { code, data } = await call(method, url, body, user.token);
      return code === 0 ? data : code;
    };
    return { ...user, ask };
  };
  const [anna, ben, cleo, stranger] = [person(), person(), person(), person()];
  const { id, invite_code: code } = await anna.ask('POST', '/groups', { name: ' 海边 ' });
  await ben.ask('POST', '/groups/join', { code: code.toLowerCase() });
  await cleo.ask('POST', '/groups/join', { code });
  const at = `/groups/${id}`;
  let keys = 0;
  const pay = (who: typeof anna, amount: number, remark: string, more: object = {}) => {
    keys += 1;
    const entry = { amount, remark, record_date: wallDay(), visibility: 'family' };
    return who.ask('POST', `${at}/records`, { ...entry, client_key: `k${keys}`, ...more });
  };
  const accounts = async (who: typeof anna) => {
    const settlement = await who.ask('GET', `${at}/settlement`);
    const members = (await who.ask('GET', at)).members as { net: number; share: number }[];
    const cents = (sum: number, amount: number) => sum + Math.round(amount * 100);
    // Whatever happens, nobody's money is lost.
    expect(members.map(({ net }) => net).reduce(cents, 0)).toBe(0);
    expect(members.map(({ share }) => share).reduce(cents, 0)).toBe(
      Math.round(settlement.total * 100),
    );
    return { ...settlement, nets: members.map(({ net }) => net) };
  };
  return { anna, ben, cleo, stranger, at, code, pay, accounts };
}

test('what was paid for a group is split to the cent, and only the own part is spending', async () => {
  const { anna, ben, cleo, stranger, at, code, pay, accounts } = await startTrip();
  expect(await pay(anna, 100, '民宿')).toBe(400);
  await anna.ask('POST', `${at}/open`);
  await pay(anna, 100, '民宿');
  expect((await accounts(ben)).nets).toEqual([66.66, -33.33, -33.33]);
  expect((await anna.ask('GET', '/summary/today')).month.expense).toBe(33.34);
  await pay(ben, 30, '打车', { my_share: 0 });
  expect((await accounts(cleo)).nets).toEqual([51.66, -3.33, -48.33]);
  expect(await pay(ben, 30, '打车', { my_share: 31 })).toBe(400);

  // The same key with the same sum is the same entry; another day alone makes no other one.
  await pay(cleo, 9, '水', { client_key: 'same' });
  await pay(cleo, 9, '水', { client_key: 'same', record_date: '2026-01-01' });
  await pay(cleo, 6, '水', { client_key: 'same' });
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
  await anna.ask('PUT', `/records/${record.id}`, { remark: '酒店', record_date: '2026-01-02' });
  expect((await accounts(anna)).nets).toEqual([66.66, -33.33, -33.33]);
  expect((await ben.ask('GET', `${at}/records`)).items).toMatchObject([
    { remark: '酒店', recordDate: '2026-01-02', amount: 100, myShare: 33.33, advance: null },
  ]);
  await anna.ask('PUT', `/records/${record.id}`, { amount: 200, record_date: wallDay() });
  expect((await accounts(anna)).nets).toEqual([133.33, -66.67, -66.66]);
  expect((await anna.ask('GET', '/summary/today')).month.expense).toBe(66.67);
  const refund = { type: 'refund', amount: 20, refund_of: record.id, record_date: wallDay() };
  await anna.ask('POST', '/records', refund);
  expect((await accounts(anna)).nets).toEqual([120, -60, -60]);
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
  expect((await anna.ask('GET', '/records/settlement')).transfers).toEqual([]);
});

test('refunds in parts, and changed ones, leave no cent behind', async () => {
  const { anna, at, pay, accounts } = await startTrip();
  await anna.ask('POST', `${at}/open`);
  await pay(anna, 0.5, '糖');
  const [{ id: refund_of }] = await anna.ask('GET', '/records');
  const refund = { type: 'refund', refund_of, record_date: wallDay() };
  for (const amount of [0.1, 0.1, 0.1, 0.1])
    await anna.ask('POST', '/records', { ...refund, amount });
  const [{ id }] = await anna.ask('GET', '/records');
  await anna.ask('PUT', `/records/${id}`, { amount: 0.2, record_date: wallDay() });
  expect(await accounts(anna)).toMatchObject({ total: 0, nets: [0, 0, 0] });
  expect((await anna.ask('GET', '/summary/today')).month.expense).toBe(0);
});

test('a debt is said to be paid, confirmed once, and can be taken back', async () => {
  const { anna, ben, cleo, stranger, at, pay, accounts } = await startTrip();
  await anna.ask('POST', `${at}/open`);
  await pay(anna, 90, '晚饭');
  const [due] = (await accounts(anna)).dues;
  expect(due).toMatchObject({ userId: ben.id, amount: 30, saidPaid: false, received: false });
  const dues = `${at}/dues/${ben.id}`;
  expect(await anna.ask('POST', `${dues}/say-paid`)).toBe(403);
  expect(await stranger.ask('POST', `${dues}/confirm`)).toBe(404);
  await ben.ask('POST', `${dues}/say-paid`);
  expect((await accounts(ben)).myClaims).toMatchObject([{ saidPaid: true, received: false }]);

  for (const _ of [1, 2]) await anna.ask('POST', `${dues}/confirm?record_id=${due.recordId}`);
  const back = (await anna.ask('GET', '/records')).filter(
    ({ type }: { type: string }) => type === 'advance_back',
  );
  expect(back).toMatchObject([{ amount: 30 }]);
  expect((await accounts(anna)).nets).toEqual([30, 0, -30]);
  expect((await anna.ask('GET', '/groups/mine/advance')).amount).toBe(30);
  expect((await anna.ask('GET', '/summary/today')).month).toMatchObject({ expense: 30, income: 0 });

  // Of what is refunded after that, Ben is owed his part, and says when he has it.
  const [paid] = (await anna.ask('GET', '/records')).filter(
    ({ type }: { type: string }) => type === 'expense',
  );
  const refund = { type: 'refund', refund_of: paid.id, amount: 30, record_date: wallDay() };
  const { id: refundId } = await anna.ask('POST', '/records', refund);
  expect((await accounts(anna)).myClaims).toMatchObject([{ payeeUserId: ben.id, amount: 10 }]);
  await anna.ask('POST', `${at}/dues/${anna.id}/say-paid`);
  const owed = { userId: anna.id, amount: 10, saidPaid: true };
  expect((await accounts(ben)).dues).toMatchObject([{ ...owed, received: false }]);
  await ben.ask('POST', `${at}/dues/${anna.id}/confirm`);
  expect((await accounts(ben)).dues).toMatchObject([{ ...owed, received: true }]);
  expect((await accounts(anna)).nets).toEqual([20, 0, -20]);
  await ben.ask('POST', `${at}/dues/${anna.id}/unconfirm`);
  await anna.ask('DELETE', `/records/${refundId}`);

  // Voided where it was booked, it hasn't come back either.
  await anna.ask('DELETE', `/records/${back[0].id}`);
  expect((await accounts(ben)).myClaims).toMatchObject([{ received: false }]);
  await anna.ask('POST', `${dues}/confirm`);
  await anna.ask('POST', `${dues}/unconfirm`);
  expect((await accounts(anna)).nets).toEqual([60, -30, -30]);
  expect(await cleo.ask('GET', `${at}/reminder`)).toMatchObject({ show: true });
  await cleo.ask('GET', `${at}/reminder?off=1`);
  expect(await cleo.ask('GET', `${at}/reminder`)).toMatchObject({ show: false });
});

test('who left or never came can change nothing, and an ended group stays to be read', async () => {
  const { anna, ben, stranger, at, code, pay, accounts } = await startTrip();
  expect(await ben.ask('POST', `${at}/open`)).toBe(403);
  await anna.ask('POST', `${at}/open`);
  await pay(anna, 30, '午饭');
  for (const url of [at, `${at}/records`, `${at}/settlement`, `${at}/reminder`]) {
    expect(await stranger.ask('GET', url)).toBe(404);
  }
  expect(await ben.ask('POST', `${at}/leave`)).toMatchObject({ note: /没结清/ });
  expect(await pay(ben, 3, '水')).toBe(403);
  await pay(anna, 10, '茶');
  expect((await accounts(anna)).nets).toEqual([25, -10, -15]);
  expect(await anna.ask('DELETE', at)).toBe(400);
  expect(await anna.ask('POST', `${at}/leave`)).toBe(400);
  await anna.ask('POST', `${at}/revoke`);
  expect(await pay(anna, 3, '水')).toBe(400);
  expect(await stranger.ask('POST', '/groups/join', { code })).toBe(404);
  expect(await ben.ask('GET', at)).toMatchObject({ readOnly: true, inviteCode: null });
  expect((await ben.ask('GET', '/groups')).items).toMatchObject([{ status: 'revoked' }]);
});

/** Numbers from 0 up to 1, the same for the same seed. */
function randomFrom(seed: number) {
  let state = seed * 7919;
  return () => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
}

test.each([1, 2, 3, 4, 5])('a trip comes out even, whatever happens on it (%i)', async (seed) => {
  const { anna, ben, cleo, stranger: dora, at, code, pay, accounts } = await startTrip();
  const random = randomFrom(seed);
  const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)] as T;
  const sum = () => Math.ceil(random() * 30_000) / 100;
  const part = (amount: number) => Math.max(1, Math.round(random() * amount * 100)) / 100;
  await anna.ask('POST', `${at}/open`);
  const inside = [anna, ben, cleo];
  const day = { record_date: wallDay() };

  for (let step = 0; step < 40; step += 1) {
    if (step === 10) {
      await dora.ask('POST', '/groups/join', { code });
      inside.push(dora);
    }
    if (step === 20) {
      await cleo.ask('POST', `${at}/leave`);
      inside.splice(2, 1);
    }
    const who = pick(inside);
    const records: { id: number; type: string; amount: number }[] = await who.ask(
      'GET',
      '/records',
    );
    const of = (wanted: string) => pick(records.filter(({ type }) => type === wanted));
    const paid = of('expense');
    const back = of('refund');
    const { dues } = await accounts(who);
    const happens = pick([
      'even',
      'own',
      'own',
      'changed',
      'refund',
      'refund',
      'less',
      'void',
      'got',
    ]);
    const amount = sum();
    if (happens === 'even' || !paid) await pay(who, amount, '菜');
    else if (happens === 'own') await pay(who, amount, '菜', { my_share: part(amount) });
    else if (happens === 'changed') await who.ask('PUT', `/records/${paid.id}`, { ...day, amount });
    else if (happens === 'void') await who.ask('DELETE', `/records/${paid.id}`);
    else if (happens === 'refund') {
      const refund = { ...day, type: 'refund', refund_of: paid.id, amount: part(paid.amount) };
      await who.ask('POST', '/records', refund);
    } else if (happens === 'less' && back) {
      await who.ask('PUT', `/records/${back.id}`, { ...day, amount: part(back.amount) });
    } else if (dues.length > 0) {
      await who.ask('POST', `${at}/dues/${pick<{ userId: number }>(dues).userId}/confirm`);
    }
  }

  for (const who of [anna, ben, cleo, dora]) {
    for (const { userId } of (await accounts(who)).dues) {
      await who.ask('POST', `${at}/dues/${userId}/confirm`);
    }
  }
  expect(await accounts(anna)).toMatchObject({ nets: [0, 0, 0, 0], transfers: [] });
});
