import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { ChipField } from '../../ui/listing/ChipField';
import { type DefaultAccount, fetchAccounts } from '../accounts';

interface AccountChipsProps {
  title: string;
  /** The account that the entry has had so far; it may be gone, or another member's own. */
  before: DefaultAccount | null;
  value: number | null;
  disabled: boolean;
  onChange: (id: number | null) => void;
}

/** The account whose balance an entry moves, or none. */
export function AccountChips({ title, before, value, disabled, onChange }: AccountChipsProps) {
  const t = useT();
  const accounts: readonly DefaultAccount[] = useRead(fetchAccounts).data ?? [];
  const isListed = accounts.some(({ id }) => id === before?.id);
  const all = before && !isListed ? [before, ...accounts] : accounts;
  return (
    <ChipField
      label={title}
      choices={[
        { value: null, label: t('cf.record.noAccPick') },
        ...all.map(({ id, name }) => ({ value: id, label: name })),
      ]}
      value={value}
      disabled={disabled}
      onChange={onChange}
    />
  );
}
