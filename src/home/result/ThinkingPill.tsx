/*
 * Shows who is working on a sentence, as a pill of three pulsing dots and a line of text.
 * ThinkingPill turns the stage it is given into a label in the user's language and passes the
 * palette's primary colour to GenDots, which keeps no state and leaves the movement to Swing.
 */
import { Text, View } from 'react-native';
import type { Entry } from '../../i18n/dictionary';
import { textOf, useLocale } from '../../i18n/i18n';
import { Swing } from '../../ui/kit/Swing';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { shadowOf2, themedStyles } from '../../ui/theme/tokens';
import type { RecognitionStage } from '../../understand/recognize';

const LAYER_LABELS: Record<RecognitionStage, Entry> = {
  local: ['先在本机对一下', 'Checking on this phone'],
  ondevice: ['端侧模型在想', 'This phone is thinking'],
  cloud: ['云端在核对金额和分类', 'Checking the amount and category online'],
};

/** Says who is at work on a sentence. */
export function ThinkingPill({ stage }: { stage: RecognitionStage }) {
  // Called for its effect alone: textOf is no hook, so this is what ties the label to the locale.
  useLocale();
  const { palette } = useTheme();
  return (
    <View accessibilityLiveRegion="polite" style={styles.pill}>
      <GenDots color={palette.primary} />
      <Text style={styles.text}>{textOf(LAYER_LABELS[stage])}</Text>
    </View>
  );
}

/** Three dots that pulse one after the other. */
export function GenDots({ color }: { color: string }) {
  // All dots share one duration, so the second runs 180 ms behind the first and the third 360 ms.
  // The wait is also the key and has to differ from dot to dot.
  return (
    <View style={styles.dots}>
      {[0, 180, 360].map((wait) => (
        <Swing
          key={wait}
          from={{ opacity: 0.25, scale: 0.8 }}
          to={{ opacity: 1, scale: 1.1 }}
          duration={1000}
          wait={wait}
          style={[styles.dot, { backgroundColor: color }]}
        />
      ))}
    </View>
  );
}

const styles = themedStyles((t) => ({
  pill: {
    flexDirection: 'row',
    alignSelf: 'center',
    alignItems: 'center',
    gap: 10,
    marginTop: t.space.sm,
    paddingHorizontal: t.space.lg,
    paddingVertical: 10,
    borderRadius: 999,
    backgroundColor: t.card,
    ...shadowOf2('bubble'),
  },
  text: { fontSize: t.font.sm, color: t.textSub },
  dots: { flexDirection: 'row', gap: 4 },
  dot: { width: 5, height: 5, borderRadius: 3 },
}));
