/*
 * Sets an entry beside the version that a correction makes of it, lets the user adjust that
 * version and writes it. `formOf` turns the parsed sentence into a form where null or undefined
 * stands for what is left alone; each render fills those gaps from `entry`, and `write` sends the
 * values so merged. A write that succeeds leads to the 'done' view. If the server holds a newer
 * entry, `startFrom` puts it under the same form, and the user submits again.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { ParsedCorrection } from '../../../contract/intent';
import type { LedgerRecord } from '../../../contract/ledger';
import { feedback } from '../../core/feedback';
import { readSum } from '../../core/money';
import { useOnline } from '../../core/net/connection';
import { unlessNewer } from '../../core/net/unlessNewer';
import { useRead } from '../../core/net/useRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { dayText } from '../../i18n/days';
import { useT } from '../../i18n/i18n';
import type { PaidFrom } from '../../ledger/accounts';
import { fetchCategories } from '../../ledger/categories';
import { categoryText } from '../../ledger/categoryText';
import { CURRENCIES, currencyCalled, moneyIn } from '../../ledger/currencies';
import { type MoneyForm, mistakeIn, moneyOf } from '../../ledger/entryForm/moneyForm';
import { paidWithOf, updateRecordRow } from '../../ledger/records';
import { remarkWithSum, withSumForEach } from '../../ledger/remarkWithSum';
import { useTypingObserver } from '../../understand/typing/useTypingObserver';
import { cardStyles } from '../kit/cardStyles';
import { IcAct } from '../kit/IcAct';
import { IcHeader } from '../kit/IcHeader';
import { Seal } from '../kit/Seal';
import { TurningCard } from '../kit/TurningCard';
import type { CorrectConfirmCardProps } from './CorrectConfirmCard';
import { CorrectionFields } from './CorrectionFields';
import { type Facts, Version } from './Version';

/** The entry as it is to be. */
export interface CorrectionForm extends MoneyForm {
  /** Null leaves the remark as it is, but for the sum that it names. */
  remark: string | null;
  /** Undefined leaves it as it is, like the account. */
  categoryId: number | null | undefined;
  /**
   * Null is a choice of its own: it clears both the account and the card, while undefined keeps
   * them out of the changes.
   */
  paidWith: PaidFrom | null | undefined;
  /** Null leaves the day as it is. */
  day: string | null;
}

/**
 * The keys also complete the text key `cf.correct.${state}`, so one name picks both the words of
 * the seal and its tone.
 */
const TONES = { sealDone: 'done', sealFailed: 'offline', sealWaiting: 'wait' } as const;
const MISTAKES = { amount: 'cf.correct.amountRequired', rate: 'cf.record.needFx' };

/** The sum and the remark that were told for an entry; a sum for each counts as often as there are people. */
function rightOf({ amount, remark, is_each }: ParsedCorrection, entry: LedgerRecord) {
  // Without a sum for each there is nothing to multiply, and what was told is taken as it stands.
  if (!is_each || !amount) return { amount, remark };
  // An entry of 40 whose remark gives 20 to each of two children becomes 60 when 30 for each is
  // told, and the remark then names 30.
  const whole = withSumForEach(entry.remark ?? '', Number(entry.amount), amount);
  // Where the number of people is unknown the amount is dropped, so that `formOf` falls back to
  // the entry's own sum and 30 for each is not taken for the whole.
  return whole ?? { amount: null, remark };
}

function formOf(correct: ParsedCorrection, entry: LedgerRecord): CorrectionForm {
  const { amount, remark } = rightOf(correct, entry);
  const before = currencyCalled(entry.currency);
  const said = CURRENCIES.find((code) => code === correct.currency);
  // What entries can't be in is asked for in yuan.
  const isKept = !correct.currency || said !== undefined;
  // A currency outside `CURRENCIES` leaves the entry's own in place. `isKept` is false then, and
  // the told number gives way to the old amount, because it was meant in another currency.
  const currency = said ?? before;
  // Two or more places to pay from decide nothing, so the account is left alone until the user
  // picks one.
  const [paidWith, another] = correct.paid_with ?? [];
  // `Number` turns a stored '35.00' into '35'. The old rate is taken over only if a foreign
  // currency stays the same; going from CNY to USD starts with an empty rate that has to be filled
  // in.
  return {
    amount: String((isKept && amount) || Number(entry.amount)),
    currency,
    rate: currency !== 'CNY' && currency === before ? String(Number(entry.fx_rate) || '') : '',
    remark,
    categoryId: undefined,
    paidWith: another ? undefined : paidWith,
    day: correct.record_date ?? null,
  };
}

