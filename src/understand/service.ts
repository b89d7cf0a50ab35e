import { request } from '../core/net/client';
import type { IntentResult, RecognizeResult } from './intent';

/**
 * What the server understands of a sentence. The key makes repeated calls for one user action count
 * as one; fails with `ApiError`.
 */
export function parseInCloud(text: string, clientKey?: string): Promise<IntentResult> {
  const body = clientKey ? { text, client_key: clientKey } : { text };
  return request<IntentResult>('/ai/parse-text', { method: 'POST', body });
}

/** Lets the server know what this phone understood by itself; fails with `ApiError`. */
export function reportLocal({ result, layer }: RecognizeResult, clientKey: string): Promise<void> {
  const body = { text: result.text, layer, result, client_key: clientKey };
  return request('/ai/report-local', { method: 'POST', body });
}
