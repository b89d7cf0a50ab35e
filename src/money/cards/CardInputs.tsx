/*
 * Lays out the fields of a credit card for both adding and editing. It holds no state: the form
 * belongs to the caller, which also turns the typed text into a card or into changes when saving.
 */
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import type { useForm } from '../../ui/listing/useForm';
import type { CardFields } from './cardForm';

interface CardInputsProps {
  /**
   * The very form object the caller made, so what is typed here is what its save action reads.
   */
  form: ReturnType<typeof useForm<CardFields>>;
  /**
   * Both callers turn this off while a request is running, so the fields can't drift from what was
   * sent.
   */
  editable: boolean;
  /** A card that the app doesn't know yet may have something owed on it. */
  isNew?: boolean;
}

/** What is to be known of a card. */
export function CardInputs({ form, editable, isNew = false }: CardInputsProps) {
  const t = useT();
  // Props written after the spread of form.text win over any of the same name in it.
  return (
    <>
      <FormField
        {...form.text('name')}
        label={t('sh.common.name')}
        placeholder={t('sh.card.namePlaceholder')}
        editable={editable}
      />
      <FormField
        {...form.text('bank')}
        label={t('sh.card.bank')}
        placeholder={t('sh.card.bankPlaceholder')}
        editable={editable}
      />
      <FormField
        {...form.text('limit')}
        label={t('sh.card.limit')}
        unit={t('sh.common.yuan')}
        kind="number"
        editable={editable}
      />
      {isNew && (
        <FormField
          {...form.text('owed')}
          label={t('sh.card.owedNow')}
          placeholder={t('sh.card.owedBlank')}
          hint={t('sh.card.owedHint')}
          unit={t('sh.common.yuan')}
          kind="number"
          editable={editable}
        />
      )}
      <FormField
        {...form.text('billDay')}
        label={t('sh.card.billDay')}
        placeholder={t('sh.card.billPlaceholder')}
        unit={t('sh.card.unitDay')}
        keyboardType="number-pad"
        maxLength={2}
        editable={editable}
      />
      <FormField
        {...form.text('repayDay')}
        label={t('sh.card.repayDay')}
        placeholder={t('sh.card.repayPlaceholder')}
        unit={t('sh.card.unitDay')}
        keyboardType="number-pad"
        maxLength={2}
        editable={editable}
      />
      <FormField
        {...form.text('minPayment')}
        label={t('sh.card.minPayment')}
        placeholder={t('sh.card.minBlank')}
        hint={t('sh.card.minHint')}
        unit={t('sh.common.yuan')}
        kind="number"
        editable={editable}
      />
    </>
  );
}
