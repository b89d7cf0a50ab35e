import {
  type ReactNode,
  type Ref,
  useCallback,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {
  Easing,
  Pressable,
  ScrollView,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useT } from '../../i18n/i18n';
import { besideKeyboard, useKeyboardHeight } from '../../platform/keyboard';
import { EASE_OUT, SHEET_FULL } from '../theme/motion';
import { PaperBackground } from '../theme/PaperBackground';
import { useTheme } from '../theme/ThemeProvider';
import { themedStyles } from '../theme/tokens';
import { fadedEdges } from './fadedEdges';
import { Grabber } from './Grabber';
import { GlideView, useGlide } from './glide';
import { LayerHeader } from './LayerHeader';
import { LayerWindow } from './LayerWindow';
import { LeaveSheet } from './leaveSheet';
import { ScrollTop } from './scrollTop';
import { useSheetDrag } from './sheetDrag';
import { SPRING_BACK } from './springBack';
import { ToastHost } from './ToastHost';

export interface SheetProps {
  visible: boolean;
  title: string;
  subtitle?: string;
  /** The sheet has slid away; the owner turns `visible` off. */
  onClose: () => void;
  children?: ReactNode;
  /** Anything truthy makes the back chevron show. */
  onBack?: unknown;
  /** What the chevron does instead of closing the sheet. */
  onBackPress?: () => void;
  /** Stands in the place of the close text. */
  right?: ReactNode;
  /** The children bring their own scroll area. */
  ownScroll?: boolean;
  /** Stays in sight at the sheet's foot while the rest scrolls. */
  foot?: ReactNode;
  /** The papers and pages of this sheet. */
  overlay?: ReactNode;
  background?: string;
  scrollRef?: Ref<ScrollView>;
}

const CURVE = Easing.bezier(0.32, 0.72, 0, 1);
const OPEN = { duration: SHEET_FULL.open, easing: CURVE };
const DIM = { duration: SHEET_FULL.mask, easing: CURVE };
const CLOSE = { duration: SHEET_FULL.close, easing: EASE_OUT };
const DIM_AGAIN = { duration: 180, easing: CURVE };
/** The part of the window's height over which a drag takes the backdrop's dim away. */
const DIM_SPAN = 0.6;

/** The full-height sheet of nearly every feature, a window of its own above the app. */
export function Sheet(props: SheetProps) {
  return props.visible ? <OpenSheet {...props} /> : null;
}

function OpenSheet(props: SheetProps) {
  const { title, subtitle, onClose, children, right, overlay, background } = props;
  const { dark, palette, tokens } = useTheme();
  const t = useT();
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const keyboard = useKeyboardHeight();
  const panel = useGlide('translateY', height);
  const backdrop = useGlide('opacity', 0);
  const [closing, setClosing] = useState(false);
  const [closings, setClosings] = useState(0);
  const scroll = useRef<ScrollView>(null);
  useImperativeHandle<ScrollView | null, ScrollView | null>(props.scrollRef, () => scroll.current);
  const scrollToTop = useCallback(() => scroll.current?.scrollTo({ y: 0 }), []);

  const slideIn = useEffectEvent(() => {
    panel.move(0, OPEN);
    backdrop.move(1, DIM);
  });
  // Also when the owner keeps the sheet open although it was closed: it comes back instead of
  // leaving an empty window over the app.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each closing brings it back
  useLayoutEffect(() => slideIn(), [closings]);

  const closed = useEffectEvent(() => {
    setClosing(false);
    setClosings((count) => count + 1);
    onClose();
  });

  function dismiss() {
    if (closing) return;
    setClosing(true);
    backdrop.move(0, CLOSE);
    panel.move(height, CLOSE, () => closed());
  }

  const drag = useSheetDrag({
    onPull(dy) {
      setClosing(false);
      panel.put(dy);
      backdrop.put(Math.max(0, 1 - dy / (DIM_SPAN * height)));
    },
    onReturn() {
      setClosing(false);
      panel.move(0, SPRING_BACK);
      backdrop.move(1, DIM_AGAIN);
    },
    onClose: dismiss,
  });

  const closeLabel = t('ms.sheet.close');
  const head = background ?? (dark ? tokens.card : undefined);
  const paper = { backgroundColor: background ?? (dark ? palette.bg : tokens.paper.screenMid) };
  return (
    <LayerWindow label={title} onBack={closing ? null : dismiss}>
      <GlideView glide={backdrop} style={styles.backdrop}>
        <Pressable
          accessibilityLabel={closeLabel}
          tabIndex={-1}
          onPress={dismiss}
          style={styles.fill}
        />
      </GlideView>
      <GlideView glide={panel} style={styles.fill}>
        <View style={[styles.panel, paper, { paddingTop: top, paddingBottom: keyboard }]}>
          {background ? null : <PaperBackground lines />}
          <View {...drag} style={[styles.head, { backgroundColor: head }]}>
            <Grabber />
            <LayerHeader
              title={title}
              subtitle={subtitle}
              back={
                props.onBack
                  ? { label: closeLabel, onPress: props.onBackPress ?? dismiss }
                  : undefined
              }
              right={
                right ?? (
                  <Pressable accessibilityRole="button" onPress={dismiss} style={styles.close}>
                    <Text style={[styles.closeText, { color: palette.primary }]}>{closeLabel}</Text>
                  </Pressable>
                )
              }
            />
          </View>
          {props.ownScroll ? (
            children
          ) : (
            <ScrollView
              ref={scroll}
              {...besideKeyboard}
              style={[styles.body, fadedEdges.foot]}
              contentContainerStyle={[styles.content, { paddingBottom: bottom + tokens.space.xl }]}
            >
              <ScrollTop value={scrollToTop}>
                <LeaveSheet value={dismiss}>{children}</LeaveSheet>
              </ScrollTop>
            </ScrollView>
          )}
          {props.foot ? (
            <View style={[styles.foot, { paddingBottom: bottom + tokens.space.md }]}>
              {props.foot}
            </View>
          ) : null}
          {overlay}
        </View>
        <View style={[styles.below, paper]} />
      </GlideView>
      <ToastHost />
    </LayerWindow>
  );
}

const styles = themedStyles((t) => ({
  fill: { position: 'absolute', inset: 0 },
  backdrop: { position: 'absolute', inset: 0, backgroundColor: 'rgba(58,44,30,0.30)' },
  panel: {
    flex: 1,
    borderTopLeftRadius: t.radiusSheet,
    borderTopRightRadius: t.radiusSheet,
    overflow: 'hidden',
  },
  // Seen while the spring carries the panel a little past its place.
  below: { position: 'absolute', top: '100%', left: 0, right: 0, height: 24 },
  head: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: t.line,
    userSelect: 'none',
    // Keeps the browser from taking the drag for a scroll.
    touchAction: 'none',
  },
  close: { padding: 10, margin: -10 },
  closeText: { fontSize: t.font.md },
  body: { flex: 1 },
  foot: {
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    paddingTop: t.space.sm,
    paddingHorizontal: t.space.lg,
  },
  content: {
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    padding: t.space.lg,
    gap: t.space.md,
  },
}));
