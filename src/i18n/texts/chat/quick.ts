import { texts } from '../../dictionary';

/** Quick chips of the chat; a seed is what a tap puts into the input. */
texts('chat.quick', {
  record: ['记一笔', 'Record'],
  asset: ['记物', 'Add item'],
  ask: ['查账', 'Look up'],
  remind: ['设提醒', 'Remind me'],
  recordSeed: ['记一笔 ', 'Record '],
  assetSeed: ['记个物 ', 'Add item '],
  askSeed: ['这个月花了多少', 'How much did I spend this month'],
  remindSeed: ['提醒我 ', 'Remind me '],
});
