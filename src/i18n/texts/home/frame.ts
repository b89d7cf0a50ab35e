import { texts } from '../../dictionary';

/** Bars, panels and short messages of the home frame. */
texts('home.frame', {
  close: ['关闭', 'Close'],
  send: ['发送', 'Send'],
  dock: ['打一句', 'Type a line'],
  toCome: ['「{name}」还没做好', '“{name}” isn’t ready yet'],
  toComeSub: ['这一页还在路上。', 'This page is still on its way.'],
  allSpoken: ['全部功能', 'All features'],
  allWaiting: ['全部功能，有 {n} 件待办', 'All features, {n} things to do'],
  talk: ['管家', 'Keeper'],
  talkSpoken: ['管家，回到说话页', 'Keeper, back to the talk page'],
  offline: [
    '离线 · 数据截至 {at}（只读本机缓存）',
    'Offline · as of {at} (from this phone, read only)',
  ],
  back: ['返回', 'Back'],
  notOpened: ['这一页没打开', "This page didn't open"],
  notOpenedToast: [
    '没打开，看看网络再试一次',
    "It didn't open. Check the connection and try again",
  ],
});
