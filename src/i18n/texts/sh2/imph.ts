import { texts } from '../../dictionary';

/** The import history. */
texts('sh2.imph', {
  title: ['导入记录', 'Import history'],
  intro: ['只显示最近 10 批；24 小时内可以整批撤销', 'The last 10; undo within 24 hours'],
  empty: ['还没导过账单。', 'No imports yet.'],
  emptyHint: [
    '导一次之后，这里会留下每一批的回执。',
    'After your first import, every batch leaves a receipt here.',
  ],
  loadFailed: ['没读出来，稍后再试', 'Could not load, please try again'],
  rows: ['共 {n} 行', '{n} row[s]'],
  countOk: ['成功 {n}', '{n} added'],
  countDup: ['重复 {n}', '{n} duplicate'],
  countFail: ['失败 {n}', '{n} failed'],
  revoked: ['已撤销', 'Undone'],
  revokedN: ['已撤销 · 撤了 {n} 笔', 'Undone · {n} [entry|entries] reversed'],
  revokedPart: ['撤了 {a} 笔；有 {b} 笔没撤成', '{a} reversed; {b} failed'],
  expired: ['已过可撤销期', 'Undo window closed'],
  app: ['App 导入', 'App import'],
  admin: ['后台代客导入', 'Agent import'],
  revoke: ['撤销这一批', 'Undo this batch'],
  revokeAsk: ['撤掉这一批 {n} 笔？', 'Undo all {n} [entry|entries]?'],
  revokeBody: [
    '已经入账的会逐笔作废，余额一起退回。撤了找不回来。',
    'Each entry is voided and balances are restored. This cannot be undone.',
  ],
  revokeConfirm: ['确定撤销', 'Undo it'],
  cancel: ['算了', 'Never mind'],
  goImport: ['去导入', 'Import bills'],
  offline: ['没连上网，先看本地的。', 'No connection — showing what is saved here.'],
  foot: [
    '撤销会逐笔作废，余额一起退回；超过 24 小时就撤不了了。',
    'Undo voids each entry and restores balances; after 24 hours it is no longer possible.',
  ],
});
