/*
 * Lets the user type a line instead of speaking it, in a panel that rises from the foot of the
 * frame. The text, the open state and the pull of the finger live in the shell's store. While a
 * finger pulls, the store's values move panel and mask directly; once the pull is null,
 * `useRising` takes over and moves them up or down according to `dockOpen`. Sending a line clears
 * the text, closes the panel and hands the line to `talk`.
 */
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Keyboard, TextInput, View } from 'react-native';
import { notePresenceTyping } from '../../core/telemetry/presence';
import { useLocale, useT } from '../../i18n/i18n';
import { useKeyboardTop } from '../../platform/keyboard';
import { Icon } from '../../ui/kit/Icon';
import { PressableScale } from '../../ui/kit/PressableScale';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { AMBIENT_BASE, AMBIENT_BASE_EN } from '../lines/ambientLines';
import { useShell, useShellState } from '../shell/ShellContext';
import { RisingPanel, useRising } from './RisingPanel';

const EXAMPLES = 3;
/** The longest text that the server reads. */
const MAX_LENGTH = 2000;
const TURN_MS = 3000;

/** The line of text that is pulled out of the talk orb. */
export function TypingDock() {
  const t = useT();
  const { store } = useShell();
  const open = useShellState((state) => state.dockOpen);
  const held = useShellState((state) => state.dockPull !== null);
  // The height is read without subscribing, since it only serves until the panel is laid out;
  // `onHeight` below stores the measured one for the next mount.
  const rising = useRising(open, store.getState().dockHeight, held);
  const keyboardTop = useKeyboardTop();
  // Compared with the keyboard's top to lift the panel: a frame of 800 and a keyboard from 500
  // down give 300. A keyboard top below the frame would give a negative lift, so that is held at
  // 0.
  const frameHeight = useShellState((state) => state.frameHeight);
  // Kept here and not in `TypingLine`, which is gone while the panel is away: the examples
  // continue where they stopped.
  const example = useExample(open);

  // Follows the finger without drawing anything anew.
  const follow = useEffectEvent((pull: number) => {
    // With a height of 200, a pull of 0.25 leaves the panel 150 below its place and the mask at a
    // quarter; at 1 the panel is fully up.
    rising.panel.put((1 - pull) * rising.height.current);
    rising.mask.put(pull);
  });
  useLayoutEffect(
    () => store.subscribe(({ dockPull }) => dockPull !== null && follow(dockPull)),
    [store],
  );

  return (
    <RisingPanel
      rising={rising}
      open={open}
      onClose={() => store.setState({ dockOpen: false })}
      label={t('home.frame.dock')}
      dim={0.18}
      lift={keyboardTop > 0 ? Math.max(0, frameHeight - keyboardTop) : 0}
      onHeight={(dockHeight) => store.setState({ dockHeight })}
    >
      <TypingLine open={open} example={example} />
    </RisingPanel>
  );
}

function TypingLine({ open, example }: { open: boolean; example: string | undefined }) {
  const t = useT();
  const { palette, tokens } = useTheme();
  const { layers, store, talk } = useShell();
  // Closing by the mask leaves this text alone, so a half-typed line is there when the dock opens
  // again.
  const text = useShellState((state) => state.dockText);
  const input = useRef<TextInput>(null);

  // While the panel is only pulled, the field isn't focused yet; that waits for `open`. The
  // cleanup takes the keyboard away when the dock closes or is unmounted.
  useLayoutEffect(() => {
    if (!open) return;
    // A browser would scroll the frame to the field, which is still on its way up.
    const field = input.current as { focus: (options: { preventScroll: boolean }) => void } | null;
    field?.focus({ preventScroll: true });
    return () => Keyboard.dismiss();
  }, [open]);

  // Expects a trimmed line. An empty one closes the dock and says nothing, as happens with the
  // keyboard's send key; the button goes through `send`, which shows a toast and leaves the dock
  // open.
  function say(line: string) {
    store.setState({ dockText: '', dockOpen: false });
    if (line) void talk.sayText(line);
  }

  function send() {
    const line = text.trim();
    if (line) say(line);
    else layers.showHomeToast(t('home.talk.nothing'));
  }

  return (
    <View style={styles.content}>
      <View style={[styles.line, { borderColor: palette.primary }]}>
        <TextInput
          ref={input}
          value={text}
          maxLength={MAX_LENGTH}
          onChangeText={(dockText) => store.setState({ dockText })}
          onSubmitEditing={() => say(text.trim())}
          onFocus={() => void notePresenceTyping(true)}
          onBlur={() => void notePresenceTyping(false)}
          accessibilityLabel={t('home.frame.dock')}
          placeholder={example}
          placeholderTextColor={tokens.textMuted}
          returnKeyType="send"
          enterKeyHint="send"
          style={styles.input}
        />
        <PressableScale
          accessibilityLabel={t('home.frame.send')}
          hitSlop={4}
          onPress={send}
          style={[styles.send, { backgroundColor: palette.primary }]}
        >
          <Icon name="send" size={18} color={tokens.onColor} />
        </PressableScale>
      </View>
    </View>
  );
}

/** One of a few examples of what can be typed; they take turns while the dock is open. */
function useExample(open: boolean): string | undefined {
  const locale = useLocale();
  const [turn, setTurn] = useState(0);
  useEffect(() => {
    if (!open) return;
    const timer = setInterval(() => setTurn((current) => (current + 1) % EXAMPLES), TURN_MS);
    return () => clearInterval(timer);
  }, [open]);
  // Past the end of a list `?.` gives undefined, and the field then has no placeholder.
  return (locale === 'en' ? AMBIENT_BASE_EN : AMBIENT_BASE)[turn]?.bold;
}

const styles = themedStyles((t) => ({
  content: {
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    paddingHorizontal: t.space.lg,
    paddingTop: t.space.lg,
  },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    paddingLeft: t.space.lg,
    paddingRight: 6,
    minHeight: 52,
    borderWidth: 1.5,
    borderRadius: 26,
    backgroundColor: t.bg,
  },
  input: { flex: 1, minWidth: 0, height: 48, fontSize: 16, color: t.text, outlineWidth: 0 },
  send: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
  },
}));
