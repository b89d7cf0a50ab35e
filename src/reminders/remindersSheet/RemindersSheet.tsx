/*
 * Shows the family's reminders and leads through everything done with them. The outer component
 * reads the lists and keeps their size; the inner one exists while the sheet is visible and holds
 * the view, the open paper and the running changes. Changes go through useRowActions, and what is
 * done passes on to useAfterDone, whose questions must be settled before the host hears of it. A
 * search filters the rows at once and, where the lists may be cut short, also asks the server; its
 * finds are merged in for the rows alone.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import type { Reminder } from '../../../contract/reminders';
import { type Reading, useRead } from '../../core/net/useRead';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { fill, useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Sheet } from '../../ui/kit/Sheet';
import { Listing } from '../../ui/listing/Listing';
import { ReadMore } from '../../ui/listing/ReadMore';
import { ErrLine } from '../../ui/page/ErrLine';
import { AfterDoneAsk } from '../afterDone/AfterDoneAsk';
import { RecordView } from '../afterDone/RecordView';
import { useAfterDone } from '../afterDone/useAfterDone';
import { isAutoCalendarOn } from '../calendarCopies';
import { NewTime } from '../newTime/NewTime';
import { FIRST, withMore } from '../readFirst';
import { RowMenu } from '../rowActions/RowMenu';
import { useRowActions } from '../rowActions/useRowActions';
import { Switches } from '../Switches';
import { rescheduleReminder } from '../service';
import { ifMeant } from '../whose';
import { ClosedDetail } from './ClosedDetail';
import { Finder } from './Finder';
import { Found } from './Found';
import { countsOf, countText, type ReminderLists, readLists, type View, withFound } from './lists';

interface RemindersSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
  onUnauthorized: () => void;
  onChanged: () => void;
  /** Something was done, and nothing is left to ask about it. */
  onItemDone: () => void;
  onGoSay: () => void;
  /** The sheet opens with this day alone. */
  focusDate?: string;
}

/** All reminders of the family, and what can be done with them. */
export function RemindersSheet(props: RemindersSheetProps) {
  // Kept out here so that it outlasts closing and a change of day, both of which discard the inner
  // component. In the tests it goes from 50 to 200.
  const [size, setSize] = useState(FIRST);
  // The size is among the inputs because the reading depends on it: a larger one has to bring a
  // new read.
  const list = useSheetRead(() => readLists(size), props, {
    inputs: String(size),
    kept: true,
    intervalMs: 20_000,
  });
  // Another day begins anew, as another opening does.
  return (
    props.visible && (
      <OpenSheet
        key={props.focusDate}
        {...props}
        list={list}
        size={size}
        onReadMore={() => setSize(withMore)}
      />
    )
  );
}

const STILL_MS = 300;

/** What somebody types, once they pause. */
function useStill(text: string): string {
  const [still, setStill] = useState(text);
  useEffect(() => {
    const timer = setTimeout(() => setStill(text), STILL_MS);
    // Each change of text drops the timer of the one before. Two letters typed 100 ms apart give
    // one new value, 300 ms after the second.
    return () => clearTimeout(timer);
  }, [text]);
  return still;
}

/** What lies over the list, and the reminder that it is about. */
interface Paper {
  /**
   * A menu can turn into the time form for the same reminder; closed reminders just get their
   * details.
   */
  kind: 'menu' | 'time' | 'closed';
  about: Reminder;
}

interface OpenSheetProps extends RemindersSheetProps {
  list: Reading<ReminderLists>;
  /** How many of each list are read. */
  size: number;
  onReadMore: () => void;
}

