/*
 * Plays two members of a household, Anna and Ben, who change the same thing from the same earlier
 * view of it. Forms carry that view as `seen`, from which the server tells whose change is whose:
 * separate changes are joined, and a field changed by both is refused with 409 until the form
 * names the present state as seen. The order of tiles works by marks on what was moved instead.
 * Each test saves for Anna first, since Ben's view has to be out of date.
 */
import { expect, test } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';

const rent = { type: 'expense', amount: 3000, freq: 'monthly', remark: '房租', day_of_month: 5 };
const sea = { title: '去海边', targetAmount: 8000, savedAmount: 0, dueDate: '', note: '' };
const camera = { title: '买相机', amount: 20 };
/**
 * Sent only when the jar is made; later forms carry title and amount alone.
 */
const weekly = { engine: 'A', periodDays: 7, totalPeriods: 3 };
/**
 * Turns `{ 餐饮: 300 }` into `{ pools: [{ name: '餐饮', amount: 300 }] }`.
 */
const partsOf = (amounts: Record<string, number>) => ({
  pools: Object.entries(amounts).map(([name, amount]) => ({ name, amount })),
});

/** What both members have on their screens, what each makes of it, and what becomes of that. */
interface Shared {
  /**
   * The path is also the one that the result is read from.
   */
  made: [path: string, body: object];
  changed: [method: string, path: string];
  seen: object;
  anna: object;
  ben: object;
  /**
   * Compared with `toMatchObject`, so fields left out here aren't checked, but lists must agree in
   * length and order.
   */
  both: object;
  /** What Ben wants of a field that Anna has changed, and what he reads. */
  late: object;
  /**
   * Names only fields that both have changed: the goal's new due date is missing, as Ben's late
   * form leaves it as he saw it.
   */
  told: string;
}

/**
 * In the parts of the budget a removal counts as a change, too. From 300 and 200, Anna raises 餐饮
 * to 400 and adds 宠物, while Ben drops 日用 and adds 交通; joined, that gives 400, 50 and 100.
 */
const THINGS: Record<string, Shared> = {
  'a recurring entry': {
    made: ['/recurring', rent],
    changed: ['PUT', '/recurring/1'],
    seen: rent,
    anna: { ...rent, amount: 3200, day_of_month: 10 },
    ben: { ...rent, remark: '湖边的房租' },
    both: [{ amount: 3200, day_of_month: 10, remark: '湖边的房租' }],
    late: { ...rent, amount: 2900, day_of_month: 31 },
    told: '这条周期记账刚被改过，现在是 ¥3,200.00、每月 10 号。再存一次就按你的来',
  },
  'a goal': {
    made: ['/goals', sea],
    changed: ['PUT', '/goals/1'],
    seen: sea,
    anna: { ...sea, targetAmount: 9000, dueDate: '2030-07-01' },
    ben: { ...sea, note: '机票' },
    both: { items: [{ ...sea, targetAmount: 9000, dueDate: '2030-07-01', note: '机票' }] },
    late: { ...sea, targetAmount: 5000 },
    told: '这个目标刚被改过，现在是目标额 ¥9,000.00。再存一次就按你的来',
  },
  'a jar': {
    made: ['/savings', { ...camera, ...weekly }],
    changed: ['PATCH', '/savings/1'],
    seen: camera,
    anna: { ...camera, amount: 30 },
    ben: { ...camera, title: '买好相机' },
    both: { items: [{ title: '买好相机', amount: 30 }] },
    late: { ...camera, amount: 25 },
    told: '这个存钱罐刚被改过，现在是每期 ¥30.00。再存一次就按你的来',
  },
  'the parts of the budget': {
    made: ['/family/budget-pools', partsOf({ 餐饮: 300, 日用: 200 })],
    changed: ['PUT', '/family/budget-pools'],
    seen: partsOf({ 餐饮: 300, 日用: 200 }),
    anna: partsOf({ 餐饮: 400, 日用: 200, 宠物: 100 }),
    ben: partsOf({ 餐饮: 300, 交通: 50 }),
    both: partsOf({ 餐饮: 400, 交通: 50, 宠物: 100 }),
    late: partsOf({ 餐饮: 350, 日用: 200 }),
    told: '分装刚被改过，现在是「餐饮」 ¥400.00。再存一次就按你的来',
  },
};

