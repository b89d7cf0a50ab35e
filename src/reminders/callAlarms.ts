import { keyValue } from '../core/store/keyValue';
import { disarmCalls, ring } from '../platform/incomingCall';

/** Disarms every reminder that would ring like a phone call; never fails. */
export async function clearIncomingCalls(): Promise<void> {
  await disarmCalls();
  await keyValue.removeItem('tbk.call.armed').catch(() => {});
}

/**
 * Rings for a reminder at once and tells whether it did: not where the phone can't, nor when the user
 * has switched the calls off. `dueAt` is in ms, 0 when it isn't known.
 */
export async function showIncomingCall(
  id: number,
  title: string,
  body: string,
  dueAt: number,
): Promise<boolean> {
  // What can't be read counts as switched off.
  const optIn = await keyValue.getItem('tbk.call.optin').catch(() => '0');
  return optIn !== '0' && ring(id, title, body, dueAt);
}
