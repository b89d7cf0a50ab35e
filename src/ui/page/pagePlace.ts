import { createContext, type RefObject, useContext, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';

/** How far down a page is scrolled; it begins there when the way back leads to it. */
export const PagePlace = createContext<{ y: number } | null>(null);

/** What the scroll area of a page needs to begin where the page was left, once it is long enough again. */
export function usePagePlace(scroll: RefObject<ScrollView | null>) {
  const place = useContext(PagePlace);
  const wanted = useRef(place?.y ?? 0);
  return {
    onContentSizeChange() {
      if (wanted.current > 0) scroll.current?.scrollTo({ y: wanted.current, animated: false });
    },
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const { y } = nativeEvent.contentOffset;
      if (y < wanted.current - 1) return;
      wanted.current = 0;
      if (place) place.y = y;
    },
    // Whoever scrolls by now doesn't want to be led away.
    onTouchStart() {
      wanted.current = 0;
    },
  };
}
