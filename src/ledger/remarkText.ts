import type { LedgerRecord } from '../../contract/ledger';
import { notedText } from '../i18n/serverText';

/** What the server notes of a purchase whose card is all that is known of it. */
const CHARGED = '刷卡';

/**
 * The remark of an entry as it is shown: what the server noted with a payment in the language in force,
 * and the words of people as they are.
 */
export function remarkText({ type, card_id, remark }: LedgerRecord): string {
  const text = remark?.trim() ?? '';
  const byHand = type === 'expense' || type === 'income' || type === 'refund';
  return byHand && !(card_id && text === CHARGED) ? text : notedText(text);
}
