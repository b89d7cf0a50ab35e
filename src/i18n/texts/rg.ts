import { texts } from '../dictionary';

/** The card that asks for a range of days. */
texts('rg', {
  header: ['糯糯 · 先确认时间', 'Pemmo · Confirm the dates'],
  title: ['这段时间按哪段算？', 'Which period should I use?'],
  hint: [
    '你说的这个时间段不止一种算法，选一个我就去查。',
    'That period can mean more than one thing — pick one and I will look it up.',
  ],
  defaultTag: ['默认', 'Default'],
  pick: ['查这段', 'Use this'],
  custom: ['自己选起止', 'Pick my own dates'],
  retry: ['重选一次', 'Pick again'],
  errOrder: [
    '结束（{to}）比开始（{from}）早。',
    'The end ({to}) is earlier than the start ({from}).',
  ],
  foot: [
    '不选也没关系，我不会拿默认的那段替你查。',
    "It's fine not to choose — I won't use the default period for you.",
  ],
  quit: ['不查了', 'Not now'],
  legacy: [
    '想自己挑日子的话，去应用商店更新一下就能选。',
    'To pick your own dates, update the app from the store.',
  ],
});
