import type { ViewStyle } from 'react-native';

/** The place of a mask: all that shows beside its layer too, where the window is wider than the app. */
export const WHOLE_WINDOW: ViewStyle = { position: 'absolute', inset: 0 };
