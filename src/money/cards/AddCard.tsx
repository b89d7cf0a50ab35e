/*
 * Shows the form for a new credit card and hands the result to its caller, which does the sending.
 * The fields start with the spoken name, if there is one, and become a NewCard when save is
 * pressed. Saving is disabled while the trimmed name is empty.
 */
import type { NewCard } from '../../../contract/money';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { FormFoot } from '../../ui/listing/FormFoot';
import { useForm } from '../../ui/listing/useForm';
import { CardInputs } from './CardInputs';
import { newCardOf, newFields } from './cardForm';

interface AddCardProps {
  /** What the card was called when it was spoken of. */
  name?: string;
  writes: SheetWrites;
  onCancel: () => void;
  onSubmit: (card: NewCard) => void;
}

/** Adds a credit card. */
export function AddCard({ name, writes, onCancel, onSubmit }: AddCardProps) {
  const t = useT();
  const form = useForm(() => newFields(name));
  return (
    <>
      <CardInputs form={form} editable={!writes.busy} isNew />
      <FormFoot
        writes={writes}
        cancel={t('sh.card.cancel')}
        onCancel={onCancel}
        save={t('sh.card.create')}
        disabled={!form.fields.name.trim()}
        onSave={() => onSubmit(newCardOf(form.fields))}
      />
    </>
  );
}
