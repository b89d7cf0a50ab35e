/*
 * Offers a form with a single field and stores what is typed as a new memory. `teach` checks the
 * form first, then hands the request to `writes.save`, which the parent shares through `writes`;
 * the same object locks the field while a write is busy.
 */
import { Text } from 'react-native';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { createMemory } from '../../ledger/memories';
import { FormField } from '../../ui/kit/FormField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { useForm } from '../../ui/listing/useForm';

interface TeachPhraseProps {
  /** How often a phrase that nobody teaches must be heard. */
  threshold: number | null;
  writes: SheetWrites;
  onClose: () => void;
}

/** Teaches her a phrase that she understands from now on. */
export function TeachPhrase({ threshold, writes, onClose }: TeachPhraseProps) {
  const t = useT();
  // Tests the trimmed text, so three spaces count as empty and give the error key instead of an
  // empty object.
  const form = useForm({ phrase: '' }, ({ phrase }) =>
    phrase.trim() ? {} : { phrase: 'ms.mem.phraseEmpty' },
  );

  function teach() {
    if (!form.check()) return;
    // `onClose` comes after the awaited request: if that rejects, the form stays open with the
    // phrase still in it.
    void writes.save(async () => {
      await createMemory({ phrase: form.fields.phrase.trim() });
      onClose();
    }, t('ms.mem.teachDone'));
  }

  // The threshold line is left out for null only; a threshold of 0 would still be shown.
  return (
    <>
      <FormField
        {...form.text('phrase')}
        label={t('ms.mem.fieldPhrase')}
        placeholder={t('ms.mem.teachPlaceholder')}
        maxLength={100}
        editable={!writes.busy}
      />
      <Text style={textStyles.text}>{t('ms.mem.teachHint')}</Text>
      {threshold != null && (
        <Text style={textStyles.text}>{fill(t('ms.mem.teachThreshold'), { t: threshold })}</Text>
      )}
      <FormFoot
        writes={writes}
        cancel={t('ms.mem.teachCancel')}
        onCancel={onClose}
        save={t('ms.mem.teachSubmit')}
        saving={t('ms.mem.teaching')}
        onSave={teach}
      />
    </>
  );
}
