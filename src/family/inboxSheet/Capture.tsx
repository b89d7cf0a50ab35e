/*
 * Draws the form for a new sentence: a text field of at most 500 characters with the cancel and
 * save buttons below. The words live in the parent, which gets each change and decides what
 * cancelling and saving do. The field is locked while a write runs.
 */
import { Text } from 'react-native';
import { useOnline } from '../../core/net/connection';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';

interface CaptureProps {
  words: string;
  writes: SheetWrites;
  onChange: (words: string) => void;
  onCancel: () => void;
  onSave: () => void;
}

/** Keeps a sentence as it is, for later. */
export function Capture({ words, writes, onChange, onCancel, onSave }: CaptureProps) {
  const t = useT();
  // Writing needs no connection, but saving does. Save also stays disabled for words that are
  // blank once trimmed, such as three spaces.
  const online = useOnline();
  return (
    <>
      <Text style={textStyles.text}>{t('sh2.inbox.newSub')}</Text>
      <FormField
        multiline
        accessibilityLabel={t('sh2.inbox.newTitle')}
        placeholder={t('sh2.inbox.fRawPh')}
        value={words}
        onChangeText={onChange}
        maxLength={500}
        editable={!writes.busy}
      />
      <Text style={textStyles.text}>{t('sh2.inbox.newNote')}</Text>
      <FormFoot
        writes={writes}
        cancel={t('sh2.inbox.discard')}
        onCancel={onCancel}
        save={t('sh2.inbox.submit')}
        saving={t('pg.form.processing')}
        onSave={onSave}
        disabled={!online || !words.trim()}
      />
    </>
  );
}
