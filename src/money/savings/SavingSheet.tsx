/*
 * Runs the savings sheet: reads the plans, lists them, and carries out what the user does to them.
 * Jars holds which plan is open and whether a new one is being added; the paper and the form lie
 * over the list as overlays and report back through callbacks. Writes go through one
 * useSheetWrites object, so its busy state and error are shared by list, paper and form. That is
 * why the error is cleared on opening and leaving, and shown in one place at a time.
 */
import { useState } from 'react';
import type { SavingDraft, SavingPlan } from '../../../contract/money';
import { ClosedFeature } from '../../core/net/closedFeature';
import { unlessNewer } from '../../core/net/unlessNewer';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { readOf } from '../../family/gate';
import { useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Button } from '../../ui/kit/Button';
import { PushPage } from '../../ui/kit/PushPage';
import { Sheet } from '../../ui/kit/Sheet';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Group } from '../../ui/listing/Group';
import { Listing } from '../../ui/listing/Listing';
import { AddSaving } from './AddSaving';
import { HeadCard } from './HeadCard';
import { Jar } from './Jar';
import { JarRow } from './JarRow';
import { PlanPaper, type Step } from './PlanPaper';
import {
  checkinSaving,
  createSaving,
  deleteSaving,
  fetchSavings,
  switchSaving,
  updateSaving,
} from './service';
import { headingOf, shelfOf, subtitleOf } from './shelf';

interface SavingSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** Jars into which the family puts money period by period. It books nothing. */
export const SavingSheet = (props: SavingSheetProps) => props.visible && <Jars {...props} />;

/**
 * Defined outside the component, so useSheetRead is given the same function on each render.
 */
const readSavings = () => readOf('savings', fetchSavings);

/**
 * What each confirmed step writes, and the key of the text shown when it succeeded. `write` gets
 * the whole plan: checkin passes it on as it is, the others pick out the id.
 */
const STEPS = {
  checkin: { write: checkinSaving, done: 'sh2.sav.checkinOk' },
  resume: {
    write: ({ id }: SavingPlan) => switchSaving(id, 'active'),
    done: 'sh2.sav.resumeOk',
  },
  pause: {
    write: ({ id }: SavingPlan) => switchSaving(id, 'paused'),
    done: 'sh2.sav.pauseOk',
  },
  delete: { write: ({ id }: SavingPlan) => deleteSaving(id), done: 'sh2.sav.deleteOk' },
};

/**
 * Mounted only while the sheet is visible, so each opening starts with no plan open and no form.
 */
function Jars(props: SavingSheetProps) {
  const t = useT();
  const list = useSheetRead(readSavings, props);
  const writes = useSheetWrites(props, t('sh2.sav.offlineLocked'));
  // Keeps the id and not the plan, so the paper follows the list when it is read again. `asks`
  // tells the paper to begin with the check-in question.
  const [opened, setOpened] = useState<{ id: SavingPlan['id']; asks: boolean } | null>(null);
  const [adding, setAdding] = useState(false);
  // Undefined where none is open, and also where the open plan has gone from the list; the paper
  // closes in both cases.
  const plan = list.data?.find(({ id }) => id === opened?.id);

  function open({ id }: SavingPlan, asks: boolean) {
    // An error from an earlier action would otherwise appear on the paper of this plan.
    writes.setError('');
    setOpened({ id, asks });
  }
  function leave() {
    // Paper and form stay while a write runs, so that its outcome is shown where it was begun.
    if (writes.busy) return;
    writes.setError('');
    setOpened(null);
    setAdding(false);
  }

  // Closing is part of the saved action and comes after the write: if that throws, setOpened is
  // not reached and the paper stays open with the error.
  const take = (plan: SavingPlan, step: Step | 'resume') =>
    void writes.save(
      async () => {
        await STEPS[step].write(plan);
        setOpened(null);
      },
      t(STEPS[step].done),
      t('sh2.sav.opFailed'),
    );

  // Closes the form after the write for the same reason as `take`: a failure leaves the user's
  // entries in place.
  const add = (draft: SavingDraft) =>
    void writes.save(
      async () => {
        await createSaving(draft);
        setAdding(false);
      },
      t('sh.saving.created'),
      t('sh2.sav.opFailed'),
    );

  const beginToAdd = () => writes.begin(() => setAdding(true));

  // The paper's key is the plan's id, so another plan starts with fresh state and not with the
  // last one's step. The list shows the error just when neither paper nor form is open, as these
  // show it themselves. A closed feature has no add button.
  return (
    <Sheet
      visible
      title={t('sh.saving.title')}
      subtitle={list.data && subtitleOf(list.data)}
      onClose={props.onClose}
      onBack
      right={
        list.error instanceof ClosedFeature ? undefined : (
          <Button
            variant="ghost"
            flush="right"
            label="＋"
            accessibilityLabel={t('sh2.sav.add')}
            disabled={writes.busy}
            onPress={beginToAdd}
          />
        )
      }
      overlay={
        <>
          <BottomPaper visible={plan !== undefined} title={plan?.title} onClose={leave}>
            {plan && (
              <PlanPaper
                key={plan.id}
                plan={plan}
                asksAtOnce={opened?.asks ?? false}
                writes={writes}
                onStep={(step) => take(plan, step)}
                onEdit={(seen, changes, onNewer) =>
                  writes.save(
                    () => unlessNewer(() => updateSaving(seen, changes), onNewer),
                    t('sh2.sav.editOk'),
                  )
                }
              />
            )}
          </BottomPaper>
          <PushPage
            visible={adding}
            title={t('sh2.sav.addTitle')}
            subtitle={t('sh2.sav.addSub')}
            onBack={leave}
          >
            {adding && <AddSaving writes={writes} onCancel={leave} onSubmit={add} />}
          </PushPage>
        </>
      }
    >
      <Listing
        list={list}
        tip={writes.tip}
        error={opened || adding ? '' : writes.error}
        offline={t('sh2.sav.offline')}
        failed={t('sh2.sav.loadFail')}
      >
        {(plans) => {
          // The head plan is shown twice, large on top and again in the group, which maps over all
          // plans.
          const { head } = shelfOf(plans);
          // The head card opens a due plan with the check-in question at once, while a row opens
          // the same plan without it.
          return plans.length === 0 ? (
            <>
              <EmptyBox
                picture={<Jar size={56} />}
                text={t('sh2.sav.empty')}
                hint={t('sh2.sav.emptyHint')}
              />
              <Button block size="lg" label={t('sh2.sav.add')} onPress={beginToAdd} />
            </>
          ) : (
            <>
              {head && <HeadCard plan={head} onOpen={() => open(head, head.dueNow)} />}
              <Group title={headingOf(plans)}>
                {plans.map((one, index) => (
                  <JarRow
                    key={one.id}
                    plan={one}
                    last={index === plans.length - 1}
                    onPress={() => open(one, false)}
                  />
                ))}
              </Group>
            </>
          );
        }}
      </Listing>
    </Sheet>
  );
}
