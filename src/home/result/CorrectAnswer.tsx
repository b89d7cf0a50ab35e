import type { ParsedCorrection } from '../../../contract/intent';
import { CorrectConfirmCard } from '../../answers/correct/CorrectConfirmCard';
import { t } from '../../i18n/i18n';
import { useShell } from '../shell/ShellContext';
import type { ShownResult } from './result';

interface CorrectAnswerProps {
  shown: ShownResult;
  correct: ParsedCorrection;
}

/** An entry to correct. The sentence is kept until that is done or given up. */
export function CorrectAnswer({ shown, correct }: CorrectAnswerProps) {
  const { layers, loops, navigation, result, talk, onUnauthorized } = useShell();
  const drop = () => void talk.dropPendingSay(shown.pendingSayId);
  return (
    <CorrectConfirmCard
      correct={correct}
      onStored={() => {
        drop();
        void loops.refreshHome();
      }}
      onDone={() => {
        result.close();
        layers.showHomeToast(t('cf.correct.sealDone'));
      }}
      onCancel={() => {
        drop();
        result.close();
      }}
      onGoRecords={() => {
        drop();
        navigation.openPage('records');
      }}
      onUnauthorized={onUnauthorized}
    />
  );
}
