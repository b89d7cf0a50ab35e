/*
 * Turns a line into one pending reminder card on the phone itself, with every match as an item of
 * a single draft; null lets runChatTurn go on to answerTo.
 */
import { fill, t } from '../../../i18n/i18n';
import { newClientKey } from '../../../ledger/clientKeys';
import { matchScheduleMulti } from '../../../understand/schedule';
import { waitUntil } from '../cards/act';
import type { Answer } from './answer';

/** One card for a line that asks for several reminders; null for every other line. */
export function severalReminders(line: string): Answer | null {
  const items = matchScheduleMulti(line).map(({ reminder }) => ({
    title: reminder.title,
    remind_at: reminder.remind_at,
    amount: reminder.amount,
  }));
  const [first] = items;
  // Only an empty match list gives null; a single match would still make a card.
  if (!first) return null;
  const title = fill(t('chat.act.several'), { n: items.length });
  // Because the draft has items, fillPendingReminder skips this card, so a time alone said later
  // doesn't change it.
  return {
    text: fill(t('chat.act.severalSay'), {
      n: items.length,
      what: items.map((item) => item.title).join(t('chat.act.and')),
    }),
    act: {
      action: {
        kind: 'reminder',
        draft: { title, remind_at: first.remind_at, amount: null, items },
        client_key: newClientKey(),
      },
      state: 'pending',
      deadline: waitUntil(),
    },
  };
}
