import type { ScrollViewProps, ViewStyle } from 'react-native';

export function wheelScroll(_: number, onRest: (offset: number) => void): ScrollViewProps {
  return {
    // The ring of the keyboard focus stays clear of the wheels beside it.
    style: { scrollSnapType: 'y mandatory', borderRadius: 12, outlineOffset: -2 } as ViewStyle,
    // Without events in between, the browser build tells of a scroll's start and of its end.
    scrollEventThrottle: 0,
    onScroll: ({ nativeEvent }) => onRest(nativeEvent.contentOffset.y),
  };
}

export const rowSnap = { scrollSnapAlign: 'center' } as ViewStyle;
