import { texts } from '../../dictionary';

/** The layer that answers a sentence. */
texts('home.result', {
  close: ['收起回答', 'Close the answer'],
  peek: ['你要找的是「{name}」吧。', 'You are looking for “{name}”, I take it.'],
});
