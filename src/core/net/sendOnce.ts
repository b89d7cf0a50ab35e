import type { BodyOf, CallName, ReplyOf } from '../../../contract/calls';
import type { Whole } from '../../../contract/whole';
import { call, newRequestId } from './client';

/** The calls that need a body and nothing else. */
type Posting = Extract<CallName, `POST ${string}`>;

/**
 * Gives what sends a call and brings the reply's `data`; each thing once, though the user tries again
 * after a lost answer.
 */
export function createSendOnce<Name extends Posting>(
  name: Name,
): <Body extends BodyOf<Name>>(body: Body & Whole<Body, BodyOf<Name>>) => Promise<ReplyOf<Name>>;
export function createSendOnce(name: string) {
  /** The last new thing and its request, until the server has answered. */
  let sent: { text: string; requestId: string } | null = null;

  return async (body: object) => {
    const text = JSON.stringify(body);
    if (sent?.text !== text) sent = { text, requestId: newRequestId() };
    const { data } = await call(name, { body, requestId: sent.requestId });
    sent = null;
    return data;
  };
}
