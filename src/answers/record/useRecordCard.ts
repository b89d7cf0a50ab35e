import { useEffect, useEffectEvent, useState } from 'react';
import type { LedgerRecord, RecordDraft } from '../../../contract/ledger';
import { feedback } from '../../core/feedback';
import { worthInYuan } from '../../core/money';
import { useRead } from '../../core/net/useRead';
import { useWrites } from '../../core/net/useWrites';
import { useT } from '../../i18n/i18n';
import { fetchAccounts } from '../../ledger/accounts';
import { newClientKey } from '../../ledger/clientKeys';
import { createMemory } from '../../ledger/memories';
import { subscribeSent } from '../../ledger/queue';
import { fetchCards } from '../../money/cards/service';
import { wasRobbed } from '../../understand/danger/need';
import { NO_CURRENCY } from '../../understand/intent';
import { LONGEST_PHRASE } from './categoryChoice';
import type { RecordConfirmCardProps } from './RecordConfirmCard';
import { draftOf, missingKey, unknownMoney } from './recordForm';
import { storeRecord } from './storeRecord';
import { useRecordForm } from './useRecordForm';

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

const SHORTEST_PHRASE = 2;

/** Of a further entry in the same card nothing was said. */
const NOTHING_SAID = {
  remark: '',
  phrase: '',
  categoryName: '',
  secondary: '',
  shareOf: undefined,
  unknownMoney: null,
  asks: false,
  lacksCurrency: '',
  paidBy: '',
  periods: 0,
  robbed: false,
  fromMemory: false,
};

let wasProud = false;

const storedAs = ({ id, confirm_status, category_name }: LedgerRecord, draft: RecordDraft) => ({
  end: 'stored' as const,
  draft,
  id,
  pending: confirm_status === 'pending',
  categoryName: category_name ?? undefined,
  learned: undefined,
  proud: false,
});

/** The state of a record card, from its first guess to the receipt. */
export function useRecordCard(props: RecordConfirmCardProps) {
  const { initial, sourceText = '', onUnauthorized } = props;
  const t = useT();
  const fields = useRecordForm({
    initial,
    book: props.book,
    sentence: sourceText,
    accountHint: props.accountHint ?? '',
    paidWith: props.paidWith ?? [],
    onUnauthorized,
  });
  const { form, book, first, categories, category, asFound, looking } = fields;

  // One key for each entry, not for each try: the server may have stored one whose reply was lost.
  const [clientKey, setClientKey] = useState(() => props.clientKey ?? newClientKey());
  const said = first
    ? {
        remark: props.initialRemark ?? sourceText,
        phrase: sourceText.trim(),
        categoryName: initial.categoryName,
        secondary: props.secondary?.text ?? '',
        shareOf: unknownMoney(initial) ? undefined : initial.shareOf,
        unknownMoney: unknownMoney(initial),
        asks: initial.asks ?? false,
        /** The sum whose currency nobody knows. */
        lacksCurrency: initial.currency === NO_CURRENCY ? String(initial.amount ?? '') : '',
        paidBy: initial.paidBy ?? '',
        periods: initial.periods ?? 0,
        robbed: wasRobbed(sourceText),
        fromMemory: asFound && (props.fromMemory || fields.taught),
      }
    : NOTHING_SAID;

  const [saving, setSaving] = useState(false);
  const { note: error, setNote: setError, write } = useWrites({ onUnauthorized });
  const [receipt, setReceipt] = useState<Receipt | null>(null);
  // The connection is back while the card still says that its entry waits.
  const arrive = useEffectEvent((sent: ReadonlyMap<string, LedgerRecord>) => {
    const record = receipt && sent.get(receipt.draft.client_key);
    if (receipt && record) setReceipt(storedAs(record, receipt.draft));
  });
  const waits = receipt?.end === 'queued';
  useEffect(() => (waits ? subscribeSent((sent) => arrive(sent)) : undefined), [waits]);

  const missing =
    missingKey(form, category, categories) ??
    (fields.choices.length > 0 ? 'cf.record.needPaidWith' : null);

  async function save() {
    if (missing) return;
    const draft = {
      ...draftOf(form, category, { clientKey, remark: said.remark }),
      ...(fields.corrected && { corrected: true as const }),
    };
    const stored = await storeRecord(draft, book, said.categoryName);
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
    const amount = worthInYuan(draft.amount, draft.fx_rate ?? 1);
    props.onSaved({ id, pending, amount, ...(learned && { learned }) });
  }

  /** Teaches the sentence when the user knew a better category for it; false when nothing was learned. */
  async function teach(): Promise<boolean> {
    const { phrase } = said;
    if (phrase.length < SHORTEST_PHRASE || phrase.length > LONGEST_PHRASE) return false;
    if (!category || asFound || book !== 'home') return false;
    // The whole family sees what was taught.
    if (form.isPrivate) return false;
    try {
      const mapping = { intent: 'record', type: form.type, category_id: category.id } as const;
      await createMemory({ phrase, mapping });
      return true;
    } catch {
      return false;
    }
  }

  // A tap that comes while the card is still looking waits for what it finds.
  const run = useEffectEvent(() => {
    void write(save, t('cf.record.saveFailed')).finally(() => setSaving(false));
  });
  useEffect(() => {
    if (saving && !looking) run();
  }, [saving, looking]);

  // Else read when the user first looks at it.
  const accountList = useRead(fetchAccounts, { wanted: fields.askAccount });
  const cardList = useRead(fetchCards, { wanted: false });
  const [openParentId, openParent] = useState<number | null>(null);

  return {
    ...fields,
    said,
    missing,
    saving,
    error,
    receipt,
    accountList,
    cardList,
    /** The category at the top whose children show. */
    openParentId,
    openParent,
    submit() {
      setError('');
      setSaving(true);
    },
    /** Takes one more entry in the same card. */
    again() {
      fields.restart();
      setClientKey(newClientKey());
      setError('');
      setReceipt(null);
    },
  };
}

export type RecordCard = ReturnType<typeof useRecordCard>;
