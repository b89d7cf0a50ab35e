import { request } from '../core/net/client';
import type { IntentResult } from './intent';

/**
 * What the server understands of a sentence. The key makes repeated calls for one user action count
 * as one; fails with `ApiError`.
 */
export function parseInCloud(text: string, clientKey?: string): Promise<IntentResult> {
  const body = clientKey ? { text, client_key: clientKey } : { text };
  return request<IntentResult>('/ai/parse-text', { method: 'POST', body });
}
