import type { Replies } from '../../../contract/replies';
import { inLanguage, request } from '../../core/net/client';

/** The server's account of something that was deleted for good. */
export interface DeletionReceipt {
  deleted_at: string;
  /** What is gone. */
  scope_text: string;
  /** How many things of each kind. */
  deleted: Record<string, number>;
  backup_policy: string;
  /** What the server can't vouch for. */
  cannot_verify: string[];
}

/** Deletes the user's account with all that is theirs alone; a wrong password is refused. */
export async function deleteMyAccount(password: string) {
  const receipt = await request<Replies['POST /account/delete']>('/account/delete', {
    method: 'POST',
    body: { password: password || undefined, confirm_text: 'DELETE' },
    endsLogin: true,
  });
  return { ...receipt, ...(await wordsOf(receipt)) };
}

/** Whoever has the number of a receipt may read it, signed in or not. */
export async function fetchDeletionReceipt(number: string): Promise<DeletionReceipt> {
  const path: `/${string}` = `/receipts/${encodeURIComponent(number)}`;
  const receipt = await request<Replies['GET /receipts/:number']>(path, { auth: false });
  return { ...receipt, ...(await wordsOf(receipt)) };
}

const wordsOf = async ({ scope_text, backup_policy }: DeletionReceipt) => ({
  scope_text: await inLanguage(scope_text),
  backup_policy: await inLanguage(backup_policy),
});
