import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Easing, ScrollView, Text, useWindowDimensions, View } from 'react-native';
import { FADE, fadedEdges } from '../../ui/kit/fadedEdges';
import { GlideView, type Motion, useGlide } from '../../ui/kit/glide';
import { ScrollTop } from '../../ui/kit/scrollTop';
import { useSlow } from '../../ui/kit/useSlow';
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
/** So long after the layer has opened the mascot is above it, on her way up. */
const CLEAR_MS = 200;

/** How much of the window an answer may take before it has to be scrolled. */
export const tallestAnswer = (windowHeight: number) => Math.max(240, windowHeight * 0.68);

/** The answer to what was said, or word that one is on its way. */
export function ResultLayer() {
  const thinking = useShellState((state) => state.thinking);
  const shown = useShellState((state) => state.shown);
  const statusLine = useShellState((state) => state.statusLine);
  // The layer opens with it, while the mascot is still on her way up.
  const slow = useSlow(thinking !== null, false);
  const [openedAt] = useState(Date.now);
  return (
    <Focused key={thinking ? 'thinking' : shown?.id}>
      {thinking ? (
        slow && <ThinkingPill stage={thinking} />
      ) : (
        <Appearing from={openedAt + CLEAR_MS}>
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

/** Comes in from below, not before `from`, and leaves with the layer; what doesn't fit is scrolled. */
function Appearing({ from, children }: { from: number; children: ReactNode }) {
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
      const enter = after(from - Date.now(), ENTER);
      opacity.move(1, enter);
      offset.move(0, enter);
    }
  }, [fading, from, opacity, offset]);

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
          style={[styles.scroll, fadedEdges.foot, { maxHeight: tallestAnswer(height) }]}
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

/** The same motion, so many milliseconds later. */
function after(wait: number, { duration, easing }: Motion): Motion {
  if (wait <= 0) return { duration, easing };
  const whole = wait + duration;
  return {
    duration: whole,
    easing: (time) => easing(Math.max(0, (time * whole - wait) / duration)),
  };
}

const styles = themedStyles((t) => ({
  layer: { flex: 1, outlineWidth: 0, pointerEvents: 'box-none' },
  moving: { flexShrink: 1, minHeight: 0, pointerEvents: 'box-none' },
  scroll: { flexGrow: 0 },
  content: { paddingHorizontal: t.space.lg, paddingTop: t.space.sm, paddingBottom: FADE },
  column: { gap: t.space.md },
  suggestion: { alignItems: 'center', paddingVertical: t.space.xs },
  status: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
}));
