import { texts } from '../../dictionary';

/** The card that confirms a goal. */
texts('cf.goal', {
  header: ['糯糯 · 攒个目标', 'Pemmo · Set a goal'],
  nameRequired: ['给它起个名字', 'Give it a name'],
  amountEmpty: ['得填个目标金额', 'Enter a target amount'],
  amountMin: ['目标金额要在 0.01 以上', 'Target must be at least 0.01'],
  amountMax: ['目标金额最高 99999999.99', 'Target can be at most 99999999.99'],
  amountInvalid: ['金额只填数字，最多两位小数', 'Amount must be a number with up to 2 decimals'],
  saveFailed: ['没记上，稍后再试', "Couldn't save it, try again later"],
  namePlaceholder: ['目标叫什么（如 旅行储备金）', 'Goal name (e.g. Travel fund)'],
  amountPlaceholder: ['想攒多少', 'How much to save'],
  defaultTitle: ['一个目标', 'A goal'],
  targetAmount: ['目标金额', 'Target'],
  notFilled: ['还没填', 'Not filled yet'],
  notFilledTip: ['填上目标金额就能立下。', 'Fill in a target amount to set it.'],
  whereHint: [
    '攒够了糯糯会告诉你；在「更多 → 目标」能看到进度。',
    'Pemmo will tell you when it is reached; track it in More → Goals.',
  ],
  consequence: [
    '立下就是一个目标，以后随时能改。',
    'Setting it makes it a goal — you can change it anytime.',
  ],
  nameLabel: ['名字', 'Name'],
  amountLabel: ['目标金额（必填）', 'Target amount (required)'],
  amountRule: [
    '只填数字，最多两位小数；最高 99999999.99。',
    'Numbers only, up to 2 decimals; max 99999999.99.',
  ],
  saveBtn: ['立下这个目标', 'Set this goal'],
  saving: ['正在立…', 'Setting…'],
  backPreview: ['回到预览', 'Back'],
  receipt: ['已立下这个目标', 'Goal set'],
  receiptHint: [
    '在「更多 → 目标」能看到进度，也能改。',
    'Track progress in More → Goals, and change it there.',
  ],
  ok: ['知道了', 'Got it'],
  offline: ['现在没网，立目标要联网', 'No connection — setting a goal needs the internet'],
});
