import { money } from '../../src/core/money.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { countSeen } from '../ledger/totals.ts';
import { daysOfMonth, sumsOf } from '../reports/statistics.ts';
import { addMonths, wallDay } from '../values/clock.ts';

/** So many days of a new month the old one is worth a card. */
const FIRST_DAYS = 3;

/** Cards of the server's own above an answer; null on most days. */
export function cardsFor(db: Database, user: User) {
  const today = wallDay();
  if (Number(today.slice(8)) > FIRST_DAYS) return null;
  const month = addMonths(today.slice(0, 7), -1);
  const days = daysOfMonth(month);
  const count = countSeen(db, user, days.start, days.end);
  if (count === 0) return null;
  const { expense } = sumsOf(db, user.familyId, 'home', days);
  const title = `${Number(month.slice(5))} 月一共花了 ${money(expense)}`;
  return {
    v: 1,
    cards: [
      {
        id: `month-${month}`,
        kind: 'spend_sum',
        props: { title, text: `${count} 笔。`, action: { label: '看数据', route: '/stats' } },
        fallback: { title, text: `${count} 笔。` },
      },
    ],
  };
}
