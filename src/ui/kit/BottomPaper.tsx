/*
 * Slides a panel up from the bottom while a mask fades in behind it, and runs both back on the way
 * out. `visible` drives two glides and the passage that times them; the passage's result, `drawn`,
 * decides whether anything is rendered. During the way out the title and children come from the
 * last open render, so the owner may drop them together with `visible`. The mask and the back
 * layer only ask through `onClose`.
 */
import { Fragment, type ReactNode, useContext, useState } from 'react';
import {
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useT } from '../../i18n/i18n';
import { useKeyboardHeight } from '../../platform/keyboard';
import { EASE_OUT, EASE_PUSH, PUSH } from '../theme/motion';
import { useTheme } from '../theme/ThemeProvider';
import { themedStyles } from '../theme/tokens';
import { useBackLayer } from './backLayers';
import { FADE, fadedEdges } from './fadedEdges';
import { Grabber } from './Grabber';
import { GlideView, useGlide } from './glide';
import { InnerLayer } from './InnerLayer';
import { FootPlace } from './PaperFoot';
import { usePassage } from './passage';
import { useLastOpen } from './useLastOpen';
import { useOpenings } from './useOpenings';
import { WHOLE_WINDOW } from './wholeWindow';

interface BottomPaperProps {
  visible: boolean;
  /** The user asks to close; the owner turns `visible` off, or doesn't. */
  onClose?: () => void;
  /** The paper has left the screen: the time to drop what it showed. */
  onClosed?: () => void;
  title?: string;
  /** Stays in view on the way out as it was last drawn open. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** How far below its place the panel starts, as a part of the window's height. */
const RISE = 0.6;

/** A small sheet that rises from the bottom of its parent, over a mask. */
export function BottomPaper(props: BottomPaperProps) {
  const t = useT();
  const { visible, onClose, onClosed, style } = props;
  const title = useLastOpen(visible, props.title);
  const children = useLastOpen(visible, props.children);
  // Serves as the key of the children: when it changes, React mounts them anew and what they held
  // in state is gone.
  const openings = useOpenings(visible);
  // The setter is handed down through `FootPlace`. What arrives here is drawn below the
  // `ScrollView`, so it stays in view while the content scrolls; null means no foot.
  const [foot, setFoot] = useState<ReactNode>(null);
  const { dark, tokens } = useTheme();
  // In a window 800 high the panel starts 480 below its place. Taken from the hook, it follows a
  // window that changes its size.
  const away = RISE * useWindowDimensions().height;
  // Read from the context itself, because the library's own hook throws where there is no
  // provider; here that counts as no inset.
  const bottom = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const keyboard = useKeyboardHeight();
  // The ends of both glides are named again in `parts` below and must agree: 0 and `away` for the
  // panel, 1 and 0 for the mask.
  const panel = useGlide('translateY', visible ? 0 : away);
  const mask = useGlide('opacity', visible ? 1 : 0);
  const drawn = usePassage({
    visible,
    enter: { duration: PUSH.in, easing: EASE_PUSH },
    leave: { duration: PUSH.out, easing: EASE_OUT },
    parts: [
      { glide: panel, away, there: 0 },
      { glide: mask, away: 0, there: 1 },
    ],
    onClosed,
  });
  // On the way out the paper no longer answers to going back, so the owner isn't asked to close a
  // second time.
  useBackLayer(visible ? onClose : null);

  // Stands after all hooks, since React needs the same hooks in the same order in every render.
  if (!drawn) return null;
  // The padding at the foot is the largest of three values, not their sum: with an inset of 34 and
  // a keyboard 300 high, the inset adds nothing to the 300 and its small gap. The caller's `style`
  // comes last and can override it.
  return (
    <InnerLayer open={visible} label={title} style={styles.layer}>
      <GlideView glide={mask} style={styles.mask}>
        <Pressable
          accessibilityLabel={t('ms.sheet.close')}
          tabIndex={-1}
          onPress={() => onClose?.()}
          style={styles.fill}
        />
      </GlideView>
      <GlideView
        glide={panel}
        style={[
          styles.panel,
          {
            backgroundColor: dark ? tokens.card : tokens.paper.screenTop,
            paddingBottom: Math.max(bottom, keyboard + tokens.space.sm, tokens.space.lg),
          },
          style,
        ]}
      >
        <View style={styles.top}>
          <Grabber />
        </View>
        {title ? (
          <Text accessibilityRole="header" style={[styles.column, styles.title]}>
            {title}
          </Text>
        ) : null}
        <ScrollView
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          style={[styles.scroll, fadedEdges.foot, foot == null && styles.last]}
          contentContainerStyle={[styles.column, styles.scrolled]}
        >
          <FootPlace value={setFoot}>
            <Fragment key={openings}>{children}</Fragment>
          </FootPlace>
        </ScrollView>
        {foot != null && <View style={styles.column}>{foot}</View>}
      </GlideView>
    </InnerLayer>
  );
}

/**
 * The panel leaves at least 14% of its parent's height uncovered. When the content is too high for
 * the rest, only `scroll` is set to shrink, so that the title and the foot keep their room. The
 * content ends with a padding of `FADE`, so its last line can be scrolled clear of the faded edge;
 * without a foot, `last` takes that height back from the panel.
 */
const styles = themedStyles((t) => ({
  layer: { zIndex: 6 },
  fill: { position: 'absolute', inset: 0 },
  mask: { ...WHOLE_WINDOW, backgroundColor: 'rgba(58,44,30,0.30)' },
  panel: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    maxHeight: '86%',
    borderTopLeftRadius: t.radiusSheet,
    borderTopRightRadius: t.radiusSheet,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: t.paper.cardBorder,
  },
  top: { paddingBottom: t.space.sm },
  title: {
    paddingBottom: t.space.md,
    fontSize: t.font.lg,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  scroll: { flexGrow: 0, flexShrink: 1 },
  column: {
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    paddingHorizontal: t.space.lg,
    gap: t.space.md,
  },
  scrolled: { paddingBottom: FADE },
  // It ends in the margin of the panel.
  last: { marginBottom: -FADE },
}));
