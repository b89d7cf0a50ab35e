/*
 * Shows the user's groups in running and ended sections and lets them create, join or open one. A
 * single writes object serves both forms, so one busy flag and one error cover them. Creating
 * leads from the form paper to the founded paper and then either back to the list, where the new
 * row stands out for a moment, or into the detail sheet. Joining closes its paper and leaves a
 * message. The detail sheet is mounted beside the list and is steered by openId alone.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import type { Group } from '../../../contract/groups';
import { money } from '../../core/money';
import { useOnline } from '../../core/net/connection';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Button } from '../../ui/kit/Button';
import { Sheet } from '../../ui/kit/Sheet';
import { Group as Rows } from '../../ui/listing/Group';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { EmptyPoseBlock } from '../../ui/mascot/EmptyPoseBlock';
import { themedStyles } from '../../ui/theme/tokens';
import { readOf } from '../gate';
import { CreateGroup } from './CreateGroup';
import { GroupDetailSheet } from './detail/GroupDetailSheet';
import { Founded, type NewGroup } from './Founded';
import { GroupRow } from './GroupRow';
import { JoinGroup } from './JoinGroup';
import { createGroup, fetchGroups, fetchMyAdvance, joinGroup } from './service';

interface GroupSheetProps extends SheetHost {
  /**
   * While this is false Groups isn't mounted at all, so its state is dropped on closing and each
   * opening starts afresh.
   */
  visible: boolean;
  onClose: () => void;
  /** The way into a new group that the sheet was opened for. */
  initialPaper?: NewGroupPaper;
}

/**
 * Also the type of the paper state in Groups, where null stands for no paper.
 */
export type NewGroupPaper = 'create' | 'join';

/** The groups with which the user splits costs, and the ways into a new one. */
export const GroupSheet = (props: GroupSheetProps) => props.visible && <Groups {...props} />;

/**
 * Reads the list first and the advance after it. A failure of the list rejects the whole read,
 * while a failure of the advance only turns it into null.
 */
async function readGroups() {
  const { items } = await readOf('groups', () => fetchGroups());
  // Without this figure the list is as good.
  const advance = await fetchMyAdvance().catch(() => null);
  // Null hides the advance block. An amount of 0 is still a figure and is shown.
  return { groups: items, advance: advance?.amount ?? null };
}

/**
 * Both conditions must hold: an open group that the user has left counts as ended, and so does a
 * revoked one in which they are still a member. A draft is running.
 */
const isRunning = ({ myStatus, status }: Group) => myStatus !== 'left' && status !== 'revoked';

/** So long the row of a new group stands out. */
const FRESH_MS = 1600;

/**
 * Holds the state behind GroupSheet. It is a component of its own so that the hooks run only while
 * the sheet is visible.
 */
