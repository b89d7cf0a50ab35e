/*
 * Shows the form for a new instalment plan and hands a finished plan to its caller. The fields are
 * held as text while the user types; on saving, `form.check()` runs `mistakesIn` first, and only a
 * form that passes is turned into a plan by `newPlanOf`. The form sends nothing itself: the caller
 * writes, and shares the state of that write through `writes`.
 */
import { Text } from 'react-native';
import type { CreditCard, NewInstallment } from '../../../contract/money';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { ChipField } from '../../ui/listing/ChipField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { useForm } from '../../ui/listing/useForm';
import { mistakesIn, newPlanOf } from './planForm';

/**
 * The caller must hold back the form until there is a card, since the first one is chosen from the
 * start.
 */
interface AddInstallmentProps {
  /** At least one. */
  cards: readonly CreditCard[];
  writes: SheetWrites;
  onCancel: () => void;
  /**
   * Gets a plan that has passed the check; closing the form after a successful write is up to the
   * caller.
   */
  onSubmit: (plan: NewInstallment) => void;
}

/** Splits a purchase over periods. */
export function AddInstallment({ cards, writes, onCancel, onSubmit }: AddInstallmentProps) {
  const t = useT();
  // The first card and 12 periods are filled in beforehand, so a title and a rate can be left
  // alone and a sum is enough. The 0 stands in for an id when the list is empty.
  const form = useForm(
    { cardId: cards[0]?.id ?? 0, title: '', amount: '', months: '12', rate: '' },
    mistakesIn,
  );
  // Locked during a write, so that the fields on the screen stay the ones that were sent.
  const editable = !writes.busy;
  return (
    <>
      <ChipField
        label={t('sh.inst.whichCard')}
        choices={cards.map(({ id, name }) => ({ value: id, label: name }))}
        value={form.fields.cardId}
        onChange={(cardId) => form.change({ cardId })}
        disabled={!editable}
      />
      <FormField
        {...form.text('title')}
        label={t('sh.inst.titleOptional')}
        placeholder={t('sh.inst.titlePlaceholder')}
        maxLength={40}
        editable={editable}
      />
      <FormField
        {...form.text('amount')}
        label={t('sh.inst.amountLabel')}
        placeholder={t('sh.inst.amountPlaceholder')}
        kind="number"
        editable={editable}
      />
      <FormField
        {...form.text('months')}
        label={t('sh.inst.monthsLabel')}
        keyboardType="number-pad"
        editable={editable}
      />
      <FormField
        {...form.text('rate')}
        label={t('sh.inst.rateLabel')}
        placeholder={t('sh.inst.ratePlaceholder')}
        kind="number"
        editable={editable}
      />
      <Text style={textStyles.text}>{t('sh.inst.spentOnce')}</Text>
      <FormFoot
        writes={writes}
        cancel={t('sh.inst.cancel')}
        onCancel={onCancel}
        save={t('sh.inst.submit')}
        onSave={() => form.check() && onSubmit(newPlanOf(form.fields))}
      />
    </>
  );
}
