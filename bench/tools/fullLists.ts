import path from 'node:path';
import { openDatabase } from '../../server/db/database.ts';
import { MOST_KEPT } from '../../server/db/room.ts';

/**
 * Gives the first member of a family as much as an account may keep of what is read as a whole: all of it due
 * today, for the same sum, so that each thing has to be compared with each other.
 */
export function fillLists(dataDir: string, familyId: number) {
  const db = openDatabase(path.join(dataDir, 'tallybrook.db'));
  const [me] = db.all<{ id: number }>(
    'SELECT id FROM users WHERE family_id = ? ORDER BY id',
    familyId,
  );
  const add = (count: number, table: string, columns: string, values: string) =>
    db.run(
      `WITH RECURSIVE numbers (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM numbers WHERE n < :count)
       INSERT INTO ${table} (${columns}) SELECT ${values} FROM numbers`,
      { family_id: familyId, user_id: me?.id ?? 0, count },
    );
  const today = "date('now', '+8 hours')";
  db.transaction(() => {
    add(
      MOST_KEPT,
      'categories',
      'family_id, book, type, name, icon, is_system, sort_order',
      ":family_id, 'home', 'expense', '分类' || n, '', 0, n",
    );
    add(
      500,
      'cards',
      'user_id, name, bank, credit_limit, bill_day, repay_day',
      ":user_id, '卡' || n, '', 0, 1, 9",
    );
    add(
      100,
      'installments',
      'user_id, card_id, title, amount, months, first_month',
      `:user_id, (SELECT max(id) FROM cards), '分期' || n, 36000, 360, substr(${today}, 1, 7)`,
    );
    add(
      MOST_KEPT,
      'debts',
      'user_id, direction, debtor, total, remark, due_date',
      `:user_id, 'out', '欠款' || n, 100, '', ${today}`,
    );
    add(
      MOST_KEPT,
      'recurring_rules',
      'family_id, user_id, type, amount, recurrence, remark, next_run_at',
      `:family_id, :user_id, 'expense', 100, 'monthly:28', '规则' || n, date(${today}, '+1 day')`,
    );
    add(
      MOST_KEPT,
      'saving_plans',
      'family_id, title, engine, period_days, amount, increment, start_date, next_due_at',
      `:family_id, '罐子' || n, 'A', 1, 100, 0, ${today}, ${today}`,
    );
    add(
      10_000,
      'reminders',
      'family_id, user_id, type, title, amount, remind_at, created_at, status',
      `:family_id, :user_id, 'custom', '交费 ' || n, 100, ${today} || ' 08:00:00', ${today}, 'sent'`,
    );
    // Half of the ledger on one card, and of each category something this month.
    db.run(
      `UPDATE records SET card_id = (SELECT max(id) FROM cards) WHERE family_id = ? AND id % 2`,
      familyId,
    );
    add(
      MOST_KEPT,
      'totals',
      'family_id, book, span, period, kind, category_id, user_id, visibility, amount, count, at_night',
      `:family_id, 'home', 'month', substr(${today}, 1, 7), 'expense',
       (SELECT max(id) FROM categories WHERE family_id = :family_id) + 1 - n, :user_id, 'family', 100, 1, 0`,
    );
  });
  db.close();
}
