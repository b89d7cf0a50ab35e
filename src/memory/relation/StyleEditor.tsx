/*
 * Edits the length and the catchphrase in one form and hands the result to foot.onSave. The form
 * starts from the style prop, the chips and the text field both write into it, and the foot starts
 * the save. While foot.writes.busy is set, both inputs are locked.
 */
import { Text } from 'react-native';
import type { RelationProfile } from '../../../contract/memory';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { ChipField } from '../../ui/listing/ChipField';
import { textStyles } from '../../ui/listing/textStyles';
import { useForm } from '../../ui/listing/useForm';
import { EditorFoot } from './EditorFoot';
import type { EditorProps } from './EditorProps';

/**
 * Limits what is typed, before any trimming, so blanks at the ends count towards it.
 */
const MOST_LETTERS = 12;

/** How she talks. */
export function StyleEditor({ style, ...foot }: EditorProps & { style: RelationProfile['style'] }) {
  const t = useT();
  const { len, catchphrase } = style;
  const form = useForm({ len, catchphrase });
  const { fields } = form;
  // Trims on saving and not on typing, as a blank between two words must first be typed at the
  // end. ' hey ' is saved as 'hey', and blanks alone as ''.
  const save = () => foot.onSave({ style: { ...fields, catchphrase: fields.catchphrase.trim() } });
  return (
    <>
      <ChipField
        choices={[
          { value: 'short', label: t('ms.rel.lenShort') },
          { value: 'normal', label: t('ms.rel.lenNormal') },
        ]}
        value={fields.len}
        onChange={(next) => form.change({ len: next })}
        disabled={foot.writes.busy}
      />
      <FormField
        {...form.text('catchphrase')}
        label={t('ms.rel.catchPh')}
        maxLength={MOST_LETTERS}
        editable={!foot.writes.busy}
      />
      <Text style={textStyles.text}>{t('ms.rel.s4note')}</Text>
      <EditorFoot {...foot} onSave={save} />
    </>
  );
}
