import { texts } from '../../dictionary';

/** Bars, panels and short messages of the home frame. */
texts('home.frame', {
  talk: ['管家', 'Keeper'],
  talkSpoken: ['管家，回到说话页', 'Keeper, back to the talk page'],
  allSpoken: ['全部功能', 'All features'],
  allSpokenOpen: ['全部功能，有 {n} 件待办', 'All features, to do: {n}'],
  close: ['关闭', 'Close'],
  send: ['发送', 'Send'],
  dock: ['打一句', 'Type a line'],
  saySomething: ['说一句或打一句，管家都接', 'Say it or type it, your keeper takes both'],
  offline: [
    '离线 · 数据截至 {time}（只读本机缓存）',
    'Offline · data as of {time} (read from this phone)',
  ],
  dueSoon: ['有件事快到点了', 'Something is due soon'],
  done: ['办了', 'Done'],
  cloudOff: [
    '云端识别已关闭 —— 原话不再上传',
    'Cloud recognition is off. What you say is no longer uploaded',
  ],
  cloudOn: ['云端识别已打开', 'Cloud recognition is on'],
  toTrad: ['已切换 · 传统模式（长辈扶手）', 'Switched to classic mode (easier for elders)'],
  toSimple: ['已切换 · 简约管家模式', 'Switched to simple keeper mode'],
  toCome: ['「{name}」还没做好', '“{name}” isn’t ready yet'],
  toComeSub: ['这一页还在路上。', 'This page is still on its way.'],
  back: ['返回', 'Back'],
  notOpened: ['这一页没打开', "This page didn't open"],
  notOpenedToast: [
    '没打开，看看网络再试一次',
    "It didn't open. Check the connection and try again",
  ],
});

/** The choice of a way to record by picture. */
texts('home.frame.picker', {
  title: ['要用哪种方式记录？', 'How would you like to record it?'],
  camera: ['拍照', 'Camera'],
  cameraSub: ['拍小票 / 单据', 'A receipt or bill'],
  gallery: ['相册', 'Album'],
  gallerySub: ['选已有照片', 'A photo you have'],
  recent: ['最近截图', 'Screenshot'],
  recentSub: ['最新一张', 'The latest one'],
  hint: [
    '拍小票：放平、避开反光；糊了我请你重拍',
    "Receipts: lay them flat, avoid glare; I'll ask again if it's blurred",
  ],
});

/** Notes that the family has left for the user. */
texts('home.frame.relay', {
  tag: ['糯糯 · {n} 条新留言', 'Pemmo · {n} new messages'],
  title: ['家里给你留了句话', 'Someone left you a note'],
  sub: ['点开查看 · 内容仅你可见', 'Tap to read · only you can see it'],
  open: ['查看详情', 'Read'],
  fold: ['收起', 'Fold'],
  read: ['知道了', 'Got it'],
  later: ['稍后再说', 'Later'],
  sent: ['知道了，TA 会收到回执。', "Got it, they'll see that you read it."],
  failed: ['回执没发出去，稍后再试。', "Couldn't tell them. Try again later."],
});

/** The question before logging out. */
texts('home.frame.logout', {
  title: ['要退出登录吗？', 'Log out?'],
  message: [
    '退出后要重新登录才能记账；这台手机上的到点提醒和桌面小组件也会一起清掉。',
    "You'll have to log in again to record anything. Reminders set on this phone and its widget are cleared too.",
  ],
  stay: ['先不退', 'Stay'],
  leave: ['退出', 'Log out'],
});
