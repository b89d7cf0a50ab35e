import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Easing, ScrollView, Text, useWindowDimensions, View } from 'react-native';
import { GlideView, useGlide } from '../../ui/kit/glide';
import { ScrollTop } from '../../ui/kit/scrollTop';
import { Card } from '../../ui/page/Card';
import { ANIM_ON, DUR, EASE } from '../../ui/theme/motion';
import { themedStyles } from '../../ui/theme/tokens';
import { dispatchIntent } from '../../understand/dispatch';
import { SduiSlot } from '../feed/SduiSlot';
import { useShellState } from '../shell/ShellContext';
import { Answer } from './Answer';
import { PlaceLink } from './ReplyBubble';
import type { ShownResult } from './result';
import { ThinkingPill } from './ThinkingPill';

const ENTER = { duration: DUR.inlineCard, easing: EASE };
const LEAVE = { duration: 180, easing: Easing.in(Easing.cubic) };
const RISE = 14;

/** How much of the window an answer may take before it has to be scrolled. */
export const tallestAnswer = (windowHeight: number) => Math.max(240, windowHeight * 0.68);

/** The answer to what was said, or word that one is on its way. */
export function ResultLayer() {
  const thinking = useShellState((state) => state.thinking);
  const shown = useShellState((state) => state.shown);
  const statusLine = useShellState((state) => state.statusLine);
  return (
    <Focused key={thinking ? 'thinking' : shown?.id}>
      {thinking ? (
        <ThinkingPill stage={thinking} />
      ) : (
        <Appearing>
          {shown && <Answer shown={shown} />}
          {shown && <Suggestion shown={shown} />}
          {statusLine && (
            <Card>
              <Text accessibilityLiveRegion="polite" style={styles.status}>
                {statusLine}
              </Text>
            </Card>
          )}
        </Appearing>
      )}
    </Focused>
  );
}

/** A place that may serve the user better than the card; the mascot's bubble offers it by itself. */
function Suggestion({ shown: { result, navSuggestion } }: { shown: ShownResult }) {
  if (!navSuggestion || dispatchIntent(result).kind === 'unknown') return null;
  return (
    <View style={styles.suggestion}>
      <PlaceLink place={navSuggestion} from="card" />
    </View>
  );
}

/** Takes the focus when it shows, so that the next step with the keyboard leads into the answer. */
function Focused({ children }: { children: ReactNode }) {
  const view = useRef<View>(null);
  useEffect(() => view.current?.focus(), []);
  return (
    <View ref={view} tabIndex={-1} style={styles.layer}>
      {children}
    </View>
  );
}

/** Comes in from below and leaves with the layer; what doesn't fit is scrolled. */
function Appearing({ children }: { children: ReactNode }) {
  const { height } = useWindowDimensions();
  const fading = useShellState((state) => state.resultFading);
  const opacity = useGlide('opacity', 1);
  const offset = useGlide('translateY', 0);
  useLayoutEffect(() => {
    if (fading) {
      opacity.move(0, LEAVE);
    } else if (ANIM_ON) {
      opacity.put(0);
      offset.put(RISE);
      opacity.move(1, ENTER);
      offset.move(0, ENTER);
    }
  }, [fading, opacity, offset]);

  const scroll = useRef<ScrollView>(null);
  const [scrollToTop] = useState(() => () => scroll.current?.scrollTo({ y: 0, animated: false }));
  return (
    <GlideView glide={opacity} style={styles.moving}>
      <GlideView glide={offset} style={styles.moving}>
        <ScrollView
          ref={scroll}
          bounces={false}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          style={[styles.scroll, { maxHeight: tallestAnswer(height) }]}
          contentContainerStyle={styles.content}
        >
          <View style={styles.column}>
            <SduiSlot />
            <ScrollTop value={scrollToTop}>{children}</ScrollTop>
          </View>
        </ScrollView>
      </GlideView>
    </GlideView>
  );
}

const styles = themedStyles((t) => ({
  layer: { flex: 1, outlineWidth: 0, pointerEvents: 'box-none' },
  moving: { flexShrink: 1, minHeight: 0, pointerEvents: 'box-none' },
  scroll: { flexGrow: 0 },
  content: { paddingHorizontal: t.space.lg, paddingVertical: t.space.sm },
  column: { gap: t.space.md },
  suggestion: { alignItems: 'center', paddingVertical: t.space.xs },
  status: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
}));
