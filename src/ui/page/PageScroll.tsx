/*
 * Provides a page's scroll view, with keyboard and place handling spread in as props, and hands
 * its children a function that scrolls to the top.
 */
import { type ReactNode, type Ref, useCallback, useImperativeHandle, useRef } from 'react';
import { ScrollView } from 'react-native';
import { besideKeyboard } from '../../platform/keyboard';
import { fadedEdges } from '../kit/fadedEdges';
import { ScrollTop } from '../kit/scrollTop';
import { usePagePlace } from './pagePlace';
import { shellStyles } from './shellStyles';

interface PageScrollProps {
  scrollRef?: Ref<ScrollView>;
  children: ReactNode;
}

/** The scroll area that holds all of a page. */
export function PageScroll({ scrollRef, children }: PageScrollProps) {
  const scroll = useRef<ScrollView>(null);
  // The component needs a ref of its own, so the caller's `scrollRef` is pointed at the same view.
  useImperativeHandle<ScrollView | null, ScrollView | null>(scrollRef, () => scroll.current);
  // Keeps its identity between renders and does nothing while no view is mounted.
  const scrollToTop = useCallback(() => scroll.current?.scrollTo({ y: 0 }), []);
  return (
    <ScrollView
      ref={scroll}
      {...besideKeyboard}
      {...usePagePlace(scroll)}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      style={fadedEdges.foot}
      contentContainerStyle={shellStyles.page}
    >
      <ScrollTop value={scrollToTop}>{children}</ScrollTop>
    </ScrollView>
  );
}
