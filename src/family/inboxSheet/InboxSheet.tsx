/*
 * Shows kept sentences by tab, opens one in detail and takes down new ones in a form laid over the
 * sheet. The outer component holds the tab and reads its list; the inner one exists only while the
 * sheet is visible and holds the opened sentence and the form. List, detail and form share one
 * writes object, and with it one busy flag, one tip and one error. That is why moving between them
 * clears messages.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { InboxItem, InboxTab } from '../../../contract/cases';
import type { Reading } from '../../core/net/useRead';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import type { SheetKey } from '../../core/places';
import { fill, useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Sheet } from '../../ui/kit/Sheet';
import { AddButton } from '../../ui/listing/AddButton';
import { ChipField } from '../../ui/listing/ChipField';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Listing } from '../../ui/listing/Listing';
import { SkeletonRows } from '../../ui/listing/SkeletonRows';
import { textStyles } from '../../ui/listing/textStyles';
import { createInbox, listInbox } from '../inbox';
import { fetchFamilyMe } from '../service';
import { Capture } from './Capture';
import { ItemDetail } from './ItemDetail';
import { ItemRow } from './ItemRow';

interface InboxSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
  onOpenSheet: (key: SheetKey) => void;
}

const TABS: Readonly<Record<InboxTab, { label: string; empty: string; hint: string }>> = {
  pending: {
    label: 'sh2.inbox.tabPending',
    empty: 'sh2.inbox.emptyPending',
    hint: 'sh2.inbox.emptyHint',
  },
  done: {
    label: 'sh2.inbox.tabDone',
    empty: 'sh2.inbox.emptyDone',
    hint: 'sh2.inbox.emptyDoneHint',
  },
  cancelled: {
    label: 'sh2.inbox.tabCancelled',
    empty: 'sh2.inbox.emptyCancelled',
    hint: 'sh2.inbox.emptyCancelledHint',
  },
};

/**
 * Stores the tab beside its answer. After a switch the list may still hold the earlier tab's data,
 * and comparing the two tabs tells when to show skeleton rows instead. The counts are used at
 * once, as each answer has them for all the tabs.
 */
const readTab = async (tab: InboxTab) => ({ tab, ...(await listInbox(tab)) });

/** Sentences that were kept in passing, until somebody decides what they are. */
export function InboxSheet(props: InboxSheetProps) {
  const [tab, setTab] = useState<InboxTab>('pending');
  const list = useSheetRead(() => readTab(tab), props, { inputs: tab, kept: true });
  // Resets the tab while hidden, so the next opening starts with the pending sentences. Setting
  // state during render is fine here because the second condition is false on the next pass;
  // without it the render would loop.
  if (!props.visible && tab !== 'pending') setTab('pending');
  // Closing the sheet unmounts the inner component, which drops the opened sentence, the form and
  // any unsaved words.
  return props.visible && <Inbox {...props} list={list} tab={tab} onTab={setTab} />;
}

interface OpenInboxProps extends InboxSheetProps {
  list: Reading<Awaited<ReturnType<typeof readTab>>>;
  tab: InboxTab;
  /**
   * Called for a different tab only; pressing the chip of the current one reloads its list.
   */
  onTab: (tab: InboxTab) => void;
}

