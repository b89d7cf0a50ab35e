import { clearChatLog } from '../../chat/log/chatLog';
import { clearUid, loadUid } from '../../core/net/session';
import { forgetKeys } from '../../core/store/forgetKeys';
import { clearQueue } from '../../ledger/queue';
import { clearPendingSays, clearPendingShots } from '../../understand/pending';

/**
 * Takes all that is the signed-in user's off this device, also what waits to be sent: no account is left
 * to take it. Never fails.
 */
export async function forgetUser(): Promise<void> {
  const uid = await loadUid();
  for (const clear of [clearChatLog, clearQueue, clearPendingSays, clearPendingShots]) {
    await clear().catch(() => {});
  }
  // Reads that are still on their way leave nothing from here on.
  await clearUid();
  const isTheirs = new RegExp(`\\.(${uid}|anon)(:|$)`);
  await forgetKeys((key) => isTheirs.test(key));
}
