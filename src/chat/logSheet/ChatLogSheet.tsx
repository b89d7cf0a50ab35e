/*
 * Lists the chat log by day or topic, with search, a day picker and deletion. ChatLogSheet reads
 * the log and holds the picker's month; OpenLog lives only while the sheet is visible, so view,
 * choice and open question start afresh each time. The entries shown are derived from the log and
 * the view on every render. Both ways to delete first set `asked`, which opens the question, and
 * only its confirmation runs `remove`.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { dayStr } from '../../core/dates';
import type { Reading } from '../../core/net/useRead';
import { useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Chip } from '../../ui/kit/Chip';
import { DangerAction } from '../../ui/kit/DangerAction';
import { Sheet } from '../../ui/kit/Sheet';
import { AskPaper } from '../../ui/listing/AskPaper';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { type ChatLogEntry, clearChatLog, deleteChats, loadChatLog } from '../log/chatLog';
import { DayPicker } from './DayPicker';
import { Entries } from './Entries';
import { Finder } from './Finder';
import { type LogView, shownEntries } from './shownEntries';

interface ChatLogSheetProps {
  visible: boolean;
  onClose: () => void;
}

/** What the user has talked about with the mascot, to read again, search and delete. */
export function ChatLogSheet(props: ChatLogSheetProps) {
  const log = useSheetRead(loadChatLog, props, { kept: true });
  // Held here and not in OpenLog, which unmounts when the sheet closes and would lose it.
  const [ym, setYm] = useState(dayStr(0).slice(0, 7));
  return props.visible && <OpenLog {...props} log={log} ym={ym} onMove={setYm} />;
}

interface OpenLogProps extends ChatLogSheetProps {
  log: Reading<readonly ChatLogEntry[]>;
  /** The month of the day picker, which outlives the visit. */
  ym: string;
  onMove: (ym: string) => void;
}

