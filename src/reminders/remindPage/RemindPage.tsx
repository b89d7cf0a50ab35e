/*
 * Reads the open and closed reminders and the recurring rules together and lays them out as week,
 * questions, groups, rules, history and switches. Writes run through useRowActions, whose `writes`
 * is shared by rows, menu, questions and switches, so one busy state locks them together.
 * useAfterDone is handed to it and also feeds AfterDoneAsk and the record card, which therefore
 * speak of the same reminder. Menu, record card and detail sheet lie outside the Listing, so they
 * do not depend on what it draws.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { RecurringRule } from '../../../contract/money';
import type { Reminder } from '../../../contract/reminders';
import { useOnline } from '../../core/net/connection';
import { useRead } from '../../core/net/useRead';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import type { SheetKey } from '../../core/places';
import { fill, t as text, useT } from '../../i18n/i18n';
import { EmptyState } from '../../ui/kit/EmptyState';
import { Overlay } from '../../ui/kit/Overlay';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { PageHead } from '../../ui/page/PageHead';
import { PagePaper } from '../../ui/page/PagePaper';
import { PageRow } from '../../ui/page/PageRow';
import { PageScroll } from '../../ui/page/PageScroll';
import { AfterDoneAsk } from '../afterDone/AfterDoneAsk';
import { RecordView } from '../afterDone/RecordView';
import { useAfterDone } from '../afterDone/useAfterDone';
import { isAutoCalendarOn } from '../calendarCopies';
import { disarmIncomingCall } from '../callAlarms';
import { ReminderDetailSheet } from '../detail/ReminderDetailSheet';
import { RowMenu } from '../rowActions/RowMenu';
import { useRowActions } from '../rowActions/useRowActions';
import { Switches } from '../Switches';
import { markReminderRead } from '../service';
import { HistoryCard } from './HistoryCard';
import { countsOf, groupsOf, readLists, withRow } from './lists';
import { OpenGroups } from './OpenGroups';
import { OpenRow } from './OpenRow';
import { WeekCard } from './WeekCard';

interface RemindPageProps extends SheetHost {
  onOpenSheet: (key: SheetKey) => void;
  onOpenRecords: () => void;
  onGoSay: () => void;
  onUnauthorized: () => void;
}

/** Titles about money that is put aside: there is more to see of it than the reminder. */
const SAVINGS = /存钱|攒钱|储蓄|储备金/;

