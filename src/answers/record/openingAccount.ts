import {
  clearDefaultAccount,
  createAccount,
  type DefaultAccount,
  fetchAccounts,
  hasAskedAccount,
  knownAccounts,
  loadDefaultAccount,
  type PaidFrom,
} from '../../ledger/accounts';
import { accountTypeOf, brandNameInText, pickAccountByHint } from '../../ledger/brands';

export interface OpeningAccount {
  account: PaidFrom | null;
  /** Those that the sentence may mean alike: the user says which. */
  choices: readonly PaidFrom[];
  /** What the sentence calls an account that isn't among the family's. */
  missing: string | null;
  /** False while a named account can't be looked for, as nothing is known of the family's. */
  sure: boolean;
  /** It is time to ask which account the user mostly pays from. */
  ask: boolean;
}

/** What somebody else paid, or a card is repaid for in periods, leaves the user's accounts alone. */
export const NO_ACCOUNT: OpeningAccount = {
  account: null,
  choices: [],
  missing: null,
  sure: true,
  ask: false,
};

/**
 * What an entry is paid with unless the user says otherwise: what its sentence names, else the default
 * account of this phone. Never the default in place of one that was named. `meant` is what the server
 * has found for the words, where a card is among it.
 */
export async function openingAccount(
  hint: string,
  sentence: string,
  meant: readonly PaidFrom[] = [],
): Promise<OpeningAccount> {
  if (meant[0]) {
    const choices = meant.length > 1 ? meant : [];
    return {
      account: choices[0] ? null : meant[0],
      choices,
      missing: null,
      sure: true,
      ask: false,
    };
  }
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
    choices: [],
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
