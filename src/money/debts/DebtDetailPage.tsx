/*
 * Shows one debt in full: its sums at the top, then the periods of its plan if it has one, then
 * its repayments, and last the way to delete it. The debt itself comes from the parent's list,
 * while plan and repayments are read here, each on its own, and drawn through Section. The page
 * writes nothing itself: repaying, settling a period and deleting go to the parent through
 * callbacks, and the outcome comes back as the tip or error in writes and as a changed debt.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { Debt, DebtPlan } from '../../../contract/money';
import { money } from '../../core/money';
import { messageOf } from '../../core/net/apiError';
import { type Reading, useRead } from '../../core/net/useRead';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { BigBtn } from '../../ui/kit/BigBtn';
import { Button } from '../../ui/kit/Button';
import { ConfirmBar } from '../../ui/kit/ConfirmBar';
import { DangerAction } from '../../ui/kit/DangerAction';
import { fadedEdges } from '../../ui/kit/fadedEdges';
import { Pocket } from '../../ui/kit/Pocket';
import { StitchBar } from '../../ui/kit/StitchBar';
import { Group } from '../../ui/listing/Group';
import { Notices } from '../../ui/listing/Notices';
import { textStyles } from '../../ui/listing/textStyles';
import { ErrLine } from '../../ui/page/ErrLine';
import { Loading } from '../../ui/page/Loading';
import { useFittingSize } from '../../ui/page/useFittingSize';
import { themedStyles } from '../../ui/theme/tokens';
import { isSettled, percentOf, repaidText, toneOf } from './debtFacts';
import { PaymentRow } from './PaymentRow';
import { Stamp } from './Stamp';
import { fetchPlans, fetchRepayRecords } from './service';

/**
 * The parent gives the page the id of the debt as its key, so another debt starts with fresh
 * state.
 */
interface DebtDetailPageProps {
  debt: Debt;
  /**
   * Shared with the parent's other forms. The parent blanks the error in it while something lies
   * over this page, so that it isn't shown twice.
   */
  writes: SheetWrites;
  onRepay: () => void;
  /**
   * Gets the whole period, of which the parent needs the id. It is offered only for periods whose
   * status isn't done.
   */
  onSettle: (plan: DebtPlan) => void;
  /**
   * Called only after the user has confirmed, so the parent can delete without asking again.
   */
  onDelete: () => void;
}

/** One debt with its plan and what was paid back on it. */
export function DebtDetailPage({ debt, writes, onRepay, onSettle, onDelete }: DebtDetailPageProps) {
  const t = useT();
  // A debt without a repay_type has no plan to show, and its plan section is left out altogether.
  const { id, direction, repay_type } = debt;
  // Another member may agree to a repayment while the page is open: the rows follow the sums.
  const sums = { inputs: `${debt.repaid_amount} ${debt.pending_repay_amount}`, kept: true };
  // The hook has to run on every render, so a debt without a plan is handled by wanted and not by
  // a condition around the call. The inputs string changes with either sum: 100 repaid and 200
  // waiting give "100 200", and "300 0" if the 200 is then counted. The space keeps 1 and 20 apart
  // from 12 and 0.
  const plans = useRead(() => fetchPlans(id), { ...sums, wanted: Boolean(repay_type) });
  // Read apart from the plan, so the repayments still show when the plan can't be read.
  const records = useRead(() => fetchRepayRecords(id), sums);
  // Deleting takes two presses: the first only swaps the link for the confirm bar. After a failed
  // delete the bar stays, and the user can confirm again or cancel.
  const [asking, setAsking] = useState(false);

  // What can be pressed follows the state of the debt: a period that is done has no settle button,
  // and a settled debt has no repay button. A repayment that is still pending says so in place of
  // its account, since it doesn't count yet.
  return (
    <ScrollView style={fadedEdges.foot} contentContainerStyle={styles.page}>
      <Notices tip={writes.tip} error={writes.error} />
      <Amounts debt={debt} />
      {repay_type ? (
        <Section
          title={t('sh.debt.plansTitle')}
          reading={plans}
          failed={t('sh.debt.plansFailed')}
          empty={t('sh.debt.noPlans')}
        >
          {(plan, last) => (
            <PaymentRow
              key={plan.id}
              last={last}
              title={plan.remark || t('sh.debt.thisPeriod')}
              hint={`${plan.due_date ?? t('sh.debt.noDueDate')} · ${t(
                plan.status === 'done' ? 'sh.debt.stampDone' : 'sh.debt.statusPending',
              )}`}
              amount={plan.amount}
            >
              {plan.status !== 'done' && (
                <Button
                  variant="ghost"
                  flush="left"
                  label={t('sh.debt.settlePeriod')}
                  disabled={writes.busy}
                  onPress={() => onSettle(plan)}
                />
              )}
            </PaymentRow>
          )}
        </Section>
      ) : null}
      <Section
        title={t('sh.debt.recordsTitle')}
        reading={records}
        failed={t('sh.debt.recordsFailed')}
        empty={t('sh.debt.noRepayRecords')}
      >
        {({ id: record, record_date, confirm_status, account_name, amount }, last) => (
          <PaymentRow
            key={record}
            last={last}
            title={record_date ?? t('sh.debt.noRecordDate')}
            hint={
              confirm_status === 'pending'
                ? t('sh.debt.awaitingConfirm')
                : account_name || t('sh.debt.noAccount')
            }
            amount={amount}
          />
        )}
      </Section>
      {!isSettled(debt) && (
        <BigBtn
          label={t(direction === 'in' ? 'sh.debt.receiveBtn' : 'sh.debt.repayBtn')}
          disabled={writes.busy}
          onPress={onRepay}
        />
      )}
      <View style={styles.danger}>
        <Text style={textStyles.foot}>{t('sh.debt.dangerZone')}</Text>
        {asking ? (
          <ConfirmBar
            text={t('sh.debt.deleteAsk')}
            confirmLabel={t('sh.common.confirmDelete')}
            busy={writes.busy}
            onCancel={() => setAsking(false)}
            onConfirm={onDelete}
          />
        ) : (
          <DangerAction
            label={t('sh.debt.deleteLink')}
            disabled={writes.busy}
            onPress={() => setAsking(true)}
          />
        )}
      </View>
    </ScrollView>
  );
}

