/*
 * Shows either a menu of three actions for one phrase or the question that comes before two of
 * them. The parent owns `step`: null gives the menu, a name gives the question. Editing leaves
 * through `onEdit` at once, while retiring and purging first pass through `go` and reach the
 * parent's handler only from the foot of the question.
 */
import { Text } from 'react-native';
import type { LearnedPhrase } from '../../../contract/ledger';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { quoted, useT } from '../../i18n/i18n';
import { meaningText } from '../../ledger/meaningText';
import { About } from '../../ui/listing/About';
import { ChoiceRow } from '../../ui/listing/ChoiceRow';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';

/** What the user is asked about. */
export type Step = 'retire' | 'purge' | null;

interface PhraseActionsProps {
  row: LearnedPhrase;
  step: Step;
  onStep: (step: Step) => void;
  writes: SheetWrites;
  onEdit: () => void;
  onRetire: () => void;
  onPurge: () => void;
}

/** What can be done with a phrase; what takes something away is asked for. */
export function PhraseActions(props: PhraseActionsProps) {
  const { row, step, onStep, writes, onEdit, onRetire, onPurge } = props;
  const t = useT();

  // Resets the error with each change of step, so that a failed purge doesn't leave its message
  // under the menu or under the question about retiring.
  function go(next: Step) {
    writes.setError('');
    onStep(next);
  }

  const about = <About text={`${quoted(row.phrase)} → ${meaningText(row)}`} />;
  if (!step) {
    return (
      <>
        {about}
        <ChoiceRow
          label={t('ms.mem.actionEdit')}
          hint={t('ms.mem.actionEditDesc')}
          onPress={onEdit}
        />
        <ChoiceRow
          label={t('ms.mem.actionRetire')}
          hint={t('ms.mem.actionRetireDesc')}
          onPress={() => go('retire')}
        />
        <ChoiceRow
          danger
          label={t('ms.mem.actionPurge')}
          hint={t('ms.mem.actionPurgeDesc')}
          onPress={() => go('purge')}
        />
      </>
    );
  }
  // Null has returned above, so `step` is a name here. It is also part of the text keys: 'purge'
  // reads `ms.mem.purgeAsk` and `ms.mem.purgeConfirm`, so a renamed step needs renamed texts.
  const purges = step === 'purge';
  return (
    <>
      {about}
      <Text style={textStyles.text}>{t(`ms.mem.${step}Ask`)}</Text>
      <FormFoot
        danger={purges}
        writes={writes}
        cancel={t('ms.mem.cancel')}
        onCancel={() => go(null)}
        save={t(`ms.mem.${step}Confirm`)}
        saving={t(purges ? 'ms.mem.purging' : 'ms.mem.retiring')}
        onSave={purges ? onPurge : onRetire}
      />
    </>
  );
}
