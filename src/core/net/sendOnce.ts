import { newRequestId, request } from './client';

/**
 * Gives what stores new things at a path; each once, though the user tries again after a lost answer.
 */
export function createSendOnce(path: string) {
  /** The last new thing and its request, until the server has answered. */
  let sent: { text: string; requestId: string } | null = null;

  return async (body: object): Promise<void> => {
    const text = JSON.stringify(body);
    if (sent?.text !== text) sent = { text, requestId: newRequestId() };
    await request(path, { method: 'POST', body, requestId: sent.requestId });
    sent = null;
  };
}
