import type { LedgerRecord } from '../../contract/ledger';
import { currencyCalled, moneyIn } from './currencies';
import { cameIn } from './records';

/** The amount as it stands in the ledger, with the sign of its direction. */
export const signedSum = (record: LedgerRecord) =>
  (cameIn(record) ? '+' : '-') + moneyIn(currencyCalled(record.currency), Number(record.amount));
