import { randomUUID } from 'node:crypto';
import type { IntentResult } from '../../../contract/intent.ts';
import { money } from '../../../src/core/money.ts';
import { keptPrivate } from '../../../src/understand/keptPrivate.ts';
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { accountsOf } from '../../ledger/accounts.ts';
import { wallDay } from '../../values/clock.ts';
import type { Language } from '../talk/topics.ts';
import { dayInWords, inLanguage } from './wording.ts';

/** Something that she offers to do; the app does it once the user has agreed. */
export interface ChatAction {
  kind: 'record' | 'reminder' | 'place' | 'asset' | 'taste';
  say: string;
  draft: object;
  client_key: string;
  /** How many seconds it waits. */
  ttl: number;
}

export const offer = (
  kind: ChatAction['kind'],
  say: string,
  draft: object,
  ttl = 30,
): ChatAction => ({ kind, say, draft, client_key: randomUUID(), ttl });

/** What a sentence asks her to do, as a card; null when it asks for nothing that the talk can do. */
export function actionFor(
  db: Database,
  user: User,
  result: IntentResult,
  language: Language,
): ChatAction | null {
  const { intent, record, records, reminder, reminders, asset, secondary } = result;
  // A card of the talk takes one entry and nothing beside it, and has no place for the rate of foreign money nor for questions.
  const isOwn = record && !secondary && !record.asks && !record.paid_by && !record.periods;
  if (intent === 'record' && record?.amount && !records && !record.currency && isOwn) {
    const {
      type,
      amount,
      record_date,
      remark,
      account_hint,
      paid_with = [],
      shared_by,
      scope,
    } = record;
    const [paidWith, another] = paid_with;
    const account =
      paidWith ?? accountsOf(db, user).find(({ name }) => name === account_hint) ?? null;
    // The home page asks which one it was, and offers to add one that isn't there yet.
    if (another || (account_hint && !account)) return null;
    const onCard = paidWith?.kind === 'card';
    const category = record.category_candidates[0];
    const what = `${remark || (category?.name ?? '')} ${money(amount)}`.trim();
    const isHidden = keptPrivate(result.text) !== null;
    return offer(
      'record',
      isHidden
        ? inLanguage(
            language,
            `「${what}」，只有你看得见，写上吗？`,
            `"${what}", for your eyes only — shall I put it down?`,
          )
        : inLanguage(language, `「${what}」，写上吗？`, `"${what}" — shall I put it down?`),
      {
        ...(scope && { scope }),
        type: type ?? 'expense',
        amount,
        record_date: record_date ?? wallDay(),
        category_id: category?.id ?? null,
        category_name: category?.name ?? '',
        remark,
        ...(shared_by && { shared_by }),
        ...(isHidden && { visibility: 'private' }),
        account_id: onCard ? null : (account?.id ?? null),
        card_id: onCard ? paidWith.id : null,
        account_name: account?.name ?? null,
      },
    );
  }
  // Several at once, and what has to be asked first, the home page has a card for.
  const isPlain = (reminder?.action ?? 'create') === 'create' && !reminder?.asks && !reminders;
  if (intent === 'reminder' && reminder?.title && isPlain) {
    const { title, remind_at, amount, recur_rule } = reminder;
    const day = remind_at && dayInWords(language, remind_at.slice(0, 10));
    const hour = remind_at?.slice(11, 16);
    return offer(
      'reminder',
      inLanguage(
        language,
        `${day ? `${day} ${hour} ` : ''}提醒你「${title}」，好吗？`,
        `Shall I remind you${day ? ` on ${day} at ${hour}` : ''}: "${title}"?`,
      ),
      {
        title,
        remind_at: remind_at ?? null,
        amount: amount ?? null,
        recur_rule: recur_rule ?? null,
      },
    );
  }
  if (intent === 'asset' && asset?.name) {
    const { name, kind, amount } = asset;
    return offer(
      'asset',
      inLanguage(
        language,
        `把「${name}」放到家里的架子上？`,
        `Put "${name}" on the shelf at home?`,
      ),
      { name, kind, amount: amount ?? null },
    );
  }
  return null;
}
