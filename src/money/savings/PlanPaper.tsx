/*
 * Shows one plan in full and leads the user through what can be done with it. The paper has three
 * faces: the edit form, a question to confirm, or the facts with their buttons. `begun` picks the
 * face and remembers the plan as it stood when the step began, while `plan` follows the list.
 * Buttons go through begin, which looks at running writes and the connection first; a confirmed
 * question goes to onStep and an edit to onEdit. The writes themselves are the parent's.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { SavingChanges, SavingPlan } from '../../../contract/money';
import { money } from '../../core/money';
import { isOnline, useOnline } from '../../core/net/connection';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { dayText } from '../../i18n/days';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { DetailField } from '../../ui/kit/DetailField';
import { Pocket } from '../../ui/kit/Pocket';
import { Banner } from '../../ui/listing/Banner';
import { ChoiceRow } from '../../ui/listing/ChoiceRow';
import { FormFoot } from '../../ui/listing/FormFoot';
import { RedStamp } from '../../ui/listing/RedStamp';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { EditPlan } from './EditPlan';
import { Progress, StatusTag } from './Progress';
import { cadenceText, methodText, savedText, thisPeriodText } from './planText';
import { Records } from './Records';

/** What the user is asked before it is done. */
export type Step = 'checkin' | 'pause' | 'delete';

interface PlanPaperProps {
  /**
   * May be replaced by a newer state while the paper is open; `begun.seen` keeps the older one for
   * comparison.
   */
  plan: SavingPlan;
  /** The user came to save this period. */
  asksAtOnce: boolean;
  writes: SheetWrites;
  /**
   * 'resume' comes straight from its button, without a question, and so is not a Step.
   */
  onStep: (step: Step | 'resume') => void;
  /** `onNewer` gets the plan where somebody else has changed the same since it was seen. */
  onEdit: (
    seen: SavingPlan,
    changes: SavingChanges,
    onNewer: (newer: SavingPlan) => void,
  ) => Promise<boolean>;
}

/** One plan in full, and what can be done about it. */
export function PlanPaper({ plan, asksAtOnce, writes, onStep, onEdit }: PlanPaperProps) {
  const t = useT();
  // For drawing the buttons; begin asks isOnline() again at the press, as the connection may have
  // changed since the last render.
  const online = useOnline();
  // The first value counts on mounting alone, so a later change of asksAtOnce does nothing until
  // the parent mounts the paper anew. `what` and `seen` are set together, so a step keeps the plan
  // it was begun on.
  const [begun, setBegun] = useState({
    what: (asksAtOnce ? 'checkin' : null) as Step | 'edit' | null,
    seen: plan,
  });
  // Once a period is saved, also by somebody else, the question about it has its answer.
  const isAnswered = begun.what === 'checkin' && begun.seen.savedPeriods !== plan.savedPeriods;
  // Worked out on each render, with no state to reset: begun at savedPeriods 4, the check-in
  // question goes away as soon as the plan arrives with 5. The pause and delete questions and the
  // edit form are not closed by this.
  const open = isAnswered ? null : begun.what;
  // Records is mounted only while this is true, so its read waits until the user unfolds the list.
  const [listing, setListing] = useState(false);
  const [edited, setEdited] = useState(false);
  // Neither done nor paused; saving a period and pausing are offered in this state alone.
  const isActive = !plan.done && plan.status !== 'paused';

  // Takes the current plan as `seen`, so each new step compares with what is on the paper now.
  const show = (what: typeof open) => setBegun({ what, seen: plan });

  /** The paper hides what the sheet could say. */
  function begin(what: typeof open) {
    // While a write runs, no step may be begun or called off, as its result still belongs to the
    // open one.
    if (writes.busy) return;
    // Online this clears the message of an earlier attempt; offline it says why no step begins.
    writes.setError(isOnline() ? '' : t('sh2.sav.offlineLocked'));
    setEdited(false);
    if (isOnline()) show(what);
  }

  // Takes the place of the whole paper. The form gets begun.seen and not plan, so a change by
  // somebody else does not slip under what the user is typing.
  if (open === 'edit') {
    return (
      <EditPlan
        plan={begun.seen}
        writes={writes}
        onCancel={() => begin(null)}
        onSave={async (changes) => {
          // Makes the newer plan the base of the form, so that the next save is compared with that
          // one.
          const takeOver = (newer: SavingPlan) => setBegun({ what: 'edit', seen: newer });
          // Without success the form stays open with its step unchanged.
          if (!(await onEdit(begun.seen, changes, takeOver))) return;
          setEdited(true);
          // Calls show and not begin, because begin would clear the `edited` flag just set and its
          // banner would not appear.
          show(null);
        }}
      />
    );
  }

  // Keyed by Step, so a new step must have its question here. The entries are spread into
  // FormFoot, which takes the button text and `danger` from them.
  const questions = {
    checkin: {
      text: fill(t('sh2.sav.checkinAsk'), { a: thisPeriodText(plan) }),
      save: t('sh2.sav.checkinConfirm'),
    },
    pause: { text: t('sh2.sav.pauseAsk'), save: t('sh2.sav.pauseConfirm'), danger: true },
    delete: { text: t('sh2.sav.deleteAsk'), save: t('sh2.sav.deleteConfirm'), danger: true },
  };
  // 'edit' has returned above, so `open` is a Step or null here; null gives no question and the
  // facts are shown.
  const question = open && questions[open];

  // The error banner belongs to the facts alone; beside a question FormFoot has `writes` itself.
  // Resuming has no question, so its button shows the running write and a failure lands in that
  // banner.
  return (
    <>
      <View style={styles.head}>
        <Text style={textStyles.text}>{methodText(plan)}</Text>
        <StatusTag plan={plan} />
      </View>
      <Text style={styles.saved}>{money(plan.savedAmount)}</Text>
      <Text style={textStyles.text}>{savedText(plan)}</Text>
      <Progress plan={plan} />
      {question ? (
        <>
          <Text style={textStyles.text}>{question.text}</Text>
          <FormFoot
            {...question}
            writes={writes}
            cancel={t('sh2.sav.cancel2')}
            onCancel={() => begin(null)}
            onSave={() => open && onStep(open)}
          />
        </>
      ) : (
        <>
          <Pocket stitch={false}>
            {factsOf(plan, t).map((fact, index, facts) => (
              <DetailField key={fact.k} {...fact} last={index === facts.length - 1} />
            ))}
          </Pocket>
          {writes.error ? <Banner tone="danger" text={writes.error} /> : null}
          {edited && <Banner tone="ok" text={t('sh2.sav.editOk')} />}
          {plan.done && (
            <View style={styles.stamp}>
              <RedStamp text={t('sh2.sav.tagDone')} />
            </View>
          )}
          {isActive && !plan.dueNow && (
            <Text style={textStyles.text}>
              {fill(t('sh2.sav.nextBegins'), { d: dayText(plan.nextDueAt.slice(0, 10)) })}
            </Text>
          )}
          {isActive && plan.dueNow && (
            <Button
              block
              size="lg"
              label={t('sh2.sav.checkin')}
              disabled={writes.busy || !online}
              onPress={() => begin('checkin')}
            />
          )}
          {!plan.done && plan.status === 'paused' && (
            <>
              <Button
                block
                size="lg"
                label={t(writes.busy ? 'sh2.sav.resuming' : 'sh2.sav.resume')}
                loading={writes.busy}
                disabled={!online}
                onPress={() => onStep('resume')}
              />
              <Text style={textStyles.foot}>{t('sh2.sav.resumeHint')}</Text>
            </>
          )}
          <ChoiceRow
            label={t('sh2.sav.records')}
            expanded={listing}
            onPress={() => setListing(!listing)}
          />
          {listing && <Records planId={plan.id} />}
          <ChoiceRow
            label={t('sh2.sav.edit')}
            disabled={!online || writes.busy}
            onPress={() => begin('edit')}
          />
          {isActive && (
            <ChoiceRow
              label={t('sh2.sav.pause')}
              hint={t('sh2.sav.pauseDesc')}
              disabled={!online || writes.busy}
              onPress={() => begin('pause')}
            />
          )}
          <ChoiceRow
            danger
            label={t('sh2.sav.delete')}
            disabled={!online || writes.busy}
            onPress={() => begin('delete')}
          />
        </>
      )}
    </>
  );
}

