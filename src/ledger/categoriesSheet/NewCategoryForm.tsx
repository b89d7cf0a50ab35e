/*
 * Asks for the name, type and parent of a new category and hands them to `onSubmit` once the name
 * passes the check. The fields live in `useForm`, while the write itself and its state belong to
 * the sheet. The parents on offer depend on the chosen type, so both are changed together.
 */
import type { Category } from '../../../contract/ledger';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { ChipField } from '../../ui/listing/ChipField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { useForm } from '../../ui/listing/useForm';
import { categoryText } from '../categoryText';

interface NewCategoryFormProps {
  /** The top-level categories, of either type. */
  parents: readonly Category[];
  /** The one under which the new category shall lie. */
  parent: Category | null;
  /**
   * While it's busy, none of the fields can be changed.
   */
  writes: SheetWrites;
  onCancel: () => void;
  /**
   * Gets the name without the spaces around it; a null parent makes a top-level category.
   */
  onSubmit: (name: string, type: 'expense' | 'income', parentId: number | null) => void;
}

/** Gives a new category its name and place. */
export function NewCategoryForm(props: NewCategoryFormProps) {
  const { parents, parent, writes, onCancel, onSubmit } = props;
  const t = useT();
  // A child starts with the type of its parent; without a parent it's an expense. The check trims
  // just as saving does: a name of two spaces is refused, and ' Tea ' is handed on as 'Tea'.
  const form = useForm(
    {
      name: '',
      type: parent?.type === 'income' ? ('income' as const) : ('expense' as const),
      parentId: parent?.id ?? null,
    },
    ({ name }) => (name.trim() ? {} : { name: 'sh2.catorder.nameRequired' }),
  );
  const { name, type, parentId } = form.fields;

  // Choosing a type resets the parent to the top level, since the old one is of the other type and
  // no longer among the choices; otherwise an income could be sent under an expense.
  return (
    <>
      <FormField
        {...form.text('name')}
        label={t('sh2.catorder.formName')}
        placeholder={t('sh2.catorder.newPlaceholder')}
        maxLength={12}
        editable={!writes.busy}
      />
      <ChipField
        label={t('sh2.catorder.formType')}
        choices={[
          { value: 'expense', label: t('sh2.catorder.expense') },
          { value: 'income', label: t('sh2.catorder.income') },
        ]}
        value={type}
        onChange={(chosen) => form.change({ type: chosen, parentId: null })}
        disabled={writes.busy}
      />
      <ChipField
        label={t('sh2.catorder.formParent')}
        choices={[
          { value: null, label: t('sh2.catorder.parentTop') },
          ...parents
            .filter((category) => category.type === type)
            .map((category) => ({ value: category.id, label: categoryText(category.name) })),
        ]}
        value={parentId}
        onChange={(chosen) => form.change({ parentId: chosen })}
        disabled={writes.busy}
      />
      <FormFoot
        writes={writes}
        cancel={t('sh2.catorder.cancel')}
        onCancel={onCancel}
        save={t('sh2.catorder.formSubmit')}
        onSave={() => form.check() && onSubmit(name.trim(), type, parentId)}
      />
    </>
  );
}
