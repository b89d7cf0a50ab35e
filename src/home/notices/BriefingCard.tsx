/*
 * Picks the briefing out of the shell's state and draws up to two blocks that can be tapped: the
 * last chat, which opens the chat sheet on its topic, and the open tasks, which open the reminders
 * sheet. The card yields to the notices: while there is a visible one, it draws nothing.
 */
import { Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';
import { useShell, useShellState } from '../shell/ShellContext';
import { visibleNotices } from './notices';

/** Where the last talk stopped and what is still to be done, while no notice is more urgent. */
export function BriefingCard() {
  const t = useT();
  const { navigation } = useShell();
  // The briefing stays in the state while a notice hides it, so the card comes back by itself once
  // the last visible notice is gone.
  const briefing = useShellState((state) => (visibleNotices(state)[0] ? null : state.briefing));
  const chat = briefing?.chat;
  // No briefing and a briefing without tasks both end as an empty list. Of each task's time,
  // characters 5 to 15 are shown: "2031-04-09 08:30:00" becomes "04-09 08:30". A task without a
  // time shows its title alone, with no space before it.
  const tasks = briefing?.tasks ?? [];
  // Either part is enough for a card; without both, an empty padded box would remain.
  if (!chat && tasks.length === 0) return null;
  return (
    <View style={styles.card}>
      {chat && (
        <PressableScale
          onPress={() => navigation.showSheet('chat', { initialTopic: chat.topic })}
          ripple={false}
        >
          <Text numberOfLines={1} style={styles.head}>
            {t('home.briefing.chatPrefix') + (chat.turns?.at(-1)?.text ?? '')}
          </Text>
        </PressableScale>
      )}
      {tasks.length > 0 && (
        <PressableScale onPress={() => navigation.showSheet('reminders')} ripple={false}>
          <Text style={styles.head}>
            {t('home.briefing.tasksPrefix') +
              tasks.length +
              t('home.briefing.tasksSuffix', tasks.length)}
          </Text>
          {tasks.map(({ id, title, remind_at, overdue }) => (
            <Text key={id} numberOfLines={1} style={styles.task}>
              {[remind_at?.slice(5, 16), title].filter(Boolean).join(' ')}
              {overdue && t('home.briefing.overdue')}
            </Text>
          ))}
        </PressableScale>
      )}
    </View>
  );
}

const styles = themedStyles((t) => ({
  card: {
    gap: t.space.sm,
    marginHorizontal: t.space.lg,
    marginTop: t.space.xs,
    padding: t.space.md,
    borderRadius: t.radiusCard,
    backgroundColor: t.chipBg,
  },
  head: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  task: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
}));
