import { useT } from '../../i18n/i18n';
import { RateField } from '../../ledger/entryForm/RateField';
import type { RecordCard } from './useRecordCard';

/** Asks what a sum was in yuan whose currency entries can't be in. */
export function UnknownMoney({ card: { said, form, change, saving } }: { card: RecordCard }) {
  const t = useT();
  if (!said.unknownMoney) return null;
  return (
    <RateField
      label={t('cf.common.amount')}
      hint={t('cf.record.unknownMoneyHint')}
      sum={said.unknownMoney}
      value={form.amount}
      disabled={saving}
      onChange={(amount) => change({ amount })}
    />
  );
}
