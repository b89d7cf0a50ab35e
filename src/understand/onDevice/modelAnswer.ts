import type { Intent, IntentResult, ParsedRecord } from '../../../contract/intent';

/** What the model may take a sentence for. */
const INTENTS: readonly Intent[] = [
  'record',
  'reminder',
  'balance',
  'query',
  'budget',
  'asset',
  'relay',
  'goal',
  'unknown',
];

/** Spendings are now and then taken for incomes, never the other way round. */
const INCOME_CUES = /收到|退回|报销|退款|还我|还了/;
const SPEND_CUES = /付|扣|交|花|充|买/;

/** The first object in what a model wrote; null when there is none that can be read. */
export function extractJson(written: string): Record<string, unknown> | null {
  try {
    return JSON.parse(/\{[^}]*\}/.exec(written)?.[0] ?? 'null');
  } catch {
    return null;
  }
}

/** The answer that a model's object stands for. */
export function toIntentResult(
  text: string,
  json: Record<string, unknown>,
  confidence: number | null,
): IntentResult {
  const intent = INTENTS.find((each) => each === json.intent) ?? 'unknown';
  const amount = Number.isFinite(json.amount) ? (json.amount as number) : null;
  const word = (key: string) => (typeof json[key] === 'string' ? json[key].trim() : '');
  const only = <T>(kind: Intent, payload: T) => (intent === kind ? payload : null);
  const category = word('category');
  return {
    text,
    intent,
    reason: null,
    confidence,
    ...(confidence !== null && { confidence_source: 'model' }),
    record: only('record', {
      type: typeOf(json.type, text),
      amount,
      category_candidates: category ? [{ id: null, name: category }] : [],
      record_date: null,
      account_hint: null,
      remark: '',
      confidence: confidence ?? 0,
    }),
    records: null,
    reminder: only('reminder', { amount }),
    balance: only('balance', { amount, account_hint: null }),
    asset: only('asset', {
      name: word('name'),
      kind: 'asset',
      qty: null,
      amount: null,
      note: null,
    }),
    relay: only('relay', { text: word('text'), to_hint: null }),
    goal: only('goal', { title: word('name'), target_amount: amount }),
  };
}

function typeOf(said: unknown, text: string): ParsedRecord['type'] {
  if (said === 'income') {
    return !INCOME_CUES.test(text) && SPEND_CUES.test(text) ? 'expense' : 'income';
  }
  return said === 'expense' ? 'expense' : null;
}
