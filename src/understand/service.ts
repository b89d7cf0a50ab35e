import type { IntentResult } from '../../contract/intent';
import { dateTimeStr } from '../core/dates';
import { request, uploadFile } from '../core/net/client';
import { getToken } from '../core/net/session';
import { scopeOf } from '../ledger/book';
import type { LocalFile } from '../platform/formFile';

const timeSaid = (saidAt?: number) => (saidAt ? dateTimeStr(new Date(saidAt)) : undefined);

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
  return request('POST /ai/parse-text', { body });
}

/** Lets the server know what this phone understood by itself; fails with `ApiError`. */
export const reportLocal = (result: IntentResult, layer: 'rules' | 'ondevice', clientKey: string) =>
  request('POST /ai/report-local', {
    body: { text: result.text, layer, result, client_key: clientKey },
  });

/** What the server reads in a photo; `text` holds the words, `record` the bill. Fails with `ApiError`. */
export const parseImage = (image: LocalFile) =>
  uploadFile('POST /ai/parse-image', 'image', image, { query: { scope: scopeOf() } });

/** What the server hears in a recording; `text` holds the words. Fails with `ApiError`. */
export const parseVoice = (recording: LocalFile, saidAt?: number) =>
  uploadFile('POST /ai/parse-voice', 'audio', recording, {
    query: { said_at: timeSaid(saidAt), scope: scopeOf() },
  });

/** What a photo shows that is no bill; null when the server can't tell. Fails with `ApiError`. */
export async function lookImage(image: LocalFile): Promise<string | null> {
  const { unclear, scene } = await uploadFile('POST /ai/look', 'image', image);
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
    .then((token) => token && request('POST /ai/usage-local', { body, timeoutMs: 5_000 }))
    .catch(() => {});
}
