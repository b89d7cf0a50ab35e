import { texts } from '../../dictionary';

/** Bars, panels and short messages of the home frame. */
texts('home.frame', {
  close: ['关闭', 'Close'],
  send: ['发送', 'Send'],
  dock: ['打一句', 'Type a line'],
  allSpoken: ['全部功能', 'All features'],
  allWaiting: ['全部功能，有 {n} 件待办', 'All features, to do: {n}'],
  talk: ['管家', 'Keeper'],
  talkSpoken: ['管家，回到说话页', 'Keeper, back to the talk page'],
  offline: [
    '离线 · 数据截至 {at}（只读本机缓存）',
    'Offline · as of {at} (from this phone, read only)',
  ],
  method: ['要用哪种方式记录？', 'How would you like to record it?'],
  methodHint: [
    '拍小票：放平、避开反光；糊了我请你重拍',
    "Receipts: lay them flat, away from glare. If it's blurred, I'll ask again",
  ],
  messages: ['糯糯 · {n} 条新留言', 'Pemmo · new messages: {n}'],
  messageTitle: ['家里给你留了句话', 'A message from home'],
  messageSub: ['点开查看 · 内容仅你可见', 'Tap to read · only you can see it'],
  fold: ['收起', 'Collapse'],
  unfold: ['查看详情', 'Read it'],
  later: ['稍后再说', 'Later'],
  acked: ['知道了，TA 会收到回执。', "Got it. They'll hear that you read it."],
  ackFailed: ['回执没发出去，稍后再试。', "Couldn't let them know. Try again later."],
  done: ['办了', 'Done'],
  trad: ['已切换 · 传统模式（长辈扶手）', 'Switched to classic mode (easier for elders)'],
  due: ['到点了：{title} · 点这里去办', "It's time: {title} · tap to do it"],
  dueSoon: ['有件事快到点了', 'Something is due soon'],
  nudge: ['还有 {n} 句话没记上', 'Not recorded yet: {n}'],
  nudgeSub: [
    '点开「还没记」，一句话就能接着记；没网也没关系，先存着',
    "Open the app to go on. No connection is fine too, I'll keep them",
  ],
  logout: ['要退出登录吗？', 'Log out?'],
  logoutSub: [
    '退出后要重新登录才能记账；这台手机上的到点提醒和桌面小组件也会一起清掉。',
    "You'll have to log in again to record. The reminders and the widget on this phone go too.",
  ],
  logoutShots: [
    '还没记上的 {n} 份照片和录音也会删掉。',
    ' {n} photo[s] or recording[s] not recorded yet will be deleted.',
  ],
  logoutNo: ['先不退', 'Stay'],
  logoutYes: ['退出', 'Log out'],
  notOpened: ['这一页没打开', "This page didn't open"],
  notOpenedToast: [
    '没打开，看看网络再试一次',
    "It didn't open. Check the connection and try again",
  ],
});
