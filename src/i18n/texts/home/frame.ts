import { texts } from '../../dictionary';

/** Bars, panels and short messages of the home frame. */
texts('home.frame', {
  close: ['关闭', 'Close'],
  send: ['发送', 'Send'],
  dock: ['打一句', 'Type a line'],
  toCome: ['「{name}」还没做好', '“{name}” isn’t ready yet'],
  toComeSub: ['这一页还在路上。', 'This page is still on its way.'],
  back: ['返回', 'Back'],
  notOpened: ['这一页没打开', "This page didn't open"],
  notOpenedToast: [
    '没打开，看看网络再试一次',
    "It didn't open. Check the connection and try again",
  ],
});