/**
 * Lists label and value pairs for DetailField. The label doubles as the React key, so no two may
 * read the same. It takes `t` as an argument, being a plain function and not a component.
 */
function factsOf(plan: SavingPlan, t: (key: string) => string) {
  const { engine, totalPeriods, remainAmount, remainPeriods, nextDueAt, startDate } = plan;
  // null stands for a plan without an end, the same test that Progress uses.
  const length =
    totalPeriods === null
      ? t('sh2.sav.methodOpen')
      : fill(t('sh2.sav.methodTotal'), { n: totalPeriods });
  // A null remainder drops its line, but 0 keeps it, since the test is for null and not for falsy.
  // Dates are cut to ten characters: '2030-03-01T08:00' shows as '2030-03-01'.
  return [
    {
      k: t(engine === 'C' ? 'sh2.sav.thisPeriodLabel' : 'sh2.sav.perPeriodLabel'),
      v: thisPeriodText(plan),
    },
    ...(remainAmount === null ? [] : [{ k: t('sh2.sav.remain'), v: money(remainAmount) }]),
    ...(remainPeriods === null
      ? []
      : [{ k: t('sh2.sav.remainP'), v: remainPeriods + t('sh2.sav.periodUnit') }]),
    { k: t('sh2.sav.fieldMethod'), v: `${cadenceText(plan)} · ${length}` },
    { k: t('sh2.sav.fieldNext'), v: nextDueAt.slice(0, 10) },
    { k: t('sh2.sav.fieldStart'), v: startDate.slice(0, 10) },
    {
      k: t('sh2.sav.fieldWho'),
      v: t(plan.visibility === 'private' ? 'sh2.sav.tagPrivate' : 'sh2.sav.whoFamily'),
    },
  ];
}

const styles = themedStyles((t) => ({
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: t.space.sm },
  stamp: { alignSelf: 'center', padding: t.space.sm },
  saved: { fontFamily: t.font.display, fontSize: 34, lineHeight: 42, color: t.text },
}));
