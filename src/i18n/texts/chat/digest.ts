import { texts } from '../../dictionary';

/** The card with the latest news. */
texts('chat.digest', {
  tech: ['最近的科技大事', 'Latest in technology'],
  finance: ['最近的财经大事', 'Latest in finance'],
  loading: ['正在整理…', 'Putting it together…'],
  looking: ['我去找一下，整理好告诉你。', "I'll have a look and tell you when it's ready."],
  nothing: ['今天还没收到新的。', 'Nothing new today so far.'],
  failed: ['没拉到，回头再试试。', "Couldn't get it. Try again later."],
  openSource: ['打开原文：{x}', 'Open the article: {x}'],
  source: ['来源：{x} ›', 'From {x} ›'],
  asOf: ['截至 {x}', 'As of {x}'],
});
