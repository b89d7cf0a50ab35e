import { texts } from '../../dictionary';

/** The talk page: its orb, what became of a typed line, and what still waits on the phone. */
texts('home.talk', {
  orb: ['和糯糯说一句', 'Say something to Pemmo'],
  orbHint: [
    '按住说话，松开就发；用读屏时双击会打开打字框',
    'Hold to talk, release to send. With a screen reader, double-tap to type',
  ],
  cloudOff: [
    '云端识别已关闭 —— 可在「更多 → 数据与信任」里打开',
    'Cloud recognition is off. You can turn it on under More → Data & trust',
  ],
  kept: [
    '{message} · 这句话已经存住了，回头点「还没记」就能接着记',
    '{message} · Your words are kept: tap “not recorded yet” to go on later',
  ],
  noVoice: ['现在还听不了，先打一句吧', "I can't listen yet. Type it for now"],
  noPhotos: ['现在还看不了图，先打一句吧', "I can't read pictures yet. Type it for now"],
  offline: [
    '现在没网 · 说的话先存在手机上，有网会自动同步',
    'Offline · what you say stays on this phone and syncs later',
  ],
  waiting: ['{n} 件还没记 · 接着记 ›', '{n} not recorded yet · go on ›'],
  waitingSpoken: ['有 {n} 件还没记上，点这里接着记', '{n} not recorded yet. Go on with recording'],
  queued: ['还有 {n} 笔等联网补传', 'Waiting to upload once online: {n}'],
  uploaded: ['存在手机上的 {n} 笔补上了', 'Uploaded what waited on this phone: {n}'],
  toStats: ['，查看统计', ', see the statistics'],
  hidden: ['已隐藏', 'hidden'],
  nudge: ['还有 {n} 句话没记上', 'Not recorded yet: {n}'],
  nudgeSub: [
    '点开「还没记」，一句话就能接着记；没网也没关系，先存着',
    'Open the app to go on where you stopped. No connection? It keeps until there is one',
  ],
});
