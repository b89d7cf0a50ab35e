/*
 * Gives a pressable surface its shrink and fade from one animated number: `usePressMotion` runs it
 * between 1 and `PRESS.scale` as `held` changes, and the style it returns derives both scale and
 * opacity from it.
 */
import { useEffect } from 'react';
import {
  Animated,
  Pressable,
  type StyleProp,
  StyleSheet,
  useAnimatedValue,
  type ViewStyle,
} from 'react-native';
import { EASE, PRESS } from '../theme/motion';

export const PressSurface = Animated.createAnimatedComponent(Pressable);

/** The style with the press motion over it: while held, the surface shrinks and fades from what it is. */
export function usePressMotion(held: boolean, style: StyleProp<ViewStyle>) {
  const scale = useAnimatedValue(1);

  useEffect(() => {
    if (!held) return;
    Animated.timing(scale, {
      toValue: PRESS.scale,
      duration: PRESS.in,
      easing: EASE,
      useNativeDriver: true,
    }).start();
    // Runs when `held` ends, so the spring starts from wherever the shrinking has got to, even
    // after a short tap.
    return () => {
      Animated.spring(scale, {
        toValue: 1,
        stiffness: 320,
        damping: 26,
        mass: 0.9,
        useNativeDriver: true,
      }).start();
    };
  }, [held, scale]);

  const { opacity, transform } = StyleSheet.flatten(style) ?? {};
  // The fade multiplies the caller's own opacity: at 0.5 it runs between 0.5 and `0.5 *
  // PRESS.opacity`. The clamp keeps it at 0.5 while the spring swings past 1.
  const full = typeof opacity === 'number' ? opacity : 1;
  return [
    style,
    {
      opacity: scale.interpolate({
        inputRange: [PRESS.scale, 1],
        outputRange: [full * PRESS.opacity, full],
        extrapolate: 'clamp',
      }),
      transform: [...(Array.isArray(transform) ? transform : []), { scale }],
    },
  ];
}
