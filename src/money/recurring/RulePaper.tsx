/*
 * Shows one rule with its amount and facts, and offers to edit, stop or resume it. A stop takes
 * two steps: the first press sets `stopping`, which swaps the buttons for a question, and only the
 * confirming press calls onSwitch(false). Resuming needs no question. The presses go through
 * begin, which holds them back while a write runs or there is no connection. The requests are made
 * by the caller, whose `writes` brings back the busy flag and the error.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { RecurringRule } from '../../../contract/money';
import { isOnline } from '../../core/net/connection';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { categoryText } from '../../ledger/categoryText';
import { Button } from '../../ui/kit/Button';
import { DetailField } from '../../ui/kit/DetailField';
import { Pocket } from '../../ui/kit/Pocket';
import { Banner } from '../../ui/listing/Banner';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { cycleText, isIncome, signedAmount } from './ruleText';

interface RulePaperProps {
  rule: RecurringRule;
  /**
   * The same object the sheet writes with, so an error set here is the one the sheet would
   * otherwise show.
   */
  writes: SheetWrites;
  onEdit: () => void;
  /** Stops it or lets it go on. */
  onSwitch: (enabled: boolean) => void;
}

/** One rule in full, and what can be done about it. */
export function RulePaper({ rule, writes, onEdit, onSwitch }: RulePaperProps) {
  const t = useT();
  // Whether the question is being asked. It counts only while the rule is enabled, so a stopped
  // rule gets the resume button whatever this holds.
  const [stopping, setStopping] = useState(false);
  const { busy, error, setError } = writes;

  /** The paper hides what the sheet could say. */
  function begin(action: () => void) {
    // A second press during a write is dropped, so one switch can't be sent twice from here.
    if (busy) return;
    // Replaces whatever stood there: online it clears an older error, offline it says why nothing
    // happens.
    setError(isOnline() ? '' : t('sh2.rcycle.offlineLocked'));
    // The connection is read at the moment of the press, so the action isn't started on a state
    // remembered from the last render.
    if (isOnline()) action();
  }

  // Rows whose value is null are dropped, so a rule that never ran has no row for its last run.
  // The next run is turned into an empty text first and therefore keeps its row even without a
  // date.
  const facts = [
    { label: t('sh2.rcycle.ruleFreq'), value: cycleText(rule) },
    { label: t('sh2.rcycle.ruleNext'), value: rule.next_run_at ?? '' },
    { label: t('sh2.rcycle.ruleLast'), value: rule.last_run_at },
    { label: t('sh2.rcycle.ruleCategory'), value: categoryText(rule.category_name) },
    { label: t('sh2.rcycle.ruleAccount'), value: rule.account_name },
    {
      label: t('sh2.rcycle.ruleWho'),
      value: t(rule.visibility === 'private' ? 'sh2.rcycle.rulePrivate' : 'sh2.rcycle.ruleFamily'),
    },
  ].filter(({ value }) => value !== null);

  // The question and its foot appear together, both under `stopping && rule.enabled`. In the other
  // state the error has a banner of its own, because the foot that receives `writes` isn't there.
  return (
    <>
      <View style={styles.head}>
        <Text style={textStyles.text}>{t('sh2.rcycle.ruleTitle')}</Text>
        <Text style={[styles.amount, isIncome(rule) && styles.income]}>{signedAmount(rule)}</Text>
      </View>
      <Pocket stitch={false}>
        {facts.map(({ label, value }, index) => (
          <DetailField key={label} k={label} v={value ?? ''} last={index === facts.length - 1} />
        ))}
      </Pocket>
      <Text style={textStyles.text}>
        {t(stopping && rule.enabled ? 'sh2.rcycle.stopAsk' : 'sh2.rcycle.ruleExplain')}
      </Text>
      {stopping && rule.enabled ? (
        <FormFoot
          danger
          writes={writes}
          cancel={t('sh2.rcycle.cancelEdit')}
          onCancel={() => begin(() => setStopping(false))}
          save={t('sh2.rcycle.stopConfirm')}
          saving={t('sh2.rcycle.stopping')}
          onSave={() => begin(() => onSwitch(false))}
        />
      ) : (
        <>
          {error ? <Banner tone="danger" text={error} /> : null}
          {rule.enabled ? (
            <View style={styles.buttons}>
              <Button
                variant="secondary"
                size="lg"
                label={t('sh2.rcycle.editBtn')}
                disabled={busy}
                onPress={() => begin(onEdit)}
                beside
              />
              <Button
                variant="danger"
                size="lg"
                label={t('sh2.rcycle.stopBtn')}
                disabled={busy}
                onPress={() => begin(() => setStopping(true))}
                beside
              />
            </View>
          ) : (
            <>
              <Button
                block
                size="lg"
                label={t(busy ? 'sh2.rcycle.resuming' : 'sh2.rcycle.resumeBtn')}
                loading={busy}
                onPress={() => begin(() => onSwitch(true))}
              />
              <Text style={textStyles.foot}>{t('sh2.rcycle.resumeNote')}</Text>
            </>
          )}
        </>
      )}
    </>
  );
}

/**
 * The amount has the spending colour by default; `income` follows it in the style list and so
 * overrides the colour.
 */
const styles = themedStyles((t) => ({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  amount: {
    fontFamily: t.font.mono,
    fontSize: t.font.xl,
    lineHeight: 26,
    fontVariant: ['tabular-nums'],
    color: t.expense,
  },
  income: { color: t.income },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
}));
