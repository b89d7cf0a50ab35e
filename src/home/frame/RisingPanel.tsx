import {
  type ReactNode,
  type RefObject,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {
  type GestureResponderHandlers,
  Pressable,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useT } from '../../i18n/i18n';
import { FADE, fadedEdges } from '../../ui/kit/fadedEdges';
import { type Glide, GlideView, useGlide } from '../../ui/kit/glide';
import { InnerLayer } from '../../ui/kit/InnerLayer';
import { WHOLE_WINDOW } from '../../ui/kit/wholeWindow';
import { EASE, SHEET } from '../../ui/theme/motion';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { shadowOf2, themedStyles } from '../../ui/theme/tokens';

const OPEN = { duration: SHEET.open, easing: EASE };
const CLOSE = { duration: SHEET.close, easing: EASE };
const DIM = { duration: SHEET.mask, easing: EASE };

/** The motion of one panel that rises from the bottom edge of the frame over a mask. */
interface Rising {
  panel: Glide;
  mask: Glide;
  height: RefObject<number>;
  /** Whether the panel is on the screen, if only on its way out. */
  drawn: boolean;
}

/**
 * Moves a panel from wherever it is: up when it opens, down when it closes. While a finger holds it,
 * it stays where it is put. `firstHeight` counts until the panel has been laid out.
 */
export function useRising(open: boolean, firstHeight: number, held = false): Rising {
  const panel = useGlide('translateY', firstHeight);
  const mask = useGlide('opacity', 0);
  const height = useRef(firstHeight);
  const [drawn, setDrawn] = useState(false);
  if ((open || held) && !drawn) setDrawn(true);

  const move = useEffectEvent(() => {
    if (open) {
      panel.move(0, OPEN);
      mask.move(1, DIM);
    } else if (drawn && !held) {
      panel.move(height.current, CLOSE, () => setDrawn(false));
      mask.move(0, DIM);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: either of them sets the panel moving
  useLayoutEffect(() => move(), [open, held]);
  return { panel, mask, height, drawn };
}

interface RisingPanelProps {
  rising: Rising;
  open: boolean;
  onClose: () => void;
  /** The spoken name. */
  label: string;
  /** How much the mask darkens what lies under it, 0 to 1. */
  dim: number;
  /** How far the panel is lifted off the bottom edge. */
  lift?: number;
  drag?: GestureResponderHandlers;
  onHeight?: (height: number) => void;
  children: ReactNode;
}

/** A panel of the home frame. It takes touches only while it is open. */
export function RisingPanel(props: RisingPanelProps) {
  const { rising, open, onClose, label, dim, lift = 0, drag, onHeight, children } = props;
  const t = useT();
  const { dark, tokens } = useTheme();
  const { bottom } = useSafeAreaInsets();
  // A dark page needs more to step back.
  const shade = `rgba(${tokens.inkRgb},${dark ? 3 * dim : dim})`;
  if (!rising.drawn) return null;
  return (
    <InnerLayer open={open} label={label} style={[styles.layer, !open && styles.passing]}>
      <GlideView glide={rising.mask} style={[WHOLE_WINDOW, { backgroundColor: shade }]}>
        <Pressable
          accessibilityLabel={t('home.frame.close')}
          tabIndex={-1}
          onPress={onClose}
          style={styles.fill}
        />
      </GlideView>
      <View style={[styles.foot, { bottom: lift }, !open && styles.passing]}>
        <GlideView
          {...drag}
          glide={rising.panel}
          onLayout={({ nativeEvent }) => {
            rising.height.current = nativeEvent.layout.height;
            onHeight?.(nativeEvent.layout.height);
          }}
          style={[styles.panel, { paddingBottom: bottom + 16 }]}
        >
          <ScrollView
            bounces={false}
            keyboardShouldPersistTaps="handled"
            showsVerticalScrollIndicator={false}
            style={[styles.scroll, fadedEdges.foot]}
            contentContainerStyle={styles.scrolled}
          >
            {children}
          </ScrollView>
        </GlideView>
      </View>
    </InnerLayer>
  );
}

const styles = themedStyles((t) => ({
  layer: { zIndex: 45, overflow: 'hidden' },
  fill: { position: 'absolute', inset: 0 },
  // A low window leaves some of the mask to press.
  foot: { position: 'absolute', left: 0, right: 0, maxHeight: '92%', pointerEvents: 'box-none' },
  // For the foot as well: in the browser its own "box-none" lets its children be touched again.
  passing: { pointerEvents: 'none' },
  panel: {
    flexShrink: 1,
    borderTopLeftRadius: t.radiusSheet,
    borderTopRightRadius: t.radiusSheet,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: t.paper.cardBorder,
    backgroundColor: t.card,
    ...shadowOf2('drawer'),
  },
  // It ends in the margin of the panel.
  scroll: { marginBottom: -FADE },
  scrolled: { paddingBottom: FADE },
}));
