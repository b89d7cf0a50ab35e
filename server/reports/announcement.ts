import { membersOf } from '../family/families.ts';
import { sendPush } from '../push/push.ts';
import type { Services } from '../services.ts';
import { addMonths, wallTime } from '../values/clock.ts';
import { daysOfMonth, sumsOf } from './statistics.ts';

/** From the first of the month, when people are up, until it is no news any more. */
const [FROM, UNTIL] = ['01 09:00:00', '04 00:00:00'];

/** Tells one family that the letter about its last month can be read; tells whether more wait. */
export function announceLetter({ db }: Services): boolean {
  const now = wallTime();
  if (now.slice(8) < FROM || now.slice(8) > UNTIL) return false;
  const month = addMonths(now.slice(0, 7), -1);
  const family = db.get<{ id: number }>(
    'SELECT id FROM families WHERE letter_month < ? LIMIT 1',
    month,
  );
  if (!family) return false;
  return db.transaction(() => {
    db.run('UPDATE families SET letter_month = ? WHERE id = ?', month, family.id);
    if (sumsOf(db, family.id, 'home', daysOfMonth(month)).count === 0) return true;
    for (const { user_id } of membersOf(db, family.id)) {
      sendPush(db, user_id, {
        title: `${Number(month.slice(5))} 月的月报写好了`,
        content: '钱花在哪、比上个月多还是少，都在里面。',
        extras: { type: 'report', month },
        pref: 'report',
      });
    }
    return true;
  });
}
