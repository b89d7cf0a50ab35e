import { texts } from '../../dictionary';

/** Offer to pass on a wish about the app as feedback. */
texts('chat.fbAsk', {
  title: ['这句像是对产品的建议', 'This sounds like a product suggestion'],
  hint: [
    '要我记下来发给开发者吗？记下后能在「更多 → 意见反馈 → 我提过的」看到回复。',
    'Shall I pass it on to the developers? Replies show up under More → Feedback → My feedback.',
  ],
  save: ['记下来', 'Pass it on'],
  later: ['先不记', 'Not now'],
  saved: [
    '记下了。有回复会在「我提过的」里看到。',
    'Noted. Any reply will show up under My feedback.',
  ],
  failed: ['没发出去，稍后再试', "Couldn't send, try again later"],
});
