/*
 * Connects the refund card to the shell. Storing drops the kept sentence and reports the change,
 * saving closes the result, and cancelling drops and closes in one go.
 */
import { RefundCard } from '../../answers/confirm/RefundCard';
import type { ParsedRefund } from '../../understand/intent';
import { useShell } from '../shell/ShellContext';
import type { ShownResult } from './result';

interface RefundAnswerProps {
  shown: ShownResult;
  refund: ParsedRefund;
}

/** Money that came back, to confirm; its sentence is kept until then. */
export function RefundAnswer({ shown, refund }: RefundAnswerProps) {
  const { result, talk, onChanged, onUnauthorized } = useShell();
  const drop = () => void talk.dropPendingSay(shown.pendingSayId);
  return (
    <RefundCard
      initial={refund}
      onStored={() => {
        drop();
        onChanged();
      }}
      onSaved={result.close}
      onCancel={() => {
        // Giving up drops the sentence too, but reports no change.
        drop();
        result.close();
      }}
      onUnauthorized={onUnauthorized}
    />
  );
}
