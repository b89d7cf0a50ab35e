/*
 * Puts a question between the wish to delete a note and the deletion, which the parent runs when
 * onConfirm is called. While that write is busy, closing the paper does nothing, so the user stays
 * until the outcome is known. Without a connection the foot of the form is passed as disabled.
 */
import { Text } from 'react-native';
import { useOnline } from '../../core/net/connection';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';

interface DeleteNoteProps {
  visible: boolean;
  writes: SheetWrites;
  onCancel: () => void;
  onConfirm: () => void;
}

/** Asks before a note is deleted for good. */
export function DeleteNote({ visible, writes, onCancel, onConfirm }: DeleteNoteProps) {
  const t = useT();
  const online = useOnline();
  return (
    <BottomPaper
      visible={visible}
      title={t('ms.note.delAskTitle')}
      onClose={() => !writes.busy && onCancel()}
    >
      <Text style={textStyles.text}>{t('ms.note.delAskBody')}</Text>
      <FormFoot
        danger
        writes={writes}
        cancel={t('ms.note.delCancel')}
        onCancel={onCancel}
        save={t('ms.note.delConfirm')}
        saving={t('ms.note.delBusy')}
        onSave={onConfirm}
        disabled={!online}
      />
    </BottomPaper>
  );
}
