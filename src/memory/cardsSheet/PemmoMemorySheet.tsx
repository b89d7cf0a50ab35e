/*
 * Lists what is remembered, in tabs for all, the user's own and the family's, and lets the user
 * delete one card, delete all of their own, or switch remembering on and off. `read` fetches the
 * cards together with the summary that tells the switch's state. Deleting sets `asked` first,
 * which opens a question; its confirmation runs a write, and `drop` then takes the cards off the
 * loaded list. All writes share one `writes`, so while one is busy the other controls are
 * disabled.
 */
import { useEffect, useRef, useState } from 'react';
import { Text } from 'react-native';
import type { MemoryCard } from '../../../contract/memory';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { pause } from '../../core/pause';
import { fill, useT } from '../../i18n/i18n';
import { fetchToday } from '../../ledger/summary';
import { Button } from '../../ui/kit/Button';
import { Rise } from '../../ui/kit/Rise';
import { Sheet } from '../../ui/kit/Sheet';
import { AskPaper } from '../../ui/listing/AskPaper';
import { ChipField } from '../../ui/listing/ChipField';
import { ChoiceRow } from '../../ui/listing/ChoiceRow';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Listing } from '../../ui/listing/Listing';
import { ReadMore } from '../../ui/listing/ReadMore';
import { textStyles } from '../../ui/listing/textStyles';
import { deleteMemoryCard, forgetAllMemories, listMemoryCards, setMemoryOptin } from '../cards';
import { OptinCard } from '../OptinCard';
import { titleText } from './cardTexts';
import { LEAVE_MS, MemoryCardView } from './MemoryCardView';

interface PemmoMemorySheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** What the assistant remembers of the user and the family, and how to make her forget it. */
export function PemmoMemorySheet(props: PemmoMemorySheetProps) {
  /** Whether she may remember new things, as last known: the summary that tells it may fail to come. */
  const optin = useRef(false);
  // `Memories` is mounted only while visible, so tab, pages and question start afresh at each
  // opening. The ref stands out here to outlast that.
  return props.visible && <Memories {...props} lastOptin={optin} />;
}

type Tab = 'all' | 'mine' | 'fam';

const WHOSE = { all: undefined, mine: 'mine', fam: 'family' } as const;

/**
 * The same split as `WHOSE`, made on the loaded cards. `drop` also uses `mine` to see how many of
 * the user's own went.
 */
const SHOWN: Record<Tab, (card: MemoryCard) => boolean> = {
  all: () => true,
  mine: ({ mine }) => mine,
  fam: ({ mine }) => !mine,
};

