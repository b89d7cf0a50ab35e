import { texts } from '../../dictionary';

/** The info card. */
texts('chat.info', {
  header: ['糯糯 · 资讯', 'Pemmo · News'],
  noSource: [
    '这一类我还没有可靠的来源，就不编给你了。科技、财经的大事我能整理。',
    "I don't have a reliable source for this, so I won't make it up. I can cover tech and finance news.",
  ],
  gotIt: ['知道了', 'Got it'],
});
