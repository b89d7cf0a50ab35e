/*
 * Lists the purchases that are paid off by card and lets the user add a plan, pay a period or
 * delete a plan. The outer component reads plans and cards; the inner one exists while the sheet
 * is visible and holds a single `paper` state that decides which paper lies over the list. Every
 * change goes through `save`, which needs a connection, and a paper closes once its write has
 * succeeded. An error shows inside the open paper, or on the list when there is none.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { CreditCard, Installment, NewInstallment } from '../../../contract/money';
import { dayStr } from '../../core/dates';
import { feedback } from '../../core/feedback';
import { messageOf } from '../../core/net/apiError';
import { isOnline, useOnline } from '../../core/net/connection';
import { type Reading, useRead } from '../../core/net/useRead';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Button } from '../../ui/kit/Button';
import { Sheet } from '../../ui/kit/Sheet';
import { AskPaper } from '../../ui/listing/AskPaper';
import { ChoiceRow } from '../../ui/listing/ChoiceRow';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { EmptyPoseBlock } from '../../ui/mascot/EmptyPoseBlock';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { fetchCards } from '../cards/service';
import { AddInstallment } from './AddInstallment';
import { PayPeriod } from './PayPeriod';
import { PlanCard } from './PlanCard';
import { nameOf, nextPeriod, receiptOf } from './planFacts';
import { createInstallment, deleteInstallment, fetchInstallments, payInstallment } from './service';

interface InstallmentSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
  /** Leads to the credit cards, one of which is needed first. */
  onGoCards?: () => void;
}

/** Purchases that are paid with a card period by period. */
export function InstallmentSheet(props: InstallmentSheetProps) {
  const { visible, onUnauthorized } = props;
  // Both reads sit above `Plans`, so hiding the sheet doesn't take them away with it. As hooks
  // they have to run before the check on `visible`.
  const list = useSheetRead(fetchInstallments, props, { kept: true });
  const cards = useRead(fetchCards, { wanted: visible, kept: true, onUnauthorized });
  // `Plans` is unmounted when the sheet hides, so the next opening starts without a paper.
  return visible && <Plans {...props} list={list} cards={cards} />;
}

/** What lies over the plans: a new one, or what is done with one. */
type Paper = 'new' | { id: Installment['id']; step: 'pay' | 'more' | 'delete' };

/**
 * Both readings are handed down whole, since errors and reloading are dealt with below as well as
 * the data.
 */
interface PlansProps extends InstallmentSheetProps {
  list: Reading<Installment[]>;
  cards: Reading<CreditCard[]>;
}

