import { texts } from '../../dictionary';

/** The notes sheet. */
texts('ms.note', {
  title: ['我的记事', 'My notes'],
  intro: [
    '只有你自己看得见。内容加密存放，我们这边看不到正文。',
    "Only you can see these. They are stored encrypted; we can't read the text.",
  ],
  new: ['写一条', 'Write one'],
  empty: [
    '还没有记事。想说的话，写在这里。',
    'No notes yet. Whatever you want to say, write it here.',
  ],
  chars: ['{n} 字', '{n} char[s]'],
  foot: [
    '提示：因为正文是加密存的，这里暂时不支持全文搜索。',
    "Tip: the text is stored encrypted, so full-text search isn't available here yet.",
  ],
  titlePh: ['标题（可不填）', 'Title (optional)'],
  bodyPh: ['写点什么…', 'Write something…'],
  save: ['存下', 'Save'],
  saving: ['保存中…', 'Saving…'],
  cancel: ['取消', 'Cancel'],
  delete: ['删掉这条', 'Delete this one'],
  delAskTitle: ['删掉这条记事？', 'Delete this note?'],
  delAskBody: [
    '删除后无法恢复，我们不会留副本。备份里的那一份最多还有 30 天，之后也一起消失。与家人共享的账不受影响。',
    "It can't be recovered, and we keep no copy. The one in backups lasts up to 30 more days, then it's gone too. The ledger you share with your family is not affected.",
  ],
  delConfirm: ['确定删掉', 'Delete'],
  delDone: ['删掉了。回执号：{r}', 'Deleted. Receipt: {r}'],
  delFailed: ['删除没成功，稍后再试', "Couldn't delete, try again later"],
  saveFailed: ['没存上，稍后再试', 'Could not save, please try again'],
  loadFailed: ['没读出来，稍后再试', 'Could not load, please try again'],
  emptyWarn: ['写点什么再存吧', 'Write something before saving'],
  untitled: ['（无标题）', '(untitled)'],
  emptySub: [
    '想说的话，写在这里。只有你看得见，删了就找不回来。',
    'Whatever you want to say, write it here. Only you can see it, and deleting is final.',
  ],
  delKeep: [
    '删掉时会留一个回执号，可以去「最近删除」核对。',
    'Deleting leaves a receipt number that you can check under Recently deleted.',
  ],
  delCancel: ['算了', 'Never mind'],
  delBusy: ['删着…', 'Deleting…'],
  count: ['{n} / 20000', '{n} / 20000'],
  taskHint: [
    '这句话里有件事，要不要帮你记一条提醒？',
    "There's something to do in here. Shall I set a reminder?",
  ],
  taskPrivacy: ['提醒家里人都看得到', 'Everyone at home can see reminders'],
  taskMake: ['记一条提醒', 'Set a reminder'],
  taskSkip: ['不用', 'No thanks'],
  taskDone: ['提醒记上了。', 'Reminder set.'],
  editTitle: ['改一条', 'Edit note'],
  offline: ['没连上网，先看本地的。', 'No connection — showing what is saved here.'],
});
