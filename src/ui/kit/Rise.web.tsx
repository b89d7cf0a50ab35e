import { StyleSheet, View, type ViewStyle } from 'react-native';
import { EASE_CSS, RISE } from '../theme/motion';
import type { RiseProps } from './Rise';
import { riseDelay } from './riseDelay';

/** Fades its content in while lifting it a little, once, when it first shows. */
export function Rise({ children, index = 0, style }: RiseProps) {
  const wait = { animationDelay: `${riseDelay(index)}ms` } as ViewStyle;
  return <View style={[style, styles.rise, wait]}>{children}</View>;
}

const styles = StyleSheet.create({
  rise: {
    animationKeyframes: [{ from: { opacity: 0, transform: `translateY(${RISE.rise}px)` } }],
    animationDuration: `${RISE.duration}ms`,
    animationTimingFunction: EASE_CSS,
    animationFillMode: 'backwards',
  } as ViewStyle,
});
