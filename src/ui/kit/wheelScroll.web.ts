import type { ScrollViewProps, ViewStyle } from 'react-native';

export function wheelScroll(_: number, onRest: (offset: number) => void): ScrollViewProps {
  return {
    style: { scrollSnapType: 'y mandatory', borderRadius: 12 } as ViewStyle,
    // Without events in between, the browser build tells of a scroll's start and of its end.
    scrollEventThrottle: 0,
    onScroll: ({ nativeEvent }) => onRest(nativeEvent.contentOffset.y),
  };
}

export const rowSnap = { scrollSnapAlign: 'center' } as ViewStyle;
