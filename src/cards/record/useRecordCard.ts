import { useEffect, useEffectEvent, useState } from 'react';
import { feedback } from '../../core/feedback';
import { fetchFamilyMe } from '../../family/service';
import { useT } from '../../i18n/i18n';
import { getBook } from '../../ledger/book';
import { fetchCategories } from '../../ledger/categories';
import { newClientKey } from '../../ledger/clientKeys';
import { createMemory, lookupMemory } from '../../ledger/memories';
import type { RecordDraft } from '../../ledger/records';
import { useCardRead } from '../kit/useCardRead';
import { useAccountList } from './AccountField';
import { LONGEST_PHRASE, likelyCategory, taughtCategoryId } from './categoryChoice';
import { openingAccount } from './openingAccount';
import type { RecordConfirmCardProps } from './RecordConfirmCard';
import { draftOf, missingKey, nextForm, type RecordForm, startForm } from './recordForm';
import { storeRecord } from './storeRecord';

/** What became of an entry. */
export type Receipt =
  | { end: 'queued'; draft: RecordDraft; byServer: boolean }
  | {
      end: 'stored';
      draft: RecordDraft;
      id: number;
      /** Another member of the family has to agree first. */
      pending: boolean;
      categoryName: string | undefined;
      /** The category that the sentence stands for from now on. */
      learned: string | undefined;
      /** The mascot shows its pride. */
      proud: boolean;
    };

/** How long a tap waits for the category and the account that the card is still looking for. */
const LOOKING_LIMIT_MS = 2_000;
const SHORTEST_LESSON = 2;

let wasProud = false;

/** The state of a record card, from its first guess to the receipt. */
export function useRecordCard(props: RecordConfirmCardProps) {
  const { initial, sourceText = '', onUnauthorized } = props;
  const accountHint = props.accountHint ?? '';
  const t = useT();
  const phrase = sourceText.trim();

  const [form, setForm] = useState(() => startForm(initial));
  const change = (changes: Partial<RecordForm>) => setForm((now) => ({ ...now, ...changes }));
  // One key for each entry, not for each try: the server may have stored one whose reply was lost.
  const [entry, setEntry] = useState(() => ({
    clientKey: props.clientKey ?? newClientKey(),
    remark: props.initialRemark ?? sourceText,
    /** What the entry can teach; only the first one comes from the sentence. */
    phrase,
  }));
  const [saving, setSaving] = useState(false);
  const [error, setError] = useState('');
  const [receipt, setReceipt] = useState<Receipt | null>(null);

  const listed = useCardRead(() => fetchCategories(true, getBook()), { onUnauthorized });
  const categories = listed.data ?? [];
  const { data: taughtId = null } = useCardRead(
    async () =>
      phrase && phrase.length <= LONGEST_PHRASE
        ? taughtCategoryId(await lookupMemory(phrase))
        : null,
    { inputs: phrase },
  );
  const { data: foreignMoney = false } = useCardRead(
    async () => (await fetchFamilyMe()).features.multi_currency === true,
  );

  const clues = { taughtId, named: initial.categoryName, sentence: sourceText };
  const likelyId = likelyCategory(categories, form.type, clues)?.id ?? null;
  const [suggestedId, setSuggestedId] = useState<number | null>(null);
  if (likelyId !== suggestedId) {
    setSuggestedId(likelyId);
    change({ categoryId: likelyId });
  }
  // A choice made before the type was switched is none for the other type.
  const category =
    categories.find(({ id, type }) => id === form.categoryId && type === form.type) ?? null;

  const { data: opening } = useCardRead(() => openingAccount(accountHint, sourceText), {
    inputs: `${accountHint}\n${sourceText}`,
  });
  const [openedWith, setOpenedWith] = useState(opening);
  const [askAccount, setAskAccount] = useState(false);
  if (opening && opening !== openedWith) {
    setOpenedWith(opening);
    change({ account: opening.account });
    if (opening.ask) setAskAccount(true);
  }

  const accountList = useAccountList();
  const [openParentId, openParent] = useState<number | null>(null);
  const missing = missingKey(form, category, categories);

  async function save() {
    if (missing) return;
    const draft = draftOf(form, category, entry);
    const stored = await storeRecord(draft, initial.categoryName);
    if (stored.end === 'unauthorized') return onUnauthorized();
    if (stored.end === 'refused') return setError(stored.message || t('cf.record.saveFailed'));
    props.onStored?.();
    if (stored.end === 'queued') return setReceipt({ ...stored, draft });

    const { id, confirm_status } = stored.record;
    const pending = confirm_status === 'pending';
    const income = form.type === 'income';
    feedback(pending ? 'confirmAsk' : income ? 'successIncome' : 'successExpense');
    const learned = (await teach()) ? category?.name : undefined;
    const proud = income && !pending && !wasProud;
    wasProud ||= proud;
    setReceipt({ end: 'stored', draft, id, pending, categoryName: category?.name, learned, proud });
    props.onSaved({ pending, ...(learned && { learned }) });
  }

  /** Teaches the sentence when the user knew a better category for it; false when nothing was learned. */
  async function teach(): Promise<boolean> {
    const { length } = entry.phrase;
    if (length < SHORTEST_LESSON || length > LONGEST_PHRASE || getBook() !== 'home') return false;
    if (!category || category.id === likelyId) return false;
    try {
      const mapping = { intent: 'record', type: form.type, category_id: category.id } as const;
      await createMemory({ phrase: entry.phrase, mapping });
      return true;
    } catch {
      return false;
    }
  }

  const [tired, setTired] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setTired(true), LOOKING_LIMIT_MS);
    return () => clearTimeout(timer);
  }, []);
  const ready = tired || Boolean((listed.data || listed.error) && opening);
  const run = useEffectEvent(() => {
    void save().finally(() => setSaving(false));
  });
  useEffect(() => {
    if (saving && ready) run();
  }, [saving, ready]);

  return {
    form,
    change,
    categories,
    category,
    /** The category at the top whose children show. */
    openParentId,
    openParent,
    accountList,
    foreignMoney,
    missing,
    saving,
    error,
    receipt,
    askAccount,
    /** The category is one that the family taught for the sentence. */
    fromMemory: props.fromMemory === true || (taughtId !== null && taughtId === form.categoryId),
    submit() {
      setError('');
      setSaving(true);
    },
    /** Ends the question for the usual account, whatever the answer was. */
    accountAsked(account: RecordForm['account']) {
      setAskAccount(false);
      change({ account });
    },
    /** Takes one more entry in the same card. */
    again() {
      setReceipt(null);
      setError('');
      setForm(nextForm);
      setEntry({ clientKey: newClientKey(), remark: '', phrase: '' });
    },
  };
}

export type RecordCard = ReturnType<typeof useRecordCard>;
