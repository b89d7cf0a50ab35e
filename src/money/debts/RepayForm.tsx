/*
 * Takes a sum and a day for money paid back on one debt and hands both to onSubmit, without
 * sending anything itself. The fields hold text and a day offset; readSum and dayStr turn them
 * into the payment only on saving, after form.check() has passed. BookedAfterAll gets the action
 * name that repayDebt in the service sends under, so the two have to keep using repayAction.
 */
import { Text } from 'react-native';
import type { Debt } from '../../../contract/money';
import { type DayOption, dayStr } from '../../core/dates';
import { readSum } from '../../core/money';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { BookedAfterAll } from '../../ledger/BookedAfterAll';
import { FormField } from '../../ui/kit/FormField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { useForm } from '../../ui/listing/useForm';
import { PaidDay } from '../PaidDay';
import { repayAction } from './service';

interface RepayFormProps {
  debt: Debt;
  /** What was said to be repaid. */
  told: number | null | undefined;
  /**
   * While busy, the sum and the day are locked.
   */
  writes: SheetWrites;
  onCancel: () => void;
  onSubmit: (payment: { amount: number; record_date: string }) => void;
}

/** Books money that was paid back. */
export function RepayForm({ debt, told, writes, onCancel, onSubmit }: RepayFormProps) {
  const t = useT();
  // A told sum of 200 begins as "200"; null, undefined and 0 begin as an empty field. The check
  // wants readSum above 0, so a sum that reads as 0 blocks onSubmit.
  const form = useForm<{ amount: string; daysBack: DayOption['offset'] }>(
    { amount: told ? String(told) : '', daysBack: 0 },
    ({ amount }) => ({ amount: readSum(amount) > 0 ? undefined : 'sh.common.positiveAmount' }),
  );
  const { amount, daysBack } = form.fields;
  return (
    <>
      <BookedAfterAll action={repayAction(debt.id)} />
      <Text numberOfLines={1} style={textStyles.text}>
        {debt.debtor}
      </Text>
      <FormField
        {...form.text('amount')}
        label={t('sh.debt.repayAmount')}
        placeholder={t('sh.debt.repayPlaceholder')}
        unit={t('sh.common.yuan')}
        kind="number"
        editable={!writes.busy}
      />
      <PaidDay
        label={t('sh.debt.repayDate')}
        value={daysBack}
        onChange={(days) => form.change({ daysBack: days })}
        disabled={writes.busy}
      />
      <FormFoot
        writes={writes}
        cancel={t('sh.debt.cancel')}
        onCancel={onCancel}
        save={t('sh.debt.repaySubmit')}
        onSave={() =>
          form.check() && onSubmit({ amount: readSum(amount), record_date: dayStr(daysBack) })
        }
      />
    </>
  );
}
