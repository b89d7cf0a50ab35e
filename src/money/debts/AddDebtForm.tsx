/*
 * Collects a debt to be noted, with its side, name, sum, optional due day and remark, and hands it
 * to the parent through onSubmit. What was said beforehand fills the fields in by way of fieldsOf.
 * A hint in it turns the form into its second mode, in which a repayment and its day are asked for
 * as well and go out beside the debt. Nothing is stored here: the parent does the writing and
 * passes its state back in as writes, which locks the fields while it is busy.
 */
import { Text } from 'react-native';
import type { ToldMoney } from '../../../contract/intent';
import type { NewDebt } from '../../../contract/money';
import { dayStr } from '../../core/dates';
import { readSum } from '../../core/money';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { BookedAfterAll } from '../../ledger/BookedAfterAll';
import { FormField } from '../../ui/kit/FormField';
import { ChipField } from '../../ui/listing/ChipField';
import { DueField } from '../../ui/listing/DueField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { useForm } from '../../ui/listing/useForm';
import { useTypingObserver } from '../../understand/typing/useTypingObserver';
import { PaidDay } from '../PaidDay';
import { fieldsOf, mistakesIn, mistakesInRepaid, newDebtOf } from './debtForm';
import { NOTE_REPAID } from './service';

/**
 * The parent keeps the form mounted until the write has succeeded, so a failed write leaves what
 * was typed in place.
 */
interface AddDebtFormProps {
  /** What was said of it. */
  told: ToldMoney | null;
  writes: SheetWrites;
  onCancel: () => void;
  /**
   * A null repaid means a plain debt. Otherwise the parent stores the debt and the repayment in
   * one call, so both have to be handed over together.
   */
  onSubmit: (debt: NewDebt, repaid: { amount: number; record_date: string } | null) => void;
}

/** Notes who owes whom, and how much; of money that was paid back on a debt that nobody noted, both. */
export function AddDebtForm({ told, writes, onCancel, onSubmit }: AddDebtFormProps) {
  const t = useT();
  // The hint alone decides the mode. Without anything said, or with an empty hint, this is false
  // and the form asks for a plain debt.
  const isRepaid = Boolean(told?.hint);
  // The repaid mode has its own check because its two sums depend on each other: 200 repaid on a
  // debt of 100 is refused, on one of 500 it passes.
  const form = useForm(() => fieldsOf(told), isRepaid ? mistakesInRepaid : mistakesIn);
  const { field: watched } = useTypingObserver('record_remark');
  const { direction, dueDate, repaid, daysBack } = form.fields;
  // Kept apart from the other text fields because its change handler is wrapped further down.
  const remark = form.text('remark');
  const disabled = writes.busy;

  function save() {
    // A failed check ends here, so neither the observer nor the parent hears of an entry that
    // still has mistakes.
    if (!form.check()) return;
    watched.notifySent();
    // The typed sum becomes a number and the count of days back becomes a date, where 0 days back
    // is today. The mode decides whether a repayment goes along, not whether its field is filled.
    onSubmit(
      newDebtOf(form.fields),
      isRepaid ? { amount: readSum(repaid), record_date: dayStr(daysBack) } : null,
    );
  }

  // The total is the whole sum once lent, in both modes, and not what is left of it: for 500 lent
  // and 200 paid back, 500 belongs in it and 200 in the repaid field.
  return (
    <>
      {isRepaid && (
        <>
          <BookedAfterAll action={NOTE_REPAID} />
          <Text style={textStyles.text}>{t('sh.debt.notedToo')}</Text>
        </>
      )}
      <ChipField
        label={t(isRepaid ? 'sh.debt.whoRepaid' : 'sh.debt.side')}
        choices={[
          { value: 'out', label: t(isRepaid ? 'sh.debt.repaidOut' : 'sh.debt.dirOut') },
          { value: 'in', label: t(isRepaid ? 'sh.debt.repaidIn' : 'sh.debt.dirIn') },
        ]}
        value={direction}
        onChange={(side) => form.change({ direction: side })}
        disabled={disabled}
      />
      <FormField
        {...form.text('debtor')}
        label={t('sh.debt.who')}
        placeholder={t('sh.debt.whoPlaceholder')}
        maxLength={20}
        editable={!disabled}
      />
      {isRepaid && (
        <>
          <FormField
            {...form.text('repaid')}
            label={t('sh.debt.repayAmount')}
            placeholder={t('sh.debt.repayPlaceholder')}
            unit={t('sh.common.yuan')}
            kind="number"
            editable={!disabled}
          />
          <PaidDay
            label={t('sh.debt.repayDate')}
            value={daysBack}
            onChange={(days) => form.change({ daysBack: days })}
            disabled={disabled}
          />
        </>
      )}
      <FormField
        {...form.text('total')}
        label={t(isRepaid ? 'sh.debt.lent' : 'sh.debt.total')}
        placeholder={t('sh.debt.totalPlaceholder')}
        unit={t('sh.common.yuan')}
        kind="number"
        editable={!disabled}
      />
      <DueField
        label={t('sh.debt.dueOptional')}
        none={t('sh.debt.noDueDate')}
        value={dueDate}
        onChange={(day) => form.change({ dueDate: day })}
        disabled={disabled}
      />
      <FormField
        {...remark}
        onChangeText={(text) => {
          // This handler replaces the one spread in from remark, so it has to pass the text on to
          // the form itself. Without this call the typed remark would never reach the form's
          // fields.
          remark.onChangeText(text);
          watched.onChangeText(text);
        }}
        label={t('sh.debt.remark')}
        placeholder={t('sh.debt.remarkPlaceholder')}
        maxLength={40}
        editable={!disabled}
      />
      <FormFoot
        writes={writes}
        cancel={t('sh.debt.cancel')}
        onCancel={onCancel}
        save={t(isRepaid ? 'sh.debt.repaySubmit' : 'sh.debt.submit')}
        onSave={save}
      />
    </>
  );
}