/**
 * The card with the sums. Money that waits for the other side has its own line below the bar and
 * is shown only above zero. A due date is cut to its first ten characters, so a value such as
 * 2026-04-05T00:00:00 reads 2026-04-05.
 */
function Amounts({ debt }: { debt: Debt }) {
  const t = useT();
  // The waiting sum is kept apart from the repaid one, as the other side has yet to confirm it.
  const { total_amount, pending_repay_amount: waiting, due_date, remark } = debt;
  // The stamp stands beside it.
  const size = useFittingSize([money(total_amount)], 84, 34);
  return (
    <Pocket>
      <View style={styles.card}>
        <View style={styles.head}>
          <View style={styles.texts}>
            <Text style={textStyles.text}>{t('sh.debt.total')}</Text>
            <Text numberOfLines={1} style={[styles.total, size]}>
              {money(total_amount)}
            </Text>
          </View>
          <Stamp debt={debt} />
        </View>
        <StitchBar track mode="length" height={6} value={percentOf(debt)} tone={toneOf(debt)} />
        <Text style={textStyles.text}>{repaidText(debt)}</Text>
        {waiting > 0 && (
          <Text
            style={styles.waiting}
          >{`${t('sh.debt.awaitingConfirm')} · ${money(waiting)}`}</Text>
        )}
        {due_date ? (
          <Text style={textStyles.text}>
            {fill(t('sh.debt.dueDay'), { d: due_date.slice(0, 10) })}
          </Text>
        ) : null}
        {remark ? (
          <Text numberOfLines={2} style={styles.remark}>
            {remark}
          </Text>
        ) : null}
      </View>
    </Pocket>
  );
}

/**
 * Generic over the row, so that periods and repayments share the same handling of errors, waiting
 * and emptiness.
 */
interface SectionProps<Row> {
  title: string;
  reading: Reading<Row[]>;
  /**
   * Handed to messageOf together with the error. A message from the server can stand in the line
   * instead, as the tests show for a plan that fails.
   */
  failed: string;
  empty: string;
  /**
   * Draws one row and must give it a key, because Section adds none when it maps over the rows.
   * The flag last is true for the final one, index 2 of three.
   */
  children: (row: Row, last: boolean) => ReactNode;
}

/** Rows that are read by themselves: one that fails leaves the rest of the page alone. */
function Section<Row>({ title, reading, failed, empty, children }: SectionProps<Row>) {
  // Error and rows don't exclude each other: if data is still held when a later read fails, the
  // rows stay under the error line. The spinner shows only while there is no data, and the empty
  // text only for a list that was read and has no rows, so a failed first read isn't taken for an
  // empty one.
  const { data, error, loading, reload } = reading;
  return (
    <Group title={title}>
      {error ? (
        <View style={styles.line}>
          <ErrLine text={messageOf(error, failed)} onRetry={reload} />
        </View>
      ) : null}
      {loading && !data && <Loading />}
      {data?.length === 0 && <Text style={[textStyles.text, styles.empty]}>{empty}</Text>}
      {data?.map((row, index) => children(row, index === data.length - 1))}
    </Group>
  );
}

/**
 * The rows of a Section bring their own padding, while its error line and empty text are padded
 * here.
 */
const styles = themedStyles((t) => ({
  page: { gap: t.space.lg, padding: t.space.lg, paddingBottom: t.space.xl },
  card: { gap: t.space.sm, padding: t.space.lg },
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.md },
  texts: { flex: 1, gap: t.space.xs },
  total: { fontFamily: t.font.display, lineHeight: 42, color: t.text },
  waiting: { fontSize: t.font.base, lineHeight: 19, color: t.expense },
  remark: { fontSize: t.font.base, lineHeight: 19, color: t.text },
  line: { paddingHorizontal: t.space.lg },
  empty: { padding: t.space.lg },
  danger: { gap: t.space.xs },
}));
