import type { IntentResult, ParsedRecord } from '../../../contract/intent';
import { dayStr } from '../../core/dates';
import { isUnauthorized } from '../../core/net/apiError';
import type { RecognizeResult } from '../intent';
import { recognizeInCloud } from '../recognize';
import { assessOcr, guessReceipt, type ReceiptGuess } from './receiptGuess';
import { recognizeText } from './recognizeText';

/**
 * The entry of a bill that this device reads by itself: only its shop, day and sum leave it, for the
 * category. Null where it can't, or isn't sure; a login that has ended fails.
 */
export async function readReceiptHere(
  picture: string,
  clientKey: string,
): Promise<RecognizeResult | null> {
  const lines = await recognizeText(picture);
  if (!lines || assessOcr(lines) !== 'ok') return null;
  const guess = guessReceipt(lines, dayStr(0));
  if (guess.amount === null) return null;
  const own: RecognizeResult = { result: entryOf(guess), layer: 'ondevice', ms: 0 };
  try {
    const { result, layer, ms } = await recognizeInCloud(guess.sentence, clientKey);
    const isSame = Math.abs(Number(result.record?.amount) - guess.amount) < 0.01;
    if (result.intent !== 'record' || !isSame) return null;
    const { type } = guess;
    const record = result.record && {
      ...result.record,
      type,
      // Those of the other type suit nothing that came in.
      ...(result.record.type !== type && { category_candidates: [] }),
      ...currencyOf(guess),
      account_hint: guess.account ?? result.record.account_hint,
    };
    return { result: { ...result, record, text: own.result.text }, layer, ms };
  } catch (error) {
    if (isUnauthorized(error)) throw error;
    return own;
  }
}

const currencyOf = ({ currency }: ReceiptGuess) => (currency ? { currency } : {});

function entryOf(guess: ReceiptGuess): IntentResult {
  const { type, amount, date, merchant } = guess;
  const remark = merchant ?? '';
  const record: ParsedRecord = {
    type,
    amount,
    ...currencyOf(guess),
    category_candidates: [],
    record_date: date,
    account_hint: guess.account,
    remark,
  };
  return { text: remark, intent: 'record', record };
}
