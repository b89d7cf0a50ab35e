import { useEffect } from 'react';
import { Animated, Easing, useAnimatedValue, type ViewProps } from 'react-native';
import { ANIM_ON } from '../theme/motion';
import { type Look, PLAIN } from './look';

export interface SwingProps extends ViewProps {
  from: Look;
  to: Look;
  /** Milliseconds of a whole round. */
  duration: number;
  /** Goes round and round at one speed instead of there and back. */
  turning?: boolean;
  /** Milliseconds before the first round, so that several views go one after the other. */
  wait?: number;
}

/** A view that goes between two looks for ever; it rests at the first where less motion is wanted. */
export function Swing(props: SwingProps) {
  const { from, to, duration, turning = false, wait = 0, style, ...rest } = props;
  const progress = useAnimatedValue(0);

  useEffect(() => {
    if (!ANIM_ON) return;
    const move = (toValue: number, ms: number, easing: (time: number) => number) =>
      Animated.timing(progress, { toValue, duration: ms, easing, useNativeDriver: true });
    const swing = Easing.inOut(Easing.quad);
    const round = turning
      ? move(1, duration, Easing.linear)
      : Animated.sequence([move(1, duration / 2, swing), move(0, duration / 2, swing)]);
    const rounds = Animated.sequence([Animated.delay(wait), Animated.loop(round)]);
    rounds.start();
    return () => {
      rounds.stop();
      progress.setValue(0);
    };
  }, [duration, turning, wait, progress]);

  const between = (property: keyof Look) => [
    from[property] ?? PLAIN[property],
    to[property] ?? PLAIN[property],
  ];
  const value = (property: keyof Look) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: between(property) });
  const rotate = progress.interpolate({
    inputRange: [0, 1],
    outputRange: between('rotate').map((degrees) => `${degrees}deg`),
  });
  return (
    <Animated.View
      {...rest}
      style={[
        style,
        {
          opacity: value('opacity'),
          transform: [
            { translateY: value('translateY') },
            { rotate },
            { scale: value('scale') },
            { scaleX: value('scaleX') },
          ],
        },
      ]}
    />
  );
}
