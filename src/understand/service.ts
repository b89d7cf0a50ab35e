import type { Replies } from '../../contract/replies';
import { dateTimeStr } from '../core/dates';
import { request, uploadFile } from '../core/net/client';
import { queryOf } from '../core/net/query';
import { getToken } from '../core/net/session';
import { scopeOf } from '../ledger/book';
import type { LocalFile } from '../platform/formFile';
import type { IntentResult, RecognizeResult } from './intent';

const timeSaid = (saidAt?: number) => saidAt && dateTimeStr(new Date(saidAt));

/**
 * What the server understands of a sentence. The key makes repeated calls for one user action count
 * as one; one that was said earlier, `saidAt` in ms, means the days of then. A question may go on from
 * those `before` it. Fails with `ApiError`.
 */
export function parseInCloud(
  text: string,
  clientKey?: string,
  saidAt?: number,
  before: readonly string[] = [],
): Promise<IntentResult> {
  const body = {
    text,
    ...(clientKey && { client_key: clientKey }),
    ...(saidAt && { said_at: timeSaid(saidAt) }),
    ...(before.length > 0 && { before }),
    scope: scopeOf(),
  };
  return request<IntentResult>('/ai/parse-text', { method: 'POST', body });
}

/** Lets the server know what this phone understood by itself; fails with `ApiError`. */
export function reportLocal({ result, layer }: RecognizeResult, clientKey: string): Promise<void> {
  const body = { text: result.text, layer, result, client_key: clientKey };
  return request('/ai/report-local', { method: 'POST', body });
}

/** What the server reads in a photo; `text` holds the words, `record` the bill. Fails with `ApiError`. */
export const parseImage = (image: LocalFile, clientKey?: string) =>
  uploadFile<IntentResult>(`/ai/parse-image${queryOf({ scope: scopeOf() })}`, 'image', image, {
    client_key: clientKey,
  });

/** What the server hears in a recording; `text` holds the words. Fails with `ApiError`. */
export const parseVoice = (recording: LocalFile, clientKey?: string, saidAt?: number) =>
  uploadFile<IntentResult>(
    `/ai/parse-voice${queryOf({ said_at: timeSaid(saidAt), scope: scopeOf() })}`,
    'audio',
    recording,
    { client_key: clientKey },
  );

/** What a photo shows that is no bill; null when the server can't tell. Fails with `ApiError`. */
export async function lookImage(image: LocalFile): Promise<string | null> {
  const { unclear, scene } = await uploadFile<Replies['POST /ai/look']>('/ai/look', 'image', image);
  return (!unclear && scene) || null;
}

const atMost = (value: number, most: number) =>
  Math.min(most, Math.max(0, Math.round(Number(value) || 0)));

/** Tells the server how long something took that the phone did by itself. Returns at once and never fails. */
export function reportLocalUsage(
  feature: 'intent' | 'persona' | 'ocr' | 'asr',
  ok: boolean,
  ms: number,
  audioMs = 0,
): void {
  const body = {
    feature,
    ok,
    ms: atMost(ms, 60_000),
    ...(audioMs > 0 && { audio_ms: atMost(audioMs, 600_000) }),
  };
  getToken()
    .then(
      (token) => token && request('/ai/usage-local', { method: 'POST', body, timeoutMs: 5_000 }),
    )
    .catch(() => {});
}
