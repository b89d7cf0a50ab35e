/*
 * Shows one of three views in a sheet: the reminder card while a suggestion is being confirmed,
 * else the editor while there is a draft, else the list. The draft comes from a store outside the
 * component, so setting it to null is what leads back to the list. Saving and deleting run through
 * the writes of the outer component, which also carry the errors and the tip. Words handed over by
 * a page command become a draft of their own as soon as no other note is being written.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Text } from 'react-native';
import type { NoteRow } from '../../../contract/reminders';
import { addReceipt } from '../../account/deletion/receipts';
import { useOnline } from '../../core/net/connection';
import { loadUid } from '../../core/net/session';
import { type Pages, usePages } from '../../core/net/usePages';
import { useRead } from '../../core/net/useRead';
import type { SheetHost } from '../../core/net/useSheetRead';
import { type SheetWrites, useSheetWrites } from '../../core/net/useSheetWrites';
import { useWrites } from '../../core/net/useWrites';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Sheet } from '../../ui/kit/Sheet';
import { toast } from '../../ui/kit/toast';
import { AskPaper } from '../../ui/listing/AskPaper';
import { Banner } from '../../ui/listing/Banner';
import { Listing } from '../../ui/listing/Listing';
import { ReadMore } from '../../ui/listing/ReadMore';
import { textStyles } from '../../ui/listing/textStyles';
import { takePendingPageCommand } from '../../understand/pageCommand';
import { createNote, deleteNote, getNote, listNotes, updateNote } from '../notes';
import { EMPTY_DRAFT, useDraft } from './draft';
import { NoteEditor } from './NoteEditor';
import { NoteList } from './NoteList';
import { RemindView } from './RemindView';
import type { Suggestion } from './suggestReminder';

interface NotesSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
  onUnauthorized: () => void;
}

/** What the user keeps for nobody else. */
export function NotesSheet(props: NotesSheetProps) {
  // The pages and the writes are held here and not in OpenNotes, which is unmounted whenever the
  // sheet closes.
  const list = usePages(listNotes, props, { kept: true, pageSize: 50 });
  const writes = useSheetWrites(props);
  // Undefined means the id is still being read, while null is a user without one. Mounting earlier
  // would look up the draft under the wrong key.
  const { data: user } = useRead(loadUid);
  // The tip would otherwise outlive the closing and show at the next opening. The check for a tip
  // ends the repeated render once it is null.
  if (!props.visible && writes.tip) writes.setTip(null);
  return (
    props.visible &&
    user !== undefined && <OpenNotes {...props} user={user} list={list} writes={writes} />
  );
}

interface OpenNotesProps extends NotesSheetProps {
  user: number | null;
  list: Pages<NoteRow>;
  writes: SheetWrites;
}

/**
 * Mounted afresh at each opening, so the question, the suggestion and the command below start anew
 * while the draft comes from its store.
 */
