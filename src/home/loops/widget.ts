import type { HomeSummary, LedgerRecord } from '../../../contract/ledger';
import { localIsoNow } from '../../core/dates';
import { loadUid } from '../../core/net/session';
import { cameIn, fetchRecords } from '../../ledger/records';
import { hasWidgetBridge, writeWidgetSummary } from '../../platform/widget';

/** What the widget on the home screen of the phone shows. */
interface WidgetSummary {
  at: string;
  /** Of this month. */
  balance: number;
  /** Null when nothing was spent. */
  todayExpense: number | null;
  /** The latest entry that anybody may see who looks at the phone. */
  last: { cat: string; amount: number; type: 'income' | 'expense' } | null;
  /** Nothing was recorded this month. */
  empty: boolean;
}

const LATEST = 5;

/** Brings the widget up to date, where there is one; it keeps what it showed when that fails. */
export async function updateWidget(summary: HomeSummary): Promise<void> {
  if (!hasWidgetBridge()) return;
  const reader = await loadUid();
  const { list } = await fetchRecords({ pageSize: LATEST }).catch(() => ({ list: [] }));
  // Who has logged out meanwhile leaves no figures behind.
  if (reader === null || (await loadUid()) !== reader) return;
  await writeWidgetSummary(widgetSummary(summary, list));
}

export function widgetSummary(
  { month, today }: Pick<HomeSummary, 'month' | 'today'>,
  latest: readonly LedgerRecord[],
): WidgetSummary {
  const last = latest.find(
    (record) =>
      !record.voided_at && record.confirm_status !== 'rejected' && record.visibility !== 'private',
  );
  return {
    at: localIsoNow(),
    balance: month.balance,
    todayExpense: today.expense > 0 ? today.expense : null,
    last: last
      ? {
          cat: last.category_name || '未分类',
          amount: Number(last.amount),
          type: cameIn(last) ? 'income' : 'expense',
        }
      : null,
    empty: month.count === 0,
  };
}
