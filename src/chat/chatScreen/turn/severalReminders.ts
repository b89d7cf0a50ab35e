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
  if (!first) return null;
  const title = `${items.length} 件事`;
  return {
    text: `好，${items.length} 件：${items.map((item) => item.title).join('、')}。点「设上」我就一起记。`,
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