function OpenLog({ log, ym, onMove, onClose }: OpenLogProps) {
  const t = useT();
  const writes = useSheetWrites({});
  // Tab, query and day are changed by spreading the old view, so switching one keeps the other
  // two.
  const [view, setView] = useState<LogView>({ by: 'day', query: '', day: null });
  /** The chosen entries; null while nothing is being chosen. */
  const [chosen, choose] = useState<readonly string[] | null>(null);
  const [picking, setPicking] = useState(false);
  // Which deletion waits for an answer; null closes the question. `remove` reads it to tell
  // clearing everything from deleting the choice.
  const [asked, ask] = useState<'chosen' | 'all' | null>(null);
  // Until the log has been read there is no data: the list counts as empty here, while the
  // subtitle below is left out rather than saying 0.
  const entries = log.data ?? [];
  const shown = shownEntries(entries, view);

  function pickDay(day: string) {
    setView({ ...view, day });
    setPicking(false);
  }

  // Deletes by id whatever the view shows at the moment, since changing tab, day or query through
  // setView leaves `chosen` alone.
  async function remove() {
    const all = asked === 'all';
    // Throwing inside save is how a failure is reported. deleteChats and clearChatLog don't reject
    // but give 0, so that number has to be turned into an error.
    await writes.save(async () => {
      const gone = await (all ? clearChatLog() : deleteChats(chosen ?? []));
      // All that the log says of a store that refuses. To read it again wouldn't tell: a log that
      // can't be read looks empty.
      if (gone === 0) throw new Error(t(all ? 'ms.chatlog.clearFail' : 'ms.chatlog.deleteFail'));
      // Reached only after a success. When the store refuses, question and choice both stay, and
      // the user can confirm again without choosing anew.
      ask(null);
      choose(null);
      // After clearing, no day has entries left to focus on; tab and query stay as they were.
      if (all) setView({ ...view, day: null });
    });
  }

  // Built on each render because the title counts the current choice: three chosen ids give n = 3.
  const questions = {
    chosen: {
      title: fill(t('ms.chatlog.deleteAskTitle'), { n: chosen?.length ?? 0 }),
      body: t('ms.chatlog.deleteAskBody'),
      save: t('ms.chatlog.delete'),
      saving: t('ms.chatlog.delBusy'),
    },
    all: {
      title: t('ms.chatlog.clearAskTitle'),
      body: t('ms.chatlog.clearAskBody'),
      save: t('ms.chatlog.clear'),
      saving: t('ms.chatlog.clearBusy'),
    },
  };
  // With nothing asked this is null, and AskPaper gets no question.
  const question = asked && {
    ...questions[asked],
    cancel: t('ms.chatlog.cancel'),
    // remove returns a promise that nobody here waits for; `void` says so.
    onSave: () => void remove(),
  };

  // `chosen` being null or [] makes the difference below: null offers 'ms.chatlog.select', while
  // [] already shows the bar, its delete button disabled until something is chosen. The key of
  // Entries joins tab and day, so a change of either remounts it with fresh state, while typing a
  // query doesn't. Two kinds of empty are told apart: a log without entries gets the EmptyBox, and
  // a view that matches none gets one line, worded by whether a query is typed. DangerAction needs
  // no choice, as it asks about the whole log.
  return (
    <Sheet
      visible
      title={t('ms.chatlog.title')}
      subtitle={log.data && fill(t('ms.chatlog.sub'), { n: log.data.length })}
      onClose={onClose}
      overlay={
        <>
          <DayPicker
            visible={picking}
            entries={entries}
            day={view.day}
            ym={ym}
            onMove={onMove}
            onPick={pickDay}
            onClose={() => setPicking(false)}
          />
          <AskPaper question={question} writes={writes} onCancel={() => ask(null)} />
        </>
      }
    >
      <View style={styles.bar}>
        {(['day', 'topic'] as const).map((by) => (
          <Chip
            key={by}
            label={t(by === 'day' ? 'ms.chatlog.tabDay' : 'ms.chatlog.tabTopic')}
            on={by === view.by}
            onPress={() => setView({ ...view, by })}
          />
        ))}
        <View style={styles.ways}>
          {view.by === 'day' && !chosen && (
            <Way label={t('ms.chatlog.selectDate')} onPress={() => setPicking(true)} />
          )}
          {chosen ? (
            <Way label={t('ms.chatlog.cancelSelect')} onPress={() => choose(null)} />
          ) : (
            entries.length > 0 && <Way label={t('ms.chatlog.select')} onPress={() => choose([])} />
          )}
        </View>
      </View>
      {chosen && (
        <View style={styles.bar}>
          <Text style={styles.count}>
            {t('ms.chatlog.selectedPrefix') + chosen.length + t('ms.chatlog.selectedSuffix')}
          </Text>
          <Button
            variant="danger"
            size="sm"
            label={t('ms.chatlog.delete')}
            disabled={chosen.length === 0}
            onPress={() => writes.begin(() => ask('chosen'))}
          />
        </View>
      )}
      <Finder entries={entries} view={view} onChange={setView} />
      <Listing list={log}>
        {({ length }) =>
          length === 0 ? (
            <EmptyBox
              text={t('ms.chatlog.empty')}
              hint={`${t('ms.chatlog.emptySub')} · ${t('ms.chatlog.emptyKeep')}`}
            />
          ) : (
            <>
              {shown.length === 0 && (
                <Text style={textStyles.text}>
                  {t(view.query.trim() ? 'ms.chatlog.searchEmpty' : 'ms.chatlog.focusEmpty')}
                </Text>
              )}
              <Entries
                key={`${view.by}${view.day}`}
                entries={shown}
                by={view.by}
                chosen={chosen}
                onChoose={choose}
              />
              <DangerAction
                label={t('ms.chatlog.clearAll')}
                onPress={() => writes.begin(() => ask('all'))}
              />
            </>
          )
        }
      </Listing>
      <Text style={textStyles.foot}>{t('ms.chatlog.note')}</Text>
    </Sheet>
  );
}

const Way = (props: { label: string; onPress: () => void }) => (
  <Button variant="ghost" size="sm" {...props} />
);

/**
 * The automatic left margin pushes `ways` to the end of the row, and the flex of `count` does the
 * same for the delete button.
 */
const styles = themedStyles((t) => ({
  bar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: t.space.sm },
  ways: { flexDirection: 'row', marginLeft: 'auto', marginRight: -12 },
  count: { flex: 1, fontSize: t.font.base, color: t.text },
}));
