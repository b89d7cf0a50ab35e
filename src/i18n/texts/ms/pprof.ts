import { texts } from '../../dictionary';

/** The profile words sheet. */
texts('ms.pprof', {
  title: ['她了解我什么', 'What she knows about me'],
  sub: ['{n} 个词 · 分布在 {k} 个方面', '{n} word[s] · across {k} area[s]'],
  trans: [
    '这里只有词，没有原话；她用这些调整说话方式，不拿来评价你。',
    'Only words here, never your messages — she uses them to adjust how she talks, never to judge you.',
  ],
  toggleLabel: ['让她了解我', 'Let her get to know me'],
  toggleHint: [
    '关掉只停以后；已经记下的还在',
    'Turning it off stops new notes; what is here stays',
  ],
  on: ['开', 'On'],
  off: ['关', 'Off'],
  onMsg: [
    '开了。她只记你亲口提过的事，不猜、不评价。',
    'On. She only notes what you actually said — no guessing, no judging.',
  ],
  offMsg: [
    '关了。以后不再采集与归纳；下面的标签还在，可以逐条删。',
    'Off. Nothing new will be collected; the tags below stay until you delete them.',
  ],
  empty: ['她还在认识你。', 'She is still getting to know you.'],
  emptyHint: [
    '用过一阵子之后，这里会慢慢出现几行。',
    'After a while, a few lines will show up here.',
  ],
  other: ['其他', 'Other'],
  count: ['{n} 个词', '{n} word[s]'],
  statusPending: ['还没坐实', 'Not settled'],
  statusExpired: ['已过期', 'Expired'],
  delete: ['删掉', 'Delete'],
  deleteTitle: ['删掉这个词？', 'Delete this word?'],
  deleteBody: [
    '她会当作没记过；同一个词 7 天内不会再自动记回来。',
    'She will treat it as never noted; the same word will not be picked up again for 7 days.',
  ],
  deleteConfirm: ['确定删', 'Delete'],
  deleting: ['删着…', 'Deleting…'],
  cancel: ['算了', 'Never mind'],
  deleted: ['删掉了。', 'Deleted.'],
  rule: [
    '删掉的词 7 天内不会再自动出现；90 天没再提到会自动过期。',
    'Deleted words stay away for 7 days; words not mentioned for 90 days expire.',
  ],
  foot: [
    '这些词只有你看得见；家里其他人看不到这一页。',
    'Only you can see these words; nobody else in the family can open this page.',
  ],
  offline: ['没连上网，先看本地的。', 'No connection — showing what is saved here.'],
  offlineLocked: ['离线不能改', 'Offline — cannot change'],
});

/** Kinds of profile words. */
texts('ms.pprof.kind', {
  life: ['生活', 'Life'],
  finance: ['钱', 'Money'],
  emotion: ['情绪', 'Mood'],
  relation: ['家人', 'Family'],
  vocab: ['用词', 'Words'],
});
