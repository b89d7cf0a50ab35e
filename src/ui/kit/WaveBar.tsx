/*
 * Animates one bar's vertical scale in an endless round of pause, rise and fall while it plays.
 * When playing stops, the effect's cleanup ends the loop and puts the bar back to its resting
 * height.
 */
import { useEffect } from 'react';
import { Animated, type StyleProp, useAnimatedValue, type ViewStyle } from 'react-native';
import { ANIM_ON } from '../theme/motion';

export interface WaveBarProps {
  /** Milliseconds at half height that begin every round. */
  wait: number;
  /** Milliseconds of the rise and fall that follow. */
  duration: number;
  playing: boolean;
  style: StyleProp<ViewStyle>;
}

const RESTING = 0.75;
const LOW = 0.5;

export function WaveBar({ wait, duration, playing, style }: WaveBarProps) {
  const scaleY = useAnimatedValue(RESTING);

  useEffect(() => {
    if (!playing || !ANIM_ON) return;
    // A round also ends at this height, so the loop repeats without a jump. With a wait of 120 and
    // a duration of 900, a round takes 120 + 450 + 450 = 1020.
    scaleY.setValue(LOW);
    const half = { duration: duration / 2, useNativeDriver: true };
    const rounds = Animated.loop(
      Animated.sequence([
        Animated.delay(wait),
        Animated.timing(scaleY, { ...half, toValue: 1 }),
        Animated.timing(scaleY, { ...half, toValue: LOW }),
      ]),
    );
    rounds.start();
    return () => {
      rounds.stop();
      scaleY.setValue(RESTING);
    };
  }, [wait, duration, playing, scaleY]);

  return <Animated.View style={[style, { transform: [{ scaleY }] }]} />;
}
