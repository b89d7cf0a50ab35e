import { texts } from '../../dictionary';

/** What the mascot says on her own. */
texts('chat.proactive', {
  tag: ['她先开口', 'She speaks first'],
  keep: ['接着聊', 'Keep chatting'],
  dismiss: ['不用了', 'No thanks'],
});
