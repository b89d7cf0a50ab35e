import type { ViewStyle } from 'react-native';

// The way back has no such rule, so a control that is on again looks so at once.
export const offLook = {
  transitionProperty: 'opacity, background-color, border-color',
  transitionDuration: '120ms',
  transitionDelay: '250ms',
} as ViewStyle;
