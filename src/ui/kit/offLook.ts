import type { ViewStyle } from 'react-native';

/** Has a control that is off for a moment only, as during quick work, keep its look; a phone changes it at once. */
export const offLook: ViewStyle = {};
