import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { ChipField } from '../../ui/listing/ChipField';
import { DueField } from '../../ui/listing/DueField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { useForm } from '../../ui/listing/useForm';
import type { ToldMoney } from '../../understand/intent';
import { useTypingObserver } from '../../understand/typing/useTypingObserver';
import { fieldsOf, mistakesIn, newDebtOf } from './debtForm';
import type { NewDebt } from './service';

interface AddDebtFormProps {
  /** What was said of it. */
  told: ToldMoney | null;
  writes: SheetWrites;
  onCancel: () => void;
  onSubmit: (debt: NewDebt) => void;
}

/** Notes who owes whom, and how much. */
export function AddDebtForm({ told, writes, onCancel, onSubmit }: AddDebtFormProps) {
  const t = useT();
  const form = useForm(() => fieldsOf(told), mistakesIn);
  const { field: watched } = useTypingObserver('record_remark');
  const { direction, dueDate } = form.fields;
  const remark = form.text('remark');
  const disabled = writes.busy;

  function save() {
    if (!form.check()) return;
    watched.notifySent();
    onSubmit(newDebtOf(form.fields));
  }

  return (
    <>
      <ChipField
        label={t('sh.debt.side')}
        choices={[
          { value: 'out', label: t('sh.debt.dirOut') },
          { value: 'in', label: t('sh.debt.dirIn') },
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
      <FormField
        {...form.text('total')}
        label={t('sh.debt.total')}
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
        save={t('sh.debt.submit')}
        onSave={save}
      />
    </>
  );
}
