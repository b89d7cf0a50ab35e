import type { IntentResult, RecognitionLayer } from '../../contract/intent';
import { isUnauthorized } from '../core/net/apiError';
import { getBook } from '../ledger/book';
import { CN_NUMERALS } from './chineseNumbers';
import { isLowConfidence } from './confidence';
import type { RecognizeResult } from './intent';
import { normalizeWords } from './normalizeWords';
import { infer } from './onDeviceModel';
import { readByRules } from './phoneRules';
import { matchSchedule } from './schedule';
import { parseInCloud } from './service';
import { asShopEntry } from './shopCategories';

/** Who is at work on a sentence, as the screen names it. */
export type RecognitionStage = 'local' | 'ondevice' | 'cloud';

/** Beyond it the phone's own model is out of its depth. */
const LONG_LINE = 15;
const SCHEDULE = /安排|行程|日程|有空|几点|下周|这周|周[一二三四五六日天]/;
const CN_MONEY = new RegExp(`[${CN_NUMERALS}]+[块元毛角]`);
const CN_NUMERAL = new RegExp(`[${CN_NUMERALS}]`);

/**
 * What the phone's rules make of a sentence, of which nothing leaves the phone; null where they don't
 * know. One that waited since `saidAt`, in ms, means the days of then.
 */
export function recognizeByRules(text: string, saidAt?: number): RecognizeResult | null {
  const answer = timed();
  const result = readByRules(normalizeWords(text).text, new Date(saidAt ?? Date.now()));
  return result && answer(inOpenBook(result), 'rules');
}

/**
 * The entry that a sentence plainly tells of, where the server may not be asked; null for all others. It also
 * reads what the server would read better, so it has no say where that is allowed.
 */
export async function recognizeAlone(
  text: string,
  saidAt?: number,
): Promise<RecognizeResult | null> {
  const answer = timed();
  const { plainEntry } = await import('./plainEntry');
  const result = plainEntry(normalizeWords(text).text, new Date(saidAt ?? Date.now()));
  return result && answer(inOpenBook(result), 'rules');
}

/** The phone's rules know the household's words alone. */
function inOpenBook(result: IntentResult): IntentResult {
  const { record, text } = result;
  return record && getBook() === 'shop' ? { ...result, record: asShopEntry(record, text) } : result;
}

/**
 * Understands one sentence: by rules, by the phone's own model or by the server, whichever knows
 * enough first. Fails only when the server does and nothing on the phone has an answer; a login that
 * the server no longer accepts always fails, also when there is one.
 */
export async function recognize(
  text: string,
  onStage?: (stage: RecognitionStage) => void,
  clientKey?: string,
  saidAt?: number,
  before?: readonly string[],
): Promise<RecognizeResult> {
  const answer = timed();
  onStage?.('local');
  const byRules = recognizeByRules(text, saidAt);
  if (byRules) return byRules;

  const sentence = normalizeWords(text).text;
  let onDevice: IntentResult | null = null;
  if (!isForCloud(sentence)) {
    onStage?.('ondevice');
    onDevice = await infer(sentence);
    const isSure = onDevice?.intent !== 'unknown' && !isLowConfidence(onDevice?.confidence);
    if (onDevice && isSure) return answer(onDevice, 'ondevice');
  }

  onStage?.('cloud');
  try {
    return answer(await parseInCloud(sentence, clientKey, saidAt, before), 'cloud');
  } catch (error) {
    if (isUnauthorized(error)) throw error;
    if (onDevice) return answer(onDevice, 'ondevice');
    // A question was kept from this rule; now it is better taken for a reminder than lost.
    const schedule = matchSchedule(sentence, new Date(saidAt ?? Date.now()));
    if (schedule) return answer(schedule, 'rules');
    const lastTry = await infer(sentence);
    if (lastTry) return answer(lastTry, 'ondevice');
    throw error;
  }
}

/** Asks the server alone, whatever the phone thinks; every failure goes to the caller. */
export async function recognizeInCloud(text: string, clientKey?: string): Promise<RecognizeResult> {
  const answer = timed();
  return answer(await parseInCloud(normalizeWords(text).text, clientKey), 'cloud');
}

/** Sentences that the phone's own model reads badly. */
function isForCloud(sentence: string): boolean {
  return (
    SCHEDULE.test(sentence) ||
    sentence.trim().length > LONG_LINE ||
    CN_MONEY.test(sentence) ||
    (!/\d/.test(sentence) && CN_NUMERAL.test(sentence))
  );
}

function timed() {
  const start = Date.now();
  return (result: IntentResult, layer: RecognitionLayer): RecognizeResult => ({
    result,
    layer,
    ms: Date.now() - start,
  });
}
