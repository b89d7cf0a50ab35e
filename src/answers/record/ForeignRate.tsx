import { useT } from '../../i18n/i18n';
import { ExchangeRate } from '../../ledger/entryForm/ExchangeRate';
import type { RecordCard } from './useRecordCard';

/** Asks for the rate of a sum in foreign money, without which the entry can't be recorded. */
export function ForeignRate({ card: { form, change, saving } }: { card: RecordCard }) {
  const t = useT();
  return (
    <ExchangeRate
      form={form}
      title={t('cf.record.fxLabel')}
      hint={t('cf.record.fxHint')}
      disabled={saving}
      onChange={(rate) => change({ rate })}
    />
  );
}
