import { texts } from '../../dictionary';

/** The release notes sheet. */
texts('ms.whatsnew', {
  title: ['更新内容', "What's New"],
  nowLine: ['你现在用的是 {date} 这一版（{version}）', "You're on the {date} version ({version})"],
  mismatchLine: [
    '你用的这版（{version}）还没写说明。',
    "This version ({version}) doesn't have notes yet.",
  ],
  mismatchHint: [
    '可能是刚更新完、说明还没跟上。下面是你之前几版的记录，先看着。',
    'The notes may still be catching up after the update. Here are the previous versions.',
  ],
  inUse: ['你在用的', "You're on this"],
  unseen: ['有 {n} 条你没看过', '{n} you haven’t seen'],
  markSeen: ['都看过了', 'Mark all seen'],
  expand: ['展开', 'expand'],
  collapse: ['收起', 'collapse'],
  empty: ['还没有更新记录。', 'No update notes yet.'],
  emptyHint: [
    '等下一次更新上线，这里会写清改了什么、你能多做什么。',
    'When the next update ships, this page will say what changed and what you can do now.',
  ],
  footShort: [
    '这一页讲的是手机上热更的功能；装包版本看手机设置，想加功能就点「去意见反馈」。',
    'This page covers hot-updated features; the install version is in phone settings. Want something added? Use Feedback.',
  ],
  feedbackBtn: ['去意见反馈', 'Go to feedback'],
  feedbackHint: [
    '反馈入口会打开「意见反馈」，写完直接提交。',
    'This opens Feedback — write it and submit directly.',
  ],
});
