import type { ViewStyle } from 'react-native';

export const FADE = 16;

// The style's type knows only the phone's words.
const masked = (maskImage: string) => ({ maskImage }) as ViewStyle;

export const fadedEdges = {
  foot: masked(`linear-gradient(to top, transparent, #000 ${FADE}px)`),
  sides: masked(
    `linear-gradient(to right, transparent, #000 ${FADE}px calc(100% - ${FADE}px), transparent)`,
  ),
};
