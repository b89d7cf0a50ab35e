import { texts } from '../dictionary';

/** The account report card. */
texts('acctrep', {
  title: ['你家的账户', 'Accounts at home'],
  creditTitle: [
    '账户余额（额度和账单在「信用卡」里）',
    'Account balances (limits and bills are under Credit cards)',
  ],
  note: [
    '这是账本里记的余额，也就是这个账户还剩多少；卡的额度和账单在「信用卡」里，分期在「分期」里；利息我这儿没有，要去花呗、白条或银行的 App 里看。',
    "These are the balances in your ledger, so what each account has left. Limits and bills of cards are under Credit cards, instalments under Instalments. I don't have interest; look in the Huabei, Baitiao or bank app for that.",
  ],
  empty: ['还没有建账户。', 'No accounts yet.'],
  private: [' · 只我看', ' · private'],
  close: ['收起', 'Collapse'],
  open: ['去账户页', 'Go to accounts'],
  loadFailed: ['账户没读到，稍后再试。', "Couldn't load accounts, try again later."],
});
