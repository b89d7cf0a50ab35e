import { texts } from '../../dictionary';

/** The steps that set up a budget. */
texts('sh2.bw', {
  entryTitle: ['三步把预算建起来', 'Build your budget in 3 steps'],
  entryBody: [
    '先填个大概，最后一步每一项都能改；点「就用这套」才写进去。',
    'Rough numbers are fine; you can change every line in the last step. Nothing is saved until you tap "Use this plan".',
  ],
  stepPrefix: ['第 ', 'Step '],
  stepSuffix: [' 步 / 共 3 步', ' of 3'],
  say1: ['先填个大概，随时能改。', 'A rough number is fine; change it anytime.'],
  say2: ['固定的先扣掉，剩下的才好分。', 'Take out the fixed costs first, then split the rest.'],
  say3: ['建议只是起点，你说了算。', "It's only a starting point — you decide."],
  step1Title: ['这个月大概能进多少？', 'Roughly how much comes in this month?'],
  incomeLabel: ['月收入（大概）', 'Monthly income (rough)'],
  incomePh: ['比如 12000', 'e.g. 12000'],
  step1Hint: ['先填个大概，随时能改', 'A rough number is fine; change it anytime'],
  incomeErr: [
    '先填一下这个月大概能进多少（大于 0）。',
    'First enter roughly how much comes in this month (above 0).',
  ],
  step2Title: ['每月固定要花的', 'Fixed costs every month'],
  step2Hint: ['没有就跳过；留空＝这项按 0 算', 'Skip it if you have none; blank counts as 0'],
  rent: ['房租 / 房贷', 'Rent / mortgage'],
  phone: ['话费', 'Phone bill'],
  utilities: ['水电燃气', 'Water, power & gas'],
  property: ['物业', 'Property fee'],
  car: ['车贷', 'Car loan'],
  fixedErr: [
    '固定支出不能填负数（没有就留空）。',
    "Fixed costs can't be negative (leave blank if none).",
  ],
  step3Title: ['这样分，你觉得行吗？', 'Does this split look right?'],
  step3Hint: [
    '每一项都能改；点「就用这套」才写进去。',
    'You can change every line; nothing is saved until you tap "Use this plan".',
  ],
  total: ['分装合计', 'Envelopes total'],
  poolsErr: ['至少给一项留个数（大于 0）。', 'Leave an amount above 0 on at least one line.'],
  next: ['下一步', 'Next'],
  skip: ['跳过这步', 'Skip this step'],
  back: ['上一步', 'Back'],
  submit: ['就用这套', 'Use this plan'],
  exit: ['先不设了，退出', 'Not now, exit'],
  donePrefix: ['预算建好了：这个月 ', 'Budget created: '],
  doneMid: ['，分成 ', ' this month, split into '],
  doneSuffix: [' 项。', ' items.'],
});
