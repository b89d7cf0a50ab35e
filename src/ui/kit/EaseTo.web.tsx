import { View, type ViewStyle } from 'react-native';
import { lookStyle } from './browserLook';
import type { EaseToProps } from './EaseTo';

export function EaseTo({ look, duration, style, ...rest }: EaseToProps) {
  const easing = {
    ...lookStyle(look),
    transitionProperty: 'opacity, transform',
    transitionDuration: `${duration}ms`,
    transitionTimingFunction: 'cubic-bezier(0.22, 1, 0.36, 1)',
  } as ViewStyle;
  return <View {...rest} style={[style, easing]} />;
}
