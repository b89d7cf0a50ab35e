import type { NewAsset } from '../../../contract/money';
import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';
import { queryOf } from '../../core/net/query';
import { createSendOnce } from '../../core/net/sendOnce';

/** The things noted down in a range of days, or all of them; works without a connection. */
export function fetchAssets({ start, end }: { start?: string; end?: string } = {}) {
  return cachedRead(
    `assets${queryOf({ start, end })}`,
    async () => (await request('GET /assets', { query: { start, end } })).items,
    start || end ? '' : undefined,
  );
}

/** Notes down a thing that was said; the sentence's key keeps another try from noting a second one. */
export const createAsset = (asset: NewAsset) => request('POST /assets', { body: asset });

/** Notes down a thing that was typed; one, though the user tries again after a lost answer. */
export const addAsset = createSendOnce('POST /assets');

export const deleteAsset = (id: number) => request('DELETE /assets/:id', { params: { id } });