function Inbox({ list, tab, onTab, ...props }: OpenInboxProps) {
  const t = useT();
  const family = useSheetRead(fetchFamilyMe, {});
  const writes = useSheetWrites(props, t('sh2.case.offlineLocked'));
  // Null stands for the list, an id for the detail of that sentence; title, subtitle and content
  // all follow from it.
  const [openedId, setOpenedId] = useState<InboxItem['id'] | null>(null);
  const [capturing, setCapturing] = useState(false);
  // Kept apart from capturing, so words survive when the form is closed and opened again within
  // the same visit.
  const [words, setWords] = useState('');

  // Goes to a sentence, or with null back to the list. The tip and error are cleared first, or a
  // message about one sentence would still stand beside the next.
  function open(id: InboxItem['id'] | null) {
    writes.setTip(null);
    writes.setError('');
    setOpenedId(id);
  }

  // Starts a new sentence from the words of an old one. The detail is left and the pending tab
  // chosen before the form opens, so that the list behind it is the one where the new sentence
  // will appear. Words that were left in the form are replaced.
  function repeat(said: string) {
    open(null);
    onTab('pending');
    setWords(said);
    setCapturing(true);
  }

  function leaveForm() {
    // Closing is ignored during a save, so the form is still there to show an error if the save
    // fails.
    if (writes.busy) return;
    // The list hides the error only while the form is open, so an old one would turn up there as
    // soon as the form closes.
    writes.setError('');
    setCapturing(false);
  }

  // The form is emptied and closed only after the server has taken the sentence. If sending fails,
  // the lines after it don't run, and the words stay for another try.
  const capture = () =>
    void writes.save(async () => {
      await createInbox(words.trim());
      setWords('');
      setCapturing(false);
    }, t('sh2.inbox.saved'));

  return (
    <Sheet
      visible
      title={t(openedId === null ? 'sh2.inbox.title' : 'sh2.inbox.detail')}
      subtitle={
        openedId === null
          ? fill(t('sh2.inbox.subtitle'), { n: list.data?.counts.pending ?? 0 })
          : undefined
      }
      onClose={props.onClose}
      overlay={
        <BottomPaper visible={capturing} title={t('sh2.inbox.newTitle')} onClose={leaveForm}>
          <Capture
            words={words}
            writes={writes}
            onChange={setWords}
            onCancel={leaveForm}
            onSave={capture}
          />
        </BottomPaper>
      }
    >
      {openedId !== null ? (
        <ItemDetail
          id={openedId}
          host={props}
          members={family.data?.members ?? []}
          writes={writes}
          onRepeat={repeat}
          onOpenCases={() => props.onOpenSheet('cases')}
          onBack={() => open(null)}
        />
      ) : (
        <Listing
          list={list}
          tip={writes.tip}
          error={capturing ? '' : writes.error}
          offline={t('sh2.inbox.offline')}
          failed={t('sh2.common.loadFailed')}
        >
          {({ counts, ...shown }) => (
            <>
              <ChipField
                choices={(Object.keys(TABS) as InboxTab[]).map((value) => ({
                  value,
                  label: `${t(TABS[value].label)} ${counts[value]}`,
                }))}
                value={tab}
                onChange={(next) => (next === tab ? void list.reload() : onTab(next))}
              />
              {shown.tab === tab ? (
                <Items tab={tab} items={shown.items} onOpen={open} />
              ) : (
                !list.error && <SkeletonRows />
              )}
              {tab === 'pending' && (
                <AddButton
                  label={t('sh2.inbox.add')}
                  locked={t('sh2.case.offlineLocked')}
                  disabled={writes.busy}
                  onPress={() => writes.begin(() => setCapturing(true))}
                />
              )}
              <Text style={textStyles.foot}>{t('sh2.inbox.foot')}</Text>
            </>
          )}
        </Listing>
      )}
    </Sheet>
  );
}

interface ItemsProps {
  tab: InboxTab;
  items: readonly InboxItem[];
  onOpen: (id: InboxItem['id']) => void;
}

/**
 * Rendered only once the answer belongs to the chosen tab, so an empty array means that the tab
 * has nothing in it, not that it is still loading.
 */
function Items({ tab, items, onOpen }: ItemsProps) {
  const t = useT();
  return items.length === 0 ? (
    <EmptyBox text={t(TABS[tab].empty)} hint={t(TABS[tab].hint)} />
  ) : (
    items.map((item) => <ItemRow key={item.id} item={item} onPress={() => onOpen(item.id)} />)
  );
}
