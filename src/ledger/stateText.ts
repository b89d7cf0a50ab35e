import type { LedgerRecord } from '../../contract/ledger';
import { t } from '../i18n/i18n';

/** Why an entry doesn't count, where another member has yet to agree or didn't; "" for all others. */
export function stateText({ confirm_status }: LedgerRecord): string {
  if (confirm_status === 'pending') return t('rec.pending');
  return confirm_status === 'rejected' ? t('rec.rejected') : '';
}
