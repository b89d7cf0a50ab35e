import { useEffect, useState } from 'react';
import type { Book } from '../../../contract/ledger';
import { useRead } from '../../core/net/useRead';
import { useWrites } from '../../core/net/useWrites';
import { useT } from '../../i18n/i18n';
import type { PaidFrom } from '../../ledger/accounts';
import { getBook } from '../../ledger/book';
import { fetchCategories } from '../../ledger/categories';
import { useForeignMoney } from '../../ledger/foreignMoney';
import { lookupMemory } from '../../ledger/memories';
import { type Clues, LONGEST_PHRASE, likelyCategory, taughtMeaning } from './categoryChoice';
import { accountCalled, NO_ACCOUNT, type OpeningAccount, openingAccount } from './openingAccount';
import {
  isMisread,
  nextForm,
  type RecordCardInitial,
  type RecordForm,
  startForm,
} from './recordForm';

/** How long the card is given to find the category and the account. */
const LOOKING_LIMIT_MS = 2_000;

const NO_CLUES: Clues = { taughtId: null, named: '', sentence: '' };

interface Said {
  initial: RecordCardInitial;
  book: Book | undefined;
  sentence: string;
  accountHint: string;
  paidWith: readonly PaidFrom[];
  onUnauthorized: () => void;
}

/** The entry that the user changes, with the category and the account that the card finds for it. */
export function useRecordForm(said: Said) {
  const { initial, sentence, accountHint, paidWith, onUnauthorized } = said;
  const [understood] = useState(() => startForm(initial));
  const [form, setForm] = useState(understood);
  /** What the sentence may have been paid with, until the user says which it was. */
  const [choices, setChoices] = useState<readonly PaidFrom[]>([]);
  function change(changes: Partial<RecordForm>) {
    setForm((now) => ({ ...now, ...changes }));
    if ('account' in changes) setChoices([]);
  }
  // Its categories are those of this book, also when another one is opened meanwhile.
  const [book] = useState(() => said.book ?? getBook());
  /** The form still holds the entry that the sentence was about. */
  const [first, setFirst] = useState(true);

  const listed = useRead(() => fetchCategories(true, book), { onUnauthorized });
  const categories = listed.data ?? [];
  const phrase = sentence.trim();
  const lookedUp = useRead(
    async () =>
      phrase && phrase.length <= LONGEST_PHRASE ? taughtMeaning(await lookupMemory(phrase)) : null,
    { inputs: phrase },
  );
  const { category_id: taughtId = null, type: taughtType = null } = lookedUp.data ?? {};
  const [typeTaken, setTypeTaken] = useState<RecordForm['type'] | null>(null);
  if (first && taughtType && taughtType !== typeTaken) {
    setTypeTaken(taughtType);
    change({ type: taughtType, isOpen: false });
  }
  const clues = first ? { taughtId, named: initial.categoryName, sentence } : NO_CLUES;
  const likelyId = likelyCategory(categories, form.type, clues)?.id ?? null;
  // Taken over only when it becomes another one, so that the user's own choice stays.
  const [suggestedId, setSuggestedId] = useState<number | null>(null);
  if (likelyId !== suggestedId) {
    setSuggestedId(likelyId);
    change({ categoryId: likelyId });
  }

  const findAccount = async () =>
    initial.paidBy || initial.periods
      ? NO_ACCOUNT
      : openingAccount(accountHint, sentence, paidWith);
  const { data: opening } = useRead(findAccount, {
    inputs: `${accountHint}\n${sentence}`,
  });
  const t = useT();
  const adding = useWrites({ onUnauthorized });
  const missingAccount = first && !form.account ? (opening?.missing ?? null) : null;
  const [taken, setTaken] = useState<OpeningAccount>();
  const [askAccount, setAskAccount] = useState(false);
  // Only until it is sure: it may be read again while the user has long chosen another account.
  if (opening && opening !== taken && !taken?.sure) {
    setTaken(opening);
    if (!form.account) {
      change({ account: opening.account });
      setChoices(opening.choices);
    }
    setAskAccount(opening.ask);
  }

  const foreignMoney = useForeignMoney();

  const [tired, setTired] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setTired(true), LOOKING_LIMIT_MS);
    return () => clearTimeout(timer);
  }, []);

  /** Ends the question for the account, whatever the answer was. */
  function accountAsked(account: RecordForm['account']) {
    setAskAccount(false);
    change({ account });
  }

  // One chosen before the type was switched is none for the other type.
  const category =
    categories.find(({ id, type }) => id === form.categoryId && type === form.type) ?? null;
  const asFound = (category?.id ?? null) === likelyId;

  return {
    form,
    change,
    book,
    first,
    /** Empties the form for one more entry, of which nothing was said. */
    restart() {
      setForm(nextForm);
      setFirst(false);
    },
    categories,
    category,
    /** The user left the category as the card found it. */
    asFound,
    /** The card was wrong about the category, the sum or the day. */
    corrected: first && ((likelyId !== null && !asFound) || isMisread(form, understood)),
    /** The category is the one that the family taught for the sentence. */
    taught: category?.id === taughtId,
    /** The family records foreign money. */
    foreignMoney,
    /** The receipt asks for the account that the user mostly pays from. */
    askAccount,
    accountAsked,
    /** Several that the sentence may mean, as long as none is chosen. */
    choices: first && form.type === 'expense' ? choices : [],
    /** What the sentence calls an account that the family doesn't have. */
    missingAccount,
    /** Why it could not be added. */
    addingError: adding.note,
    addAccount: (name: string) =>
      adding.write(async () => accountAsked(await accountCalled(name)), t('ms.acct.createFailed')),
    /** The card is still looking for the category and the account. */
    looking: adding.busy || (!tired && (listed.loading || lookedUp.loading || !opening)),
  };
}
