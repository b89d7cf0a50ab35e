/*
 * Shows the shell's `homeToast` near the bottom of the screen and lets it fade and slide in. Each
 * new toast object in the store starts the entrance again, even while another one shows. Nothing
 * here takes a toast away after a time: it goes when the store no longer holds it, and without a
 * motion.
 */
import { useLayoutEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GlideView, useGlide } from '../../ui/kit/glide';
import { PressableScale } from '../../ui/kit/PressableScale';
import { DUR, EASE } from '../../ui/theme/motion';
import { themedStyles } from '../../ui/theme/tokens';
import { useShellState } from '../shell/ShellContext';

const ENTER = { duration: DUR.toaster, easing: EASE };
/**
 * The toast starts this far below its place and rises to 0.
 */
const LIFT = 8;

/** The one line in which the shell answers; touches pass through it unless it offers something. */
export function HomeToast() {
  const toast = useShellState((state) => state.homeToast);
  const opacity = useGlide('opacity', 0);
  const offset = useGlide('translateY', LIFT);
  // A layout effect sets the start values before the frame is painted; in a plain effect the new
  // text could flash at its old place and full opacity first.
  useLayoutEffect(() => {
    if (!toast) return;
    opacity.put(0);
    offset.put(LIFT);
    opacity.move(1, ENTER);
    offset.move(0, ENTER);
  }, [toast, opacity, offset]);

  // The outer view stays mounted without a toast, so the live region is already there when a text
  // appears in it, which screen readers need to announce it.
  return (
    <View accessibilityLiveRegion="polite" style={styles.place}>
      {toast && (
        <GlideView glide={opacity}>
          <GlideView glide={offset}>
            {toast.action ? (
              <PressableScale hitSlop={8} onPress={toast.action} style={styles.box}>
                <Text style={styles.text}>{toast.text}</Text>
              </PressableScale>
            ) : (
              <View style={[styles.box, styles.untouchable]}>
                <Text style={styles.text}>{toast.text}</Text>
              </View>
            )}
          </GlideView>
        </GlideView>
      )}
    </View>
  );
}

const styles = themedStyles((t) => ({
  place: {
    position: 'absolute',
    left: 30,
    right: 30,
    bottom: 118,
    alignItems: 'center',
    zIndex: 60,
    pointerEvents: 'box-none',
  },
  box: {
    paddingHorizontal: t.space.lg,
    paddingVertical: 10,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(255,255,255,0.14)',
    borderRadius: 14,
    backgroundColor: 'rgba(43,43,51,0.92)',
  },
  untouchable: { pointerEvents: 'none' },
  text: { fontSize: t.font.base, lineHeight: 20, textAlign: 'center', color: '#FFFFFF' },
}));
