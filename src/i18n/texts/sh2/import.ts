import { texts } from '../../dictionary';

/** The bill import. */
texts('sh2.import', {
  title: ['导入账单', 'Import bills'],
  sub: ['支付宝 / 微信的账单，导进来我替你归好', 'Alipay / WeChat bills, sorted for you'],
  step1: ['选文件', 'Pick a file'],
  step2: ['核对', 'Check'],
  step3: ['导入', 'Import'],
  step1Line1: ['支持支付宝、微信、通用 CSV。', 'Alipay, WeChat and generic CSV are supported.'],
  step1Line2: [
    '一份最多 500 笔；重复的会自动跳过。',
    'Up to 500 entries per file; duplicates are skipped automatically.',
  ],
  pickFile: ['选一份账单', 'Pick a bill file'],
  reading: ['正在读…', 'Reading…'],
  sumLine: [
    '认出 {n} 笔 · 支出 {e} 笔（{a}）· 收入 {i} 笔（{b}）',
    'Found {n} · {e} expense[s] ({a}) · {i} income ({b})',
  ],
  skipLine: [
    '跳过：不计收支 {a} 笔 · 关单/退款 {b} 笔 · 看不懂 {c} 行',
    'Skipped: {a} no cash flow · {b} closed/refunded · {c} unreadable',
  ],
  willConfirmLine: [
    '其中 {n} 笔超过 {a}，导完要另一位点头才入账（不会立刻进账）',
    '{n} [entry exceeds|entries exceed] {a}; your partner must approve before they count (not immediate).',
  ],
  overflowLine: [
    '这份有 {n} 笔，一次最多导 {max} 笔；先按时间靠前的 {max} 笔导，剩下的下次再导。',
    'This file has {n}; up to {max} per import. The earliest {max} will be imported now.',
  ],
  knownLine: [
    '其中 {n} 笔以前导过，这次不再导。',
    '{n} [entry was|entries were] imported before and [is|are] left out.',
  ],
  alikeLine: [
    '{n} 笔可能已经记过了，点「也导入」才会导：',
    '{n} [entry is|entries are] probably there already and left out unless you tap “Import too”:',
  ],
  alikeTo: ['已有：{x}', 'There: {x}'],
  alikeWant: ['也导入', 'Import too'],
  previewMore: ['展开全部 {n} 笔 ›', 'Show all {n} ›'],
  previewLess: ['收起', 'Collapse'],
  startBtn: ['开始导入 {n} 笔', 'Import {n} [entry|entries]'],
  confirmAsk: ['导 {n} 笔进账？', 'Import {n} [entry|entries]?'],
  confirmBody: [
    '重复的会自动跳过；大额的要另一位点头。',
    'Duplicates are skipped; large amounts need your partner’s approval.',
  ],
  confirmUndo: ['24 小时内可以整批撤销。', 'The whole batch can be undone within 24 hours.'],
  cancel: ['算了', 'Never mind'],
  progressLine: ['正在导入 {done} / {total} · 失败 {n}', 'Importing {done} / {total} · {n} failed'],
  doneAdded: ['已入账 {n} 笔', '{n} [entry|entries] added'],
  doneDup: ['跳过重复 {n} 笔', '{n} duplicate[s] skipped'],
  donePending: ['待确认 {n} 笔（还没进账）', '{n} pending (not counted yet)'],
  doneFail: ['失败 {n} 笔：{msg}', '{n} failed: {msg}'],
  doneUnsure: [
    '{n} 笔没等到回音，可能已经记上了。连上网再导一次这份账单，缺的会补上，重复的不会记两次。',
    'No answer for {n} [entry|entries]; they may be recorded. Import this bill again once you are connected: what is missing is added, and nothing is recorded twice.',
  ],
  goRecords: ['去看流水', 'See records'],
  revokeOpen: ['撤销这一批（24 小时内）', 'Undo this batch (within 24h)'],
  revokeAsk: [
    '撤掉这一批 {n} 笔？已经入账的会逐笔作废，余额一起退回。',
    'Undo all {n} [entry|entries]? Each one is voided and balances are restored.',
  ],
  revokeConfirm: ['确定撤销', 'Undo it'],
  revokeCancel: ['算了', 'Never mind'],
  offline: ['没连上网，先把网连上。', 'No connection — connect first.'],
  foot: [
    '每一笔都走正常记账；重复的不会记两次。',
    'Every entry goes through normal bookkeeping; duplicates are never recorded twice.',
  ],
  noHeader: [
    '这份文件里没找到账单表头（要能认出"交易时间 / 金额"这类列）。如果是从微信 / 支付宝导出的，请直接选原始文件（CSV 或 Excel 都行）。',
    'No bill header found in this file (we look for columns like "time / amount"). If it came from WeChat / Alipay, pick the original file (CSV or Excel both work).',
  ],
  headerOkPrefix: ['表头认出来了（', 'Header recognized ('],
  headerOkMid1: [
    '），但里面没有可导入的收支行（跳过 ',
    '), but no importable rows were found (skipped ',
  ],
  headerOkMid2: [' 笔"不计收支"、', ' "no cash flow", '],
  headerOkMid3: [' 笔关单/退款、', ' closed/refunded, '],
  headerOkTail: [' 行看不懂）。', ' unreadable rows).'],
  readFail: ['这份账单没读出来', "Couldn't read this file"],
  oneFailed: ['有一笔没导进去', 'One entry failed to import'],
  inferred: [
    '这份文件没有收支列，方向是按金额正负和关键词判断的，请核对下面几笔。',
    'This file has no income/expense column, so direction was guessed from the sign of the amount and keywords — please check the entries below.',
  ],
  noRemark: ['（无备注）', '(no note)'],
  confirmImport: ['确认导入', 'Import'],
  doneTitle: ['导好了', 'Import finished'],
  again: ['再导一份', 'Import another'],
  revoking: ['正在撤销…', 'Undoing…'],
  revokedAll: ['已撤销 {n} 笔，余额已退回。', 'Undid {n} [entry|entries]; balances are back.'],
  revokedPart: [
    '撤销了 {a} 笔，{b} 笔没撤成（可以再点一次）。',
    'Undid {a}; {b} failed — you can tap again.',
  ],
  revokeFailed: ['撤销没成功，稍后再试', 'Undo failed, please try again'],
});
