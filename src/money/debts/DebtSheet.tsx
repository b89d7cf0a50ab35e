/*
 * Runs the debt sheet: the list with its totals and filter, the page of one debt, and the papers
 * for adding and repaying. The state is small: openedId says which debt has its page open, over
 * says what lies on top, and told holds what the user said until it is stored. Everything shown
 * about a debt is looked up in the list by id, so a reread list updates or closes the page by
 * itself. Writes go through one shared writes object, whose busy flag and error serve all layers.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { ToldMoney } from '../../../contract/intent';
import type { Debt, DebtPlan, NewDebt, Payment } from '../../../contract/money';
import { dayStr } from '../../core/dates';
import { money } from '../../core/money';
import { useFresh } from '../../core/net/useFresh';
import type { Reading } from '../../core/net/useRead';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { ActionSheet } from '../../ui/kit/ActionSheet';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Button } from '../../ui/kit/Button';
import { PushPage } from '../../ui/kit/PushPage';
import { Rise } from '../../ui/kit/Rise';
import { Sheet } from '../../ui/kit/Sheet';
import { ChipField } from '../../ui/listing/ChipField';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Listing } from '../../ui/listing/Listing';
import { themedStyles } from '../../ui/theme/tokens';
import { takePendingPageCommand } from '../../understand/pageCommand';
import { AddDebtForm } from './AddDebtForm';
import { Cue } from './Cue';
import { DebtDetailPage } from './DebtDetailPage';
import { DebtSlip } from './DebtSlip';
import { type Filter, filtered, isSettled, openOf, peopleIn, sideText } from './debtFacts';
import { RepayForm } from './RepayForm';
import {
  createDebt,
  createRepaidDebt,
  deleteDebt,
  fetchDebts,
  repayDebt,
  settlePlan,
} from './service';
import { Totals } from './Totals';

interface DebtSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** What the user owes to others, and they to the user. */
export function DebtSheet(props: DebtSheetProps) {
  // Read outside of what is shown only when visible, so the reading outlives a closed sheet. Debts
  // is unmounted on closing, and its filter, open page and pending command start anew the next
  // time.
  const list = useSheetRead(fetchDebts, props, { kept: true });
  return props.visible && <Debts {...props} list={list} />;
}

/** What lies over the list, or over the page of one debt. */
type Over = 'add' | 'repay' | 'pick';

/**
 * Gets the reading from outside and holds the state of one opening of the sheet.
 */
