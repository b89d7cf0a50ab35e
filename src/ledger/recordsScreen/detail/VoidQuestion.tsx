/*
 * Shows a confirm bar for voiding one entry. Cancelling just clears `voidAskedId` in the store;
 * confirming hands `ensureVoided` to the screen's shared `write`, along with the key of the
 * message for success. The bar's busy state comes from the screen too.
 */
import type { LedgerRecord } from '../../../../contract/ledger';
import { useT } from '../../../i18n/i18n';
import { ConfirmBar } from '../../../ui/kit/ConfirmBar';
import { ensureVoided } from '../../records';
import { useBusy, useScreen } from '../useScreen';

interface VoidQuestionProps {
  record: LedgerRecord;
  cancelLabel: string;
}

/** Asks before an entry is voided. */
export function VoidQuestion({ record: { id }, cancelLabel }: VoidQuestionProps) {
  const t = useT();
  const { store, write } = useScreen();
  const busy = useBusy();
  return (
    <ConfirmBar
      text={t('rec.delAsk')}
      cancelLabel={cancelLabel}
      confirmLabel={t('rec.delConfirm')}
      busy={busy}
      onCancel={() => store.setState({ voidAskedId: null })}
      onConfirm={() => write(() => ensureVoided(id), 'rec.voidedMsg')}
    />
  );
}
