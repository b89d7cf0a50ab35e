import { texts } from '../../dictionary';

/** The layer that answers a sentence. */
texts('home.result', {
  local: ['先在本机对一下', 'Checking on this phone'],
  ondevice: ['端侧模型在想', 'The model on this phone is thinking'],
  cloud: ['云端在核对金额和分类', 'The cloud is checking amount and category'],
  close: ['收起回答', 'Close the answer'],
  go: ['去「{name}」看看 ›', 'Take a look at “{name}” ›'],
  goSpoken: ['去{name}看看', 'Take a look at {name}'],
  peek: ['你要找的是「{name}」吧。', 'You are looking for “{name}”, I take it.'],
  chat: ['继续聊 ›', 'Keep chatting ›'],
  chatSpoken: ['继续聊，打开聊天', 'Keep chatting, opens the chat'],
  fold: ['收起，按住光球说', 'Close, hold the orb to talk'],
});
