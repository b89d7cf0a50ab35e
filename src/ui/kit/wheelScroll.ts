import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewProps } from 'react-native';

/** What makes a scroll view stop at whole rows and tell `onRest` the offset at which it did. */
export function wheelScroll(rowHeight: number, onRest: (offset: number) => void): ScrollViewProps {
  function rest({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    onRest(nativeEvent.contentOffset.y);
  }
  return {
    snapToInterval: rowHeight,
    decelerationRate: 'fast',
    nestedScrollEnabled: true,
    onScrollEndDrag: rest,
    onMomentumScrollEnd: rest,
  };
}

/** For the style of each row. */
export const rowSnap = null;
