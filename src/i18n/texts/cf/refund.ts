import { texts } from '../../dictionary';

/** The card that confirms money that came back for something bought. */
texts('cf.refund', {
  header: ['糯糯 · 退款', 'Pemmo · Refund'],
  which: ['退的是哪一笔？', 'Which one came back?'],
  whichMissing: ['先说退的是哪一笔。', 'Say which one it was first.'],
  amountLabel: ['退回来多少', 'How much came back'],
  amountInvalid: ['金额要大于 0', 'Enter an amount above 0'],
  tooMuch: ['这笔最多还能退 {x}', 'At most {x} of it can still come back'],
  consequence: [
    '那一笔的支出会少这么多，钱回到原来的账户。',
    'That much less was spent, and the money is back in its account.',
  ],
  saveBtn: ['记这笔退款', 'Record the refund'],
  saving: ['正在记…', 'Recording…'],
  saveFailed: ['没记上，稍后再试', "Couldn't save it, try again later"],
  backPreview: ['回到预览', 'Back'],
  receipt: ['退款记好了', 'Refund recorded'],
  receiptHint: ['在「流水」里，跟着原来那一笔。', 'It stands in Records, with what it refunds.'],
  ok: ['知道了', 'Got it'],
});
