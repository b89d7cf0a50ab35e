/*
 * Draws one account as a pressable list row with its name, type and balance, and with marks when
 * it is private or the phone's default. It keeps no state and asks for nothing itself: the list
 * decides which row is standard, last or without an icon, and what a press does.
 */
import type { Account, AccountDict } from '../../../contract/ledger';
import { money } from '../../core/money';
import { useT } from '../../i18n/i18n';
import { ListRow } from '../../ui/kit/ListRow';
import { typeLabel } from '../accountTypes';
import { brandKeyOf } from '../brands';
import { AccountBrandIcon } from '../icons/AccountBrandIcon';

interface AccountRowProps {
  account: Account;
  dict: AccountDict | undefined;
  /** No account of the list has a brand. */
  iconless: boolean;
  /** New entries of this phone are paid from it. */
  isStandard: boolean;
  last: boolean;
  onPress: () => void;
}

export function AccountRow(props: AccountRowProps) {
  const { account, dict, iconless, isStandard, last, onPress } = props;
  const t = useT();
  const { name, type, visibility, balance } = account;
  // A name without a brand gives empty text, so 工资 gets no icon while 零钱通 gets its badge.
  const brand = brandKeyOf(name);
  return (
    <ListRow
      iconBare
      iconless={iconless}
      icon={brand ? <AccountBrandIcon brand={brand} size={26} /> : undefined}
      title={name}
      sub={typeLabel(type, dict) + (visibility === 'private' ? t('sh.acc.privateSuffix') : '')}
      badge={isStandard ? t('sh.acc.defaultBadge') : undefined}
      value={money(Number(balance))}
      chevron
      last={last}
      onPress={onPress}
    />
  );
}
