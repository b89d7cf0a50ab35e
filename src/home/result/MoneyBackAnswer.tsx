/*
 * Picks the refund or the repayment card and gives both the same host callbacks, which tie the
 * card to the kept sentence and to the shell.
 */
import { RefundCard } from '../../answers/confirm/RefundCard';
import { RepaymentCard } from '../../answers/confirm/RepaymentCard';
import type { DispatchResult } from '../../understand/dispatch';
import { useShell } from '../shell/ShellContext';
import type { ShownResult } from './result';

interface MoneyBackAnswerProps {
  shown: ShownResult;
  answer: Extract<DispatchResult, { kind: 'repayment' | 'refund' }>;
}

/**
 * Money between two members, or back for something that was bought, to confirm; its sentence is kept until
 * then.
 */
export function MoneyBackAnswer({ shown, answer }: MoneyBackAnswerProps) {
  const { result, talk, onChanged, onUnauthorized } = useShell();
  // Nobody waits for the drop, so closing the result doesn't depend on how it ends.
  const drop = () => void talk.dropPendingSay(shown.pendingSayId);
  const host = {
    clientKey: shown.clientKey ?? undefined,
    // Reports the change but leaves the result open; closing is left to onSaved.
    onStored() {
      drop();
      onChanged();
    },
    onSaved: result.close,
    onCancel() {
      drop();
      result.close();
    },
    onUnauthorized,
  };
  return answer.kind === 'refund' ? (
    <RefundCard initial={answer.refund} {...host} />
  ) : (
    <RepaymentCard initial={answer.repayment} {...host} />
  );
}
