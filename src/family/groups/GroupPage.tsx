/*
 * Reads the user's groups with the accounts of each and sorts them into running, draft and ended
 * ones. Listing deals with the states of the read and calls the inner function once there are
 * groups to show. Pressing a row stores its id, which opens the detail sheet; creating and joining
 * are left to the caller through onOpenPaper. The ended groups stay folded until the user asks for
 * them.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { Group } from '../../../contract/groups';
import { useOnline } from '../../core/net/connection';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { ChoiceRow } from '../../ui/listing/ChoiceRow';
import { Group as Rows } from '../../ui/listing/Group';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { EmptyPoseBlock } from '../../ui/mascot/EmptyPoseBlock';
import { Card } from '../../ui/page/Card';
import { Loading } from '../../ui/page/Loading';
import { PageHead } from '../../ui/page/PageHead';
import { PageScroll } from '../../ui/page/PageScroll';
import { themedStyles } from '../../ui/theme/tokens';
import { readOf } from '../gate';
import { GroupDetailSheet } from './detail/GroupDetailSheet';
import { type GroupWithAccounts, PageRow } from './GroupPageRow';
import type { NewGroupPaper } from './GroupSheet';
import { fetchGroupSettlement, fetchGroups } from './service';

interface GroupPageProps extends SheetHost {
  /**
   * Opens the sheet for founding or joining; both buttons are locked while offline.
   */
  onOpenPaper: (paper: NewGroupPaper) => void;
}

/**
 * Runs in two steps, as the accounts are asked for by group id. The accounts are fetched side by
 * side, one request per group, and the result keeps the order of the list.
 */
async function readGroups(): Promise<GroupWithAccounts[]> {
  // If the list itself fails, the whole read fails. A 404 is turned into the explanation of a
  // closed feature when there is one.
  const { items } = await readOf('groups', () => fetchGroups('mine'));
  // Each failure is caught within its own group, since Promise.all would otherwise reject for all
  // of them. If the second of three fails, that row has null accounts and the other two keep
  // theirs.
  return Promise.all(
    items.map(async (group) => ({
      group,
      accounts: await fetchGroupSettlement(group.id).catch(() => null),
    })),
  );
}

/**
 * Goes before the status: a read-only group that is still "open" counts as ended. The running and
 * draft lists therefore exclude ended groups first, so no group appears twice.
 */
const isEnded = ({ group }: GroupWithAccounts) => group.readOnly || group.status === 'revoked';

/** What the user spends together with others, group by group. */
export function GroupPage({ onOpenPaper, ...host }: GroupPageProps) {
  const t = useT();
  const online = useOnline();
  // host is what remains of the props without onOpenPaper. readGroups stands outside the
  // component, so it is the same function on each render.
  const list = useSheetRead(readGroups, host);
  // The id alone is kept, not the row, so no old copy of a group lingers here after the list is
  // read again. Null means that the sheet is closed.
  const [openId, setOpenId] = useState<Group['id'] | null>(null);
  const [unfolded, setUnfolded] = useState(false);

  // last is worked out within the rows passed in, so each section ends with a last row of its own.
  const rowsOf = (rows: readonly GroupWithAccounts[]) =>
    rows.map((row, index) => (
      <PageRow
        key={row.group.id}
        {...row}
        last={index === rows.length - 1}
        onPress={() => setOpenId(row.group.id)}
      />
    ));

  // The detail sheet stands beside the scrolling page, not within the list, so it doesn't depend
  // on whether the list is loading or has failed. Its changes are reported to the same host as
  // those of the page.
  return (
    <>
      <PageScroll>
        <PageHead title={t('pg.group.pageTitle')} sub={t('pg.group.pageSub')} />
        <Listing
          list={list}
          offline={t('pg.group.offline')}
          failed={t('rec.loadFailed')}
          waiting={
            <Card style={styles.waiting}>
              <Loading />
              <Text style={textStyles.foot}>{t('pg.group.loadingCalc')}</Text>
            </Card>
          }
        >
          {(groups) => {
            // Works on the list as read, in its order; the sections are derived on each render and
            // not stored.
            const running = groups.filter((row) => !isEnded(row) && row.group.status === 'open');
            const drafts = groups.filter((row) => !isEnded(row) && row.group.status === 'draft');
            const ended = groups.filter(isEnded);
            // The empty picture needs a list without groups at all; someone with just ended groups
            // doesn't see it. The buttons show in either case. The fold label joins prefix, number
            // of ended groups and suffix, and a " ›" within the translated words is cut out.
            return (
              <>
                {groups.length === 0 && (
                  <Card>
                    <EmptyPoseBlock
                      pose="chin"
                      size={120}
                      text={t('pg.group.emptyTitle')}
                      sub={t('pg.group.emptyHint')}
                    />
                  </Card>
                )}
                {running.length > 0 && (
                  <Rows title={t('pg.group.activeNow')}>{rowsOf(running)}</Rows>
                )}
                {drafts.length > 0 && (
                  <Rows title={t('pg.group.draftTitle')}>{rowsOf(drafts)}</Rows>
                )}
                <View style={styles.ways}>
                  <Button
                    block
                    size="lg"
                    label={t('pg.group.createBtn')}
                    disabled={!online}
                    onPress={() => onOpenPaper('create')}
                  />
                  <Button
                    block
                    size="lg"
                    variant="secondary"
                    label={t('pg.group.joinBtn')}
                    disabled={!online}
                    onPress={() => onOpenPaper('join')}
                  />
                  <Text style={textStyles.foot}>{t('pg.group.createHint')}</Text>
                </View>
                {ended.length > 0 && (
                  <>
                    <ChoiceRow
                      label={
                        unfolded
                          ? t('pg.group.foldLess').replace(' ›', '')
                          : `${t('pg.group.endedPrefix')}${ended.length}${t('pg.group.endedSuffix', ended.length).replace(' ›', '')}`
                      }
                      expanded={unfolded}
                      onPress={() => setUnfolded(!unfolded)}
                    />
                    {unfolded && <Card padding="none">{rowsOf(ended)}</Card>}
                  </>
                )}
                <Text style={textStyles.foot}>{t('pg.group.foot')}</Text>
              </>
            );
          }}
        </Listing>
      </PageScroll>
      <GroupDetailSheet
        groupId={openId}
        onClose={() => setOpenId(null)}
        onUnauthorized={host.onUnauthorized}
        onChanged={host.onChanged}
      />
    </>
  );
}

const styles = themedStyles((t) => ({
  waiting: { gap: t.space.sm },
  ways: { gap: t.space.sm },
}));
