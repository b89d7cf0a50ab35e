/*
 * Lists the first few notes with sender, receiver, text and state, and puts a button beside those
 * that incomingRelay picks out for the user. Pressing it sends the acknowledgement through
 * writes.save. The busy flag of writes locks all these buttons at once, while the id kept in
 * answering tells which of them shows the progress. Pressing a note itself leads to one of two
 * lists, depending on who wrote it.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { FamilyMember, RelayMessage } from '../../../contract/people';
import { useOnline } from '../../core/net/connection';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { PressableScale } from '../../ui/kit/PressableScale';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { CardHeader } from '../../ui/page/CardHeader';
import { themedStyles } from '../../ui/theme/tokens';
import { ackRelay, incomingRelay } from '../relay';
import { memberName } from '../service';

interface NotesProps {
  /**
   * Shown in the order given and cut from the front, so the latest have to come first.
   */
  notes: readonly RelayMessage[];
  members: readonly FamilyMember[];
  writes: SheetWrites;
  /** Leads to all notes, and to where new ones are written. */
  onOpenAll: () => void;
  /** Leads to those of the user, where one that wasn't sent can be. */
  onOpenOwn: () => void;
}

/**
 * Of five notes the first three are shown; the others are reached through onOpenAll.
 */
const SHOWN = 3;

/** The latest notes that the members left for each other. */
export function Notes({ notes, members, writes, onOpenAll, onOpenOwn }: NotesProps) {
  const t = useT();
  const online = useOnline();
  // Id of the note acknowledged last. It isn't reset after the write, so it means something only
  // together with writes.busy.
  const [answering, setAnswering] = useState<number | null>(null);
  // Null when no member is marked as the user.
  const me = members.find(({ isSelf }) => isSelf)?.user_id ?? null;
  // The button depends on waiting.includes(note), which compares by identity, so incomingRelay has
  // to hand back the same objects it was given, not copies.
  const waiting = incomingRelay(notes, me);

  // A null id matches no member and gives the text for the whole family, as does an id that isn't
  // among the members.
  const nameOf = (userId: number | null) => {
    const member = members.find(({ user_id }) => user_id === userId);
    return member ? memberName(member) : t('pg.family.wholeFamily');
  };

  // The id is set before the write begins, so that the pressed button, and not the one pressed
  // before, shows the progress once writes is busy.
  function acknowledge(id: number) {
    setAnswering(id);
    void writes.save(() => ackRelay(id));
  }

  return (
    <Card>
      <CardHeader
        action={t(notes.length > 0 ? 'pg.family.relaySeeAll' : 'pg.family.relayGo')}
        onAction={onOpenAll}
      >
        {t(members.length === 2 ? 'pg.family.relayTitle' : 'pg.family.relayTitleAny')}
      </CardHeader>
      {notes.length === 0 && <Text style={textStyles.text}>{t('pg.family.relayEmpty2')}</Text>}
      {notes.slice(0, SHOWN).map((note, index) => (
        <View key={note.id} style={[styles.row, index > 0 && styles.divided]}>
          <PressableScale
            onPress={note.fromUserId === me ? onOpenOwn : onOpenAll}
            style={styles.texts}
          >
            <Text numberOfLines={1} style={styles.small}>
              {`${nameOf(note.fromUserId)} → ${nameOf(note.toUserId)}`}
            </Text>
            <Text numberOfLines={1} style={styles.text}>
              {note.text}
            </Text>
            <Text style={styles.small}>{t(stateOf(note, note.fromUserId === me))}</Text>
          </PressableScale>
          {waiting.includes(note) && (
            <Button
              variant="secondary"
              size="sm"
              label={t(
                writes.busy && note.id === answering ? 'pg.family.sending' : 'pg.family.gotIt',
              )}
              loading={writes.busy && note.id === answering}
              disabled={!online || writes.busy}
              onPress={() => acknowledge(note.id)}
            />
          )}
        </View>
      ))}
    </Card>
  );
}

/** The key of what has become of a note. */
function stateOf({ status, ackAt }: RelayMessage, isMine: boolean): string {
  // For a note by somebody else only ackAt counts; its status is not looked at.
  if (!isMine) return ackAt ? 'pg.family.relayAcked' : 'pg.family.relayIncomingWait';
  // For the user's own notes the status comes first: one that is 'pending' or 'ignored' gets its
  // own text whatever ackAt holds.
  if (status === 'pending') return 'pg.family.relayPending';
  if (status === 'ignored') return 'pg.family.relayDraft';
  // Any other status ends here, where ackAt alone tells an acknowledged note from one still
  // waiting.
  return ackAt ? 'pg.family.relayOutAck' : 'pg.family.relayHome';
}

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.md, paddingVertical: t.space.sm },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.line },
  texts: { flex: 1, gap: 2 },
  text: { fontSize: t.font.md, lineHeight: 20, color: t.text },
  small: { fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
}));
