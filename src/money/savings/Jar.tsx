/*
 * Draws a jar from plain views, with the water's height as a percentage of the body.
 */
import { View } from 'react-native';
import type { SavingPlan } from '../../../contract/money';
import { themedStyles, tokens } from '../../ui/theme/tokens';

interface JarProps {
  /**
   * Without a plan the jar is empty, as on the page that has no plans yet.
   */
  plan?: Pick<SavingPlan, 'percent' | 'done' | 'status'>;
  size?: number;
}

/** A jar whose water stands as high as its plan has come. */
export function Jar({ plan, size = 36 }: JarProps) {
  // Defaults replace undefined but not null, so a null percent gets past here and needs the `?? 0`
  // below.
  const { percent = null, done = false, status } = plan ?? {};
  // A done plan is full whatever its percent says. Otherwise 130 becomes 100 and -5 becomes 0.
  const level = done ? 100 : Math.min(100, Math.max(0, percent ?? 0));
  // The lid takes 4 of the height: at size 36 the body is 41 - 4 = 37.
  return (
    <View
      aria-hidden
      style={[{ width: size, alignItems: 'center' }, status === 'paused' && styles.off]}
    >
      <View style={[styles.lid, { width: size * 0.64 }]} />
      <View style={[styles.body, { width: size, height: Math.round(size * 1.15) - 4 }]}>
        {level > 0 && <View style={[styles.water, done && styles.full, { height: `${level}%` }]} />}
      </View>
    </View>
  );
}

/**
 * overflow cuts the water to the body's round corners.
 */
const styles = themedStyles((t) => ({
  off: { opacity: tokens.opacity.disabled },
  lid: { height: 4, borderTopLeftRadius: 3, borderTopRightRadius: 3, backgroundColor: t.stitch },
  body: {
    justifyContent: 'flex-end',
    overflow: 'hidden',
    borderWidth: 1.5,
    borderColor: t.stitch,
    borderRadius: 9,
    backgroundColor: t.bg,
  },
  water: { borderTopWidth: 2, borderTopColor: t.primary, backgroundColor: t.primarySoft },
  full: { borderTopColor: t.textMuted, backgroundColor: t.pressBg },
}));
