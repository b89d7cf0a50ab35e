/*
 * Edits one learned phrase in a form and sends the result to the server. The row gives the form
 * its first values and also decides its shape: phrases of the entry kind get fields for type and
 * category, others just the wording. Saving checks the form, then runs the update through the
 * sheet's shared writes, whose busy flag locks the fields meanwhile. The paper is closed from
 * inside that write, once the update has succeeded.
 */
import type { LearnedPhrase } from '../../../contract/ledger';
import { useRead } from '../../core/net/useRead';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { fetchCategories } from '../../ledger/categories';
import { categoryText } from '../../ledger/categoryText';
import { updateMemory } from '../../ledger/memories';
import { FormField } from '../../ui/kit/FormField';
import { ChipField } from '../../ui/listing/ChipField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { useForm } from '../../ui/listing/useForm';

interface EditPhraseProps {
  row: LearnedPhrase;
  writes: SheetWrites;
  onClose: () => void;
}

/** Changes a phrase and, where it stands for an entry, how that is recorded. */
export function EditPhrase({ row, writes, onClose }: EditPhraseProps) {
  const t = useT();
  const { phrase, kind, mapping } = row;
  const isEntry = kind === 'phrase_map';
  // Any type other than income, a missing one included, starts as expense. A phrase of nothing but
  // spaces is refused by the check.
  const form = useForm(
    {
      phrase,
      type: mapping?.type === 'income' ? ('income' as const) : ('expense' as const),
      category: mapping?.category_id ?? null,
    },
    (fields) => (fields.phrase.trim() ? {} : { phrase: 'ms.mem.phraseEmpty' }),
  );
  const { type, category } = form.fields;
  // Until the categories are there the list is empty and their field is hidden; the category
  // already in the form is kept and would be saved unchanged.
  const categories = useRead(() => fetchCategories(true)).data ?? [];
  // The exception for a child category looks at the saved mapping, not at the form. So after the
  // user deselects it, its chip is still there to be chosen again.
  const choices = categories
    .filter((each) => each.type === type)
    // Of those beneath only the one that it has.
    .filter(({ id, parent_id }) => parent_id === null || id === mapping?.category_id)
    .map(({ id, name }) => ({ value: id, label: categoryText(name) }));

  function save() {
    if (!form.check()) return;
    void writes.save(async () => {
      // The order of the spread matters: the old mapping comes first so that the form's values
      // win. An intent of record survives a change from expense and 7 to income and null. For
      // other kinds the spread adds nothing, and no mapping is sent.
      await updateMemory(row.id, {
        phrase: form.fields.phrase.trim(),
        // What else the mapping holds goes back as it came.
        ...(isEntry && { mapping: { ...mapping, type, category_id: category } }),
      });
      onClose();
    }, t('ms.mem.editSaved'));
  }

  // Changing the type clears the category, because the choices are filtered by type and the old
  // one would no longer fit. Tapping the chosen category again sets it to null.
  return (
    <>
      <FormField
        {...form.text('phrase')}
        label={t('ms.mem.fieldPhrase')}
        maxLength={100}
        editable={!writes.busy}
      />
      {isEntry && (
        <ChipField
          label={t('ms.mem.fieldMeans')}
          choices={[
            { value: 'expense', label: t('ms.mem.expense') },
            { value: 'income', label: t('ms.mem.income') },
          ]}
          value={type}
          onChange={(next) => form.change({ type: next, category: null })}
          disabled={writes.busy}
        />
      )}
      {isEntry && choices.length > 0 && (
        <ChipField
          label={t('ms.mem.fieldCategory')}
          choices={choices}
          value={category}
          onChange={(next) => form.change({ category: next === category ? null : next })}
          disabled={writes.busy}
        />
      )}
      <FormFoot
        writes={writes}
        cancel={t('ms.mem.editCancel')}
        onCancel={onClose}
        save={t('ms.mem.editSave')}
        saving={t('ms.mem.saving')}
        onSave={save}
      />
    </>
  );
}
