import { type ReactNode, useCallback, useRef } from 'react';
import { ScrollView } from 'react-native';
import { besideKeyboard } from '../../platform/keyboard';
import { ScrollTop } from '../kit/scrollTop';
import { shellStyles } from './shellStyles';

/** The scroll area that holds all of a page. */
export function PageScroll({ children }: { children: ReactNode }) {
  const scroll = useRef<ScrollView>(null);
  const scrollToTop = useCallback(() => scroll.current?.scrollTo({ y: 0 }), []);
  return (
    <ScrollView
      ref={scroll}
      {...besideKeyboard}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={shellStyles.page}
    >
      <ScrollTop value={scrollToTop}>{children}</ScrollTop>
    </ScrollView>
  );
}
