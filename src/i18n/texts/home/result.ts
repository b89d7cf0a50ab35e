import { texts } from '../../dictionary';

/** The layer that answers a sentence. */
texts('home.result', {
  close: ['收起回答', 'Close the answer'],
  stored: ['记下了', 'Saved'],
  undo: ['记下了 · 点这里撤销', 'Saved · tap to undo'],
  ringsHere: [
    '记下了，开着 App 我才能响 · 点这里撤销',
    'Saved. I can only ring while the app is open · tap to undo',
  ],
  undoAll: ['记下了 {n} 件 · 点这里撤销', 'Saved {n} things · tap to undo'],
  undoing: ['正在撤…', 'Undoing…'],
  undone: ['撤了', 'Undone'],
  undoFailed: ['没撤干净，去提醒页看一下', "Couldn't undo everything, please look in Reminders"],
  keepChatting: ['继续聊 ›', 'Keep chatting ›'],
  keepChattingSpoken: ['继续聊，打开聊天', 'Keep chatting, opens the chat'],
  fold: ['收起，按住光球说', 'Close and hold the orb to talk'],
  visit: ['去「{title}」看看 ›', 'Go to {title} ›'],
  visitSpoken: ['去{title}看看', 'Go to {title}'],
  finished: ['办完了：{title}', 'Done: {title}'],
  drafted: ['记下了，还要你转出对方才收得到', 'Saved. They only get it once you relay it'],
  invite: ['去请 TA 进来', 'Invite somebody'],
});
