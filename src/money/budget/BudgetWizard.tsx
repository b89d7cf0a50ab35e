/*
 * Walks the user through three screens kept in one component's local state: an income, the fixed
 * costs, then a list of proposed parts whose amounts can still be changed. Control moves forward
 * through leaveIncome, leaveCosts and submit, and each of them checks its own step before going
 * on. The rows of the last step exist only once leaveCosts has worked them out from the income and
 * costs, so step 3 must be reached through it. Messages about wrong input share the error slot of
 * the caller's writes, where the state of the save is held too.
 */
import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { PoolDraft } from '../../../contract/money';
import { money, roundCents } from '../../core/money';
import { useRead } from '../../core/net/useRead';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { besideKeyboard } from '../../platform/keyboard';
import { BigBtn } from '../../ui/kit/BigBtn';
import { Button } from '../../ui/kit/Button';
import { FormField } from '../../ui/kit/FormField';
import { fadedEdges } from '../../ui/kit/fadedEdges';
import { Input } from '../../ui/kit/Input';
import { PaperFoot } from '../../ui/kit/PaperFoot';
import { Pocket } from '../../ui/kit/Pocket';
import { Banner } from '../../ui/listing/Banner';
import { textStyles } from '../../ui/listing/textStyles';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { themedStyles } from '../../ui/theme/tokens';
import { type TypedPool, typedSum } from './poolForm';
import { fetchBudgetPools } from './service';
import { amountOf, FIXED_COSTS, type FixedCosts, isBelowZero, proposedPools } from './split';

interface BudgetWizardProps {
  /**
   * Owned by the caller: busy locks the last step and the ways out of it, and error is shown in
   * the banner above the step's title.
   */
  writes: SheetWrites;
  /**
   * Offered on each of the three steps, but held back while a write is busy.
   */
  onExit: () => void;
  /** `before` are the parts whose place the new ones take, as far as they are known. */
  onSubmit: (pools: PoolDraft[], before: readonly PoolDraft[] | undefined) => void;
}

/**
 * Costs are kept as typed text, so an untouched field is an empty string and shows its
 * placeholder.
 */
const NO_COSTS: FixedCosts = { rent: '', phone: '', utilities: '', property: '', car: '' };

