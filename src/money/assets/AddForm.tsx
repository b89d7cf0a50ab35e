/*
 * Shows the form for a new thing and sends it to the server. The typed texts live in `useForm`,
 * which starts from `EMPTY_FORM` and is given `mistakesIn` as its check. Saving checks the fields,
 * turns them into a request with `newAssetOf` and runs it through the sheet's shared `writes`,
 * which also locks the fields meanwhile.
 */
import { Text } from 'react-native';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { ChipField } from '../../ui/listing/ChipField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { useForm } from '../../ui/listing/useForm';
import { EMPTY_FORM, mistakesIn, newAssetOf } from './assetForm';
import { addAsset } from './service';

interface AddFormProps {
  writes: SheetWrites;
  onClose: () => void;
}

/** Puts a thing on the shelf. */
export function AddForm({ writes, onClose }: AddFormProps) {
  const t = useT();
  const form = useForm(EMPTY_FORM, mistakesIn);
  // While a write runs the fields are locked, so what is on screen stays what was sent.
  const editable = !writes.busy;

  function save() {
    // A form with mistakes sends nothing and stays open.
    if (!form.check()) return;
    void writes.save(async () => {
      // Texts become values only here: a value of "12.50" and a count of "3" are sent as 12.5 and
      // 3, and fields left empty are not sent.
      await addAsset(newAssetOf(form.fields));
      // Reached only when the request succeeded; after a refusal the form stays open with what was
      // typed, ready for another try.
      onClose();
    }, t('sh2.asset.saved'));
  }

  return (
    <>
      <Text style={textStyles.text}>{t('sh2.asset.addHint')}</Text>
      <FormField
        {...form.text('name')}
        label={t('sh2.asset.fieldName')}
        placeholder={t('sh2.asset.namePlaceholder')}
        maxLength={20}
        editable={editable}
      />
      <ChipField
        label={t('sh2.asset.fieldKind')}
        choices={[
          { value: 'asset', label: t('sh2.asset.groupAsset') },
          { value: 'consumable', label: t('sh2.asset.groupConsumable') },
        ]}
        value={form.fields.kind}
        onChange={(kind) => form.change({ kind })}
        disabled={!editable}
      />
      <FormField
        {...form.text('value')}
        label={t('sh2.asset.fieldValue')}
        placeholder={t('sh2.asset.valuePlaceholder')}
        unit={t('sh2.common.yuan')}
        kind="number"
        editable={editable}
      />
      <FormField
        {...form.text('count')}
        label={t('sh2.asset.fieldQty')}
        placeholder={t('sh2.asset.qtyPlaceholder')}
        keyboardType="number-pad"
        editable={editable}
      />
      <FormField
        {...form.text('note')}
        label={t('sh2.asset.fieldNote')}
        placeholder={t('sh2.asset.notePlaceholder')}
        maxLength={40}
        editable={editable}
      />
      <FormFoot
        writes={writes}
        cancel={t('sh2.asset.addCancel')}
        onCancel={onClose}
        save={t('sh2.asset.saveBtn')}
        saving={t('sh2.asset.saving')}
        onSave={save}
      />
    </>
  );
}
