import { createKept } from '../../core/store/kept';

/** What is left of something that was deleted for good: the number that proves it. */
export interface LocalReceipt {
  receipt_id: string;
  /** When it was deleted, in ms. */
  at: number;
  scope: 'account' | 'note';
}

const MOST = 10;

const isReceipt = (entry: Partial<LocalReceipt> | null): entry is LocalReceipt =>
  typeof entry?.receipt_id === 'string' && entry.receipt_id !== '' && typeof entry.at === 'number';

/** Those of all users of this phone, newest first. */
const receipts = createKept<readonly LocalReceipt[]>('tbk.delreceipts', (stored) => {
  const value = JSON.parse(stored ?? '[]');
  return Array.isArray(value) ? value.filter(isReceipt) : [];
});

/** The last receipts; none when they can't be read. */
export const listReceipts = () => receipts.read().catch((): readonly LocalReceipt[] => []);

/** Keeps a receipt on the phone; never fails. */
export async function addReceipt(receipt: LocalReceipt): Promise<void> {
  await receipts
    .change((kept) => {
      const others = kept.filter(({ receipt_id }) => receipt_id !== receipt.receipt_id);
      return [receipt, ...others].slice(0, MOST);
    })
    .catch(() => {});
}
