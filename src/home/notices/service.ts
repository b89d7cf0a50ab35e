import type { Notice, NoticeList } from '../../../contract/assistant';
import { request } from '../../core/net/client';
import type { SheetKey } from '../../core/places';
import { keyValue } from '../../core/store/keyValue';

/** The server has fewer, so whoever puts some away finds the others behind them. */
const MOST = 100;

export async function fetchNotices(): Promise<NoticeList | null> {
  const list: Partial<NoticeList> | null = await request('GET /notices', {
    query: { limit: MOST },
  });
  return list && { items: list.items ?? [], more: Number(list.more) || 0 };
}

export const fetchColdStart = () => request('GET /briefing/coldstart');

/** Where notices lead; others lead nowhere. */
const SHEETS = new Map<string, SheetKey>([
  ['debt', 'debts'],
  ['cards', 'cards'],
  ['installments', 'installments'],
  ['recurring', 'recurring'],
  ['savings', 'savings'],
  ['budget', 'budget'],
  ['goal', 'goals'],
  ['reminders', 'reminders'],
  ['cases', 'cases'],
  ['records', 'records'],
  ['reports', 'reports'],
  ['chat', 'chat'],
]);

export const sheetOf = ({ action }: Notice) => SHEETS.get(action?.target);

const DISMISSED = 'tbk.notices.dismissed.v1';
const MOST_DISMISSED = 80;

/** The ids of the notices that the user has put away, the latest first. Never fails. */
export async function loadDismissedNotices(): Promise<string[]> {
  try {
    const stored = JSON.parse((await keyValue.getItem(DISMISSED)) ?? '[]');
    return Array.isArray(stored) ? stored.filter((id) => typeof id === 'string') : [];
  } catch {
    return [];
  }
}

/** Puts a notice away and gives all that are. */
export async function dismissNotice(id: string): Promise<string[]> {
  const others = (await loadDismissedNotices()).filter((known) => known !== id);
  const dismissed = [id, ...others].slice(0, MOST_DISMISSED);
  await keyValue.setItem(DISMISSED, JSON.stringify(dismissed)).catch(() => {});
  return dismissed;
}
