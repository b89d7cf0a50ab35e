/*
 * Edits the two names of the profile in a form that starts from the current ones. `save` trims
 * both and passes them on together, whether or not they were changed.
 */
import { Text } from 'react-native';
import type { RelationProfile } from '../../../contract/memory';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { textStyles } from '../../ui/listing/textStyles';
import { useForm } from '../../ui/listing/useForm';
import { EditorFoot } from './EditorFoot';
import type { EditorProps } from './EditorProps';

const MOST_LETTERS = 30;

/** What the two call each other. */
export function NamesEditor({ profile, ...foot }: EditorProps & { profile: RelationProfile }) {
  const t = useT();
  const { selfCall, partnerCall } = profile;
  // No check is given, since a blank name is allowed; the text below the fields is about that
  // case.
  const form = useForm({ selfCall, partnerCall });
  // Spread into both fields, so they share the length limit and lock together while a write is
  // busy.
  const field = { maxLength: MOST_LETTERS, editable: !foot.writes.busy };

  function save() {
    const { fields } = form;
    foot.onSave({ selfCall: fields.selfCall.trim(), partnerCall: fields.partnerCall.trim() });
  }

  return (
    <>
      <FormField
        {...form.text('selfCall')}
        {...field}
        label={t('ms.rel.sheCalls')}
        placeholder={t('ms.rel.selfPh')}
      />
      <FormField
        {...form.text('partnerCall')}
        {...field}
        label={t('ms.rel.youCall')}
        placeholder={t('ms.rel.partnerPh')}
      />
      <Text style={textStyles.text}>{t('ms.rel.blankMeans')}</Text>
      <EditorFoot {...foot} onSave={save} />
    </>
  );
}
