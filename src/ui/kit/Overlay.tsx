import type { ReactNode } from 'react';
import { Easing, Pressable, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native';
import { type EdgeInsets, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardHeight } from '../../platform/keyboard';
import { EASE } from '../theme/motion';
import { PaperBackground } from '../theme/PaperBackground';
import { shadowOf2, themedStyles, tokens } from '../theme/tokens';
import { Grabber } from './Grabber';
import { GlideView, useGlide } from './glide';
import { LayerWindow } from './LayerWindow';
import { usePassage } from './passage';
import { ToastHost } from './ToastHost';
import { useLastOpen } from './useLastOpen';

type Side = 'page' | 'bottom' | 'right' | 'menu';

interface OverlayProps {
  open: boolean;
  /** A press beside the panel, or the way back; the owner turns `open` off. */
  onClose: () => void;
  /** A full page, a paper at the foot, a drawer at the right, or a small menu under the head. */
  side: Side;
  /** The spoken name. */
  label: string;
  /** Stays in view on the way out as it was last drawn open. */
  children: ReactNode;
}

const EASE_AWAY = Easing.bezier(0.4, 0, 1, 1);

/** A panel over the whole app, for what belongs to no sheet: a sheet has papers and pages of its own. */
export function Overlay({ open, onClose, side, label, children }: OverlayProps) {
  const { width } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const keyboard = useKeyboardHeight();
  const away = { page: width, bottom: 48, right: 56, menu: 0.94 }[side];
  const there = side === 'menu' ? 1 : 0;
  const panel = useGlide(MOVES[side], away);
  const look = useGlide('opacity', 0);
  const drawn = usePassage({
    visible: open,
    enter: { duration: side === 'page' ? 220 : 260, easing: EASE },
    leave: { duration: side === 'page' ? 200 : 180, easing: EASE_AWAY },
    parts: [
      { glide: panel, away, there },
      { glide: look, away: 0, there: 1 },
    ],
  });
  const content = useLastOpen(open, children);

  if (!drawn) return null;
  return (
    <LayerWindow label={label} onBack={open ? onClose : null}>
      <GlideView glide={look} style={[styles.fill, !open && styles.leaving]}>
        {side !== 'page' && (
          <Pressable accessible={false} tabIndex={-1} onPress={onClose} style={styles.backdrop} />
        )}
        <GlideView glide={panel} style={[styles[side], clearOf(side, insets, keyboard, width)]}>
          {side === 'page' && <PaperBackground lines />}
          {side === 'bottom' && <Grabber />}
          {content}
        </GlideView>
        {side === 'page' && <ToastHost />}
      </GlideView>
    </LayerWindow>
  );
}

const MOVES = {
  page: 'translateX',
  bottom: 'translateY',
  right: 'translateX',
  menu: 'scale',
} as const;

/** Keeps the panel off the bars of the phone and its keyboard, and a menu at the head it belongs to. */
function clearOf(
  side: Side,
  { top, bottom }: EdgeInsets,
  keyboard: number,
  width: number,
): ViewStyle {
  switch (side) {
    case 'page':
      return { paddingTop: top, paddingBottom: Math.max(bottom, keyboard) };
    case 'bottom':
      return { paddingBottom: Math.max(bottom + 16, keyboard) };
    case 'right':
      return { paddingTop: top + 16, paddingBottom: bottom + 16 };
    case 'menu':
      return { top: top + 52, right: 16 + Math.max(0, (width - tokens.layout.maxWidth) / 2) };
  }
}

const styles = themedStyles((t) => ({
  fill: { position: 'absolute', inset: 0, overflow: 'hidden' },
  // A second tap on the way out is meant for the panel, not for what lies under it.
  leaving: { pointerEvents: 'box-only' },
  backdrop: { position: 'absolute', inset: 0, backgroundColor: 'rgba(24,26,33,0.42)' },
  page: { flex: 1, backgroundColor: t.bg },
  bottom: {
    position: 'absolute',
    bottom: 0,
    alignSelf: 'center',
    width: '100%',
    maxWidth: t.layout.maxWidth,
    maxHeight: '82%',
    borderTopLeftRadius: t.radiusSheet,
    borderTopRightRadius: t.radiusSheet,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: t.paper.cardBorder,
    backgroundColor: t.card,
  },
  right: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    width: '86%',
    borderTopLeftRadius: t.radiusSheet,
    borderBottomLeftRadius: t.radiusSheet,
    // In the dark nothing else tells it from the page.
    borderLeftWidth: StyleSheet.hairlineWidth,
    borderLeftColor: t.paper.cardBorder,
    backgroundColor: t.bg,
  },
  menu: {
    position: 'absolute',
    minWidth: 148,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderRadius: 12,
    backgroundColor: t.card,
    transformOrigin: 'top right',
    ...shadowOf2('inline'),
  },
}));
