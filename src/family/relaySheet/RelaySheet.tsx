/*
 * Shows the notes that members leave each other in a sheet with two tabs, and lets the user act on
 * them or write a new one. RelaySheet holds the read of notes and family and mounts Messages only
 * while the sheet is visible, so tab, draft and compose paper start afresh at each opening.
 * Messages derives both tabs from that one read and sends its changes through one shared
 * useSheetWrites, whose busy flag also disables the add button and keeps the compose paper from
 * being left halfway.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import type { FamilyInfo, RelayMessage } from '../../../contract/people';
import { feedback } from '../../core/feedback';
import type { Reading } from '../../core/net/useRead';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { fill, textOf, useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Sheet } from '../../ui/kit/Sheet';
import { AddButton } from '../../ui/listing/AddButton';
import { ChipField } from '../../ui/listing/ChipField';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { ackRelay, createRelay, fetchRelay, updateRelay } from '../relay';
import { fetchFamilyMe, isSoloFamily, memberName, SOLO_RELAY_TIP } from '../service';
import { Compose, type NoteDraft } from './Compose';
import { NoteCard, type NoteStep } from './NoteCard';
import { receivedOf } from './noteText';

interface RelaySheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
  /** Which notes it opens with: those of the others, or the user's own. */
  initialTab?: 'received' | 'mine';
}

interface Relays {
  notes: RelayMessage[];
  family: FamilyInfo;
}

/** Whose a note is can't be told without the family. */
async function readRelays(): Promise<Relays> {
  // Both requests run side by side, and one that fails fails the whole read, so the notes never
  // come without the members needed to sort and name them.
  const [notes, family] = await Promise.all([fetchRelay(), fetchFamilyMe()]);
  return { notes, family };
}

/** What the members leave for each other to read. */
export function RelaySheet(props: RelaySheetProps) {
  // The read belongs to this outer component, which stays mounted when Messages goes, so closing
  // the sheet doesn't throw the hook's state away.
  const list = useSheetRead(readRelays, props, { kept: true });
  return props.visible && <Messages {...props} list={list} />;
}

const EMPTY: NoteDraft = { text: '', to: null };

/**
 * What take() looks up for a step: the request to make and the key of the words for its success. A
 * step that NoteCard can hand over needs its entry here.
 */
const STEPS = {
  send: {
    // The feedback hangs on the promise, so it comes only once the server has accepted the note; a
    // rejected update skips it.
    write: (id: number) => updateRelay(id, 'confirmed').then(() => feedback('successRelay')),
    done: 'ms.relay.sentMsg',
  },
  ignore: { write: (id: number) => updateRelay(id, 'ignored'), done: 'ms.relay.ignoredMsg' },
  ack: { write: ackRelay, done: 'ms.relay.ackMsg' },
};

