import { texts } from '../../dictionary';

/** The card that keeps a place. */
texts('chat.place', {
  confirm: ['记着', 'Remember it'],
  notSaved: ['这回没记上。', 'Not saved this time.'],
  needShop: ['得先有个店名', 'It needs a shop name first'],
  stateDone: ['已记着这家店，没有动你的账。', "I'll remember this shop; your ledger is untouched."],
  cityGuess: ['城市：{c}（按网络位置猜的）', 'City: {c} (guessed from network)'],
  cityUnknown: [
    '城市还不知道，可以说一句或者点「改」',
    'City not known yet — say it, or tap "Edit"',
  ],
});
