import { texts } from '../../dictionary';

/** The sheet that repairs entries which could not be sent. */
texts('ms.off', {
  title: ['这几笔还没传上去', "These haven't uploaded yet"],
  subtitle: ['手机上先存着，补一个分类就传', 'Add a category and they upload'],
  summary: [
    '断网时记的账缺分类，服务端不收；金额、日期、备注都不变。',
    "Recorded offline without a category, so the server won't take them; amount, date and note stay the same.",
  ],
  queueLine: ['队列里还有 {n} 笔在路上', '{n} more on the way'],
  hintLine: ['当时记的是「{h}」', 'You said "{h}" then'],
  more: ['更多分类（{n}）', 'More categories ({n})'],
  sentBadge: ['已传', 'Sent'],
  droppedLine: ['没补的那几笔已经删掉了', "The ones you didn't fix are deleted"],
  catsFail: [
    '分类表没取到，等有网再来补',
    "Couldn't get the categories — come back when you're online",
  ],
  offline: [
    '现在没网 · 有网就会自动补传',
    "Offline · they upload by themselves once you're back online",
  ],
  deleteKeep: ['先不删', 'Keep it'],
  blockedPrefix: ['还有 ', 'Still '],
  blockedSuffix: [' 笔没传上去 · 点这里补一下', ' not uploaded · tap to fix'],
  pickCat: ['选个分类就传', 'Pick a category to upload'],
  keep: ['先留着', 'Keep them for now'],
  delete: ['这笔不要了', "I don't need this one"],
  deleteTitle: ['删掉这笔没传的？', 'Delete this unsent entry?'],
  deleteMsg: [
    '只删手机里这条待传记录，账本里本来就没有它。',
    'This only removes the one waiting on this phone; the ledger never had it.',
  ],
  deleteConfirm: ['删掉', 'Delete'],
  empty: ['没有卡住的记录了', 'Nothing is stuck anymore'],
  sending: ['正在传…', 'Uploading…'],
  sent: ['已传上去', 'Uploaded'],
  allDone: ['都处理好了', 'All taken care of'],
  ok: ['好了', 'Done'],
  still: ['还没传上去，换一个分类再试', 'Still not uploaded — try another category'],
});
