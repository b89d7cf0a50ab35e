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
    '现在没网 · 说的话先存在手机上，有网了再接着记',
    'Offline · what you say stays on this phone to go on with later',
  ],
  waiting: ['{n} 件还没记 · 接着记 ›', '{n} not recorded yet · go on ›'],
  waitingSpoken: ['有 {n} 件还没记上，点这里接着记', '{n} not recorded yet, tap here to go on'],
  dropAll: ['都不记了', 'Drop all'],
  dropAsk: ['这些都不记了？', 'Drop all of these?'],
  dropNone: ['先留着', 'Keep them'],
  aPhoto: ['一张照片', 'A picture'],
  aClip: ['一段录音', 'A recording'],
  queued: ['还有 {n} 笔等联网补传', 'Entries waiting for a connection: {n}'],
  nothing: ['说一句或打一句，管家都接', "Say it or type it, I'm listening"],
  cloudOff: [
    '云端识别已关闭 —— 可在「更多 → 数据与信任」里打开',
    'Cloud recognition is off. Turn it on under More → Data & trust',
  ],
  cloudOffPhoto: [
    '云端识别已关闭 —— 拍照识账不再上传',
    'Cloud recognition is off, so photos no longer leave this phone',
  ],
  cloudOffSay: [
    '云端识别已关闭 —— 原话不再上传',
    'Cloud recognition is off. Your words stay on this phone',
  ],
  cloudOn: ['云端识别已打开', 'Cloud recognition is on'],
  sayKept: [
    '{why} · 这句话已经存住了，回头点「还没记」就能接着记',
    '{why} · Your words are kept. Tap “not recorded yet” to go on later',
  ],
  voiceKept: [
    '{why} · 这段话先存住了，点「还没记」再听一次',
    '{why} · The recording is kept. Tap “not recorded yet” to try again',
  ],
  photoKept: [
    '{why} · 这张图先存住了，点「还没记」可以再认一次',
    '{why} · The picture is kept. Tap “not recorded yet” to try again',
  ],
  voiceLost: [
    '{why} · 再按住说一次，或按住后左滑打字',
    '{why} · Hold and say it again, or slide left to type',
  ],
  voiceAgain: [
    '这段话还是没听出来 · 录音还存着，晚点再试一次',
    "I still couldn't make it out. The recording is kept, try again later",
  ],
  photoAgain: [
    '这张图还是没认出来 · 图还存着，晚点再试一次',
    "I still couldn't read it. The picture is kept, try again later",
  ],
  micFailed: ['麦克风没启动', "The microphone didn't start"],
  unheard: ['我没听清，再说一次？', "I didn't catch that. Once more?"],
  missed: ['这句我没接住，再说一次？', 'That one got past me. Once more?'],
  offlineNow: ['现在没网，等会儿再试', 'No connection now. Try again in a while'],
  firstYes: ['接住 ›', "Let's talk ›"],
  firstYesSpoken: ['接住这句话，继续聊', 'Talk with her about this'],
  firstNo: ['不用了', 'No, thanks'],
  firstNoSpoken: ['不用了，收起来', 'No, thanks, put it away'],
  firstKeep: ['记成事卡', 'Make it a thing'],
  firstKeepSpoken: ['把这句话记成事卡', 'Make this a thing to do at home'],
  firstKept: ['记成事卡了', "It's among the things at home"],
  firstFailed: ['没记上，稍后再试', "Couldn't save it, try again later"],
  noPicture: ['取图失败', "The picture didn't come through"],
  uploaded: ['存在手机上的 {n} 笔补上了', 'Uploaded what waited on this phone: {n}'],
});
