/*
 * Lists the phrases learned for a family and opens a paper over the list to act on one, edit it or
 * teach a new one. One state value says which paper is open, so two can't be open at once. All the
 * papers share the sheet's single writes object, whose busy flag disables the rows and the add
 * button and keeps the paper from being closed during a save. Removing a phrase is done here and
 * not in its paper, because the row must first play its leaving and then be taken out of the list
 * that was read.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { LearnedPhrase } from '../../../contract/ledger';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { pause } from '../../core/pause';
import { readOf } from '../../family/gate';
import { fill, useT } from '../../i18n/i18n';
import { meaningText } from '../../ledger/meaningText';
import { fetchMemories, purgeMemory, retireMemory } from '../../ledger/memories';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Input } from '../../ui/kit/Input';
import { Pocket } from '../../ui/kit/Pocket';
import { Sheet } from '../../ui/kit/Sheet';
import { AddButton } from '../../ui/listing/AddButton';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { LEAVE_MS } from '../../ui/listing/LeavingRow';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { EditPhrase } from './EditPhrase';
import { MemoryLine } from './MemoryLine';
import { PhraseActions, type Step } from './PhraseActions';
import { TeachPhrase } from './TeachPhrase';
import { WeekCard } from './WeekCard';

interface MemoriesSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
  onPemmo?: (event: unknown) => void;
}

/** The family's own ways of saying things, as the assistant has learned them. */
export const MemoriesSheet = (props: MemoriesSheetProps) => props.visible && <Phrases {...props} />;

/** Fewer are seen at a glance. */
const SEARCHED_FROM = 8;

/**
 * Read under the feature's name, so that while the feature is closed its sentence appears in place
 * of the list.
 */
const readPhrases = () => readOf('memories', fetchMemories);

/**
 * The row travels with the paper, as it was when the paper was opened. Moving from actions to
 * editing passes the same row on.
 */
type Paper =
  | { name: 'actions'; row: LearnedPhrase; step: Step }
  | { name: 'edit'; row: LearnedPhrase }
  | { name: 'teach' };

/**
 * Endings of the text keys: an open edit paper is titled by ms.mem.editTitle.
 */
const TITLES = { actions: 'actionTitle', edit: 'editTitle', teach: 'teachTitle' } as const;

function Phrases({ onPemmo, ...props }: MemoriesSheetProps) {
  const t = useT();
  const list = useSheetRead(readPhrases, props);
  const writes = useSheetWrites(props, t('ms.mem.offlineLocked'));
  const [wanted, setWanted] = useState('');
  const [paper, setPaper] = useState<Paper | null>(null);
  // The id of the row that is on its way out; it is still in the list at that time.
  const [leaving, setLeaving] = useState<number | null>(null);

  function close() {
    // The papers share one error, so a failure left standing would show up again in the next
    // paper.
    writes.setError('');
    setPaper(null);
  }

  // Both kinds of removal take this path and differ in the request and the closing words. If the
  // request fails, nothing after it runs: the paper stays open and the row stays listed.
  const takeAway = ({ id }: LearnedPhrase, remove: typeof retireMemory, done: string) =>
    void writes.save(async () => {
      await remove(id);
      // Compares the function itself, so the caller must pass retireMemory as it is. Wrapped in
      // another function it would still remove the phrase, but the event would no longer be sent.
      if (remove === retireMemory) onPemmo?.('memory_deleted');
      setPaper(null);
      setLeaving(id);
      // Keeps the row in the data for as long as its leaving lasts; filtering it out at once would
      // make it vanish without that. The wait is part of the save, which therefore ends after the
      // row has gone.
      await pause(LEAVE_MS);
      // Works on the data as it is after the wait, not on a copy taken before it.
      list.change((data) => ({ ...data, items: data.items.filter((row) => row.id !== id) }));
    }, done);

  // The count in the subtitle is left out after a failed read, even if older data is still there.
  // The edit form is keyed by the phrase's id, so another phrase starts with fresh fields instead
  // of those typed before.
  return (
    <Sheet
      visible
      title={t('ms.mem.title')}
      subtitle={
        list.data && !list.error ? fill(t('ms.mem.sub'), { n: list.data.items.length }) : undefined
      }
      onClose={props.onClose}
      overlay={
        <BottomPaper
          visible={paper !== null}
          title={paper ? t(`ms.mem.${TITLES[paper.name]}`) : undefined}
          onClose={() => !writes.busy && close()}
        >
          {paper?.name === 'actions' && (
            <PhraseActions
              row={paper.row}
              step={paper.step}
              onStep={(step) => setPaper({ ...paper, step })}
              writes={writes}
              onEdit={() => setPaper({ name: 'edit', row: paper.row })}
              onRetire={() => takeAway(paper.row, retireMemory, t('ms.mem.retiredMsg'))}
              onPurge={() => takeAway(paper.row, purgeMemory, t('ms.mem.purgedMsg'))}
            />
          )}
          {paper?.name === 'edit' && (
            <EditPhrase key={paper.row.id} row={paper.row} writes={writes} onClose={close} />
          )}
          {paper?.name === 'teach' && (
            <TeachPhrase threshold={list.data?.threshold ?? null} writes={writes} onClose={close} />
          )}
        </BottomPaper>
      }
    >
      <Listing list={list} tip={writes.tip} offline={t('ms.mem.offline')}>
        {({ items }) => {
          // Looks at the words, the meaning as it was sent and the meaning as it is displayed, so
          // either wording of it can be found. An empty search keeps every row, since each text
          // includes the empty one. Upper and lower case are told apart.
          const rows = items.filter((row) =>
            [row.phrase, row.meaning, meaningText(row)].some((text) =>
              text.includes(wanted.trim()),
            ),
          );
          // There are two kinds of empty: no phrases at all, with a hint, and phrases of which
          // none match the search. The add button and the week's card show in both.
          return (
            <>
              {items.length >= SEARCHED_FROM && (
                <Input
                  kind="search"
                  clear
                  value={wanted}
                  onChangeText={setWanted}
                  placeholder={t('ms.mem.searchPlaceholder')}
                  accessibilityLabel={t('ms.mem.searchPlaceholder')}
                />
              )}
              {items.length === 0 && (
                <EmptyBox text={t('ms.mem.empty')} hint={t('ms.mem.emptyHint')} />
              )}
              {items.length > 0 && rows.length === 0 && <EmptyBox text={t('ms.mem.searchEmpty')} />}
              {rows.length > 0 && (
                <Pocket stitch={false}>
                  {rows.map((row, index) => (
                    <MemoryLine
                      key={row.id}
                      row={row}
                      last={index === rows.length - 1}
                      leaving={row.id === leaving}
                      disabled={writes.busy}
                      onMore={() =>
                        writes.begin(() => setPaper({ name: 'actions', row, step: null }))
                      }
                    />
                  ))}
                </Pocket>
              )}
              <AddButton
                label={t('ms.mem.teachNew')}
                locked={t('ms.mem.offlineLocked')}
                disabled={writes.busy}
                onPress={() => writes.begin(() => setPaper({ name: 'teach' }))}
              />
              <WeekCard />
              <Text style={textStyles.foot}>{t('ms.mem.foot')}</Text>
            </>
          );
        }}
      </Listing>
    </Sheet>
  );
}