/** Leads in three steps from a rough income to a budget with its parts. The income never leaves the phone. */
export function BudgetWizard({ writes, onExit, onSubmit }: BudgetWizardProps) {
  const t = useT();
  // The narrow type also bounds the text keys built from it, such as say1 to say3 and step1Title
  // to step3Title.
  const [step, setStep] = useState<1 | 2 | 3>(1);
  const [income, setIncome] = useState('');
  // Stays as typed when the costs are skipped, so going back from step 3 shows the same figures
  // again.
  const [fixed, setFixed] = useState(NO_COSTS);
  // Empty until leaveCosts fills it. Amounts are text here too and become numbers only in submit.
  const [rows, setRows] = useState<readonly TypedPool[]>([]);
  // Parts of a cancelled budget are still there, and these take their place.
  const before = useRead(fetchBudgetPools).data?.pools;
  // The parts read above are undefined until that read has data. Nothing waits for them: step 3
  // just leaves out its line about replacing, and submit passes the undefined on.
  const { busy, error, setError } = writes;

  // Every change of step runs through here, so a message about one step does not stay on the
  // banner of the next.
  function go(next: 1 | 2 | 3) {
    setError('');
    setStep(next);
  }

  function leaveIncome() {
    // Zero and negative figures fail this comparison, and so would NaN, so anything but a positive
    // income stays on step 1 with a message.
    if (amountOf(income) > 0) go(2);
    else setError(t('sh2.bw.incomeErr'));
  }

  // Takes the costs as an argument instead of reading the state, because two buttons share it:
  // next passes what was typed, skip passes an empty object.
  function leaveCosts(costs: Partial<FixedCosts>) {
    // With the empty object of a skip there are no values to test, so the check passes and the
    // parts are proposed from the income alone.
    if (Object.values(costs).some(isBelowZero)) return setError(t('sh2.bw.fixedErr'));
    // Replaces the whole list, so amounts changed in step 3 are lost when the user goes back to
    // step 2 and leaves it again.
    setRows(proposedPools(income, costs));
    go(3);
  }

  function submit() {
    // Each amount is scaled to cents, rounded there and scaled back: 33.333 becomes 3333.3, then
    // 3333, then 33.33. The filter has to come after the rounding, so that an amount such as
    // 0.004, which rounds to 0, is dropped and not sent as an empty part.
    const pools = rows
      .map(({ name, amount }) => ({ name, amount: roundCents(amountOf(amount) * 100) / 100 }))
      .filter(({ amount }) => amount > 0);
    // A row set to zero is how a part is left out. If that leaves none, nothing is submitted and
    // the message asks for at least one usable amount.
    if (pools.length > 0) onSubmit(pools, before);
    else setError(t('sh2.bw.poolsErr'));
  }

  // The bars fill up to and including the current step, so step 2 shows two of three. Rows in step
  // 3 are changed by their key, and the total below them is summed anew from the typed text at
  // each render.
  return (
    <ScrollView {...besideKeyboard} style={fadedEdges.foot} contentContainerStyle={styles.form}>
      <View style={styles.progress}>
        {[1, 2, 3].map((part) => (
          <View key={part} style={[styles.part, part <= step && styles.done]} />
        ))}
      </View>
      <Text style={textStyles.text}>{t('sh2.bw.stepPrefix') + step + t('sh2.bw.stepSuffix')}</Text>
      <View style={styles.says}>
        <PemmoSvg size={44} state="attend" dropShadow={false} />
        <Text style={styles.said}>{t(`sh2.bw.say${step}`)}</Text>
      </View>
      {error ? <Banner tone="danger" text={error} /> : null}
      <Text accessibilityRole="header" style={styles.title}>
        {t(`sh2.bw.step${step}Title`)}
      </Text>
      {step === 1 && (
        <>
          <Text style={textStyles.text}>{t('sh2.bw.entryBody')}</Text>
          <FormField
            label={t('sh2.bw.incomeLabel')}
            placeholder={t('sh2.bw.incomePh')}
            kind="number"
            unit={t('sh2.common.yuan')}
            value={income}
            onChangeText={setIncome}
          />
          <PaperFoot>
            <BigBtn label={t('sh2.bw.next')} onPress={leaveIncome} />
          </PaperFoot>
        </>
      )}
      {step === 2 && (
        <>
          <Text style={textStyles.text}>{t('sh2.bw.step2Hint')}</Text>
          <Pocket stitch={false} style={styles.costs}>
            {FIXED_COSTS.map((cost) => (
              <FormField
                key={cost}
                label={t(`sh2.bw.${cost}`)}
                kind="number"
                placeholder="0"
                unit={t('sh2.common.yuan')}
                value={fixed[cost]}
                onChangeText={(typed) => setFixed({ ...fixed, [cost]: typed })}
              />
            ))}
          </Pocket>
          <PaperFoot>
            <BigBtn label={t('sh2.bw.next')} onPress={() => leaveCosts(fixed)} />
          </PaperFoot>
        </>
      )}
      {step === 3 && (
        <>
          <Text style={textStyles.text}>{t('sh2.bw.step3Hint')}</Text>
          {before !== undefined && before.length > 0 && (
            <Text style={textStyles.text}>
              {fill(t('sh2.bw.replaces'), {
                a: before.map(({ name }) => name).join(t('sh2.bw.and')),
              })}
            </Text>
          )}
          <Pocket stitch={false} style={styles.costs}>
            {rows.map(({ key, name, amount }) => (
              <View key={key} style={styles.row}>
                <Text numberOfLines={1} style={styles.name}>
                  {name}
                </Text>
                <View style={styles.amount}>
                  <Input
                    accessibilityLabel={name}
                    kind="number"
                    unit={t('sh2.common.yuan')}
                    value={amount}
                    editable={!busy}
                    inputStyle={styles.figure}
                    onChangeText={(typed) =>
                      setRows(
                        rows.map((row) => (row.key === key ? { ...row, amount: typed } : row)),
                      )
                    }
                  />
                </View>
              </View>
            ))}
            <View style={styles.row}>
              <Text style={styles.name}>{t('sh2.bw.total')}</Text>
              <Text style={styles.total}>{money(typedSum(rows))}</Text>
            </View>
          </Pocket>
          <PaperFoot>
            <BigBtn label={t('sh2.bw.submit')} loading={busy} onPress={submit} />
          </PaperFoot>
        </>
      )}
      <View style={styles.ways}>
        {step === 2 && (
          <Button variant="ghost" label={t('sh2.bw.skip')} onPress={() => leaveCosts({})} />
        )}
        {step === 3 && (
          <Button variant="ghost" label={t('sh2.bw.back')} disabled={busy} onPress={() => go(2)} />
        )}
        <Button
          variant="ghost"
          label={t('sh2.bw.exit')}
          disabled={busy}
          onPress={onExit}
          style={styles.exit}
        />
      </View>
    </ScrollView>
  );
}

/**
 * The side padding of form and the negative margin of ways both use t.space.lg and cancel each
 * other out, so they have to change together.
 */
const styles = themedStyles((t) => ({
  form: { gap: t.space.md, padding: t.space.lg, paddingBottom: t.space.xl },
  progress: { flexDirection: 'row', gap: 6 },
  part: { flex: 1, height: 6, borderRadius: 3, backgroundColor: t.primarySoft },
  done: { backgroundColor: t.primary },
  says: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    padding: t.space.md,
    borderRadius: t.radiusCard,
    backgroundColor: t.primarySoft,
  },
  said: { flex: 1, fontSize: t.font.md, lineHeight: 22, color: t.text },
  title: { fontSize: t.font.lg, lineHeight: 26, fontWeight: t.weight.semibold, color: t.text },
  costs: { gap: t.space.md, padding: t.space.lg },
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.md, minHeight: 44 },
  name: { flex: 1, fontSize: t.font.md, lineHeight: 20, color: t.text },
  amount: { width: 140 },
  figure: { textAlign: 'right', fontVariant: ['tabular-nums'] },
  // Their texts end where the fields do.
  ways: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -t.space.lg },
  exit: { marginLeft: 'auto' },
  total: {
    fontFamily: t.font.mono,
    fontSize: t.font.lg,
    fontVariant: ['tabular-nums'],
    color: t.primary,
  },
}));
