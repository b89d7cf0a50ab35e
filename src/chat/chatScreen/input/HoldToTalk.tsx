/*
 * Shows the area that is held down to speak. Pressing starts the recording and letting go ends it,
 * both through `voice`, while the look follows `recording` and `busy` in the store. The press
 * itself thus changes nothing on screen until the store says so.
 */
import { Text } from 'react-native';
import { feedback } from '../../../core/feedback';
import { useT } from '../../../i18n/i18n';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { WaveBars } from '../../../ui/kit/WaveBars';
import { useTheme } from '../../../ui/theme/ThemeProvider';
import { themedStyles } from '../../../ui/theme/tokens';
import { useChat, useChatState } from '../ChatContext';

const HEIGHTS = [6, 12, 8, 14, 7];

/** Stands where the typed line does while the user would rather speak. */
export function HoldToTalk() {
  const t = useT();
  const { palette } = useTheme();
  const { voice } = useChat();
  // Read from the store and not from the press, so the bars and the text do not claim a recording
  // that has not begun.
  const recording = useChatState((state) => state.recording);
  const busy = useChatState((state) => state.busy);

  // The tap feedback comes first, so the finger feels the press without waiting for the recording
  // to start.
  function start() {
    feedback('tap');
    void voice.startHold();
  }

  return (
    <PressableScale
      accessibilityState={{ disabled: busy, selected: recording }}
      disabled={busy}
      onPressIn={start}
      onPressOut={() => void voice.endHold()}
      pressedStyle={{ backgroundColor: palette.primarySoft }}
      style={[
        styles.hold,
        recording && { backgroundColor: palette.primarySoft },
        busy && styles.off,
      ]}
    >
      {recording && <WaveBars heights={HEIGHTS} width={2} gap={3} color={palette.primary} />}
      <Text style={[styles.text, { color: palette.primary }]}>
        {t(recording ? 'chat.page.recording' : 'chat.page.hold')}
      </Text>
    </PressableScale>
  );
}

/**
 * The text grows with `flex: 1` to fill the line, leaving room for the mode button beside it.
 */
const styles = themedStyles((t) => ({
  hold: {
    flex: 1,
    flexDirection: 'row',
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    gap: t.space.sm,
    borderRadius: 20,
    // Keeps the browser from taking the hold for a selection or a scroll.
    userSelect: 'none',
    touchAction: 'none',
  },
  text: { fontSize: t.font.md, fontWeight: t.weight.medium },
  off: { opacity: t.opacity.disabled },
}));
