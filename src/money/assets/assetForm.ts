import type { Asset, NewAsset } from '../../../contract/money';
import { readSum } from '../../core/money';
import type { Mistakes } from '../../ui/listing/useForm';

/** What the user types of a new thing. */
interface AssetForm {
  name: string;
  kind: Asset['kind'];
  value: string;
  count: string;
  note: string;
}

export const EMPTY_FORM: AssetForm = { name: '', kind: 'asset', value: '', count: '', note: '' };

export function mistakesIn({ name, value, count }: AssetForm): Mistakes<AssetForm> {
  if (!name.trim()) return { name: 'sh2.asset.nameEmpty' };
  const mistakes: Mistakes<AssetForm> = {};
  if (value.trim() && Number.isNaN(readSum(value))) mistakes.value = 'sh2.asset.valueInvalid';
  if (!/^\d*$/.test(count.trim())) mistakes.count = 'sh2.asset.qtyInvalid';
  return mistakes;
}

/** The new thing as the server takes it, without what was left empty. */
export function newAssetOf({ name, kind, value, count, note }: AssetForm): NewAsset {
  return {
    name: name.trim(),
    kind,
    ...(value.trim() && { amount: readSum(value) }),
    ...(count.trim() && { qty: Number(count) }),
    ...(note.trim() && { note: note.trim() }),
  };
}
