import { texts } from '../dictionary';

/** The home frame: month balance, hints around the talk orb, drawer, counts of open things. */
texts('home', {
  monthBalance: ['本月结余', "This month's balance"],
  openShop: ['正在记店铺账', 'In the shop book'],
  holdTalk: [
    '按住说话 · 上滑取消 · 左滑打字 · 右滑拍照',
    'Hold to talk · up to cancel · left to type · right for a photo',
  ],
  releaseTalk: [
    '松开说话 · 上滑取消 · 左滑打字 · 右滑拍照',
    'Release to send · up to cancel · left to type · right for a photo',
  ],
  all: ['全部', 'All'],
  thinking: ['糯糯在想…', 'Pemmo is thinking…'],
  ambientCap: ['—— 想到就说，不用找功能 ——', '— Just say it, no menus needed —'],
  firstTip: [
    '不习惯？下方「全部」里可切传统模式',
    'New to this? You can switch to classic mode under "All" below',
  ],
  drawerTitle: ['全部 · 想到哪进哪', 'All · go wherever you like'],
  drawerSub: [
    '功能都在，只是收起来了——说话也能进',
    'Everything is here, just tucked away — you can also ask for it',
  ],
  youHave: ['你有', 'You have'],
  pendingItems: ['件待办', 'thing[s] to do'],
  todoPending: ['未办的事', 'Open tasks'],
  todoConfirm: ['等我确认', 'Awaiting my OK'],
  todoAssigned: ['指派给我', 'Assigned to me'],
  todoItemUnit: ['件', ''],
  todoBillUnit: ['笔', ''],
  goRemind: ['去「提醒」›', 'Go to Reminders ›'],
  goCases: ['去「家里的事」›', 'Go to Things at home ›'],
  goRecords: ['去「流水」›', 'Go to Records ›'],
  modeToTrad: ['切到传统模式 · 长辈扶手', 'Switch to classic mode · easier for elders'],
  modeToSimple: ['切回简约管家 · 说话页', 'Back to simple keeper · talk page'],
  modeToTradToast: [
    '已切换 · 传统模式（长辈扶手），习惯后随时切回',
    'Switched to classic mode (easier for elders) — switch back anytime',
  ],
  modeToSimpleToast: ['已切换 · 简约管家模式', 'Switched to simple keeper mode'],
  partnerJust: [' 刚记了 ', ' just added '],
  partnerUnit: [' 笔', ' [entry|entries]'],
  partnerTap: [' · 点一下看过', ' · tap to see'],
  partnerFamily: ['家里人', 'Someone at home'],
  capWords: [
    '记账 · 提醒 · 查账 · 记家店 · 随礼 · 留言',
    'Record · Remind · Look up · Save shops · Gift money · Messages',
  ],
});

/** The briefing after a cold start. */
texts('home.briefing', {
  chatPrefix: ['上次聊到：', 'Last talked: '],
  tasksPrefix: ['还有 ', 'Still '],
  tasksSuffix: [' 件事没办', ' thing[s] to do'],
  overdue: ['（逾期）', ' (overdue)'],
});

/** Notices on the home frame. */
texts('home.notice', {
  tagToday: ['今天', 'Today'],
  tagConfirm: ['等确认', 'To confirm'],
  tagDone: ['到了', 'Done'],
  tagInfo: ['消息', 'News'],
  dismiss: ['知道了', 'Got it'],
  more: ['还有 {n} 件 ›', '{n} more ›'],
  moreTitle: ['家里的其他事', 'Other things at home'],
});
