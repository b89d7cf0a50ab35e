/*
 * Gathers a four-digit code from the keys on the screen or a keyboard and passes it to onSubmit.
 * Both ways end in `press`, which edits `entry`; a full entry starts a short timer that empties
 * the pad and hands the code over. The pad doesn't judge the code: its owner answers through
 * `error` and `locked`.
 */
import { useEffect, useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { useT } from '../i18n/i18n';
import { useTypedKeys } from '../platform/keyboard';
import { PressableScale } from '../ui/kit/PressableScale';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles } from '../ui/theme/tokens';

/**
 * The row of dots below lists its four places by hand, so a change here needs one there too.
 */
const LENGTH = 4;
/** Leaves the last dot in sight for a moment before the digits go. */
const HAND_OVER_MS = 120;
/**
 * In reading order, three to a row. The empty text is the gap to the left of 0 and must not count
 * as a key.
 */
const KEYS = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '', '0', '←'];

interface Props {
  title: string;
  subtitle?: string;
  error?: string;
  onSubmit: (code: string) => void;
  /**
   * Called for digits and not for the backspace; owners use it to clear the message about the last
   * code.
   */
  onInput?: () => void;
  locked?: boolean;
}

/** Four dots and a keypad; hands the four digits over and starts afresh without waiting for an answer. */
export function PinPad({ title, subtitle, error, onSubmit, onInput, locked = false }: Props) {
  const t = useT();
  const { palette } = useTheme();
  const [entry, setEntry] = useState('');
  const complete = entry.length === LENGTH;
  // A full entry also turns the keys off, so during the hand-over no digit can be taken back and
  // the timer sends exactly what the dots show.
  const off = locked || complete;

  // biome-ignore lint/correctness/useExhaustiveDependencies: one hand-over for each complete entry
  useEffect(() => {
    // With '123' entered, pressing 4 makes '1234': `complete` turns true, and 120 ms later the
    // entry is emptied and onSubmit gets '1234'. As `complete` is the one dependency, a new
    // onSubmit from a render in between doesn't restart the timer.
    if (!complete) return;
    const timer = setTimeout(() => {
      setEntry('');
      onSubmit(entry);
    }, HAND_OVER_MS);
    // A pad that is unmounted within those 120 ms hands nothing over.
    return () => clearTimeout(timer);
  }, [complete]);

  function press(key: string) {
    if (key === '←') {
      // On an empty entry this does nothing, as slicing '' gives ''.
      setEntry((digits) => digits.slice(0, -1));
      return;
    }
    onInput?.();
    // The length is checked inside the updater because two quick presses can come before a render;
    // the second then sees the digit of the first, and a fifth is dropped.
    setEntry((digits) => (digits.length < LENGTH ? digits + key : digits));
  }

  const pad = useRef<View>(null);
  // Typed keys don't pass through the disabled buttons, so `off` is checked here. The test for an
  // empty key is needed as well, since KEYS holds '' for the gap and `includes` would accept it.
  useTypedKeys(pad, (typed) => {
    const key = typed === 'Backspace' ? '←' : typed;
    if (!off && key && KEYS.includes(key)) press(key);
  });

  // The digits are not written out: with two entered, the places 0 and 1 are filled and 2 and 3
  // stay hollow.
  return (
    <View ref={pad} style={styles.column}>
      <Text accessibilityRole="header" style={[styles.title, { color: palette.primary }]}>
        {title}
      </Text>
      {subtitle ? <Text style={styles.subtitle}>{subtitle}</Text> : null}
      <Text accessibilityLiveRegion="polite" style={styles.error}>
        {error}
      </Text>
      <View style={styles.dots}>
        {[0, 1, 2, 3].map((at) => (
          <View
            key={at}
            style={[
              styles.dot,
              { borderColor: palette.primary },
              at < entry.length && { backgroundColor: palette.primary },
            ]}
          />
        ))}
      </View>
      <View style={[styles.keypad, off && styles.off]}>
        {KEYS.map((key) =>
          key ? (
            <PressableScale
              key={key}
              accessibilityLabel={
                key === '←' ? t('ms.pin.backspace') : t('ms.pin.digitPrefix') + key
              }
              disabled={off}
              onPress={() => press(key)}
              pressedStyle={styles.pressed}
              style={styles.key}
            >
              <Text style={styles.keyText}>{key}</Text>
            </PressableScale>
          ) : (
            <View key="gap" style={styles.key} />
          ),
        )}
      </View>
    </View>
  );
}

/**
 * The keypad's width is three keys, 3 × 88 = 264; changing one without the other breaks the rows
 * of three.
 */
const styles = themedStyles((t) => ({
  column: { alignItems: 'center', paddingVertical: t.space.lg },
  title: { fontSize: t.font.xl, fontWeight: t.weight.semibold, textAlign: 'center' },
  subtitle: {
    marginTop: t.space.sm,
    fontSize: t.font.base,
    lineHeight: 20,
    textAlign: 'center',
    color: t.textSub,
  },
  // Takes its room also while it is empty: keys that moved with it would slip from under the finger.
  error: {
    minHeight: 20,
    marginTop: t.space.sm,
    fontSize: t.font.base,
    lineHeight: 20,
    textAlign: 'center',
    color: t.expense,
  },
  dots: { flexDirection: 'row', gap: 16, marginVertical: 24 },
  dot: { width: 16, height: 16, borderRadius: 8, borderWidth: 1 },
  keypad: { flexDirection: 'row', flexWrap: 'wrap', width: 264 },
  off: { opacity: t.opacity.disabled },
  key: { width: 88, height: 64, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
  keyText: { fontSize: 22, fontWeight: t.weight.medium, color: t.text },
}));
