import type { Asset } from '../../../contract/money';
import { shortDay } from '../../core/dates';
import { money } from '../../core/money';
import { fill, t } from '../../i18n/i18n';

const isKept = ({ kind }: Asset) => kind === 'asset';
const isUsedUp = ({ kind }: Asset) => kind === 'consumable';

/** The things by what becomes of them, without groups that hold nothing. */
export function groupsOf(assets: readonly Asset[]) {
  const groups = [
    { label: 'sh2.asset.groupAsset', items: assets.filter(isKept) },
    { label: 'sh2.asset.groupConsumable', items: assets.filter(isUsedUp) },
    {
      label: 'sh2.asset.groupOther',
      items: assets.filter((asset) => !isKept(asset) && !isUsedUp(asset)),
    },
  ];
  return groups.filter(({ items }) => items.length > 0);
}

/** How much there is of everything. */
export const countLine = (assets: readonly Asset[]) =>
  fill(t('sh2.asset.sub'), {
    n: assets.length,
    m: assets.filter(isKept).length,
    k: assets.filter(isUsedUp).length,
  });

/** What a thing is worth, or how much of it is left; null when there is nothing to say. */
export function worthOf({ kind, amount, qty }: Asset): { text: string; isMoney: boolean } | null {
  const left =
    qty == null ? null : { text: fill(t('sh2.asset.leftQty'), { n: qty }), isMoney: false };
  if (kind === 'consumable') return left;
  if (amount != null) return { text: money(Number(amount)), isMoney: true };
  return kind === 'asset' ? null : left;
}

/** The day on which a thing was noted down; "" when unknown. */
export const notedOn = ({ createdAt }: Asset) => shortDay(createdAt);
