import { texts } from '../../dictionary';

/** Action cards inside the chat. */
texts('chat.act', {
  confirmAsset: ['记上', 'Save'],
  assetNeedName: ['先给它起个名字', 'Give it a name first'],
  uncategorized: ['这笔', 'this entry'],
  remarkPrefix: ['备注：', 'Note: '],
  confirmRecord: ['记上', 'Record'],
  confirmReminder: ['设上', 'Set'],
  confirmTodo: ['记上', 'Save'],
  notThis: ['不对', 'Not this'],
  todoNoTime: [
    '待办 · 还没定时间（先记着，不会提醒）',
    'To-do · no time yet (just noted, no reminder)',
  ],
  stateDoneTodo: ['记下了 · 待办', 'Noted · to-do'],
  cancel: ['算了', 'Never mind'],
  countdown: ['{n} 秒内不点，就不记了', 'Not confirmed in {n}s — nothing is saved'],
  fail: ['没成功，稍后再试', "Didn't work, try again later"],
  stateDoneRecord: ['已记上。', 'Recorded.'],
  stateDoneReminder: ['已设上。', 'All set.'],
  stateCancelled: ['好，不记了。', 'Okay, not saved.'],
  stateExpired: [
    '过了 30 秒，这件事没记。还想要就再说一遍。',
    '30 seconds passed, so nothing was saved. If you still want it, say it again.',
  ],
  stateFailed: [
    '没成功，我没替你记。再说一次或到记账卡上确认。',
    "It didn't work, and I saved nothing. Say it again, or confirm it on the record card.",
  ],
  directLabel: ['直接记', 'Direct record'],
  directOn: [' 开', ' on'],
  directOff: [' 关', ' off'],
  directOnMsg: [
    '以后打一句「记一笔午饭25」就直接记上，10 秒内可撤销；只说「花了25」仍会先给你看卡片。',
    'From now on, typing "record lunch 25" records it right away, with 10 seconds to undo; just "spent 25" still shows you a card first.',
  ],
  directOffMsg: [
    '以后打字也先给你看卡片，点了才记。',
    'Typed lines show you a card first again; nothing is saved until you tap.',
  ],
  autoSay: ['记上了：{c} ¥{a}。不对就点撤销。', 'Recorded: {c} ¥{a}. Tap undo if that’s wrong.'],
  autoHint: ['{n} 秒内可撤销', 'Undo within {n}s'],
  undo: ['撤销', 'Undo'],
  stateUndone: ['已撤销，那笔删掉了。', 'Undone — that entry is deleted.'],
  timeFilled: ['好，{d} {t}，点「设上」我就记。', 'Okay — {d} {t}. Tap “Set” and I’ll save it.'],
  dayToday: ['今天', 'today'],
  dayTomorrow: ['明天', 'tomorrow'],
  dupWaiting: [
    '上面那张还等着你点一下，不用再发一次。',
    'The card above is still waiting for your tap; no need to send it again.',
  ],
});
