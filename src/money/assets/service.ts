import type { Replies } from '../../../contract/replies';
import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';
import { queryOf } from '../../core/net/query';
import { createSendOnce } from '../../core/net/sendOnce';

/** A thing that the household has. */
export interface Asset {
  id: number;
  name: string;
  /** A consumable is used up. */
  kind: 'asset' | 'consumable';
  /** How many there are, or are left. */
  qty: number | null;
  amount: number | null;
  note?: string | null;
  /** Begins with the day on which it was noted down. */
  createdAt: string;
}

/** The things noted down in a range of days, or all of them; works without a connection. */
export function fetchAssets({ start, end }: { start?: string; end?: string } = {}) {
  const query = queryOf({ start, end });
  return cachedRead(
    `assets${query}`,
    async () => (await request<Replies['GET /assets']>(`/assets${query}`)).items,
    start || end ? '' : undefined,
  );
}

export type NewAsset = Pick<Asset, 'name' | 'kind'> &
  Partial<Pick<Asset, 'amount' | 'qty' | 'note'>> & {
    /** A thing that was noted under the same key before is renewed. */
    client_key?: string;
  };

/** Notes down a thing that was said; the sentence's key keeps another try from noting a second one. */
export const createAsset = (asset: NewAsset) =>
  request<Asset>('/assets', { method: 'POST', body: asset });

/** Notes down a thing that was typed; one, though the user tries again after a lost answer. */
export const addAsset: (asset: NewAsset) => Promise<void> = createSendOnce('/assets');

export const deleteAsset = (id: number) => request(`/assets/${id}`, { method: 'DELETE' });
