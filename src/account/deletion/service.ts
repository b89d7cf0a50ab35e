import type { DeletionReceipt } from '../../../contract/people';
import { inLanguage, request } from '../../core/net/client';

/** Deletes the user's account with all that is theirs alone; a wrong password is refused. */
export async function deleteMyAccount(password: string) {
  const receipt = await request('POST /account/delete', {
    body: { password: password || undefined, confirm_text: 'DELETE' },
    endsLogin: true,
  });
  return { ...receipt, ...(await wordsOf(receipt)) };
}

/** Whoever has the number of a receipt may read it, signed in or not. */
export async function fetchDeletionReceipt(number: string): Promise<DeletionReceipt> {
  const receipt = await request('GET /receipts/:number', { params: { number }, auth: false });
  return { ...receipt, ...(await wordsOf(receipt)) };
}

const wordsOf = async ({ scope_text, backup_policy }: DeletionReceipt) => ({
  scope_text: await inLanguage(scope_text),
  backup_policy: await inLanguage(backup_policy),
});
