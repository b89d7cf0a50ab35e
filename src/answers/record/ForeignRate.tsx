import { useT } from '../../i18n/i18n';
import { RateField } from '../../ledger/entryForm/RateField';
import type { RecordCard } from './useRecordCard';

/** Asks for the rate of a sum in foreign money, without which the entry can't be recorded. */
export function ForeignRate({ card: { form, change, saving } }: { card: RecordCard }) {
  const t = useT();
  if (form.currency === 'CNY') return null;
  return (
    <RateField
      label={t('cf.record.fxLabel')}
      hint={t('cf.record.fxHint')}
      sum={`1 ${form.currency}`}
      value={form.rate}
      disabled={saving}
      onChange={(rate) => change({ rate })}
    />
  );
}
