/*
 * Lists the goals, opens one on a paper at the bottom, and edits or adds one on a page pushed over
 * the list. GoalSheet owns the reading and mounts Goals only while visible, so the state in Goals
 * begins anew with each opening. openedId drives the paper and target the form, and open() clears
 * the first before setting the second. The writes go through one useSheetWrites, so busy and error
 * are shared, and the error has to be cleared when moving between views. A pending command can
 * open the form by itself.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { Goal } from '../../../contract/money';
import { ClosedFeature } from '../../core/net/closedFeature';
import { unlessNewer } from '../../core/net/unlessNewer';
import { useFresh } from '../../core/net/useFresh';
import type { Reading } from '../../core/net/useRead';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { readOf } from '../../family/gate';
import { fill, useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Button } from '../../ui/kit/Button';
import { Pocket } from '../../ui/kit/Pocket';
import { PressableScale } from '../../ui/kit/PressableScale';
import { PushPage } from '../../ui/kit/PushPage';
import { Rise } from '../../ui/kit/Rise';
import { Sheet } from '../../ui/kit/Sheet';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { themedStyles } from '../../ui/theme/tokens';
import { takePendingPageCommand } from '../../understand/pageCommand';
import { GoalCard } from './GoalCard';
import { GoalForm } from './GoalForm';
import { GoalPaper } from './GoalPaper';
import { draftOf, fieldsOf } from './goalForm';
import { useMilestone } from './milestone';
import { addGoal, closeGoal, fetchGoals, updateGoal } from './service';

interface GoalSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/**
 * Defined outside the component so that useSheetRead gets the same function at each render.
 */
const readGoals = () => readOf('goals', fetchGoals);

/** What the family saves for. */
export function GoalSheet(props: GoalSheetProps) {
  // Stands before the test for visible, as a hook has to run at each render. The reading belongs
  // to GoalSheet and not to Goals, which goes away on closing.
  const list = useSheetRead(readGoals, props, { kept: true });
  return props.visible && <Goals {...props} list={list} />;
}

/** What the form is for. */
type Target = Goal | 'new';

