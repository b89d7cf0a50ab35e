/*
 * Shows a question with a danger-styled foot and keeps no state: the foot's cancel slot leads
 * back, its save slot confirms, and writes is handed through to it.
 */
import { Text } from 'react-native';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';

interface CancelQuestionProps {
  writes: SheetWrites;
  /**
   * Only takes the question away; the budget stays as it is.
   */
  onBack: () => void;
  onConfirm: () => void;
}

/** Asks, in place of a paper's buttons, before the budget is cancelled. */
export function CancelQuestion({ writes, onBack, onConfirm }: CancelQuestionProps) {
  const t = useT();
  return (
    <>
      <Text style={textStyles.text}>{t('sh2.budget.cancelAsk')}</Text>
      <FormFoot
        danger
        writes={writes}
        cancel={t('sh2.budget.poolsCancel')}
        onCancel={onBack}
        save={t('sh2.budget.cancelConfirm')}
        saving={t('sh2.budget.cancelling')}
        onSave={onConfirm}
      />
    </>
  );
}
