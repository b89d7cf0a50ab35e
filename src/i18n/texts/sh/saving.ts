import { texts } from '../../dictionary';

/** The savings jars sheet and its form. */
texts('sh.saving', {
  title: ['存钱', 'Savings'],
  created: ['建好了。', 'Created.'],
  noRecords: ['还没有存钱记录', 'Nothing saved yet'],
  periodPre: ['第 ', 'Period '],
  periodMid: [' 期 · ', ' · '],
  mine: ['我存的', 'I saved'],
  bySuffix: [' 存的', ' saved'],
  currentAmountNote: [' · 按现在的每期金额补的', ' · at the current per-period amount'],
  perAmount: ['每期金额', 'Amount per period'],
  engine: ['存法', 'How to save'],
  engineA: ['固定每期', 'Fixed amount'],
  engineB: ['目标反推', 'Target first'],
  engineC: ['阶梯递增', 'Step up'],
  engineHintA: [
    '每期存一样多；期数留空＝一直存下去',
    'The same each period; leave periods blank to keep going',
  ],
  engineHintB: [
    '给我目标金额和期数，我算出每期该存多少（按分向上取整）',
    "Give me a target and the number of periods, and I'll work out each amount (rounded up to the cent)",
  ],
  engineHintC: [
    '首期存一笔，之后每期多存一点；期数必填',
    'Start with one amount, then add a little each period; the number of periods is required',
  ],
  tpl: ['模板', 'Template'],
  cadence: ['周期', 'How often'],
  cadenceDay: ['每天 1 次', 'Once a day'],
  cadenceWeek: ['每周 1 次', 'Once a week'],
  cadenceMonth: ['每月 1 次', 'Once a month'],
  cadenceEvery: ['每 ', 'Every '],
  cadenceDays: [' 天 1 次', ' days'],
  methodLocked: [
    '记录方式在建计划时定，存过之后不能改；想换就新建一条。',
    "The method is set when you create the plan and can't change once you have saved; to switch, start a new one.",
  ],
  target: ['目标金额', 'Target'],
  targetPlaceholder: ['想攒到多少', 'How much to reach'],
  targetErr: ['目标金额要大于 0', 'Target must be greater than 0'],
  firstAmount: ['首期金额', 'First amount'],
  firstPlaceholder: ['第一期存多少', 'How much in the first period'],
  increment: ['每期多存', 'Extra each period'],
  incrementPlaceholder: ['比上期多存多少', 'How much more than last time'],
  incrementHint: ['填 0 ＝ 每期一样多', '0 = the same each period'],
  incrementErr: ['递增额不能小于 0', "The increase can't be below 0"],
  periodsHintRequired: [
    '目标反推 / 阶梯递增必须填期数',
    '"Target first" and "Step up" need a number of periods',
  ],
  nameErr: ['名字不能空着', "The name can't be empty"],
  amountErr: ['每期金额要大于 0', 'Amount per period must be greater than 0'],
  totalErr: [
    '期数要是正整数（留空＝不定长）',
    'Periods must be a whole number above 0 (blank = open-ended)',
  ],
  namePlaceholder: ['比如：每周存一笔', 'e.g. A little every week'],
  amountPlaceholder: ['每期存多少', 'How much each period'],
  periods: ['期数', 'Periods'],
  periodsUnit: ['期', 'periods'],
  periodsHint: ['留空＝不定长', 'Blank = open-ended'],
  create: ['建好了', 'Create'],
});

/** Savings templates, by template code. */
texts('sh.saving.tpl', {
  w52: ['52 周', '52 weeks'],
  d365: ['365 天', '365 days'],
  m12: ['12 月', '12 months'],
  flat: ['定额', 'Steady'],
  custom: ['自己定', 'Custom'],
});

/** What a savings template does, by template code. */
texts('sh.saving.tplHint', {
  w52: ['每周存一次，一共 52 期', 'Once a week, 52 periods in all'],
  d365: [
    '每天存一次，第 1 天 1 元、之后每天多 1 元，共 365 期',
    'Once a day: 1 CNY on day 1, then 1 more each day, 365 periods in all',
  ],
  m12: ['每月存一次，一共 12 期', 'Once a month, 12 periods in all'],
  flat: [
    '每 7 天存一次，不限期数，想存多久存多久',
    'Every 7 days with no end — save for as long as you like',
  ],
  custom: [
    '存法、周期、期数都由你自己定',
    'You choose the method, the pace and the number of periods',
  ],
});
