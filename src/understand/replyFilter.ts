/** What she says in place of a reply that can't stand. */
const CALM = '嗯，这句我先不顺着说了。想聊点别的也行，我听着。';

const NUMBER = '\\d[\\d,]*(?:\\.\\d{1,2})?';
const MONEY = new RegExp(`[¥￥]\\s*${NUMBER}|${NUMBER}\\s*(?:万元|万块|块钱|[块元角])`);
const LEDGER_WORD = /记账|记一笔|账本|流水|预算|余额|花了|多少钱|元|块/;

/**
 * What may be shown of a chat reply: no sum of money that doesn't come from the ledger, and no talk
 * about the ledger either. What was read from the ledger is shown as it is.
 */
export function filterByContext(reply: string, isFromLedger: boolean): string {
  if (isFromLedger) return reply;
  if (MONEY.test(reply)) return CALM;
  return reply.replace(LEDGER_WORD, '').trim() || CALM;
}
