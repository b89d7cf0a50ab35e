import { texts } from '../dictionary';

/** The frame of every sheet. */
texts('ms.sheet', {
  close: ['关闭', 'Close'],
});

/** The note on a refused permission. */
texts('ms.perm', {
  type: ['打字', 'Type'],
  retry: ['重试', 'Retry'],
  settings: ['去设置', 'Settings'],
});

/** A note of the mascot that can be put away. */
texts('ms.pnote', {
  gotIt: ['知道了', 'Got it'],
});

/** The floating card of the welcome guide. */
texts('ms.float', {
  collapse: ['收起', 'Collapse'],
});
