import {
  clearDefaultAccount,
  createAccount,
  type DefaultAccount,
  fetchAccounts,
  hasAskedAccount,
  knownAccounts,
  loadDefaultAccount,
} from '../../ledger/accounts';
import { accountTypeOf, brandNameInText, pickAccountByHint } from '../../ledger/brands';

export interface OpeningAccount {
  account: DefaultAccount | null;
  /** What the sentence calls an account that isn't among the family's. */
  missing: string | null;
  /** False while a named account can't be looked for, as nothing is known of the family's. */
  sure: boolean;
  /** It is time to ask which account the user mostly pays from. */
  ask: boolean;
}

/**
 * The account that an entry is paid from unless the user says otherwise: the one that its sentence
 * names, else the default of this phone. Never the default in place of one that was named.
 */
export async function openingAccount(hint: string, sentence: string): Promise<OpeningAccount> {
  const stored = await loadDefaultAccount();
  const paidFrom = hint.trim();
  const named = paidFrom || brandNameInText(sentence);
  // Without a connection the default is taken on trust.
  const accounts = stored || named ? await knownAccounts().catch(() => null) : null;
  const gone = stored && accounts && !accounts.some(({ id }) => id === stored.id);
  if (gone) await clearDefaultAccount();

  const usual = gone ? null : stored;
  const known = accounts ?? (usual ? [usual] : []);
  const spoken = named ? pickAccountByHint(known, named) : null;
  const unheard = paidFrom !== '' && !spoken;
  // Where nothing is known of the accounts, none can be called missing.
  const missing = unheard && accounts ? paidFrom : null;
  const account = spoken ?? (unheard ? null : usual);
  return {
    account: account && { id: account.id, name: account.name },
    missing,
    sure: !unheard || accounts !== null,
    // Once declined, the question returns only for an account that is named.
    ask: gone || (!account && !usual && (missing !== null || !(await hasAskedAccount()))),
  };
}

/** The account that a sentence calls so, made if there is none. */
export async function accountCalled(name: string): Promise<DefaultAccount> {
  const existing = pickAccountByHint(await fetchAccounts(), name);
  const account = existing ?? (await createAccount({ name, type: accountTypeOf(name) }));
  return { id: account.id, name: account.name };
}
