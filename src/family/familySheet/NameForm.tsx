/*
 * Edits one name, starting from the present one, and gives the trimmed result to onSave. The
 * keyboard's submit key and the save button share one path through the form's check. The caller
 * supplies the label and the error key, so the same form serves different names.
 */
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { useForm } from '../../ui/listing/useForm';
import { SaveFoot } from './SaveFoot';

interface NameFormProps {
  label: string;
  name: string;
  /** The key of what is said of an empty name. */
  empty: string;
  writes: SheetWrites;
  onSave: (name: string) => void;
  onClose: () => void;
}

/** Another name for the family, or for the user. */
export function NameForm({ label, name, empty, writes, onSave, onClose }: NameFormProps) {
  const t = useT();
  // Spaces alone count as empty. The mistake is a translation key, not a finished text.
  const form = useForm({ name }, (typed) => (typed.name.trim() ? {} : { name: empty }));
  // A failed check stops before onSave. " Home " is saved as "Home", though the limit of 20
  // characters applies to the text before it is trimmed.
  const save = () => form.check() && onSave(form.fields.name.trim());

  return (
    <>
      <FormField
        {...form.text('name')}
        accessibilityLabel={label}
        placeholder={label}
        maxLength={20}
        editable={!writes.busy}
        onSubmitEditing={save}
      />
      <SaveFoot writes={writes} cancel={t('ms.fam.cancel')} onCancel={onClose} onSave={save} />
    </>
  );
}
