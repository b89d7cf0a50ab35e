import {
  clearDefaultAccount,
  type DefaultAccount,
  fetchAccounts,
  hasAskedAccount,
  loadDefaultAccount,
} from '../../ledger/accounts';
import { brandNameInText, pickAccountByHint } from '../../ledger/brands';

interface OpeningAccount {
  account: DefaultAccount | null;
  /** It is time to ask which account the user mostly pays from. */
  ask: boolean;
}

/**
 * The account that an entry is paid from unless the user says otherwise: the one that its sentence
 * names, else the default of this phone.
 */
export async function openingAccount(hint: string, sentence: string): Promise<OpeningAccount> {
  const stored = await loadDefaultAccount();
  const named = hint.trim() || brandNameInText(sentence);
  // Without a connection the default is taken on trust.
  const accounts = stored || named ? await fetchAccounts().catch(() => null) : null;
  const gone = stored && accounts && !accounts.some(({ id }) => id === stored.id);
  if (gone) await clearDefaultAccount();

  const spoken = accounts && named ? pickAccountByHint(accounts, named) : null;
  const account = spoken ?? (gone ? null : stored);
  return {
    account: account && { id: account.id, name: account.name },
    ask: gone || (!account && !(await hasAskedAccount())),
  };
}