function OpenSheet({ list, size, onReadMore, ...props }: OpenSheetProps) {
  const t = useT();
  const autoCopy = useRead(isAutoCalendarOn);
  // The day is taken from the props once, on mounting. That is enough, as the key on focusDate
  // mounts this anew for another day, and clearing the day here isn't undone by a later render.
  const [view, setView] = useState<View>({ tab: 'all', day: props.focusDate ?? null, search: '' });
  const [paper, setPaper] = useState<Paper | null>(null);
  // The rows are filtered by view.search without delay; this slower copy is for the server alone.
  // Trimming comes first, so a space typed at the end starts no new search. When the lists are
  // known to be complete the server isn't asked, as filtering them finds everything.
  const search = useStill(view.search.trim());
  // What isn't listed yet, the server finds.
  const found = useSheetRead(
    () => readLists(size, search),
    { ...props, visible: search !== '' && list.data?.hasMore === true },
    { inputs: `${size} ${search}` },
  );

  // An effect tells it, so that an answer which comes after the sheet has closed closes no other one.
  const [finished, setFinished] = useState<Reminder | null>(null);
  // Reads the newest onItemDone without making it a dependency. Otherwise a host that passes a new
  // function on each render would be told again about the same reminder.
  const tellFinished = useEffectEvent(props.onItemDone);
  useEffect(() => {
    if (finished) tellFinished();
  }, [finished]);
  const after = useAfterDone(setFinished);

  // Two ways lead to setFinished: a reminder ticked off goes through the questions in after, a
  // decision about an entry goes there directly.
  const rows = useRowActions(props, t('ms.rem.offlineLocked'), { after, onDecided: setFinished });
  const { writes } = rows;

  const { asking } = after;
  // Recording takes the place of the list. This return must stay below the hooks, whose order may
  // not change between renders; the view also survives, so the list comes back as it was.
  if (asking?.step === 'record') {
    return (
      <Sheet visible title={t('ms.rem.title')} onClose={props.onClose}>
        <RecordView after={after} about={asking.about} {...props} />
      </Sheet>
    );
  }

  // The paper's own close does nothing while a change runs; a successful save calls this itself.
  const closePaper = () => setPaper(null);
  const counts = list.data && countsOf(list.data);
  return (
    <Sheet
      visible
      title={t('ms.rem.title')}
      subtitle={
        counts &&
        fill(t('ms.rem.centerSub'), { n: countText(counts.all), m: countText(counts.pending) })
      }
      onClose={props.onClose}
      onBack
      overlay={
        <BottomPaper
          visible={paper !== null}
          title={paper?.kind === 'time' ? t('ms.rem.editTitle') : paper?.about.title}
          onClose={() => !writes.busy && closePaper()}
        >
          {paper?.kind === 'menu' && (
            <RowMenu
              writes={writes}
              copied={rows.isCopied(paper.about)}
              onToggleCopy={() => rows.toggleCopy(paper.about, closePaper)}
              onNewTime={() =>
                void ifMeant('move', paper.about, () => setPaper({ ...paper, kind: 'time' }))
              }
              onDelete={() => {
                // The question about deleting is asked in the row, which gets deletingId, so the
                // menu has to make way for it.
                rows.askDelete(paper.about);
                closePaper();
              }}
            />
          )}
          {paper?.kind === 'time' && (
            <NewTime
              writes={writes}
              onSave={(time) =>
                rows.change(
                  paper.about,
                  async () => {
                    // The paper closes only after the server has agreed. If this throws, the next
                    // line is skipped and the typed time stays; the list keeps its error line
                    // empty meanwhile, as it lies underneath.
                    await rescheduleReminder(paper.about.id, time);
                    closePaper();
                  },
                  t('ms.rem.editOk'),
                )
              }
            />
          )}
          {paper?.kind === 'closed' && <ClosedDetail reminder={paper.about} />}
        </BottomPaper>
      }
    >
      <Listing
        list={list}
        tip={writes.tip}
        error={paper ? '' : writes.error}
        offline={t('ms.rem.offline')}
        failed={t('ms.rem.loadFailed')}
      >
        {(listed) => {
          // Finder gets listed and Found gets the merged lists. If 50 are listed and the search
          // finds one more, Found has 51 to filter while the chips keep their counts. The button
          // for more then follows the search, since withFound takes hasMore from there.
          const lists = found.data ? withFound(listed, found.data) : listed;
          return (
            <>
              <AfterDoneAsk after={after} busy={writes.busy} {...props} />
              <Finder
                lists={listed}
                view={view}
                onChange={(news) => setView({ ...view, ...news })}
              />
              {lists.incomplete && <ErrLine text={t('ms.rem.sideFailed')} onRetry={list.reload} />}
              <Found
                lists={lists}
                view={view}
                busy={writes.busy}
                runningId={rows.runningId}
                doneId={asking?.about.id}
                deletingId={rows.deletingId}
                actions={{
                  ...rows.actions,
                  // These two need the question and the paper that live here, so they are added
                  // after the spread and win over actions of the same name.
                  record: (about) => writes.begin(() => after.record(about)),
                  openMenu: (about) => writes.begin(() => setPaper({ kind: 'menu', about })),
                }}
                onOpen={(about) => setPaper({ kind: 'closed', about })}
                onGoSay={props.onGoSay}
              />
              {lists.hasMore && <ReadMore loading={list.loading} onPress={onReadMore} />}
              <Switches copies={autoCopy} noteAsk={rows.noteAsk} writes={writes} />
            </>
          );
        }}
      </Listing>
    </Sheet>
  );
}
