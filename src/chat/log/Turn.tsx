/*
 * Draws one log entry as its clock time, the question, the answer and, if there is one, the note
 * on what became of its card.
 */
import { Text, View } from 'react-native';
import { localIsoNow } from '../../core/dates';
import { useT } from '../../i18n/i18n';
import { themedStyles } from '../../ui/theme/tokens';
import type { ChatLogEntry } from './chatLog';

interface TurnProps {
  entry: ChatLogEntry;
  /** Both texts end after two lines. */
  short?: boolean;
}

/** One question with its answer, as they were said. */
export function Turn({ entry: { at, q, a, note }, short = false }: TurnProps) {
  const t = useT();
  // Without `short` the spread adds no prop, so the texts have no limit. Name and words share one
  // outer Text, so the two lines count both.
  const lines = short ? { numberOfLines: 2 } : {};
  // slice(11, 16) takes hour and minute out of an ISO time: 2026-03-07T12:05:00 gives 12:05.
  return (
    <View style={styles.turn}>
      <Text style={styles.time}>{localIsoNow(new Date(at)).slice(11, 16)}</Text>
      <Text {...lines} style={styles.text}>
        <Text style={styles.name}>{t('ms.chatlog.me')}</Text>
        {`　${q}`}
      </Text>
      <Text {...lines} style={styles.text}>
        <Text style={styles.name}>{t('ms.chatlog.pemmo')}</Text>
        {`　${a}`}
      </Text>
      {note && <Text style={styles.time}>{note}</Text>}
    </View>
  );
}

const styles = themedStyles((t) => ({
  turn: { gap: t.space.xs, paddingVertical: t.space.xs },
  time: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  text: { fontSize: t.font.base, lineHeight: 21, color: t.text },
  name: { fontWeight: t.weight.semibold, color: t.textSub },
}));
