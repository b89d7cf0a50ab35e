import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { fetchCards } from '../../money/cards/service';
import { ChipField } from '../../ui/listing/ChipField';
import { fetchAccounts, type PaidFrom } from '../accounts';

interface AccountChipsProps {
  title: string;
  /** What the entry has been paid with so far; it may be gone, or another member's own. */
  before: PaidFrom | null;
  value: PaidFrom | null;
  /** Whether it can be on a credit card. */
  takesCards: boolean;
  disabled: boolean;
  onChange: (paidWith: PaidFrom | null) => void;
}

/** The account whose balance an entry moves, the credit card that it is on, or none. */
export function AccountChips(props: AccountChipsProps) {
  const { title, before, value, takesCards, disabled, onChange } = props;
  const t = useT();
  const accounts = useRead(fetchAccounts).data ?? [];
  const cards = useRead(fetchCards, { wanted: takesCards }).data ?? [];
  const listed: PaidFrom[] = [
    ...accounts.map(({ id, name }) => ({ kind: 'account' as const, id, name })),
    ...cards.map(({ id, name }) => ({ kind: 'card' as const, id, name })),
  ];
  const keyOf = (each: PaidFrom | null) => each && `${each.kind} ${each.id}`;
  const isListed = listed.some((each) => keyOf(each) === keyOf(before));
  const all = before && !isListed ? [before, ...listed] : listed;
  return (
    <ChipField
      label={title}
      choices={[
        { value: null, label: t('cf.record.noAccPick') },
        ...all.map((each) => ({ value: keyOf(each), label: each.name })),
      ]}
      value={keyOf(value)}
      disabled={disabled}
      onChange={(key) => onChange(all.find((each) => keyOf(each) === key) ?? null)}
    />
  );
}
