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