function Goals({ list, ...props }: GoalSheetProps & { list: Reading<Goal[]> }) {
  const t = useT();
  const writes = useSheetWrites(props);
  const reached = useMilestone(list.data);
  // Only the id is kept, so the paper shows the goal as the latest reading has it. If the goal is
  // gone from the list, opened is undefined and the paper closes.
  const [openedId, setOpenedId] = useState<Goal['id'] | null>(null);
  // Holds the goal itself, unlike openedId: a new reading of the list doesn't change it, so save()
  // can tell from it what the goal held when the form began.
  const [target, setTarget] = useState<Target | null>(null);
  // Passed as a function so that the command is taken once on mounting, not at each render.
  const [told, setTold] = useState(() => takePendingPageCommand('goals'));
  const goals = list.data ?? [];
  const opened = goals.find(({ id }) => id === openedId);
  // Takes the add button away; the error itself reaches Listing within list.
  const isClosed = list.error instanceof ClosedFeature;

  // 给旅行目标存500 speaks of a goal that is there, or of one to be set.
  useFresh(list, told !== null && target === null && !writes.busy, (known) => {
    const hint = told?.hint;
    // The first title that matches the hint is edited: "旅行" finds "旅行基金", and "旅行目标" finds "旅行",
    // as isAbout looks both ways. No hint, or no match, begins a new goal.
    setTarget((hint && known.find(({ title }) => isAbout(title, hint))) || 'new');
  });

  function leavePaper() {
    // Closing is refused during a write, whose callback closes the paper itself when it succeeds.
    if (writes.busy) return;
    writes.setError('');
    setOpenedId(null);
  }
  function leaveForm() {
    if (writes.busy) return;
    writes.setError('');
    setTarget(null);
    // Has to go along with target: told left in place with target null would meet the condition
    // given to useFresh again, which could reopen the form.
    setTold(null);
  }
  function open(goal: Target) {
    writes.setError('');
    // The paper gives way to the form, so leaving the form leads back to the list.
    setOpenedId(null);
    setTarget(goal);
  }

  const save = (draft: ReturnType<typeof draftOf>) =>
    void writes.save(
      async () => {
        if (target === 'new') await addGoal(draft);
        else if (target) {
          // Takes the same path as the form's draft, so both have one shape, but without told: a
          // sum that was only said must not pass for what the goal held.
          const seen = draftOf(fieldsOf(target, null));
          // unlessNewer also gets setTarget, through which it can put another goal into the form.
          await unlessNewer(() => updateGoal(target.id, draft, seen), setTarget);
        }
        // Reached only when the write before it didn't throw. A failure skips these lines, so the
        // form stays open with its target and told.
        told?.onStored?.();
        setTold(null);
        setTarget(null);
      },
      t(target === 'new' ? 'sh.goal.created' : 'sh.goal.updated'),
    );

  const leave = ({ id }: Goal, how: 'done' | 'dropped') =>
    void writes.save(
      async () => {
        // Awaited first, so a goal that couldn't be closed keeps its paper open.
        await closeGoal(id, how);
        setOpenedId(null);
      },
      t(how === 'done' ? 'sh.goal.taken' : 'sh.goal.dropped'),
    );

  // Of 5 goals with 2 done, a is 3 and b is 2; the subtitle and the summary above the cards use
  // the same pair.
  const underway = goals.filter(({ done }) => !done).length;
  const counts = { a: underway, b: goals.length - underway };

  // visible is fixed to true because GoalSheet unmounts Goals to hide it. Listing gets the write
  // error only while neither paper nor form is open, as those receive writes themselves.
  return (
    <Sheet
      visible
      title={t('sh.goal.title')}
      subtitle={goals.length > 0 ? fill(t('sh.goal.sub'), counts) : undefined}
      onClose={props.onClose}
      onBack
      right={
        isClosed ? undefined : (
          <Button
            variant="ghost"
            flush="right"
            label="＋"
            accessibilityLabel={t('sh.goal.formAdd')}
            disabled={writes.busy}
            onPress={() => open('new')}
          />
        )
      }
      overlay={
        <>
          <BottomPaper visible={opened !== undefined} title={opened?.title} onClose={leavePaper}>
            {opened && (
              <GoalPaper
                key={opened.id}
                goal={opened}
                writes={writes}
                onEdit={() => open(opened)}
                onLeave={(how) => leave(opened, how)}
              />
            )}
          </BottomPaper>
          <PushPage
            visible={target !== null}
            title={t(target === 'new' ? 'sh.goal.formAdd' : 'sh.goal.formEdit')}
            subtitle={t('sh.goal.formSub')}
            onBack={leaveForm}
          >
            {target && (
              <GoalForm
                goal={target === 'new' ? null : target}
                told={told}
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
        offline={t('sh.common.offline')}
        failed={t('sh.goal.err')}
      >
        {() =>
          goals.length === 0 ? (
            <>
              <EmptyBox size={72} text={t('sh.goal.emptyWall')} />
              <Button block size="lg" label={t('sh.goal.formAdd')} onPress={() => open('new')} />
            </>
          ) : (
            <>
              {reached && <Milestone goal={reached} onPress={() => setOpenedId(reached.id)} />}
              <Rise>
                <Overview underway={counts.a} done={counts.b} />
              </Rise>
              {goals.map((goal, index) => (
                <Rise key={goal.id} index={index + 1}>
                  <GoalCard
                    goal={goal}
                    onPress={() => {
                      // Clears an error left by an earlier write; GoalPaper would show it as its
                      // own.
                      writes.setError('');
                      setOpenedId(goal.id);
                    }}
                  />
                </Rise>
              ))}
            </>
          )
        }
      </Listing>
    </Sheet>
  );
}

/** Whether a goal is the one that was said, in as many or fewer words. */
const isAbout = (title: string, hint: string) =>
  title.toLowerCase().includes(hint.toLowerCase()) || hint.includes(title);

/**
 * The goal comes from useMilestone, but a press only sets its id, so the paper opens only if the
 * list still holds that goal.
 */
function Milestone({ goal, onPress }: { goal: Goal; onPress: () => void }) {
  const t = useT();
  return (
    <PressableScale
      accessibilityLabel={t('sh.goal.milestoneA11y')}
      onPress={onPress}
      style={styles.milestone}
    >
      <PemmoSvg size={48} state="happy" dropShadow={false} />
      <Text numberOfLines={2} style={styles.news}>
        {t('sh.goal.milestonePre') + goal.title + t('sh.goal.milestonePost')}
      </Text>
    </PressableScale>
  );
}

function Overview({ underway, done }: { underway: number; done: number }) {
  const t = useT();
  return (
    <Pocket>
      <View style={styles.overview}>
        <View style={styles.texts}>
          <Text style={textStyles.text}>{t('sh.goal.overviewEyebrow')}</Text>
          <Text style={styles.unit}>
            <Text style={styles.count}>{underway}</Text>
            {` ${t('sh.goal.inProgressUnit').trim()}`}
          </Text>
          <Text style={textStyles.text}>
            {`${fill(t('sh.goal.doneCount'), { n: done })} · ${t('sh.goal.overviewLine')}`}
          </Text>
        </View>
        <PemmoSvg size={56} state="normal" dropShadow={false} />
      </View>
    </Pocket>
  );
}

/**
 * news and texts fill the width beside the mascot, so long words wrap instead of pushing it out.
 */
const styles = themedStyles((t) => ({
  milestone: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    padding: t.space.md,
    borderRadius: t.radiusCard,
    backgroundColor: t.primarySoft,
  },
  news: {
    flex: 1,
    fontSize: t.font.md,
    lineHeight: 22,
    fontWeight: t.weight.medium,
    color: t.text,
  },
  overview: { flexDirection: 'row', alignItems: 'center', gap: t.space.md, padding: t.space.lg },
  texts: { flex: 1, gap: t.space.xs },
  count: { fontFamily: t.font.display, fontSize: 34, lineHeight: 42, color: t.text },
  unit: { fontSize: t.font.md, color: t.textSub },
}));
