/*
 * Turns the lists and the view into groups of rows, or into a line that says why there are none.
 * Without a single reminder it shows an empty state and stops there; otherwise groupsOf filters
 * and sorts the reminders into groups, and each group draws closed or open rows. What is running,
 * done or about to be deleted arrives as ids from the owner, and each row is told whether it is
 * the one meant.
 */
import { Text } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { useOnline } from '../../core/net/connection';
import { useT } from '../../i18n/i18n';
import { EmptyState } from '../../ui/kit/EmptyState';
import { Group } from '../../ui/listing/Group';
import { textStyles } from '../../ui/listing/textStyles';
import type { RowActions } from '../rowActions/ActionArea';
import { ClosedRow } from './ClosedRow';
import { countsOf, groupsOf, hasMore, type ReminderLists, type Tab, type View } from './lists';
import { OpenRow } from './OpenRow';

interface FoundProps {
  lists: ReminderLists;
  view: View;
  /**
   * Locks every open row, whichever reminder the running change is about.
   */
  busy: boolean;
  /** The reminder that is being changed. */
  runningId: number | null;
  /** The reminder that was done last; the list may not know it yet. */
  doneId: number | undefined;
  /** The reminder about which the user is asked whether it shall go. */
  deletingId: number | null;
  actions: RowActions;
  /** Shows a closed reminder. */
  onOpen: (reminder: Reminder) => void;
  onGoSay: () => void;
}

/**
 * The tab for all has no entry: without a day and a search it shows every reminder, so it can't be
 * empty once there is one.
 */
const EMPTY_TABS: Partial<Record<Tab, string>> = {
  pending: 'ms.rem.emptyPending',
  done: 'ms.rem.emptyDone',
  cancelled: 'ms.rem.emptyCancelled',
};

/**
 * Looks for the narrowest reason first: search, then day, then tab. A search for 电费 on a day
 * without reminders therefore blames the search.
 */
function emptyKey({ tab, day, search }: View): string | undefined {
  if (search.trim()) return 'ms.rem.searchEmpty';
  return day ? 'ms.rem.focusEmpty' : EMPTY_TABS[tab];
}

/** The reminders that a view shows, or why it shows none. */
export function Found(props: FoundProps) {
  const { lists, view, busy, runningId, doneId, deletingId, actions } = props;
  const t = useT();
  const online = useOnline();
  // Counts the lists before the view filters them, so a search without a match doesn't end up
  // here. Offline the button loses its label.
  if (countsOf(lists).all === 0) {
    return (
      <EmptyState
        inline
        title={t('ms.rem.empty')}
        body={t('ms.rem.emptyHint')}
        actionLabel={online ? t('ms.rem.sayBtn') : undefined}
        onAction={props.onGoSay}
      />
    );
  }

  const groups = groupsOf(lists, view);
  const nothing = groups.length === 0 && emptyKey(view);
  // Counts the rows left after filtering. The line about there being more comes from 50 rows on,
  // whatever lists.hasMore says.
  const shown = groups.reduce((count, { items }) => count + items.length, 0);
  return (
    <>
      {hasMore(shown) && <Text style={textStyles.foot}>{t('ms.rem.fiftyMore')}</Text>}
      {nothing && <Text style={textStyles.foot}>{t(nothing)}</Text>}
      {groups.map(({ title, closed, items }) => (
        <Group key={title} title={t(title)} aside={`${items.length} ${t('ms.rem.countUnit')}`}>
          {items.map((reminder, index) => {
            // The last row of a group goes without a dividing line.
            const last = index === items.length - 1;
            return closed ? (
              <ClosedRow
                key={reminder.id}
                reminder={reminder}
                last={last}
                onPress={() => props.onOpen(reminder)}
              />
            ) : (
              <OpenRow
                key={reminder.id}
                reminder={reminder}
                last={last}
                busy={busy || reminder.id === doneId}
                running={reminder.id === runningId}
                deleting={reminder.id === deletingId}
                actions={actions}
              />
            );
          })}
        </Group>
      ))}
    </>
  );
}
