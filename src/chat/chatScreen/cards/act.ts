import type { DraftOf } from '../../../../contract/assistant';
import { money } from '../../../core/money';
import { fill, quoted, t } from '../../../i18n/i18n';
import { categoryText } from '../../../ledger/categoryText';
import type { LocalFile } from '../../../platform/formFile';
import type { ChatAction } from '../../service';
import type { ChatMessage } from '../chat';

/** "auto" is stored already and can be undone for a while; all others than "pending" are final. */
export type ActState = 'pending' | 'auto' | 'done' | 'failed' | 'cancelled' | 'expired' | 'undone';

/** The card under a reply that offers to do something. */
export interface ChatAct {
  action: ChatAction;
  state: ActState;
  /** Until when it waits for the user, in ms; of an automatic one, until when it can be undone. */
  deadline: number;
  /** What the user said of a shop. */
  praise?: string;
  /** The entry that was stored without a tap. */
  recordId?: number;
  /** So many of its reminders are set; the others failed. */
  made?: number;
  /** For a card that photos have made. */
  bill?: Bill;
}

export interface Bill {
  /** The photos, to be put on the entry. */
  files: LocalFile[];
  /** Entries of today that the photos may belong to. */
  candidates: { id: number; label: string }[];
  /** The one that was chosen; null makes a new entry. */
  targetRecordId: number | null;
  createdAt: number;
}

const WAIT_S = 30;
/** So long after a card a line can still speak of it. */
export const FRESH_MS = 600_000;
export const UNDO_MS = 10_000;

/** When a card lapses that begins to wait now. */
export const waitUntil = (seconds?: unknown, otherwise = WAIT_S) =>
  Date.now() +
  1_000 * (Number.isFinite(seconds) && Number(seconds) > 0 ? Number(seconds) : otherwise);

export const isOpen = ({ act }: ChatMessage) => act?.state === 'pending' || act?.state === 'auto';

/** The newest message whose card waits for the user. */
export const newestPending = (messages: readonly ChatMessage[]) =>
  messages.findLast(({ act }) => act?.state === 'pending');

/** What the user had said before a message. */
export function lineBefore(messages: readonly ChatMessage[], id: string): string {
  const index = messages.findIndex((message) => message.id === id);
  const line = messages
    .slice(0, index)
    .findLast(({ role, text }) => role === 'user' && text.trim());
  return line?.text.trim() ?? '';
}

const STATUS: Record<ActState, string> = {
  pending: '待用户确认（未落库）',
  auto: '已落库',
  done: '已落库',
  failed: '落库失败',
  cancelled: '已作废（用户没确认）',
  expired: '已作废（用户没确认）',
  undone: '已撤销',
};

/** What the server reads about a card behind the words of its reply. */
export const actMemo = ({ action, state }: ChatAct) => `动作·${memoOf(action)} —— ${STATUS[state]}`;

function memoOf(action: ChatAction): string {
  switch (action.kind) {
    case 'record': {
      const { category_name, amount } = action.draft;
      return `记账：${category_name || '未分类'} ${money(Number(amount))}`;
    }
    case 'reminder': {
      const { title, remind_at } = action.draft;
      return `提醒：${title}${remind_at ? ` @ ${remind_at}` : '（未定时间）'}`;
    }
    case 'taste':
      return `口味：${action.draft.shop_name || '这家店'}`;
    case 'asset':
      return `记物：${action.draft.name}${priceOf(action.draft.amount)}`;
    case 'place':
      return `记店：${action.draft.shop_name ?? ''}`;
  }
}

/** A blank and the amount, or nothing when there is none. */
export const priceOf = (amount: unknown) => (Number(amount) > 0 ? ` ${money(Number(amount))}` : '');

export const categoryOf = ({ category_name }: Pick<DraftOf<'record'>, 'category_name'>) =>
  categoryText(category_name) || t('chat.act.uncategorized');

export const starsOf = (rating: unknown) => '★'.repeat(Number(rating) || 0);

/** The note about several reminders. */
export const setNote = (items: readonly { title: string }[]) =>
  fill(t('chat.act.noteSetAll'), {
    n: items.length,
    what: items.map(({ title }) => title).join(t('chat.act.and')),
  });

/** "杭州 「外婆家」" */
export const shopOf = ({ shop_name, shop_city }: DraftOf<'place'>) =>
  (shop_city ? `${shop_city} ` : '') + quoted(shop_name ?? '');
