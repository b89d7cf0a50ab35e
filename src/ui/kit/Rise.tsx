import { type ReactNode, useEffect } from 'react';
import { Animated, type StyleProp, useAnimatedValue, type ViewStyle } from 'react-native';
import { EASE, RISE } from '../theme/motion';
import { riseDelay } from './riseDelay';

export interface RiseProps {
  children: ReactNode;
  /** The position in its list: the further down, the later it comes. */
  index?: number;
  style?: StyleProp<ViewStyle>;
}

/** Fades its content in while lifting it a little, once, when it first shows. */
export function Rise({ children, index = 0, style }: RiseProps) {
  const progress = useAnimatedValue(0);

  useEffect(() => {
    const entry = Animated.timing(progress, {
      toValue: 1,
      duration: RISE.duration,
      delay: riseDelay(index),
      easing: EASE,
      useNativeDriver: true,
    });
    entry.start();
    return entry.stop;
  }, [index, progress]);

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [RISE.rise, 0] });
  return (
    <Animated.View style={[style, { opacity: progress, transform: [{ translateY }] }]}>
      {children}
    </Animated.View>
  );
}