/** Whether a sentence says what is right; what was only called wrong, the user puts right. */
const isTold = (correct: ParsedCorrection, form: CorrectionForm, entry: LedgerRecord) =>
  readSum(form.amount) !== Number(entry.amount) ||
  form.currency !== currencyCalled(entry.currency) ||
  Boolean(correct.amount && !correct.is_each && !correct.currency) ||
  Boolean(form.remark || form.day || form.paidWith || correct.category);

/** Shows an entry as it was and as it is to be, and changes what was said of it. */
export function Correction(props: CorrectConfirmCardProps & { entry: LedgerRecord }) {
  const { correct, onStored, onDone, onCancel } = props;
  const t = useT();
  const online = useOnline();
  const { busy, error, setError, begin, save } = useSheetWrites(props, t('cf.correct.offline'));
  const { data: categories = [] } = useRead(() => fetchCategories(true, props.entry.book));
  const { field: remarkField } = useTypingObserver('record_remark');
  // State rather than the prop, because a refused write can replace it with a newer entry.
  const [entry, setEntry] = useState(props.entry);
  const [form, setForm] = useState(() => formOf(correct, entry));
  // For an entry of 35, a told 25 opens the preview. So does a told 35, and `submit` then answers
  // that nothing would change. A sum for each with an unknown number of people settles nothing by
  // itself, so the fields open, as they do when the form has a mistake.
  const [view, setView] = useState<'glance' | 'fields' | 'done'>(() =>
    isTold(correct, form, entry) && mistakeIn(form) === null ? 'glance' : 'fields',
  );

  const { currency } = form;
  const date = form.day ?? entry.record_date;
  const amount = readSum(form.amount);
  // An untouched remark follows the amount: '午饭 35' reads '午饭 25' once 35 becomes 25. A told or
  // typed remark is used as it is, even when emptied, since `??` passes over null alone.
  const remark = form.remark ?? remarkWithSum(entry.remark ?? '', Number(entry.amount), amount);
  const named = categories.find(
    ({ name, type }) => name === correct.category && type === entry.type,
  );
  // The user's pick comes first, null included, then the category that the sentence named, then
  // the entry's own. While the list is loading `named` is undefined, so a named category takes
  // effect once the list is there.
  const categoryId =
    form.categoryId === undefined ? (named?.id ?? entry.category_id ?? null) : form.categoryId;
  const category = categories.find(({ id }) => id === categoryId);
  const before = paidWithOf(entry);
  const paidWith = form.paidWith === undefined ? before : form.paidWith;
  // When the sentence doesn't speak of paying, both versions leave the account out and it can't
  // count as a difference.
  const isOfAccount = correct.paid_with !== undefined;
  const nameOf = (name: string | null | undefined) => categoryText(name) || t('cf.correct.thisOne');
  const accountOf = (place: PaidFrom | null) =>
    isOfAccount ? (place?.name ?? t('cf.correct.noAccount')) : '';
  const was: Facts = [
    dayText(entry.record_date),
    nameOf(entry.category_name),
    moneyIn(currencyCalled(entry.currency), Number(entry.amount)),
    entry.remark ?? '',
    accountOf(before),
  ];
  // Uses the same formatters as `was`, in the same order. `submit` compares the two place by place
  // as texts, so '35.00' and 35 have to read alike.
  const willBe: Facts = [
    dayText(date),
    nameOf(category?.name ?? entry.category_name),
    moneyIn(currency, amount),
    remark.trim(),
    accountOf(paidWith),
  ];

  // Runs within `save`. If the update throws, the view stays where it is and `onStored` isn't
  // called.
  async function write() {
    // Only the step from a foreign currency to CNY adds these two fields. Spread after
    // `moneyOf(form)`, they win over what it gives under the same names.
    const isYuanNow = currency === 'CNY' && currencyCalled(entry.currency) !== 'CNY';
    // Remark, day and category go along even when untouched, with the values on show. The two ids
    // exclude each other: card 3 gives `card_id` 3 and `account_id` null.
    const changes = {
      ...moneyOf(form),
      ...(isYuanNow && { currency, fx_rate: 1 }),
      remark: remark.trim(),
      record_date: date,
      category_id: categoryId,
      ...(form.paidWith !== undefined && {
        account_id: paidWith && paidWith.kind !== 'card' ? paidWith.id : null,
        card_id: paidWith?.kind === 'card' ? paidWith.id : null,
      }),
    };
    await unlessNewer(() => updateRecordRow(entry, changes, { corrected: true }), startFrom);
    feedback('success');
    setView('done');
    onStored();
  }

  /** What the user left alone is as somebody else has made it meanwhile. */
  function startFrom(newer: LedgerRecord) {
    // The amount has no null for "left alone", so that is told by comparing it with the old entry.
    // If 35 has become 30 meanwhile, a form at 35 moves to 30 and one at 25 stays.
    setForm(({ amount, ...rest }) => ({
      ...rest,
      amount: readSum(amount) === Number(entry.amount) ? String(Number(newer.amount)) : amount,
    }));
    // Fields that are null or undefined need no step of their own: the next render fills them from
    // this entry.
    setEntry(newer);
  }

  function change(changes: Partial<CorrectionForm>) {
    // Tells the observer of typed remarks only; an emptied one still passes, as it isn't null.
    if (changes.remark != null) remarkField.onChangeText(changes.remark);
    setForm((now) => ({ ...now, ...changes }));
  }

  function edit() {
    setError('');
    setView('fields');
  }

  function submit() {
    const mistake = mistakeIn(form);
    // A mistake is reported before sameness. Either one opens the fields, where the user can put
    // it right, and sends nothing.
    const isSame = willBe.every((fact, at) => fact === was[at]);
    if (mistake || isSame) {
      setError(t(mistake ? MISTAKES[mistake] : 'cf.correct.same'));
      return setView('fields');
    }
    begin(() => {
      // Told only after the checks have passed, so a refused submit doesn't count as sent.
      remarkField.notifySent();
      void save(write, undefined, t('cf.correct.saveFailed'));
    });
  }

  const state = view === 'done' ? 'sealDone' : error ? 'sealFailed' : 'sealWaiting';
  // Being offline shows at once, before any press, and covers an earlier error; the seal goes by
  // `error` alone.
  const problem = online ? error : t('cf.correct.offline');

  return (
    <TurningCard view={view}>
      <View style={cardStyles.head}>
        <IcHeader icon="goal">{t('cf.correct.header')}</IcHeader>
        <Seal text={t(`cf.correct.${state}`)} tone={TONES[state]} />
      </View>
      {view === 'fields' ? (
        <CorrectionFields
          form={{ ...form, categoryId, paidWith }}
          remark={remark}
          date={date}
          type={entry.type}
          before={isOfAccount ? before : undefined}
          categories={categories}
          disabled={busy}
          onChange={change}
        />
      ) : (
        <View>
          <Version tag={t('cf.correct.origLabel')} facts={was} />
          <Version tag={t('cf.correct.newLabel')} facts={willBe} before={was} />
        </View>
      )}
      {problem && view !== 'done' ? (
        <Text accessibilityLiveRegion="polite" style={cardStyles.error}>
          {problem}
        </Text>
      ) : null}
      <View style={cardStyles.actions}>
        {view === 'done' ? (
          <IcAct variant="pri" onPress={onDone}>
            {t('cf.correct.ok')}
          </IcAct>
        ) : (
          <>
            <IcAct variant="sec" disabled={busy} onPress={onCancel}>
              {t('cf.correct.cancel')}
            </IcAct>
            {view === 'glance' && (
              <IcAct variant="sec" disabled={busy} onPress={edit}>
                {t('cf.correct.editAction')}
              </IcAct>
            )}
            <IcAct variant="pri" busy={busy} disabled={busy} onPress={submit}>
              {t(`cf.correct.${busy ? 'saving' : view === 'fields' ? 'submit' : 'submitNow'}`)}
            </IcAct>
          </>
        )}
      </View>
    </TurningCard>
  );
}
