import { texts } from '../../dictionary';

/** The quote card. */
texts('chat.quote', {
  header: ['糯糯 · 行情', 'Pemmo · Market'],
  which: [
    '想看哪个的行情？黄金、原油、美元还是欧元？',
    'Which quote do you want — gold, oil, USD or EUR?',
  ],
  unavailable: [
    '这会儿取不到行情，等会再问我一次，我不猜数。',
    "Can't reach the market feed right now — ask me again later; I won't guess numbers.",
  ],
  high: ['最高', 'High'],
  low: ['最低', 'Low'],
  prev: ['昨收', 'Prev close'],
});
