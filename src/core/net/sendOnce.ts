import { newRequestId, request } from './client';

/**
 * Gives what posts to a path and brings the reply's `data`; each thing once, though the user tries again
 * after a lost answer.
 */
export function createSendOnce<T = void>(path: string) {
  /** The last new thing and its request, until the server has answered. */
  let sent: { text: string; requestId: string } | null = null;

  return async (body: object): Promise<T> => {
    const text = JSON.stringify(body);
    if (sent?.text !== text) sent = { text, requestId: newRequestId() };
    const reply = await request<T>(path, { method: 'POST', body, requestId: sent.requestId });
    sent = null;
    return reply;
  };
}
