/*
 * Asks in a bottom sheet whether some entries or the whole log should go, and leaves the deleting
 * to onConfirm. The one prop `what` decides both whether the sheet is visible and which set of
 * texts it uses, and `writes` tells whether a deletion is running.
 */
import { Text } from 'react-native';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';

interface DeleteQuestionProps {
  /** What is to go: so many entries, or everything; the question is closed without it. */
  what: number | 'all' | null;
  /**
   * While `busy` is set, closing the sheet does nothing, so the question stays up until the write
   * has ended.
   */
  writes: SheetWrites;
  onCancel: () => void;
  onConfirm: () => void;
}

/** Asks before entries of the log are deleted. */
export function DeleteQuestion({ what, writes, onCancel, onConfirm }: DeleteQuestionProps) {
  const t = useT();
  // A null falls to the counted wording with n = 0, but the sheet is not visible then.
  const all = what === 'all';
  return (
    <BottomPaper
      visible={what !== null}
      title={
        all ? t('ms.chatlog.clearAskTitle') : fill(t('ms.chatlog.deleteAskTitle'), { n: what ?? 0 })
      }
      onClose={() => !writes.busy && onCancel()}
    >
      <Text style={textStyles.text}>
        {t(all ? 'ms.chatlog.clearAskBody' : 'ms.chatlog.deleteAskBody')}
      </Text>
      <FormFoot
        danger
        writes={writes}
        cancel={t('ms.chatlog.cancel')}
        onCancel={onCancel}
        save={t(all ? 'ms.chatlog.clear' : 'ms.chatlog.delete')}
        saving={t(all ? 'ms.chatlog.clearBusy' : 'ms.chatlog.delBusy')}
        onSave={onConfirm}
      />
    </BottomPaper>
  );
}
