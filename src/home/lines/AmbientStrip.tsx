/*
 * Shows one example line at a time and fades to the next on a timer. The effect owns the timer and
 * both fades, and runs only while the strip is visible. The slot lives in state outside the
 * effect, so hiding the strip stops the movement but not the place in the sequence.
 */
import { useEffect, useState } from 'react';
import { Animated, Text } from 'react-native';
import { EASE } from '../../ui/theme/motion';
import { NATIVE_DRIVER } from '../../ui/theme/nativeDriver';
import { themedStyles } from '../../ui/theme/tokens';
import { AMBIENT_SLOTS, type AmbientLine } from './ambientLines';

/**
 * Both fades fall within a turn, so a line stands at full strength for about 2.6 seconds.
 */
const TURN_MS = 3000;

interface AmbientStripProps {
  /** What `ambientLines` gives. */
  lines: readonly AmbientLine[];
  /** Hidden, the strip takes no room and keeps its turn. */
  visible: boolean;
}

/** One example at a time of what the user can say, above the talk orb. */
export function AmbientStrip({ lines, visible }: AmbientStripProps) {
  const [slot, setSlot] = useState(0);
  const [opacity] = useState(() => new Animated.Value(1));

  useEffect(() => {
    if (!visible) return;
    const fade = (toValue: number, duration: number) =>
      Animated.timing(opacity, { toValue, duration, easing: EASE, useNativeDriver: NATIVE_DRIVER });
    // Hiding may have stopped a fade halfway, which would leave the strip pale.
    opacity.setValue(1);
    const timer = setInterval(() => {
      fade(0, 180).start(({ finished }) => {
        // Stopping the animation also ends the fade, with `finished` false; the slot must not move
        // on then.
        if (!finished) return;
        // Wraps around: with five slots, 4 is followed by 0.
        setSlot((current) => (current + 1) % AMBIENT_SLOTS);
        fade(1, 240).start();
      });
    }, TURN_MS);
    return () => {
      clearInterval(timer);
      opacity.stopAnimation();
    };
  }, [visible, opacity]);

  const line = lines[slot];
  if (!visible || !line) return null;
  // A full-width colon brings its own blank.
  const gap = line.pre.endsWith('：') ? '' : ' ';
  return (
    <Animated.View style={[styles.pill, { opacity }]}>
      <Text style={styles.text} numberOfLines={1}>
        {line.pre + gap}
        <Text style={styles.example}>{line.bold}</Text>
      </Text>
    </Animated.View>
  );
}

const styles = themedStyles((tokens) => ({
  pill: {
    alignSelf: 'center',
    justifyContent: 'center',
    height: 26,
    maxWidth: 320,
    paddingHorizontal: tokens.space.md,
    borderRadius: 13,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: tokens.stitch,
    backgroundColor: tokens.ambientPill,
  },
  text: { fontSize: tokens.font.sm, color: tokens.textSub },
  example: { fontWeight: tokens.weight.semibold, color: tokens.text },
}));