function OpenNotes({ user, list, writes, ...props }: OpenNotesProps) {
  const t = useT();
  const online = useOnline();
  // Apart from the writes above, so that a note that fails to load is told on the list and not in
  // the editor.
  const opening = useWrites(props);
  const { draft, open, begin, change } = useDraft(user);
  // The initializer runs on mount only, so a later render doesn't take another command.
  const [told] = useState(() => takePendingPageCommand('notes'));
  // It waits until its draft can begin, is written while that draft is in the editor, and is over
  // once that is stored or left, or when nothing was told.
  const [telling, setTelling] = useState<'waits' | 'written' | 'over'>(told ? 'waits' : 'over');
  const [asked, ask] = useState<Suggestion | null>(null);
  const [deleting, setDeleting] = useState(false);

  // While another note is in the way, begin gives false and the state stays at waits. It also
  // gives true when an unstored draft already has these very words as its title or body, so a
  // repeated command picks that one up.
  const beginTold = useEffectEvent(async () => {
    if (told?.name && (await begin(told.name))) setTelling('written');
  });
  // A note that was begun before comes first.
  const waits = telling === 'waits';
  // Storing or leaving the older note turns this false, which runs the effect again and lets the
  // waiting words begin.
  const isWriting = draft !== null;
  // biome-ignore lint/correctness/useExhaustiveDependencies: what was told may begin once nothing is written
  useEffect(() => {
    if (waits) void beginTold();
  }, [waits, isWriting]);

  // The empty draft brings begun as false, so a note that is merely read is dropped on closing;
  // the first change sets it to true.
  const openNote = (id: number) =>
    opening.write(async () => {
      const { title, body, remind_id } = await getNote(id);
      open({ ...EMPTY_DRAFT, id, title, body, remindId: remind_id });
    }, t('ms.note.loadFailed'));

  // Leaving the told note ends the command without calling onStored. If the command still waits
  // behind another note, it stays waiting and begins next.
  function leave() {
    writes.setError('');
    if (telling === 'written') setTelling('over');
    open(null);
  }

  function save() {
    if (!draft) return;
    const { id, body, remindId } = draft;
    const title = draft.title.trim();
    // A title or a body is enough. Only the title is sent trimmed; the spaces of the body are
    // kept.
    if (!title && !body.trim()) return writes.setError(t('ms.note.emptyWarn'));
    void writes.save(
      async () => {
        await (id === null ? createNote(title, body, remindId) : updateNote(id, { title, body }));
        // Reached only after the server has taken the note. The older note that was saved first
        // finds the state at waits and so doesn't report the command as stored.
        if (telling === 'written') {
          told?.onStored?.();
          setTelling('over');
        }
        // Comes after the request, so a failure keeps the draft and its text in the editor.
        open(null);
      },
      undefined,
      t('ms.note.saveFailed'),
    );
  }

  function remove(id: number) {
    void writes.save(
      async () => {
        // The receipt number exists only in this answer. It is noted on the phone and also
        // returned, so that the tip can show it.
        const { receipt_id } = await deleteNote(id);
        void addReceipt({ receipt_id, at: Date.now(), scope: 'note' });
        setDeleting(false);
        open(null);
        return receipt_id;
      },
      (r) => fill(t('ms.note.delDone'), { r }),
      t('ms.note.delFailed'),
    );
  }

  const offline = !online && <Banner tone="warn" text={t('ms.note.offline')} />;
  return (
    <Sheet
      visible
      title={t('ms.note.title')}
      onClose={props.onClose}
      overlay={
        <AskPaper
          question={
            deleting && {
              title: t('ms.note.delAskTitle'),
              body: t('ms.note.delAskBody'),
              cancel: t('ms.note.delCancel'),
              save: t('ms.note.delConfirm'),
              saving: t('ms.note.delBusy'),
              // A note that was never stored has a null id, and then nothing is sent.
              onSave: () => draft?.id && remove(draft.id),
              disabled: !online,
            }
          }
          writes={writes}
          onCancel={() => setDeleting(false)}
        />
      }
    >
      {asked ? (
        <>
          {offline}
          <RemindView
            suggestion={asked}
            onSaved={([reminder]) => {
              // The link goes into the draft and reaches the server when the note is saved. The
              // change also marks the draft as begun, so closing the sheet before that doesn't
              // lose it.
              change({ remindId: reminder?.id ?? null });
              toast(t('ms.note.taskDone'), { tone: 'success' });
              ask(null);
            }}
            onCancel={() => ask(null)}
            onUnauthorized={props.onUnauthorized}
          />
        </>
      ) : draft ? (
        <>
          {offline}
          <NoteEditor
            draft={draft}
            writes={writes}
            onChange={change}
            onSave={save}
            onCancel={leave}
            onDelete={() => writes.begin(() => setDeleting(true))}
            onRemind={ask}
          />
        </>
      ) : (
        <Listing
          list={list}
          tip={writes.tip}
          error={opening.note}
          offline={t('ms.note.offline')}
          failed={t('ms.note.loadFailed')}
        >
          {({ list: notes, hasMore }) => (
            <>
              <Text style={textStyles.text}>{t('ms.note.intro')}</Text>
              <Button
                block
                size="lg"
                label={t('ms.note.new')}
                disabled={!online || opening.busy}
                onPress={() => open(EMPTY_DRAFT)}
              />
              <NoteList notes={notes} onOpen={openNote} />
              {hasMore && <ReadMore loading={list.loading} onPress={() => void list.readMore()} />}
              <Text style={textStyles.foot}>{t('ms.note.foot')}</Text>
            </>
          )}
        </Listing>
      )}
    </Sheet>
  );
}
