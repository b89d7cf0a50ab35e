import type { ViewStyle } from 'react-native';

// The style's type knows only the phone's words.
export const WHOLE_WINDOW = { position: 'fixed', inset: 0 } as unknown as ViewStyle;
