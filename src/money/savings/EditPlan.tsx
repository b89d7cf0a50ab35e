/*
 * Edits a plan's title and, under engine A, its amount. The form starts from the plan passed in,
 * is checked on save, and gives the parent both values in one object, even where one of them could
 * not be edited.
 */
import { Text } from 'react-native';
import type { SavingChanges, SavingPlan } from '../../../contract/money';
import { readSum } from '../../core/money';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { useFormOf } from '../../ui/listing/useForm';

interface EditPlanProps {
  /**
   * The state the fields start from; the caller may pass an older one than the list now holds.
   */
  plan: SavingPlan;
  writes: SheetWrites;
  onCancel: () => void;
  onSave: (changes: SavingChanges) => void;
}

/**
 * The amount becomes text for the input and is read back with readSum on save.
 */
const fieldsOf = ({ title, amount }: SavingPlan) => ({ title, amount: String(amount) });

/** Changes a plan's name and, where each period takes the same, how much that is. */
export function EditPlan({ plan, writes, onCancel, onSave }: EditPlanProps) {
  const t = useT();
  // Under the other engines the amount is shown as locked, is not checked, and goes back as
  // plan.amount.
  const isFixed = plan.engine === 'A';
  // Mistakes are text keys, undefined where a field is fine. A title of blanks trims to '' and is
  // refused. `!(x > 0)` also refuses NaN, which `x <= 0` would let through.
  const form = useFormOf(plan, fieldsOf, (fields) => ({
    title: fields.title.trim() ? undefined : 'sh.saving.nameErr',
    amount: isFixed && !(readSum(fields.amount) > 0) ? 'sh.saving.amountErr' : undefined,
  }));
  const { title, amount } = form.fields;

  return (
    <>
      <FormField
        {...form.text('title')}
        label={t('sh.common.name')}
        maxLength={40}
        editable={!writes.busy}
      />
      {isFixed ? (
        <FormField
          {...form.text('amount')}
          label={t('sh2.sav.editAmount')}
          kind="number"
          unit={t('sh.common.yuan')}
          editable={!writes.busy}
        />
      ) : (
        <Text style={textStyles.text}>{t('sh2.sav.editAmountLocked')}</Text>
      )}
      <FormFoot
        writes={writes}
        cancel={t('sh2.sav.editCancel')}
        onCancel={onCancel}
        save={t('sh2.sav.editSave')}
        onSave={() =>
          form.check() &&
          onSave({ title: title.trim(), amount: isFixed ? readSum(amount) : plan.amount })
        }
      />
    </>
  );
}