/** What is to be done today and later, and what was done in the last few days. */
export function RemindPage({ onOpenSheet, onOpenRecords, onGoSay, ...host }: RemindPageProps) {
  const t = useT();
  const online = useOnline();
  const list = useSheetRead(readLists, host);
  const autoCopy = useRead(isAutoCalendarOn);
  const after = useAfterDone();
  const rows = useRowActions(host, t('ms.rem.offlineLocked'), { after });
  // Null shows all days. A chosen day narrows the groups, but neither the head's numbers nor the
  // history.
  const [day, setDay] = useState<string | null>(null);
  // While a menu is open the Listing gets an empty error, and the menu has `writes` to itself, so
  // a failure is not told behind it.
  const [menu, setMenu] = useState<Reminder | null>(null);
  const [opened, setOpened] = useState<Reminder | null>(null);
  const { writes } = rows;
  const { asking } = after;
  // Somebody may change it while it is open.
  const latest = [...(list.data?.open ?? []), ...(list.data?.closed ?? [])];
  // `opened` is the state at the time of the press; the lists may hold a newer one with the same
  // id. If neither list has it, as while a read has brought nothing or when it lies beyond the
  // closed ones fetched, the pressed state stays and the sheet keeps its content.
  const row = latest.find(({ id }) => id === opened?.id) ?? opened;

  // The history opens its rows through here too, without the savings test that drawRow makes. The
  // sheet shows at once and waits for neither of the two calls.
  function open(reminder: Reminder) {
    setOpened(reminder);
    // Whoever has seen it needs no call. Should the server not hear of it, it rings after all.
    void markReminderRead(reminder.id).catch(() => {});
    void disarmIncomingCall(reminder.id);
  }

  const drawRow = (reminder: Reminder) => (
    <OpenRow
      key={reminder.id}
      reminder={reminder}
      busy={writes.busy}
      running={reminder.id === rows.runningId}
      deleting={reminder.id === rows.deletingId}
      actions={{
        ...rows.actions,
        // These two stand after the spread so that they win over actions of the same name. Both go
        // through writes.begin, as they start something on the page rather than at the server.
        record: (about) => writes.begin(() => after.record(about)),
        openMenu: (about) => writes.begin(() => setMenu(about)),
      }}
      onOpen={() => (SAVINGS.test(reminder.title) ? onOpenSheet('savings') : open(reminder))}
    />
  );

  // Taken from the whole open list and not from the groups, so the numbers stay while a single day
  // is looked at. Before the first read the list counts as empty, and the head shows no line under
  // its title.
  const counts = countsOf(list.data?.open ?? []);
  const closeMenu = () => setMenu(null);
  return (
    <>
      <PageScroll>
        <PageHead
          title={t('pg.remind.pageTitle')}
          sub={list.data && fill(t('pg.remind.pageSub'), { n: counts.today, m: counts.overdue })}
          action={{ label: t('pg.remind.manage'), onPress: () => onOpenSheet('reminders') }}
        />
        <Listing
          list={list}
          tip={writes.tip}
          error={menu ? '' : writes.error}
          offline={t('pg.remind.offlineBar')}
          failed={t('pg.remind.errorLine')}
        >
          {({ open: reminders, closed, rules }) => {
            const groups = groupsOf(reminders, day);
            return (
              <>
                <WeekCard
                  open={reminders}
                  count={counts.today}
                  day={day}
                  onChange={setDay}
                  onOpenMonth={() => onOpenSheet('calendar')}
                />
                <AfterDoneAsk after={after} busy={writes.busy} {...host} />
                {reminders.length + closed.length === 0 && (
                  <EmptyState
                    inline
                    title={t('pg.remind.emptyToday')}
                    actionLabel={online ? t('pg.remind.sayBtn') : undefined}
                    onAction={onGoSay}
                  />
                )}
                {day && Object.values(groups).every((group) => group.length === 0) && (
                  <Text style={textStyles.foot}>{t('pg.remind.emptyDay')}</Text>
                )}
                <OpenGroups groups={groups} drawRow={drawRow} />
                <Card padding="none">
                  <PageRow
                    last
                    chevron
                    title={rulesText(rules, reminders)}
                    onPress={() => onOpenSheet('recurring')}
                  />
                </Card>
                <HistoryCard
                  closed={closed}
                  onOpen={open}
                  onOpenCalendar={() => onOpenSheet('calendar')}
                />
                <Switches copies={autoCopy} noteAsk={rows.noteAsk} writes={writes} />
              </>
            );
          }}
        </Listing>
      </PageScroll>
      <PagePaper
        open={menu !== null}
        onClose={() => !writes.busy && closeMenu()}
        title={menu?.title ?? ''}
      >
        {menu && (
          <RowMenu
            writes={writes}
            copied={rows.isCopied(menu)}
            onToggleCopy={() => rows.toggleCopy(menu, closeMenu)}
            onDelete={() => {
              // The menu closes right away and does not wait for an answer, whereas toggleCopy is
              // given closeMenu to call itself.
              rows.askDelete(menu);
              closeMenu();
            }}
          />
        )}
      </PagePaper>
      <Overlay
        open={asking?.step === 'record'}
        onClose={after.leaveCard}
        side="page"
        label={t('ms.rem.toRecord')}
      >
        {asking && (
          <PageScroll>
            <RecordView after={after} about={asking.about} {...host} />
          </PageScroll>
        )}
      </Overlay>
      <ReminderDetailSheet
        {...host}
        visible={opened !== null}
        row={row}
        onClose={() => setOpened(null)}
        onOpenRecords={onOpenRecords}
        onRowChange={(moved) => list.change((lists) => withRow(lists, moved))}
      />
    </>
  );
}

/** Tells of the entries that the server books by itself. */
function rulesText(
  [next, ...others]: readonly RecurringRule[],
  reminders: readonly Reminder[],
): string {
  // One repeating reminder is enough. With no rules it changes the text from the one saying there
  // are none to the general title.
  const repeats = reminders.some(({ recur_rule }) => recur_rule);
  // Under a reminder that comes each day it would be wrong that there is none.
  if (!next) return text(repeats ? 'pg.mine.recurring' : 'pg.remind.noRecurring');
  // The first rule is taken as the next one; nothing here sorts them. Three rules of which the
  // first runs on 2026-03-05 give n = 3 and d = "03-05"; without a next run d is empty.
  const day = (next.next_run_at ?? '').slice(5);
  return fill(text('pg.remind.recurLine'), { n: 1 + others.length, d: day });
}
