import { useState } from 'react';
import { Text, View } from 'react-native';
import type { RelayMessage } from '../../../contract/people';
import { useOnline } from '../../core/net/connection';
import { listed, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { PressableScale } from '../../ui/kit/PressableScale';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { stateOf, writtenAt } from './noteText';

/** What can be done with a note: its author delivers it or keeps it back, who got it says so. */
export type NoteStep = 'send' | 'ignore' | 'ack';

interface NoteCardProps {
  note: RelayMessage;
  isMine: boolean;
  /** Whom it is from or, of the user's own, for. */
  who: string;
  /** What is being done with it. */
  running: NoteStep | null;
  busy: boolean;
  onStep: (step: NoteStep) => void;
}

/** A note with what has become of it and what can be done; a long one unfolds. */
export function NoteCard({ note, isMine, who, running, busy, onStep }: NoteCardProps) {
  const t = useT();
  const disabled = !useOnline() || busy;
  const [whole, showWhole] = useState(false);
  const isDraft = isMine && note.status === 'pending';
  /** How the button of a step looks; it is spoken with the note that it belongs to. */
  const look = (own: NoteStep) => {
    const loading = running === own;
    const label = t(`ms.relay.${own}${loading && own !== 'ignore' ? 'Busy' : ''}`);
    return {
      size: 'sm',
      label,
      accessibilityLabel: listed(label, note.text),
      loading,
      disabled,
      onPress: () => onStep(own),
    } as const;
  };
  return (
    <Card style={[styles.card, !isMine && styles.received]}>
      <PressableScale
        ripple={false}
        accessibilityState={{ expanded: whole }}
        onPress={() => showWhole(!whole)}
      >
        <Text numberOfLines={whole ? undefined : 3} style={styles.text}>
          {note.text}
        </Text>
      </PressableScale>
      <View style={styles.foot}>
        <View style={styles.origin}>
          <Text numberOfLines={1} style={[styles.small, styles.who]}>
            {who}
          </Text>
          <Text style={styles.small}>{` · ${writtenAt(note.createdAt)}`}</Text>
        </View>
        <Text
          style={[
            styles.small,
            !isMine && styles.forMe,
            isMine && note.status === 'ignored' && styles.keptBack,
          ]}
        >
          {t(stateOf(note, isMine))}
        </Text>
      </View>
      {isDraft && (
        <View style={styles.buttons}>
          <Button variant="ghost" {...look('ignore')} />
          <Button {...look('send')} />
        </View>
      )}
      {!isMine && !note.ackAt && (
        <View style={styles.buttons}>
          <Button {...look('ack')} />
        </View>
      )}
    </Card>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.sm },
  received: { borderLeftWidth: 3, borderLeftColor: t.primary },
  text: { fontSize: t.font.md, lineHeight: 23, color: t.text },
  foot: { flexDirection: 'row', flexWrap: 'wrap', columnGap: t.space.md },
  small: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  origin: { flexDirection: 'row', flexGrow: 1, maxWidth: '100%' },
  who: { flexShrink: 1 },
  forMe: { color: t.primary },
  keptBack: { color: t.warning },
  buttons: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
}));
