import { useState } from 'react';
import { Text, View } from 'react-native';
import { feedback } from '../../core/feedback';
import { readSum } from '../../core/money';
import { useOnline } from '../../core/net/connection';
import { unlessNewer } from '../../core/net/unlessNewer';
import { useRead } from '../../core/net/useRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { dayText } from '../../i18n/days';
import { useT } from '../../i18n/i18n';
import { getBook } from '../../ledger/book';
import { fetchCategories } from '../../ledger/categories';
import { categoryText } from '../../ledger/categoryText';
import { currencyCalled, moneyIn } from '../../ledger/currencies';
import { type LedgerRecord, updateRecordRow } from '../../ledger/records';
import type { ParsedCorrection } from '../../understand/intent';
import { useTypingObserver } from '../../understand/typing/useTypingObserver';
import { cardStyles } from '../kit/cardStyles';
import { IcAct } from '../kit/IcAct';
import { IcHeader } from '../kit/IcHeader';
import { Seal } from '../kit/Seal';
import { TurningCard } from '../kit/TurningCard';
import type { CorrectConfirmCardProps } from './CorrectConfirmCard';
import { CorrectionFields } from './CorrectionFields';
import { remarkWithSum, withSumForEach } from './remarkWithSum';
import { type Facts, Version } from './Version';

/** The entry as it is to be. */
export interface CorrectionForm {
  amount: string;
  /** Null leaves the remark as it is, but for the sum that it names. */
  remark: string | null;
  categoryId: number | null;
  /** Null leaves the day as it is. */
  day: string | null;
}

const TONES = { sealDone: 'done', sealFailed: 'offline', sealWaiting: 'wait' } as const;

/** The sum and the remark that were told for an entry; a sum for each counts as often as there are people. */
function rightOf({ amount, remark, is_each }: ParsedCorrection, entry: LedgerRecord) {
  if (!is_each || !amount) return { amount, remark };
  const whole = withSumForEach(entry.remark ?? '', Number(entry.amount), amount);
  return whole ?? { amount: null, remark };
}

/** Shows an entry as it was and as it is to be, and changes what was said of it. */
export function Correction(props: CorrectConfirmCardProps & { entry: LedgerRecord }) {
  const { correct, onStored, onDone, onCancel } = props;
  const t = useT();
  const online = useOnline();
  const { busy, error, setError, begin, save } = useSheetWrites(props, t('cf.correct.offline'));
  const { data: categories = [] } = useRead(() =>
    fetchCategories(true, correct.scope ?? getBook()),
  );
  const { field: remarkField } = useTypingObserver('record_remark');
  const [entry, setEntry] = useState(props.entry);
  const [right] = useState(() => rightOf(correct, entry));
  // What was only called wrong, the user puts right.
  const [view, setView] = useState<'glance' | 'fields' | 'done'>(
    right.amount || right.remark || correct.record_date ? 'glance' : 'fields',
  );
  const [form, setForm] = useState<CorrectionForm>(() => ({
    amount: String(right.amount ?? Number(entry.amount)),
    remark: right.remark,
    categoryId: entry.category_id ?? null,
    day: correct.record_date ?? null,
  }));

  const currency = currencyCalled(entry.currency);
  const date = form.day ?? entry.record_date;
  const amount = readSum(form.amount);
  const remark = form.remark ?? remarkWithSum(entry.remark ?? '', Number(entry.amount), amount);
  const category = categories.find(({ id }) => id === form.categoryId);
  const nameOf = (name: string | null | undefined) => categoryText(name) || t('cf.correct.thisOne');
  const before: Facts = [
    dayText(entry.record_date),
    nameOf(entry.category_name),
    moneyIn(currency, Number(entry.amount)),
    entry.remark ?? '',
  ];
  const after: Facts = [
    dayText(date),
    nameOf(category?.name ?? entry.category_name),
    moneyIn(currency, amount),
    remark.trim(),
  ];

  async function write() {
    const changes = {
      amount,
      remark: remark.trim(),
      record_date: date,
      category_id: form.categoryId,
    };
    await unlessNewer(() => updateRecordRow(entry, changes, { corrected: true }), startFrom);
    feedback('success');
    setView('done');
    onStored();
  }

  /** What the user left alone is as somebody else has made it meanwhile. */
  function startFrom(newer: LedgerRecord) {
    setForm(({ amount, categoryId, ...rest }) => ({
      ...rest,
      amount: readSum(amount) === Number(entry.amount) ? String(Number(newer.amount)) : amount,
      categoryId:
        categoryId === (entry.category_id ?? null) ? (newer.category_id ?? null) : categoryId,
    }));
    setEntry(newer);
  }

  function change(changes: Partial<CorrectionForm>) {
    if (changes.remark != null) remarkField.onChangeText(changes.remark);
    setForm((now) => ({ ...now, ...changes }));
  }

  function edit() {
    setError('');
    setView('fields');
  }

  function submit() {
    if (!(amount > 0)) {
      setError(t('cf.correct.amountRequired'));
      return setView('fields');
    }
    begin(() => {
      remarkField.notifySent();
      void save(write, undefined, t('cf.correct.saveFailed'));
    });
  }

  const state = view === 'done' ? 'sealDone' : error ? 'sealFailed' : 'sealWaiting';
  const problem = online ? error : t('cf.correct.offline');

  return (
    <TurningCard view={view}>
      <View style={cardStyles.head}>
        <IcHeader icon="goal">{t('cf.correct.header')}</IcHeader>
        <Seal text={t(`cf.correct.${state}`)} tone={TONES[state]} />
      </View>
      {view === 'fields' ? (
        <CorrectionFields
          form={form}
          remark={remark}
          date={date}
          currency={currency}
          type={entry.type}
          categories={categories}
          disabled={busy}
          onChange={change}
        />
      ) : (
        <View>
          <Version tag={t('cf.correct.origLabel')} facts={before} />
          <Version tag={t('cf.correct.newLabel')} facts={after} before={before} />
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
