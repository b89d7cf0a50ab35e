/*
 * Joins a box for a new line, the list of open reminders, a menu for one of them and a page for
 * recording money. Finishing, moving and deleting all go through `writes.save`, so they share one
 * busy state and one error. Finishing a user's own reminder that has no entry yet opens the
 * question about its money, and the answer may open the recording. From the menu the order is
 * reversed: the money is recorded first and the reminder is finished after that.
 */
import { useRef, useState } from 'react';
import { Text, type TextInput } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { dateTimeStr } from '../../core/dates';
import { messageOf } from '../../core/net/apiError';
import { useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { EmptyState } from '../../ui/kit/EmptyState';
import { Overlay } from '../../ui/kit/Overlay';
import { Group } from '../../ui/listing/Group';
import { Listing } from '../../ui/listing/Listing';
import { Notices } from '../../ui/listing/Notices';
import { ReadMore } from '../../ui/listing/ReadMore';
import { textStyles } from '../../ui/listing/textStyles';
import { PageHead } from '../../ui/page/PageHead';
import { PagePaper } from '../../ui/page/PagePaper';
import { PageScroll } from '../../ui/page/PageScroll';
import { RecordView } from '../afterDone/RecordView';
import { ReminderDoneAskBar } from '../afterDone/ReminderDoneAskBar';
import { cancelReminder, finishReminder } from '../changes';
import { FIRST, readFirst, withMore } from '../readFirst';
import { rescheduleReminder } from '../service';
import { ifMeant } from '../whose';
import { Menu } from './Menu';
import { ReminderRow } from './ReminderRow';
import { SayBox } from './SayBox';

interface AddPageProps {
  /**
   * Gets the trimmed line; the page itself saves nothing for it.
   */
  onSay: (line: string) => void;
  /** Shows the entries that wait for the user's word. */
  onDecide: () => void;
  /**
   * Also called when a finish is refused because somebody else was faster, since the data has
   * changed then too.
   */
  onChanged: () => void;
  onUnauthorized: () => void;
}

/** A reminder whose money is being recorded. */
interface Recording {
  /**
   * The reminder itself and not its id, so the recording can go on when a newer list no longer
   * holds it.
   */
  about: Reminder;
  /** The reminder is done as soon as its money is recorded. */
  open: boolean;
}

/**
 * How far from now each move goes, and the key of the message after it. A day is a flat 24 hours,
 * so the time of day stays the same unless the clocks change in between.
 */
const MOVES = {
  hour: { ms: 3_600_000, done: 'pg.add.snoozeOk' },
  day: { ms: 86_400_000, done: 'pg.add.tomorrowOk' },
};

/** Takes down in one line what is to be remembered, and lists what is still to be done. */
export function AddPage({ onSay, onDecide, onChanged, onUnauthorized }: AddPageProps) {
  const t = useT();
  const input = useRef<TextInput>(null);
  const [size, setSize] = useState(FIRST);
  // Reading more asks for the whole list again with a larger `size`, not for a further page. A
  // list exactly as long as `size` may have more behind it, and only then is there a button for
  // more.
  const list = useSheetRead(() => readFirst(size), {}, { inputs: String(size), kept: true });
  const writes = useSheetWrites({ onChanged }, t('pg.add.offlineLocked'));
  const [menu, setMenu] = useState<Reminder | null>(null);
  /** The one that was done last, until the user has said what became of its money. */
  const [asked, setAsked] = useState<Reminder | null>(null);
  const [recording, setRecording] = useState<Recording | null>(null);
  // `writes.busy` locks every row; this tells which one of them is being finished, so that only
  // its label changes.
  const [finishingId, setFinishingId] = useState<number | null>(null);
  const closeMenu = () => setMenu(null);
  const endAsking = () => setAsked(null);
  const endRecording = () => setRecording(null);

  // While a write runs the menu can't be closed by hand, so a failure still has its place to be
  // shown. The error is emptied because the page shows `writes.error` itself as soon as no menu is
  // open.
  function leaveMenu() {
    if (writes.busy) return;
    writes.setError('');
    closeMenu();
  }

  function finish(about: Reminder, asks: boolean) {
    writes.begin(async () => {
      writes.setTip(null);
      setFinishingId(about.id);
      await writes.save(async () => {
        // `refuse` always throws, so a failed finish never gets as far as the question about
        // money, not even when somebody else has done the reminder.
        await finishReminder(about).catch(refuse);
        if (asks) setAsked(about);
      });
      setFinishingId(null);
    });
  }

  /** Somebody else may have been faster. */
  function refuse(error: unknown): never {
    const message = messageOf(error, t('pg.add.tryLater'));
    // The wording of the message tells the cases apart. "这条提醒已处理" matches and counts as done by
    // somebody else; "稍等" doesn't, and is shown behind the prefix.
    if (!/已处理|已取消|already (?:handled|cancelled)/.test(message)) {
      throw new Error(t('pg.add.failDonePrefix') + message);
    }
    // The reminder is settled although this write failed, so the list on show is out of date and
    // is read again. The throw below is still needed: without it the finish would pass for the
    // user's own and go on to the question about money.
    onChanged();
    void list.refresh();
    throw new Error(t('pg.add.doneByOther'));
  }

  // The menu closes only after `write` has resolved. When it rejects, `closeMenu` is skipped and
  // the menu stays open with the error in it.
  const change = (write: () => Promise<unknown>, done: string) =>
    void writes.save(async () => {
      await write();
      closeMenu();
    }, t(done));

  function move({ id }: Reminder, by: keyof typeof MOVES) {
    const { ms, done } = MOVES[by];
    // Counts from the present and not from the reminder's own time, which may be past or null. At
    // 23:30 an hour's move therefore gives 00:30 of the next day.
    const time = dateTimeStr(new Date(Date.now() + ms));
    change(
      () =>
        rescheduleReminder(id, time).catch((error) => {
          throw new Error(t('pg.add.failSnoozePrefix') + messageOf(error, t('pg.add.tryLater')));
        }),
      done,
    );
  }

  // Gives false for an empty group, which React draws as nothing, so no heading stands alone. The
  // number in the heading covers only the reminders read so far.
  const group = (name: string, reminders: readonly Reminder[]) =>
    reminders.length > 0 && (
      <Group title={fill(t('pg.add.groupCount'), { name: t(name), n: reminders.length })}>
        {reminders.map((reminder, index) => (
          <ReminderRow
            key={reminder.id}
            reminder={reminder}
            last={index === reminders.length - 1}
            busy={writes.busy}
            finishing={reminder.id === finishingId}
            onFinish={() =>
              void ifMeant('finish', reminder, () =>
                finish(reminder, isUsers(reminder) && !reminder.recorded),
              )
            }
            onDecide={onDecide}
            onMore={() => writes.begin(() => setMenu(reminder))}
          />
        ))}
      </Group>
    );

  return (
    <>
      <PageScroll>
        <PageHead title={t('pg.add.pageTitle')} sub={t('pg.add.pageSub')} />
        <Notices offline={t('pg.add.offline')} tip={writes.tip} error={menu ? '' : writes.error} />
        <SayBox input={input} onSay={onSay} />
        {asked && (
          <ReminderDoneAskBar
            row={asked}
            busy={writes.busy}
            onAnswerRecorded={endAsking}
            onAnswerNeedRecord={() => {
              endAsking();
              // `asked` is the value of this render and is still there after `endAsking`. The
              // reminder is done already, so `open` is false and saving the money won't finish it
              // again.
              setRecording({ about: asked, open: false });
            }}
            onAnswerNotSpent={endAsking}
          />
        )}
        <Listing list={list}>
          {(reminders) =>
            reminders.length === 0 ? (
              <EmptyState
                inline
                title={t('pg.add.emptyTitle')}
                body={t('pg.add.emptyHint')}
                actionLabel={t('pg.add.emptySay')}
                onAction={() => input.current?.focus()}
              />
            ) : (
              <>
                {group(
                  'pg.add.groupOverdue',
                  reminders.filter(({ overdue }) => overdue),
                )}
                {group(
                  'pg.add.groupWeek',
                  reminders.filter(({ overdue }) => !overdue),
                )}
                {reminders.length === size && (
                  <ReadMore loading={list.loading} onPress={() => setSize(withMore)} />
                )}
              </>
            )
          }
        </Listing>
        <Text style={textStyles.foot}>{t('pg.add.foot')}</Text>
      </PageScroll>
      <PagePaper open={menu !== null} onClose={leaveMenu} title={menu?.title ?? ''}>
        {menu && (
          <Menu
            reminder={menu}
            writes={writes}
            onRecord={() => {
              closeMenu();
              // This reminder is still open, so `open` is true and it gets finished once its money
              // is in the ledger.
              setRecording({ about: menu, open: true });
            }}
            onMove={(by) => void ifMeant('move', menu, () => move(menu, by))}
            onDelete={() =>
              void ifMeant('cancel', menu, () =>
                change(() => cancelReminder(menu), 'pg.add.deletedOk'),
              )
            }
          />
        )}
      </PagePaper>
      <Overlay
        open={recording !== null}
        onClose={endRecording}
        side="page"
        label={t('pg.add.moreRecord')}
      >
        {recording && (
          <PageScroll>
            <RecordView
              about={recording.about}
              back={t('pg.add.backToTasks')}
              after={{
                leaveCard: endRecording,
                end: endRecording,
                moneySettled() {
                  // Closes the page before the finish starts, so that a failure of it shows on the
                  // list below. `recording` is the value of this render, so it can still be read
                  // afterwards.
                  endRecording();
                  const { about, open } = recording;
                  // Passes false because the money has just been recorded and needn't be asked
                  // about.
                  if (open) void ifMeant('finish', about, () => finish(about, false));
                },
              }}
              onChanged={onChanged}
              onUnauthorized={onUnauthorized}
            />
          </PageScroll>
        )}
      </Overlay>
    </>
  );
}

/** One that a user made; the server's own cost nothing by themselves. */
const isUsers = ({ type, notify_type }: Reminder) =>
  type === 'custom' && notify_type !== 'confirm_request';