function Memories({
  lastOptin,
  ...props
}: PemmoMemorySheetProps & { lastOptin: { current: boolean } }) {
  const t = useT();
  const [tab, setTab] = useState<Tab>('all');
  // How many pages are read from the first on, not which one is shown; a change of tab leaves it
  // as it is.
  const [pages, setPages] = useState(1);
  // `inputs` names what `read` depends on, such as "mine 2", so a new tab or one more page calls
  // for another read.
  const list = useSheetRead(read, props, { inputs: `${tab} ${pages}`, kept: true });
  const writes = useSheetWrites(props, t('ms.pmem.offlineLocked'));
  const [asked, setAsked] = useState<MemoryCard | 'all' | null>(null);
  const [leaving, setLeaving] = useState<number | null>(null);
  const optin = list.data?.optin;
  // Keeps the ref in step with what the list holds, for a later `read` whose summary doesn't come.
  useEffect(() => {
    if (optin !== undefined) lastOptin.current = optin;
  }, [optin, lastOptin]);

  async function read() {
    // A summary that fails becomes null, so the cards still show; a failure of the cards fails the
    // whole read.
    const [memories, summary] = await Promise.all([
      listMemoryCards(pages, WHOSE[tab]),
      fetchToday().catch(() => null),
    ]);
    // The server tells it as a number, 0 for off. Without one the last known state holds, which is
    // false until something was known.
    const told = summary?.me?.memory_optin;
    return { ...memories, optin: typeof told === 'number' ? told !== 0 : lastOptin.current };
  }

  const cards = list.data?.cards ?? [];
  const { total = 0, mine = 0 } = list.data ?? {};
  // Counted by the server, not from the loaded cards: a total of 102 with 1 own gives 101 for the
  // family, though only 100 may be loaded.
  const counts = { all: total, mine, fam: total - mine };
  // Those of the last tab show until this one's are there.
  const shown = cards.filter(SHOWN[tab]);

  /** Takes cards off the list that are forgotten. */
  const drop = (isGone: (card: MemoryCard) => boolean) =>
    list.change((data) => {
      // The counts have to fall with the cards, or the tabs and the button for more would go by
      // old numbers. Dropping one own card from 102 and 1 leaves 101 and 0.
      const gone = data.cards.filter(isGone);
      return {
        ...data,
        cards: data.cards.filter((card) => !isGone(card)),
        total: data.total - gone.length,
        mine: data.mine - gone.filter(SHOWN.mine).length,
      };
    });

  const flip = (on: boolean) =>
    writes.save(
      async () => {
        // The server goes first: if it refuses, the ref and the list stay untouched and the switch
        // keeps its position.
        await setMemoryOptin(on);
        lastOptin.current = on;
        list.change((data) => ({ ...data, optin: on }));
      },
      t(on ? 'ms.pmem.onMsg' : 'ms.pmem.offMsg'),
    );

  const forgetOne = ({ id }: MemoryCard) =>
    void writes.save(async () => {
      // The order matters. A refused deletion throws here, so the question stays open for another
      // try. Once it is done the question closes, the card fades for `LEAVE_MS`, and only then
      // does it leave the list.
      await deleteMemoryCard(id);
      setAsked(null);
      setLeaving(id);
      await pause(LEAVE_MS);
      drop((card) => card.id === id);
      setLeaving(null);
    }, t('ms.pmem.deleted'));

  const forgetAll = () =>
    void writes.save(
      async () => {
        // The number that the server deleted is returned from the write, and the message below is
        // made from it.
        const { deleted } = await forgetAllMemories();
        setAsked(null);
        drop(SHOWN.mine);
        return deleted;
      },
      (deleted) => t('ms.pmem.forgotPrefix') + deleted + t('ms.pmem.forgotSuffix', deleted),
    );

  // Goes by the server's count, so own cards on pages not yet loaded matter too. With none, an
  // error shows in the list and no question opens.
  function askForget() {
    if (counts.mine > 0) setAsked('all');
    else writes.setError(t('ms.pmem.forgetNone'));
  }

  // Null while nothing is asked; otherwise the words for all own cards or for the one in `asked`,
  // where a family card gets a different warning.
  const question =
    asked === 'all'
      ? {
          title: t('ms.pmem.forgetTitle'),
          body: t('ms.pmem.forgetBody'),
          save: t('ms.pmem.forgetConfirm'),
          saving: t('ms.pmem.forgetting'),
          onSave: forgetAll,
        }
      : asked && {
          title: t('ms.pmem.deleteTitle'),
          about: titleText(asked),
          body: t(asked.mine ? 'ms.pmem.deleteBody' : 'ms.pmem.deleteFamilyBody'),
          save: t('ms.pmem.deleteConfirm'),
          saving: t('ms.pmem.deleting'),
          onSave: () => forgetOne(asked),
        };

  // The error must go too: the list shows `writes.error` as soon as `asked` is null, so a refusal
  // would move from the question to the list.
  function cancel() {
    writes.setError('');
    setAsked(null);
  }

  return (
    <Sheet
      visible
      title={t('ms.pmem.title')}
      subtitle={list.data && fill(t('ms.pmem.sub'), { n: counts.all, m: counts.mine })}
      onClose={props.onClose}
      overlay={
        <AskPaper
          question={question && { ...question, cancel: t('ms.pmem.cancel') }}
          writes={writes}
          onCancel={cancel}
        />
      }
    >
      <Listing
        list={list}
        tip={writes.tip}
        error={asked ? '' : writes.error}
        offline={t('ms.pmem.offline')}
      >
        {({ optin: on }) => (
          <>
            <OptinCard
              label={t('ms.pmem.toggleLabel')}
              hint={t('ms.pmem.toggleHint')}
              on={on}
              locked={t('ms.pmem.offlineLocked')}
              writes={writes}
              onFlip={() => flip(!on)}
            />
            {total === 0 ? (
              <EmptyBox text={t('ms.pmem.empty')} hint={t('ms.pmem.emptyHint')} />
            ) : (
              <ChipField
                choices={[
                  { value: 'all', label: fill(t('ms.pmem.tabAll'), { n: counts.all }) },
                  { value: 'mine', label: fill(t('ms.pmem.tabMine'), { n: counts.mine }) },
                  { value: 'fam', label: fill(t('ms.pmem.tabFam'), { n: counts.fam }) },
                ]}
                value={tab}
                onChange={setTab}
              />
            )}
            {shown.map((card, index) => (
              <Rise key={card.id} index={index + 1}>
                <MemoryCardView
                  card={card}
                  leaving={card.id === leaving}
                  disabled={writes.busy}
                  onDelete={() => writes.begin(() => setAsked(card))}
                />
              </Rise>
            ))}
            {shown.length < counts[tab] && (
              <ReadMore loading={list.loading} onPress={() => setPages(pages + 1)} />
            )}
            {total > 0 && counts[tab] === 0 && (
              <>
                <EmptyBox text={t('ms.pmem.filterEmpty')} />
                <Button variant="ghost" label={t('ms.pmem.seeAll')} onPress={() => setTab('all')} />
              </>
            )}
            {total > 0 && (
              <ChoiceRow
                danger
                label={t('ms.pmem.forgetAll')}
                disabled={writes.busy}
                onPress={() => writes.begin(askForget)}
              />
            )}
            <Text style={textStyles.foot}>{t('ms.pmem.intro')}</Text>
          </>
        )}
      </Listing>
    </Sheet>
  );
}
