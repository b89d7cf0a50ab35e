import { texts } from '../../dictionary';

/** The talk page: what keeps it from listening, and what became of the entries kept on the phone. */
texts('home.talk', {
  micDenied: ['需要麦克风权限才能说话', 'Allow the microphone to talk'],
  micBlocked: [
    '麦克风权限被永久关闭了，去系统设置里打开才能说话',
    'The microphone is switched off for this app. Allow it in the system settings to talk',
  ],
  cannotListen: [
    '这台设备自己还听不懂话，先打字吧',
    "This device can't turn speech into text by itself yet. Type instead",
  ],
  noBill: [
    '这张图里没认出金额，换个角度再拍，或者打一句',
    'I found no amount in this picture. Take it again, or type it',
  ],
  orb: ['和糯糯说一句', 'Say something to Pemmo'],
  orbHint: [
    '按住说话，松开就发；用读屏时双击会打开打字框',
    'Hold to talk, let go to send. With a screen reader, double tap to type',
  ],
  balance: ['本月结余 {sum}，查看统计', "This month's balance {sum}, see the stats"],
  hidden: ['已隐藏', 'Hidden'],
  offline: [
    '现在没网 · 说的话先存在手机上，有网会自动同步',
    'Offline · what you say stays on this phone and syncs later',
  ],
  waiting: ['{n} 件还没记 · 接着记 ›', '{n} not recorded yet · go on ›'],
  waitingSpoken: ['有 {n} 件还没记上，点这里接着记', '{n} not recorded yet, tap here to go on'],
  queued: ['还有 {n} 笔等联网补传', 'Entries waiting for a connection: {n}'],
  uploaded: ['存在手机上的 {n} 笔补上了', 'Uploaded what waited on this phone: {n}'],
});