function Plans({ list, cards, ...props }: PlansProps) {
  const t = useT();
  const online = useOnline();
  const writes = useSheetWrites(props, t('sh.inst.offlineLocked'));
  // One value for all papers, so opening one replaces another, as when "more" leads on to "pay" or
  // "delete".
  const [paper, setPaper] = useState<Paper | null>(null);
  // `typeof null` is "object" too, so null passes through as null; "new" is a string and also ends
  // up as null.
  const over = typeof paper === 'object' ? paper : null;
  // Looked up by id at each render, so an open paper shows the plan as it was last read. If the
  // plan has left the list this is undefined, and its paper disappears.
  const opened = list.data?.find(({ id }) => id === over?.id);
  // False while the cards are loading, when there are none, and after a failed read even if there
  // is older data.
  const canAdd = !cards.error && (cards.data?.length ?? 0) > 0;

  const close = () => setPaper(null);
  // The user's way out of any paper. It does nothing during a write, and clears the error first,
  // which would otherwise move from the paper onto the list.
  function leave() {
    if (writes.busy) return;
    writes.setError('');
    close();
  }
  const open = (what: Paper) => writes.begin(() => setPaper(what));

  /** What is written from within a paper is refused there. */
  function save<T>(write: () => Promise<T>, done: string | ((written: T) => string)) {
    // Asks for the connection at the moment of the tap; `online` above dates from the last render.
    if (isOnline()) void writes.save(write, done);
    else writes.setError(t('sh.inst.offlineLocked'));
  }

  const add = (plan: NewInstallment) =>
    save(async () => {
      // If this throws, the lines after it are skipped: the form stays open with what was typed,
      // ready for another try.
      await createInstallment(plan);
      feedback('success');
      close();
    }, t('sh.inst.recorded'));

  // Takes the period's number from the caller and doesn't count it again here, so a second try
  // from the same paper names the same period.
  const pay = ({ id }: Installment, record_date: string, period_no: number) =>
    save(
      async () => {
        await payInstallment(id, { record_date, period_no });
        feedback('success');
        // Closed before the plans are read again, so the user doesn't wait in front of a paper
        // whose work is done.
        close();
        // Without the new figures there is no receipt, but the period is paid.
        const plans = await fetchInstallments().catch(() => []);
        // Undefined when the reading failed or the plan is no longer listed; the message is then
        // empty.
        return plans.find((plan) => plan.id === id);
      },
      (plan) => (plan ? receiptOf(plan) : ''),
    );

  const remove = ({ id }: Installment) =>
    save(async () => {
      await deleteInstallment(id);
      // Comes after the deletion, so a refusal is still read beside the question.
      close();
    }, t('sh.inst.deletedMsg'));

  // Made once and placed in both the empty and the filled list. Without a usable card it is false,
  // which React draws as nothing.
  const addButton = canAdd && (
    <Button
      block
      size="lg"
      label={t('sh.inst.add')}
      disabled={!online || writes.busy}
      onPress={() => open('new')}
    />
  );

  // The papers stay in the tree with `visible` switched, but their contents are mounted only for
  // their own step. That way a form or a chosen day starts afresh each time. The listing gets an
  // empty error while a paper is open, so a refusal isn't shown twice.
  return (
    <Sheet
      visible
      title={t('sh.inst.title')}
      subtitle={t('sh.inst.sub')}
      onClose={props.onClose}
      overlay={
        <>
          <BottomPaper
            visible={opened !== undefined && over?.step === 'pay'}
            title={t('sh.inst.paySheetTitle')}
            onClose={leave}
          >
            {opened && over?.step === 'pay' && (
              <PayPeriod
                plan={opened}
                writes={writes}
                onCancel={leave}
                onPay={(day, period) => pay(opened, day, period)}
              />
            )}
          </BottomPaper>
          <BottomPaper
            visible={opened !== undefined && over?.step === 'more'}
            title={opened && nameOf(opened)}
            onClose={leave}
          >
            {opened && over?.step === 'more' && (
              <>
                {opened.paid_months < opened.months && (
                  <ChoiceRow
                    label={t('sh.inst.payWithDate')}
                    disabled={writes.busy}
                    onPress={() => open({ id: opened.id, step: 'pay' })}
                  />
                )}
                {opened.months - opened.paid_months === 1 && (
                  <ChoiceRow
                    label={t('sh.inst.payLast')}
                    disabled={writes.busy}
                    onPress={() => {
                      // No paper is needed for the last period, so this one goes at once, and a
                      // refusal then appears on the list. The `close` inside `pay` runs later and
                      // changes nothing if no other paper was opened.
                      close();
                      // Today's day, and the first period that isn't marked as paid.
                      pay(opened, dayStr(0), nextPeriod(opened));
                    }}
                  />
                )}
                <ChoiceRow
                  danger
                  label={t('sh.inst.deleteLink')}
                  disabled={writes.busy}
                  onPress={() => open({ id: opened.id, step: 'delete' })}
                />
              </>
            )}
          </BottomPaper>
          <AskPaper
            question={
              opened &&
              over?.step === 'delete' && {
                title: t('sh.inst.deleteTitle'),
                body: fill(t('sh.inst.deleteBody'), { name: nameOf(opened) }),
                cancel: t('sh.inst.cancel'),
                save: t('sh.inst.deleteConfirm'),
                // `opened` is the plan named in the question, so what is deleted is what the user
                // was asked about.
                onSave: () => remove(opened),
                disabled: !online,
              }
            }
            writes={writes}
            onCancel={leave}
          />
          <BottomPaper visible={paper === 'new'} title={t('sh.inst.add')} onClose={leave}>
            {paper === 'new' && canAdd && (
              <AddInstallment
                cards={cards.data ?? []}
                writes={writes}
                onCancel={leave}
                onSubmit={add}
              />
            )}
          </BottomPaper>
        </>
      }
    >
      <Listing
        list={list}
        tip={writes.tip}
        error={paper ? '' : writes.error}
        offline={t('sh.inst.offline')}
        failed={t('sh.common.loadFailed')}
      >
        {(plans) =>
          plans.length === 0 ? (
            <>
              <EmptyPoseBlock
                pose="spread"
                size={96}
                text={t('sh.inst.emptyTitle')}
                sub={t('sh.inst.emptyHint')}
              />
              {addButton}
            </>
          ) : (
            <>
              {addButton}
              {plans.map((plan) => (
                <PlanCard
                  key={plan.id}
                  plan={plan}
                  disabled={writes.busy}
                  onPay={() => open({ id: plan.id, step: 'pay' })}
                  onMore={() => open({ id: plan.id, step: 'more' })}
                />
              ))}
            </>
          )
        }
      </Listing>
      {cards.error ? (
        <Card style={styles.note}>
          <Text style={textStyles.text}>{t('sh.inst.cardsFailed')}</Text>
          <Text style={textStyles.text}>{messageOf(cards.error, t('sh.common.loadFailed'))}</Text>
          <Button
            size="sm"
            variant="secondary"
            label={t('sh.common.retry')}
            onPress={() => void cards.reload()}
          />
        </Card>
      ) : (
        cards.data?.length === 0 && (
          <Card style={styles.note}>
            <Text style={textStyles.text}>{t('sh.inst.needCardTitle')}</Text>
            {props.onGoCards && (
              <Button
                block
                variant="secondary"
                label={t('sh.inst.goCards')}
                onPress={props.onGoCards}
              />
            )}
          </Card>
        )
      )}
      <Text style={textStyles.foot}>{t('sh.inst.foot')}</Text>
    </Sheet>
  );
}

const styles = themedStyles((t) => ({ note: { gap: t.space.md } }));
