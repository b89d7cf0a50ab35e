import { texts } from '../dictionary';

/** The frame of every sheet. */
texts('ms.sheet', {
  close: ['关闭', 'Close'],
});

/** What parts that stand on any screen say. */
texts('ms.kit', {
  back: ['返回', 'Back'],
  cancel: ['取消', 'Cancel'],
  clear: ['清空', 'Clear'],
  editable: ['{k}，{v}，可更改', '{k}, {v}, tap to change'],
  pose: ['糯糯空态插画', 'A drawing of Pemmo'],
});

/** The note on a refused permission. */
texts('ms.perm', {
  type: ['打字', 'Type'],
  retry: ['重试', 'Retry'],
  settings: ['去设置', 'Settings'],
  inBrowser: [
    '点一下地址栏里网址前面的图标，就能在那里允许',
    'Tap the icon in front of the web address to allow it there',
  ],
});

/** A note of the mascot that can be put away. */
texts('ms.pnote', {
  gotIt: ['知道了', 'Got it'],
});

/** The floating card of the welcome guide. */
texts('ms.float', {});
