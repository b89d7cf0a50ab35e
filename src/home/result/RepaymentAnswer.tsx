/*
 * Connects the repayment card to the shell, passing on the client key of the shown result. The
 * sentence is dropped on storing or cancelling, and the result closes on saving or cancelling.
 */
import { RepaymentCard } from '../../answers/confirm/RepaymentCard';
import type { ParsedRepayment } from '../../understand/intent';
import { useShell } from '../shell/ShellContext';
import type { ShownResult } from './result';

interface RepaymentAnswerProps {
  shown: ShownResult;
  repayment: ParsedRepayment;
}

/** Money between two members to confirm; its sentence is kept until then. */
export function RepaymentAnswer({ shown, repayment }: RepaymentAnswerProps) {
  const { result, talk, onChanged, onUnauthorized } = useShell();
  // Not waited for, so the card's callbacks go on at once.
  const drop = () => void talk.dropPendingSay(shown.pendingSayId);
  return (
    <RepaymentCard
      initial={repayment}
      clientKey={shown.clientKey ?? undefined}
      onStored={() => {
        // The result stays open here, since onSaved is what closes it.
        drop();
        onChanged();
      }}
      onSaved={result.close}
      onCancel={() => {
        drop();
        result.close();
      }}
      onUnauthorized={onUnauthorized}
    />
  );
}
