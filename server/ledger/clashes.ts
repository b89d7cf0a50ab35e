import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { clash, joinedForm } from '../http/clashes.ts';
import { moneyText, toPositiveCents } from '../values/cents.ts';
import { type LedgerRecord, recordFor } from './list.ts';
import type { RecordChanges } from './recordShapes.ts';

/**
 * Refuses a change of what somebody else has changed since the user saw it: `seen` holds how that was.
 * The refusal brings the entry as it is now.
 */
export function refuseClash(
  db: Database,
  user: User,
  id: number,
  changes: RecordChanges,
  seen: RecordChanges,
) {
  const record = recordFor(db, user, id);
  joinedForm<RecordChanges>(changes, seen, record, (fields) => {
    const facts = fields.map((field) => factOf(record, field));
    return clash('这笔账', facts, record);
  });
}

function factOf(record: LedgerRecord, field: keyof RecordChanges): string | null {
  switch (field) {
    case 'amount':
      return record.currency === 'CNY'
        ? ` ${moneyText(toPositiveCents(record.amount))}`
        : ` ${record.amount} ${record.currency}`;
    case 'remark':
      return record.remark ? `「${record.remark}」` : '没有备注';
    case 'category_id':
      return `「${record.category_name ?? '未分类'}」`;
    case 'account_id':
      return record.account_name ? `「${record.account_name}」` : null;
    case 'record_date':
      return ` ${record.record_date}`;
    default:
      return null;
  }
}
