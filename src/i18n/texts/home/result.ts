import { texts } from '../../dictionary';

/** The layer that answers a sentence. */
texts('home.result', {
  close: ['收起回答', 'Close the answer'],
  peek: ['你要找的是「{name}」吧。', 'You are looking for “{name}”, I take it.'],
  stored: ['记下了', 'Saved'],
  drafted: ['记下了，还要你转出对方才收得到', 'Saved. They only get it once you relay it'],
  invite: ['去请 TA 进来', 'Invite somebody'],
});
