/*
 * Shows the two steps of taking a thing away: first a choice that only leads on to the question,
 * then the question with its buttons. The step is not kept here but given by `asking`, so the
 * caller must set it when `onAsk` is called.
 */
import { Text } from 'react-native';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { ChoiceRow } from '../../ui/listing/ChoiceRow';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';

interface TakeAwayProps {
  writes: SheetWrites;
  /** The user is asked whether it is meant. */
  asking: boolean;
  /**
   * Deletes nothing; it asks the caller to show the question.
   */
  onAsk: () => void;
  onCancel: () => void;
  /**
   * Comes only from the question, so a deletion takes two presses.
   */
  onConfirm: () => void;
}

/** Takes a thing off the shelf, the only thing that can be done with it. */
export function TakeAway({ writes, asking, onAsk, onCancel, onConfirm }: TakeAwayProps) {
  const t = useT();
  return (
    <>
      <Text style={textStyles.text}>
        {t(asking ? 'sh2.asset.deleteBody' : 'sh2.asset.delHint')}
      </Text>
      {asking ? (
        <FormFoot
          danger
          writes={writes}
          cancel={t('sh2.asset.addCancel')}
          onCancel={onCancel}
          save={t('sh2.asset.delConfirm')}
          saving={t('sh2.asset.deleting')}
          onSave={onConfirm}
        />
      ) : (
        <ChoiceRow
          danger
          label={t('sh2.asset.takeAway')}
          hint={t('sh2.asset.takeAwayDesc')}
          onPress={onAsk}
        />
      )}
    </>
  );
}
