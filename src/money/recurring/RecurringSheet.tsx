/*
 * Lists the recurring rules in a sheet and runs the writes on them. The list is split into running
 * and stopped rules; a pressed row goes into `opened` and shows the paper, while `target` holds
 * what the form is for. Paper and form share one `writes` object, and with it the busy flag and
 * the error text. Editing moves a rule from `opened` to `target`. Saving or switching closes its
 * layer only after the awaited request.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { RecurringRule, RecurringRuleDraft } from '../../../contract/money';
import { unlessNewer } from '../../core/net/unlessNewer';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { fill, t as text, useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Button } from '../../ui/kit/Button';
import { PushPage } from '../../ui/kit/PushPage';
import { Sheet } from '../../ui/kit/Sheet';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Group } from '../../ui/listing/Group';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { NextDue } from './NextDue';
import { RuleForm } from './RuleForm';
import { RulePaper } from './RulePaper';
import { RuleRow } from './RuleRow';
import { draftOf, fieldsOf } from './ruleFields';
import { nameOf, shortRun } from './ruleText';
import { createRecurring, fetchRecurring, switchRecurring, updateRecurring } from './service';

interface RecurringSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** What is booked by itself, every month or every week. */
export const RecurringSheet = (props: RecurringSheetProps) => props.visible && <Rules {...props} />;

/**
 * Mounted only while the sheet is visible, so an open paper, a half-filled form and an old error
 * are gone when it is shown again.
 */
function Rules(props: RecurringSheetProps) {
  const t = useT();
  const list = useSheetRead(fetchRecurring, props);
  const writes = useSheetWrites(props, t('sh2.rcycle.offlineLocked'));
  const [opened, setOpened] = useState<RecurringRule | null>(null);
  /** What the form is for. */
  const [target, setTarget] = useState<RecurringRule | 'new' | null>(null);
  const closePaper = () => setOpened(null);
  const closeForm = () => setTarget(null);

  // Until the list has loaded both parts are empty; the subtitle waits for the data, so it doesn't
  // claim 0 rules meanwhile.
  const running = list.data?.filter(({ enabled }) => enabled) ?? [];
  const stopped = list.data?.filter(({ enabled }) => !enabled) ?? [];
  // The first running rule in the order the list arrived; nothing here sorts by date, so the card
  // and the headline depend on that order.
  const [next] = running;

  function leavePaper() {
    // While a switch is under way the paper stays, so that its progress or its error can still be
    // seen there.
    if (writes.busy) return;
    writes.setError('');
    closePaper();
  }

  function leaveForm() {
    writes.setError('');
    closeForm();
  }

  // Serves both new and changed rules, told apart by `target`. The form has already checked the
  // fields that the draft is made of.
  const save = (draft: RecurringRuleDraft) =>
    void writes.save(
      async () => {
        if (target === 'new') await createRecurring(draft);
        else if (target) {
          // The rule as the form got it, sent along with the change. It goes through the same two
          // functions as the draft, so both have the same shape: for a monthly rule type, amount,
          // freq, remark and day_of_month.
          const seen = draftOf(fieldsOf(target));
          // setTarget is handed over so that unlessNewer can put another rule under the open form.
          await unlessNewer(() => updateRecurring(target.id, draft, seen), setTarget);
        }
        // A request that throws skips this line, so the form stays open with what was typed and
        // the user can try again.
        closeForm();
      },
      t('sh2.rcycle.saved'),
      t('sh2.rcycle.createFail'),
    );

  // Sends just the id and the new state. The paper closes after the request; if that throws, it
  // stays open.
  const turn = ({ id }: RecurringRule, enabled: boolean) =>
    void writes.save(
      async () => {
        await switchRecurring(id, enabled);
        closePaper();
      },
      t(enabled ? 'sh2.rcycle.resumed' : 'sh2.rcycle.stopped'),
    );

  const rowsOf = (rules: readonly RecurringRule[]) =>
    rules.map((rule, index) => (
      <RuleRow
        key={rule.id}
        rule={rule}
        last={index === rules.length - 1}
        onPress={() => {
          // The paper shows the shared error text, so one left by an earlier write has to go
          // before it opens.
          writes.setError('');
          setOpened(rule);
        }}
      />
    ));

  // A write's error is shown where the user is: the list gets it only while neither paper nor form
  // is open.
  return (
    <Sheet
      visible
      title={t('sh2.rcycle.title')}
      subtitle={list.data && headLine(running)}
      onClose={props.onClose}
      onBack
      right={
        <Button
          variant="ghost"
          label="＋"
          accessibilityLabel={t('sh2.rcycle.addA11y')}
          disabled={writes.busy}
          onPress={() => writes.begin(() => setTarget('new'))}
          flush="right"
        />
      }
      overlay={
        <>
          <BottomPaper
            visible={opened !== null}
            title={opened ? nameOf(opened) : undefined}
            onClose={leavePaper}
          >
            {opened && (
              <RulePaper
                rule={opened}
                writes={writes}
                onEdit={() => {
                  // Closing first does no harm: `opened` is still this render's rule on the next
                  // line, though its state is being set to null.
                  closePaper();
                  setTarget(opened);
                }}
                onSwitch={(enabled) => turn(opened, enabled)}
              />
            )}
          </BottomPaper>
          <PushPage
            visible={target !== null}
            title={t(target === 'new' ? 'sh2.rcycle.createTitle' : 'sh2.rcycle.editTitle')}
            subtitle={t('sh2.rcycle.formSub')}
            onBack={leaveForm}
          >
            {target && (
              <RuleForm
                rule={target === 'new' ? null : target}
                writes={writes}
                onCancel={leaveForm}
                onSubmit={save}
              />
            )}
          </PushPage>
        </>
      }
    >
      <Listing
        list={list}
        tip={writes.tip}
        error={opened || target ? '' : writes.error}
        offline={t('sh2.rcycle.offline')}
        failed={t('sh2.rcycle.loadFail')}
      >
        {(rules) => (
          <>
            {next && <NextDue next={next} running={running} />}
            {rules.length === 0 && <EmptyBox size={72} text={t('sh2.rcycle.empty')} />}
            {rules.length > 0 && !next && (
              <Text style={textStyles.text}>{t('sh2.rcycle.allStopped')}</Text>
            )}
            {running.length > 0 && (
              <Group title={fill(t('sh2.rcycle.sectionOn'), { n: running.length })}>
                {rowsOf(running)}
              </Group>
            )}
            {stopped.length > 0 && (
              <Group title={t('sh2.rcycle.sectionOff')} aside={t('sh2.rcycle.sectionOffNote')}>
                {rowsOf(stopped)}
              </Group>
            )}
          </>
        )}
      </Listing>
    </Sheet>
  );
}

/**
 * Takes the texts from the plain `t` import, since this is no component and can't use the hook.
 */
function headLine(running: readonly RecurringRule[]): string {
  const [next] = running;
  const n = running.length;
  // No first rule means that none runs, so n is 0 here and there is no date to name.
  if (!next) return fill(text('sh2.rcycle.subNoNext'), { n });
  // Three running rules, the first on 2026-04-05, fill in n = 3 and d = "04-05".
  return fill(text('sh2.rcycle.sub'), { n, d: shortRun(next.next_run_at) });
}
