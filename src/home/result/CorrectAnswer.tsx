import type { ParsedCorrection } from '../../../contract/intent';
import type { LedgerRecord } from '../../../contract/ledger';
import { CorrectConfirmCard } from '../../answers/correct/CorrectConfirmCard';
import { hintsTo } from '../../answers/correct/findEntry';
import { t } from '../../i18n/i18n';
import { markPendingSayReady } from '../../understand/pending';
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
  /** "No, that was 38" is for the same entry when the user comes back to it after others were recorded. */
  const keepTo = (entry: LedgerRecord) => {
    const { pendingSayId, result: heard, layer, ms } = shown;
    const result = { ...heard, correct: { ...correct, ...hintsTo(entry) } };
    if (pendingSayId) void markPendingSayReady(pendingSayId, { result, layer, ms });
  };
  return (
    <CorrectConfirmCard
      correct={correct}
      onFound={keepTo}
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