test.each(Object.entries(THINGS))(
  'of %s what only one of two members has changed is kept from both',
  async (_, thing) => {
    const { anna, ben, call } = await startHousehold();
    const [method, path] = thing.changed;
    const [list, body] = thing.made;
    const read = () => ben.ask('GET', list);
    // The parts need a total that they fit into: Anna's come to 700 of these 1000.
    await anna.ask('PATCH', '/family/budget', { month_budget: 1000 });
    // The parts are made and changed by the same PUT; the others are made by POST and must get the
    // id 1 that their `changed` path names.
    await anna.ask(path === list ? 'PUT' : 'POST', list, body);

    await anna.ask(method, path, { ...thing.anna, seen: thing.seen });
    const refused = await call(method, path, { ...thing.late, seen: thing.seen }, ben.token);
    expect(refused).toMatchObject({ code: 409, msg: thing.told });
    // By now he has seen what she made of it.
    expect(await ben.ask(method, path, { ...thing.late, seen: thing.anna })).toBeNull();
    // A page that was opened before forms told what they had seen replaces all.
    expect(await anna.ask(method, path, thing.anna)).toBeNull();
    // The second round repeats a save whose answer got lost, with the same old `seen`. It must not
    // clash with Ben's own first round: what is stored already equals what he asks for.
    for (const _afterLostAnswer of [false, true]) {
      expect(await ben.ask(method, path, { ...thing.ben, seen: thing.seen })).toBeNull();
    }
    expect(await read()).toMatchObject(thing.both);
  },
);

// The names differ, so no field clashes, yet 700 and 400 make 1100 of 1000. The reply therefore
// brings Anna's part, which Ben hasn't seen.
test('a new part of the budget that no longer fits beside another one is told along with it', async () => {
  const { anna, ben, call } = await startHousehold();
  await anna.ask('PATCH', '/family/budget', { month_budget: 1000 });
  const seen = partsOf({});
  await anna.ask('PUT', '/family/budget-pools', { ...partsOf({ 餐饮: 700 }), seen });
  const mine = { ...partsOf({ 日用: 400 }), seen };
  expect(await call('PUT', '/family/budget-pools', mine, ben.token)).toMatchObject({
    code: 409,
    msg: '分装加起来超过了总额 ¥1,000.00',
    data: { pools: [{ name: '餐饮' }] },
  });
});

test('the budget and an account are not changed back by who saw them before', async () => {
  const { anna, ben, call } = await startHousehold();
  const account = await anna.ask('POST', '/accounts', { name: '工资卡' });
  // In order: method, path, field, value at first, Anna's value, the late value, and how the
  // message names the thing and its present value.
  const changes = [
    ['PATCH', '/family/budget', 'month_budget', null, 4000, 3000, '总预算', ' ¥4,000.00'],
    ['PUT', `/accounts/${account.id}`, 'name', '工资卡', '招行', '旧卡', '这个账户', '「招行」'],
  ] as const;
  for (const [method, path, field, before, annas, bens, thing, now] of changes) {
    const body = (value: unknown, seen: unknown) => ({ [field]: value, seen: { [field]: seen } });
    await anna.ask(method, path, body(annas, before));
    // Sent with Anna's own token: the refusal hangs on the outdated `seen`, not on who made the
    // earlier change.
    const late = await call(method, path, body(bens, before), anna.token);
    expect(late.msg).toBe(`${thing}刚被改过，现在是${now}。再存一次就按你的来`);
    expect(late.data).toMatchObject({ [field]: annas });
    // With the value from the refusal as `seen`, the same change goes through.
    expect((await call(method, path, body(bens, late.data[field]), anna.token)).code).toBe(0);
  }
  expect((await ben.ask('GET', '/accounts'))[0].name).toBe('旧卡');
});

test('tiles that two members have moved both stay where they were put', async () => {
  const { anna, ben } = await startHousehold();
  const order = async () =>
    (await anna.ask('GET', '/categories')).map(({ id }: { id: number }) => id) as number[];
  const seen = await order();
  const [first = 0, second = 0, third = 0, ...rest] = seen;
  // The place in `ids` becomes the sort order; only tiles in `moved` are marked as moved by hand.
  const save = (who: typeof anna, ids: number[], moved: number[]) =>
    who.ask(
      'PUT',
      '/categories/order',
      ids.map((category_id, sort_order) => ({
        category_id,
        sort_order,
        ...(moved.includes(category_id) && { moved: true }),
      })),
    );
  await save(anna, [second, third, ...rest, first], [first]);
  await anna.ask('POST', '/categories', { name: '宠物', type: 'expense' });
  const pets = (await order()).at(-1) ?? 0;
  // Ben's list knows neither Anna's move nor the new category. With tiles 1, 2, 3, 4 she has saved
  // 2, 3, 4, 1 and he sends 3, 1, 2, 4 with 3 marked; 3, 2, 4, 1 comes out, and the new one stays
  // last.
  await save(ben, [third, first, second, ...rest], [third]);
  expect(await order()).toEqual([third, second, ...rest, first, pets]);
  // Without any mark the order holds as sent.
  await save(ben, seen, []);
  expect((await order()).filter((id) => id !== pets)).toEqual(seen);
});
