import { texts } from '../../dictionary';

/** The receipts of what was deleted for good. */
texts('ms.drec', {
  title: ['最近删除', 'Recently deleted'],
  subtitle: [
    '删东西时会留一个回执号，点一条能核对',
    'Deleting leaves a receipt number — tap one to check',
  ],
  intro: [
    '这里只在这台手机记最近 10 个号，不存标题和正文。换手机不会跟着走。',
    'This phone keeps only the latest 10 numbers, never titles or text. They do not follow you to a new phone.',
  ],
  detailTitle: ['回执', 'Receipt'],
  back: ['‹ 最近删除', '‹ Recently deleted'],
  at: ['删除时间', 'Deleted at'],
  scopeLabel: ['销毁范围', 'Scope'],
  counts: ['删掉了什么', 'What was deleted'],
  backupLabel: ['备份怎么说', 'Backups'],
  cannot: ['这几条我们没法替你核', 'What we cannot verify for you'],
  cannotNote: ['这不是推脱，是我们真的看不到。', 'Not a brush-off — we genuinely cannot see it.'],
  copy: ['复制', 'Copy'],
  copied: ['已复制', 'Copied'],
  loadingDetail: ['正在查这次删除…', 'Checking this deletion…'],
  loadFailed: ['没查到，稍后再试', 'Lookup failed, please try again'],
  empty: ['还没有删除记录', 'No deletions yet'],
  emptySub: [
    '删东西时会自动留一个回执号。',
    'Deleting something leaves a receipt number automatically.',
  ],
  offline: [
    '现在没网 · 列表是本机的，点开查询要联网',
    'Offline · the list is local; opening one needs a connection',
  ],
  scopeNote: ['记事', 'Note'],
  scopeAccount: ['账号注销', 'Account deletion'],
  foot: [
    '回执号就是查询凭据，别公开发出去。',
    'The receipt number is the key — do not post it publicly.',
  ],
  records: ['账目', 'Entries'],
  notes: ['记事', 'Notes'],
  attachments: ['附件', 'Attachments'],
});
