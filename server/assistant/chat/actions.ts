import { randomUUID } from 'node:crypto';
import { money } from '../../../src/core/money.ts';
import type { IntentResult } from '../../../src/understand/intent.ts';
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
export function actionFor(result: IntentResult, language: Language): ChatAction | null {
  const { intent, record, records, reminder, asset } = result;
  // Foreign money needs its rate, for which the talk has no place.
  if (intent === 'record' && record?.amount && !record.currency) {
    const { type, amount, record_date, remark } = record;
    const category = record.category_candidates[0];
    const what = `${remark || (category?.name ?? '')} ${money(amount)}`.trim();
    const more = (records?.length ?? 1) - 1;
    return offer(
      'record',
      more > 0
        ? inLanguage(
            language,
            `一笔一笔来，先写「${what}」？后面 ${more} 笔你再说一遍。`,
            `One at a time: "${what}" first? Then tell me the rest again.`,
          )
        : inLanguage(language, `「${what}」，写上吗？`, `"${what}" — shall I put it down?`),
      {
        type: type ?? 'expense',
        amount,
        record_date: record_date ?? wallDay(),
        category_id: category?.id ?? null,
        category_name: category?.name ?? '',
        remark,
      },
    );
  }
  if (intent === 'reminder' && reminder?.title && (reminder.action ?? 'create') === 'create') {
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
