/*
 * Draws one log entry as a pressable card, with a tick box in front while entries are being
 * chosen. It keeps no state: `open` decides whether the turn is shown short or in full, `chosen`
 * decides about the box and the colours, and what a press means is left to the parent.
 */
import { View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { Icon } from '../../ui/kit/Icon';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import type { ChatLogEntry } from '../log/chatLog';
import { Turn } from '../log/Turn';

interface LogCardProps {
  entry: ChatLogEntry;
  open: boolean;
  /** Whether it is chosen; left out while nothing is being chosen. */
  chosen: boolean | undefined;
  onPress: () => void;
}

/** One question with its answer, in short until it is opened. */
export function LogCard({ entry, open, chosen, onPress }: LogCardProps) {
  const t = useT();
  // Joined to the question in the accessibility label, so that a screen reader names the entry and
  // then what can be done with it.
  const what = t(open ? 'ms.chatlog.collapse' : 'ms.chatlog.expand');
  return (
    <PressableScale
      accessibilityLabel={entry.q + t('ms.chatlog.a11ySep') + what}
      accessibilityState={{ expanded: open, selected: chosen }}
      onPress={onPress}
      style={[styles.card, chosen && styles.chosen]}
    >
      {chosen !== undefined && (
        <View style={[styles.box, chosen && styles.ticked]}>
          {chosen && <Icon name="check" size={14} color={tokens.onColor} />}
        </View>
      )}
      <View style={styles.turn}>
        <Turn entry={entry} short={!open} />
      </View>
    </PressableScale>
  );
}

/**
 * The box has a radius of half its width, 11 of 22, which makes it round; the turn takes the width
 * that is left.
 */
const styles = themedStyles((t) => ({
  card: {
    flexDirection: 'row',
    gap: t.space.md,
    padding: t.space.md,
    borderWidth: 1,
    borderColor: t.line,
    borderRadius: t.radiusCard,
    backgroundColor: t.card,
  },
  chosen: { borderColor: t.primary, backgroundColor: t.primarySoft },
  box: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: t.textMuted,
    borderRadius: 11,
  },
  ticked: { borderColor: t.primary, backgroundColor: t.primary },
  turn: { flex: 1 },
}));