function Groups(props: GroupSheetProps) {
  const t = useT();
  const online = useOnline();
  const list = useSheetRead(readGroups, props);
  const writes = useSheetWrites(props, t('ms.gdet.offlineLocked'));
  // The prop is taken only on mounting. A later change of initialPaper doesn't open another paper
  // until the sheet has been closed and opened again.
  const [paper, setPaper] = useState(props.initialPaper ?? null);
  // The group just created, kept while its success paper is open.
  const [founded, setFounded] = useState<NewGroup | null>(null);
  const [freshId, setFreshId] = useState<Group['id'] | null>(null);
  // The group whose detail sheet is open. Null keeps that sheet closed.
  const [openId, setOpenId] = useState<Group['id'] | null>(null);

  // Takes the highlight away after FRESH_MS. If another group becomes fresh within that time, the
  // cleanup cancels the old timer, so the new row gets its full 1600 ms. The cleanup also runs on
  // unmounting.
  useEffect(() => {
    if (freshId === null) return;
    const fade = setTimeout(() => setFreshId(null), FRESH_MS);
    return () => clearTimeout(fade);
  }, [freshId]);

  // Closes the create or join paper, both for its cancel button and for the paper's own onClose.
  function leave() {
    // A running write holds the paper open, so its outcome still finds the form it came from.
    if (writes.busy) return;
    // The error belongs to the shared writes. Left in place it would show up again in the next
    // form.
    writes.setError('');
    setPaper(null);
  }

  function leaveFounded() {
    // The highlight starts when the success paper closes and not when the group is created,
    // because the paper would use up the 1600 ms in front of the list.
    setFreshId(founded?.id ?? null);
    setFounded(null);
  }

  // Takes its argument type from createGroup, so the form and the service can't drift apart.
  const create = (group: Parameters<typeof createGroup>[0]) =>
    void writes.save(async () => {
      // Both setters wait for the service. If createGroup rejects, neither runs, and the form
      // stays open with what was typed.
      setFounded(await createGroup(group));
      setPaper(null);
    });

  // Unlike create it shows no success paper. The result of the join is handed on to the second
  // callback, which words the message.
  const join = (code: string) =>
    void writes.save(
      async () => {
        // The paper closes only after the join has succeeded, so a refused code can be corrected
        // in place.
        const joined = await joinGroup(code);
        setPaper(null);
        // The message needs name and already: a user who was in the group before gets the already
        // text instead of the joined one.
        return joined;
      },
      ({ already, name }) =>
        already
          ? t('ms.grp.alreadyPrefix') + name + t('ms.grp.alreadySuffix')
          : t('ms.grp.joinedPrefix') + name + t('ms.grp.joinedSuffix'),
    );

  return (
    <>
      <Sheet
        visible
        title={t('ms.grp.title')}
        onClose={props.onClose}
        onBack
        overlay={
          <>
            <BottomPaper
              visible={paper !== null}
              title={t(paper === 'join' ? 'ms.grp.joinTitle' : 'ms.grp.createTitle')}
              onClose={leave}
            >
              {paper === 'create' && (
                <CreateGroup writes={writes} onCancel={leave} onSubmit={create} />
              )}
              {paper === 'join' && <JoinGroup writes={writes} onCancel={leave} onSubmit={join} />}
            </BottomPaper>
            <BottomPaper
              visible={founded !== null}
              title={founded ? fill(t('ms.grp.successTitle'), { name: founded.name }) : undefined}
              onClose={leaveFounded}
            >
              {founded && (
                <Founded
                  group={founded}
                  onEnter={() => {
                    // Opens the detail and closes the success paper in one go. The row is marked
                    // fresh here too, since leaveFounded does both.
                    setOpenId(founded.id);
                    leaveFounded();
                  }}
                />
              )}
            </BottomPaper>
          </>
        }
      >
        <Listing
          list={list}
          tip={writes.tip}
          offline={t('ms.grp.offline')}
          failed={t('ms.grp.loadFailed')}
        >
          {({ groups, advance }) => {
            // The two filters use the same test, once negated, so each group lands in exactly one
            // section and keeps its order from the service.
            const running = groups.filter(isRunning);
            const ended = groups.filter((group) => !isRunning(group));
            // Sections without rows are dropped, so no title stands over nothing. With no groups
            // at all both vanish and the empty pose is shown instead.
            const sections = [
              { title: t('ms.grp.groupActive'), rows: running },
              { title: t('ms.grp.groupEnded'), rows: ended },
            ].filter(({ rows }) => rows.length > 0);
            // The settle button opens the first running group. Without one, first is undefined and
            // the advance stands there without a button.
            const [first] = running;
            return (
              <>
                {advance !== null && (
                  <View style={styles.advance}>
                    <Text style={styles.sum}>{t('ms.grp.advancePrefix') + money(advance)}</Text>
                    {first && (
                      <Button
                        variant="ghost"
                        flush="left"
                        label={t('ms.grp.advanceSettle')}
                        onPress={() => setOpenId(first.id)}
                      />
                    )}
                  </View>
                )}
                <View style={styles.buttons}>
                  <Button
                    size="lg"
                    label={t('ms.grp.createEntry')}
                    disabled={writes.busy || !online}
                    onPress={() => writes.begin(() => setPaper('create'))}
                    beside
                  />
                  <Button
                    size="lg"
                    variant="secondary"
                    label={t('ms.grp.joinEntry')}
                    disabled={writes.busy || !online}
                    onPress={() => writes.begin(() => setPaper('join'))}
                    beside
                  />
                </View>
                {groups.length === 0 && (
                  <EmptyPoseBlock
                    pose="wave"
                    size={96}
                    text={t('ms.grp.empty')}
                    sub={t('ms.grp.emptyHint')}
                  />
                )}
                {sections.map(({ title, rows }) => (
                  <Rows key={title} title={title}>
                    {rows.map((group, index) => (
                      <GroupRow
                        key={group.id}
                        group={group}
                        isNew={group.id === freshId}
                        last={index === rows.length - 1}
                        onPress={() => setOpenId(group.id)}
                      />
                    ))}
                  </Rows>
                ))}
                {groups.length > 0 && <Text style={textStyles.foot}>{t('ms.grp.foot')}</Text>}
              </>
            );
          }}
        </Listing>
      </Sheet>
      <GroupDetailSheet
        groupId={openId}
        onClose={() => setOpenId(null)}
        onUnauthorized={props.onUnauthorized}
        onChanged={props.onChanged}
      />
    </>
  );
}

const styles = themedStyles((t) => ({
  advance: {
    gap: t.space.xs,
    padding: t.space.lg,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: t.expense,
    borderRadius: t.radiusCard,
  },
  sum: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
}));
