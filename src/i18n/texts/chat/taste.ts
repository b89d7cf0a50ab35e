import { texts } from '../../dictionary';

/** The card that rates a shop. */
texts('chat.taste', {
  askShop: ['哪家？', 'Which shop?'],
  typeShop: [
    '说个店名就行；不想记就点「不记了」。',
    "Just say the shop's name; if you'd rather not save it, tap \"Don't save\".",
  ],
  cityHint: ['城市：{c}', 'City: {c}'],
  cityUnknown: ['城市还不知道', 'City not known yet'],
  cityEdit: ['改', 'Edit'],
  citySave: ['好', 'OK'],
  cityPh: ['城市，比如 杭州', 'City, e.g. Hangzhou'],
  needShop: ['先说个店名', "Tell me the shop's name first"],
  cancel: ['不记了', "Don't save"],
  stateDone: ['已记上这家店。', 'Shop saved.'],
});
