/*
 * Edits the sum from which the rule applies, with a blank field standing for no threshold. Blank
 * is told apart before the text is read as a number, both in the check and on saving, so the two
 * agree on what is valid. The result is a number or null.
 */
import { readSum } from '../../core/money';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { useForm } from '../../ui/listing/useForm';
import { SaveFoot } from './SaveFoot';

interface ThresholdFormProps {
  /**
   * Null means that there is none; 0 is a value of its own and fills the field with "0".
   */
  threshold: number | null;
  writes: SheetWrites;
  onSave: (threshold: number | null) => void;
  onClose: () => void;
}

/** From which amount on an entry needs another member's word. */
export function ThresholdForm({ threshold, writes, onSave, onClose }: ThresholdFormProps) {
  const t = useT();
  // A blank field passes without being read. Other text is a mistake when readSum gives NaN for
  // it.
  const form = useForm({ sum: `${threshold ?? ''}` }, ({ sum }) =>
    sum.trim() && Number.isNaN(readSum(sum)) ? { sum: 'ms.fam.thresholdInvalid' } : {},
  );

  // Repeats the test for blank: "  " passes the check and is saved as null. Thanks to the check,
  // NaN doesn't reach onSave.
  function save() {
    const { sum } = form.fields;
    if (form.check()) onSave(sum.trim() ? readSum(sum) : null);
  }

  return (
    <>
      <FormField
        {...form.text('sum')}
        accessibilityLabel={t('ms.fam.thresholdLabel')}
        placeholder={t('ms.fam.thresholdPlaceholder')}
        hint={t('ms.fam.thresholdBlankHint')}
        unit={t('sh.common.yuan')}
        kind="number"
        editable={!writes.busy}
        onSubmitEditing={save}
      />
      <SaveFoot writes={writes} cancel={t('ms.fam.cancel')} onCancel={onClose} onSave={save} />
    </>
  );
}
