/*
 * Shows one ambient example and replaces it at a fixed interval. Each tick fades the line out,
 * moves the slot on while nothing can be seen, and fades the new line in. The slot lives in the
 * shell store and not in the component, so a strip that is mounted again carries on from the same
 * example.
 */
import { useEffect, useEffectEvent } from 'react';
import { Text } from 'react-native';
import { GlideView, useGlide } from '../../ui/kit/glide';
import { EASE } from '../../ui/theme/motion';
import { themedStyles } from '../../ui/theme/tokens';
import { AMBIENT_SLOTS, ambientLines } from '../lines/ambientLines';
import { useShell, useShellState } from '../shell/ShellContext';

const TURN_MS = 3000;
const OUT = { duration: 180, easing: EASE };
const IN = { duration: 240, easing: EASE };

/** One example at a time of what the user can say, above the talk orb; it goes on where it was hidden. */
export function AmbientStrip() {
  const { store } = useShell();
  const { pending, family } = useShellState((state) => state.summary) ?? {};
  const slot = useShellState((state) => state.exampleSlot);
  const opacity = useGlide('opacity', 1);

  // An effect event sees the slot of the latest render. The interval below is set up once and
  // would otherwise keep counting from the slot of the first render.
  const turn = useEffectEvent(() =>
    opacity.move(0, OUT, () => {
      // Wraps after the last example: slot AMBIENT_SLOTS - 1 leads back to 0.
      store.setState({ exampleSlot: (slot + 1) % AMBIENT_SLOTS });
      opacity.move(1, IN);
    }),
  );
  useEffect(() => {
    const timer = setInterval(() => turn(), TURN_MS);
    return () => clearInterval(timer);
  }, []);

  const line = ambientLines({ pending, familiarity: family?.familiarity })[slot];
  if (!line) return null;
  // A full-width colon brings its own blank.
  const gap = line.pre.endsWith('：') ? '' : ' ';
  return (
    <GlideView glide={opacity} style={styles.pill}>
      <Text style={styles.text} numberOfLines={1}>
        {line.pre + gap}
        <Text style={styles.example}>{line.bold}</Text>
      </Text>
    </GlideView>
  );
}

const styles = themedStyles((tokens) => ({
  pill: {
    alignSelf: 'center',
    justifyContent: 'center',
    minHeight: 26,
    maxWidth: '94%',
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
