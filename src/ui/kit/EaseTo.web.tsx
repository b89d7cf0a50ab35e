/*
 * Leaves the motion to the browser: a render with a new look changes the styles, and the CSS
 * transition eases opacity and transform to them.
 */
import { View, type ViewStyle } from 'react-native';
import { EASE_CSS } from '../theme/motion';
import { lookStyle } from './browserLook';
import type { EaseToProps } from './EaseTo';

export function EaseTo({ look, duration, style, ...rest }: EaseToProps) {
  const easing = {
    ...lookStyle(look),
    transitionProperty: 'opacity, transform',
    transitionDuration: `${duration}ms`,
    transitionTimingFunction: EASE_CSS,
  } as ViewStyle;
  return <View {...rest} style={[style, easing]} />;
}
