import { texts } from '../../dictionary';

/** The card that confirms money between two members of the family. */
texts('cf.repay', {
  header: ['糯糯 · 两个人结清', 'Pemmo · Getting even'],
  loanHeader: ['糯糯 · 两个人借钱', 'Pemmo · A loan between you'],
  gave: ['我给 {name}', 'I paid {name}'],
  got: ['{name} 给我', '{name} paid me'],
  who: ['谁给的钱？', 'Who gave the money?'],
  whoMissing: ['先说是谁给的。', 'Say who gave it first.'],
  which: ['哪一个{name}？', 'Which {name}?'],
  whichMissing: ['先说是哪一个。', 'Say which one first.'],
  from: ['从哪个账户给的', 'From which account'],
  into: ['进了哪个账户', 'Into which account'],
  amountInvalid: ['金额要大于 0，最多两位小数', 'Enter an amount above 0, with up to 2 decimals'],
  amountLabel: ['金额', 'Amount'],
  consequence: [
    '不算支出，也不算收入；只是少欠这么多。',
    'Neither spending nor income; that much less is owed.',
  ],
  loaned: [
    '不算支出，也不算收入；多欠这么多，算在「结算」里。',
    'Neither spending nor income; that much more is owed, and Settle Up counts it.',
  ],
  even: [
    '你们俩现在不欠彼此；记下这笔，就又有人欠了。',
    'You two are even now; with this one, somebody would owe again.',
  ],
  saveBtn: ['记下这笔', 'Record it'],
  saving: ['正在记…', 'Recording…'],
  saveFailed: ['没记上，稍后再试', "Couldn't save it, try again later"],
  backPreview: ['回到预览', 'Back'],
  receipt: ['记下了', 'Recorded'],
  receiptHint: ['「结算」里已经算上了。', 'Settle Up already counts it.'],
  ok: ['知道了', 'Got it'],
});