function Debts({ list, ...props }: DebtSheetProps & { list: Reading<Debt[]> }) {
  const t = useT();
  const writes = useSheetWrites(props);
  // Taken in the state initialiser, so it happens on mounting and not on each render.
  const [told, setTold] = useState(() => takePendingPageCommand('debts'));
  const [filter, setFilter] = useState<Filter>('all');
  // An id and not the debt itself, which would go stale when the list is read again.
  const [openedId, setOpenedId] = useState<Debt['id'] | null>(null);
  // A new debt that was said opens its form at once. One with a hint has to wait for the list,
  // since it may belong to a debt that is already there.
  const [over, setOver] = useState<Over | null>(told && !told.hint ? 'add' : null);
  const debts = list.data ?? [];
  const open = openOf(debts);
  // The first open debt, or undefined when there is none. It feeds the cue and decides whether the
  // repay button can be pressed.
  const [first] = open;
  // Undefined once the id is no longer in the list, which also hides the page and the repay paper.
  const opened = debts.find(({ id }) => id === openedId);

  // 小王还了我500 is for a debt that is there, or is noted along with it.
  const [seeks, setSeeks] = useState(Boolean(told?.hint));
  // Set once what was said has been matched to a debt. From then on it fills only that debt's
  // repay form, and the form for a new debt starts empty.
  const [toldId, setToldId] = useState<Debt['id'] | null>(null);
  // Looks for the meant debt only while nothing lies over the list and no write is running, so it
  // can't replace a form in use. Clearing seeks at the end keeps it from running again on later
  // reads.
  useFresh(list, seeks && over === null && !writes.busy, () => {
    // Only open debts are searched, and the first that fits is taken. If none does, the form for a
    // new debt opens with what was said.
    const meant = told && open.find((debt) => isMeant(debt, told));
    if (meant) {
      setToldId(meant.id);
      beginToRepay(meant);
    } else {
      setOver('add');
    }
    setSeeks(false);
  });
  /** What was said of a debt that isn't there yet. */
  const toldNew = toldId === null ? told : null;
  // To be called only after a write has succeeded, because it reports what was said as stored and
  // forgets it. Cancelling a form doesn't come here, so the form is filled in again when it is
  // reopened.
  function stored() {
    told?.onStored?.();
    setTold(null);
    setToldId(null);
  }

  // Sets both, as the repay paper shows only with an opened debt. The debt's page thus lies
  // beneath it and remains when the paper closes.
  function beginToRepay(debt: Debt) {
    setOpenedId(debt.id);
    setOver('repay');
  }
  function leave() {
    // A paper can't be closed while its write is running, or an error would have no form left to
    // appear in.
    if (writes.busy) return;
    writes.setError('');
    setOver(null);
  }
  // Goes through leave so that an error from the page is cleared and doesn't turn up over the
  // list.
  function leavePage() {
    leave();
    setOpenedId(null);
  }
  function openRepayEntry() {
    writes.setError('');
    // With exactly one open debt there is nothing to choose. With two or more the user picks one
    // first.
    if (first && open.length === 1) beginToRepay(first);
    else setOver('pick');
  }
  function show(what: Over) {
    writes.setError('');
    setOver(what);
  }

  const submitAdd = (debt: NewDebt, repaid: { amount: number; record_date: string } | null) =>
    void writes.save(
      async () => {
        // The plain debt may come back without a payment, and the tip then says only that it was
        // noted. With a repayment the tip depends on whether that still has to be confirmed.
        const booked = repaid ? await createRepaidDebt(debt, repaid) : await createDebt(debt);
        // Reached only if the call above didn't throw. After a failure what was said is kept and
        // the form stays open.
        stored();
        setOver(null);
        return booked;
      },
      (booked) => (booked ? outcome(booked, 'sh.debt.repayRecorded') : t('sh.debt.recorded')),
    );

  const repay = ({ id }: Debt, payment: { amount: number; record_date: string }) =>
    void writes.save(
      async () => {
        const booked = await repayDebt(id, payment);
        // A repayment on some other debt must not count as the one that was said.
        if (id === toldId) stored();
        setOver(null);
        return booked;
      },
      (booked) => outcome(booked, 'sh.debt.repayRecorded'),
    );

  // A period is settled as of today, without a form in which to choose another day.
  const settle = ({ id }: Debt, plan: DebtPlan) =>
    void writes.save(
      () => settlePlan(id, plan.id, { record_date: dayStr(0) }),
      (booked) => outcome(booked, 'sh.debt.settledPeriod'),
    );

  // Pending means that the other side has yet to agree, so the tip says that in place of the text
  // for a finished repayment.
  const outcome = ({ confirm_status }: Payment, done: string) =>
    t(confirm_status === 'pending' ? 'sh.debt.confirmPending' : done);

  const remove = ({ id }: Debt) =>
    void writes.save(async () => {
      await deleteDebt(id);
      // Closes the page only after the delete has gone through. If it fails, the page stays and
      // shows the error.
      setOpenedId(null);
    }, t('sh.common.deleted'));

  // The filter touches only the slips. Totals take all debts and the cue takes the first open one,
  // whatever is filtered. The cue's place in the rise is capped at 8: after 3 slips it is 4, after
  // 12 it is 8.
  const shown = filtered(debts, filter);

  // Since the layers share one error, the lower ones get an empty one: the page while something is
  // over it, the list while a page or anything else is. The page is keyed by the debt's id, so a
  // half-confirmed delete doesn't carry over to another debt.
  return (
    <Sheet
      visible
      title={t('sh.debt.title')}
      subtitle={
        debts.length > 0 ? fill(t('sh.debt.sub'), { n: peopleIn(open), m: open.length }) : undefined
      }
      onClose={props.onClose}
      onBack
      right={<View />}
      overlay={
        <>
          <PushPage
            visible={opened !== undefined}
            title={opened?.debtor}
            subtitle={
              opened &&
              `${sideText(opened)} · ${t(
                isSettled(opened) ? 'sh.debt.stampDone' : 'sh.debt.statusPending',
              )}`
            }
            onBack={leavePage}
          >
            {opened && (
              <DebtDetailPage
                key={opened.id}
                debt={opened}
                writes={over ? { ...writes, error: '' } : writes}
                onRepay={() => show('repay')}
                onSettle={(plan) => settle(opened, plan)}
                onDelete={() => remove(opened)}
              />
            )}
          </PushPage>
          <BottomPaper
            visible={over === 'repay' && opened !== undefined}
            title={t(panelOf(opened))}
            onClose={leave}
          >
            {over === 'repay' && opened && (
              <RepayForm
                debt={opened}
                told={opened.id === toldId ? told?.amount : null}
                writes={writes}
                onCancel={leave}
                onSubmit={(payment) => repay(opened, payment)}
              />
            )}
          </BottomPaper>
          <BottomPaper
            visible={over === 'add'}
            title={t(toldNew?.hint ? panelOf(toldNew) : 'sh.debt.addShort')}
            onClose={leave}
          >
            {over === 'add' && (
              <AddDebtForm told={toldNew} writes={writes} onCancel={leave} onSubmit={submitAdd} />
            )}
          </BottomPaper>
          <ActionSheet
            visible={over === 'pick'}
            title={t('sh.debt.repayShort')}
            cancelLabel={t('sh.debt.cancel')}
            items={open.map(({ id, debtor, total_amount }) => ({
              key: String(id),
              label: `${debtor} · ${money(total_amount)}`,
            }))}
            onPick={(key) => {
              // The action sheet deals in string keys, so ids are compared as strings. A debt that
              // has left the open ones in the meantime just closes the choice.
              const picked = open.find(({ id }) => String(id) === key);
              if (picked) beginToRepay(picked);
              else leave();
            }}
            onClose={leave}
          />
        </>
      }
    >
      <Listing
        list={list}
        tip={writes.tip}
        error={opened || over ? '' : writes.error}
        offline={t('sh.common.offline')}
        failed={t('sh.debt.loadFail')}
      >
        {() => (
          <>
            {debts.length === 0 ? (
              <EmptyBox size={72} text={t('sh.debt.emptyWall')} />
            ) : (
              <>
                <Rise style={styles.block}>
                  <Totals debts={debts} />
                  <ChipField
                    choices={[
                      { value: 'all', label: t('sh.debt.filterAll') },
                      { value: 'out', label: t('sh.debt.filterOut') },
                      { value: 'in', label: t('sh.debt.filterIn') },
                      { value: 'done', label: t('sh.debt.filterDone') },
                    ]}
                    value={filter}
                    onChange={setFilter}
                  />
                </Rise>
                {shown.map((debt, index) => (
                  <Rise key={debt.id} index={index + 1}>
                    <DebtSlip
                      debt={debt}
                      onPress={() => {
                        // Clears an error of the list, which would otherwise show up on the page
                        // being opened.
                        writes.setError('');
                        setOpenedId(debt.id);
                      }}
                    />
                  </Rise>
                ))}
                {first && (
                  <Rise index={Math.min(shown.length + 1, 8)}>
                    <Cue debt={first} />
                  </Rise>
                )}
              </>
            )}
            <View style={styles.buttons}>
              <Button
                size="lg"
                label={t('sh.debt.addShort')}
                disabled={writes.busy}
                onPress={() => show('add')}
                beside
              />
              <Button
                size="lg"
                variant="secondary"
                label={t('sh.debt.repayShort')}
                disabled={writes.busy || !first}
                onPress={openRepayEntry}
                beside
              />
            </View>
          </>
        )}
      </Listing>
    </Sheet>
  );
}

/**
 * Serves both a debt and what was said. Without either, or without a direction, it falls back to
 * the title for paying back, which is harmless while the paper is hidden.
 */
const panelOf = (money?: { direction?: Debt['direction'] | null }) =>
  money?.direction === 'in' ? 'sh.debt.receivePanel' : 'sh.debt.repayPanel';

/** Whether money that was repaid was owed with this debt: by its side and by whom it names. */
function isMeant({ direction, debtor }: Debt, { hint, direction: way }: ToldMoney): boolean {
  // Lower case on both sides, so that the comparison doesn't depend on how the name was written.
  const [name, said] = [debtor.toLowerCase(), (hint ?? '').toLowerCase()];
  // Either name may contain the other: "my landlord" finds the debtor "Landlord", and "wei" finds
  // "Wei Ling". A direction that wasn't said fits both sides, but one that was said has to be the
  // debt's own.
  return (!way || way === direction) && (name.includes(said) || said.includes(name));
}

const styles = themedStyles((t) => ({
  block: { gap: t.space.md },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
}));