function Messages({
  list,
  initialTab = 'received',
  ...props
}: RelaySheetProps & { list: Reading<Relays> }) {
  const t = useT();
  const writes = useSheetWrites(props, t('ms.relay.offlineLocked'));
  // The prop counts only at mounting, which is enough because each opening mounts this component
  // anew. Afterwards the tab is the user's choice, or that of save().
  const [tab, setTab] = useState<'received' | 'mine'>(initialTab);
  const [writing, setWriting] = useState(false);
  const [draft, setDraft] = useState(EMPTY);
  // Remembers which card was pressed last, since writes.busy tells only that something runs. It
  // isn't cleared afterwards, so it means something only together with busy.
  const [last, setLast] = useState<{ id: number; step: NoteStep } | null>(null);

  const members = list.data?.family.members ?? [];
  // 0 stands for a user not found among the members, as before the first read; the notes are empty
  // then too.
  const me = members.find(({ isSelf }) => isSelf)?.user_id ?? 0;
  const notes = list.data?.notes ?? [];
  // receivedOf sorts the new array that its filter makes, so the notes of the read keep their
  // order. Those without ackAt come first, the rest keep their order among themselves.
  const received = receivedOf(notes, me);
  const mine = notes.filter(({ fromUserId }) => fromUserId === me);

  function nameOf(userId: number): string {
    const member = members.find(({ user_id }) => user_id === userId);
    return member ? memberName(member) : '';
  }
  // The name to show on a card: the writer for a note of somebody else, the receiver for one's
  // own. With me = 3, a note from 5 to 3 gives the name of 5, one from 3 to 5 gives the words for
  // "to" with that name, and one from 3 to null those for everybody.
  function whoOf({ fromUserId, toUserId }: RelayMessage): string {
    if (fromUserId !== me) return nameOf(fromUserId);
    // One to the user alone was for everybody in a former home.
    if (toUserId === null || toUserId === me) return t('ms.relay.toAll');
    const name = nameOf(toUserId);
    // A receiver who is no longer among the members has the name '', which is passed on as it is
    // instead of being filled into the sentence.
    return name && fill(t('ms.relay.toOne'), { name });
  }

  function take(id: number, step: NoteStep) {
    setLast({ id, step });
    void writes.save(() => STEPS[step].write(id), t(STEPS[step].done));
  }

  const save = () =>
    void writes.save(async () => {
      // Takes the draft as it was when this render's save was pressed.
      const { text, to } = draft;
      // Without a receiver the field is left out altogether: " hi " to null sends { text: 'hi' },
      // to 7 it sends { text: 'hi', toUserId: 7 }.
      await createRelay({ text: text.trim(), ...(to !== null && { toUserId: to }) });
      // Reached only after the note was created. If that fails, the paper stays open with the text
      // still in it.
      setDraft(EMPTY);
      setWriting(false);
      setTab('mine');
    }, t('ms.relay.draftedMsg'));

  function leave() {
    // While a write runs the paper stays, so its outcome is seen where it was started.
    if (writes.busy) return;
    // The listing shows the same error as soon as the paper is closed, so one that belongs to the
    // draft is cleared first. The draft itself is kept for the next time the paper opens.
    writes.setError('');
    setWriting(false);
  }

  return (
    <Sheet
      visible
      title={t('ms.relay.title')}
      subtitle={
        list.data && fill(t('ms.relay.sub'), { n: received.filter(({ ackAt }) => !ackAt).length })
      }
      onClose={props.onClose}
      onBack
      overlay={
        <BottomPaper visible={writing} title={t('ms.relay.composeOpen')} onClose={leave}>
          <Compose
            draft={draft}
            members={members}
            writes={writes}
            onChange={(changes) => setDraft({ ...draft, ...changes })}
            onCancel={leave}
            onSave={save}
          />
        </BottomPaper>
      }
    >
      <Listing
        list={list}
        tip={writes.tip}
        error={writing ? '' : writes.error}
        offline={t('ms.relay.offline')}
        failed={t('ms.relay.loadFailed')}
      >
        {({ family }) => {
          const shown = tab === 'mine' ? mine : received;
          // With members known, each must be the user; with an empty list the count decides, and
          // an unknown count doesn't pass for solo. A solo user gets the tip and no button to
          // write.
          const isSolo = isSoloFamily(family.members, family.memberCount);
          return (
            <>
              {isSolo && (
                <Card>
                  <Text style={textStyles.text}>{textOf(SOLO_RELAY_TIP)}</Text>
                </Card>
              )}
              <ChipField
                choices={[
                  { value: 'received', label: fill(t('ms.relay.tabIn'), { n: received.length }) },
                  { value: 'mine', label: fill(t('ms.relay.tabMine'), { n: mine.length }) },
                ]}
                value={tab}
                onChange={setTab}
              />
              {shown.length === 0 && (
                <EmptyBox text={t(tab === 'mine' ? 'ms.relay.emptyMine' : 'ms.relay.emptyIn')} />
              )}
              {shown.map((note) => (
                <NoteCard
                  key={note.id}
                  note={note}
                  isMine={note.fromUserId === me}
                  who={whoOf(note)}
                  running={writes.busy && last?.id === note.id ? last.step : null}
                  busy={writes.busy}
                  onStep={(step) => take(note.id, step)}
                />
              ))}
              {!isSolo && (
                <AddButton
                  label={t('ms.relay.composeOpen')}
                  locked={t('ms.relay.offlineLocked')}
                  disabled={writes.busy}
                  onPress={() => writes.begin(() => setWriting(true))}
                />
              )}
              <Text style={textStyles.foot}>{t('ms.relay.foot')}</Text>
            </>
          );
        }}
      </Listing>
    </Sheet>
  );
}
