/*
 * Follows the shared toast store and fades the current message in and out near the bottom of its
 * window. The store's message starts each animation, while a local copy supplies the text and
 * tone, so that something is left to draw during the fade out.
 */
import { useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { EASE } from '../theme/motion';
import { GlideView, useGlide } from './glide';
import { currentToast, subscribeToast, type ToastMessage } from './toast';

const FILLS: Record<ToastMessage['tone'], string> = {
  default: 'rgba(30,35,60,0.92)',
  success: 'rgba(61,139,110,0.96)',
  error: 'rgba(198,91,76,0.96)',
};

/**
 * Added to the safe area's inset: with an inset of 34 the bubble stands 98 above the bottom edge.
 */
const BOTTOM = 64;
const LIFT = 8;
const ENTER = { duration: 180, easing: EASE };
const LEAVE = { duration: 100, easing: EASE };

/** Shows the current toast in the window it stands in: the root has one, and so has every sheet. */
export function ToastHost() {
  const message = useSyncExternalStore(subscribeToast, currentToast);
  // The last message stays for its way out.
  const [shown, setShown] = useState(message);
  // Set during render, so React renders again with the new message before the effect runs. The
  // comparison ends this after one extra pass.
  if (message && message !== shown) setShown(message);

  const opacity = useGlide('opacity', 0);
  const offset = useGlide('translateY', LIFT);
  const { bottom } = useSafeAreaInsets();

  useLayoutEffect(() => {
    if (!message) {
      // The copy is dropped only once the fade has ended; clearing it sooner would remove the
      // bubble at once.
      opacity.move(0, LEAVE, () => setShown(null));
      return;
    }
    // Both start values are put back first, so a toast that replaces another also fades in and
    // rises from 8 below its place.
    opacity.put(0);
    offset.put(LIFT);
    opacity.move(1, ENTER);
    offset.move(0, ENTER);
  }, [message, opacity, offset]);

  return (
    <View accessibilityLiveRegion="polite" style={styles.layer}>
      {shown && (
        <GlideView glide={offset} style={[styles.place, { marginBottom: BOTTOM + bottom }]}>
          <GlideView
            glide={opacity}
            style={[styles.bubble, { backgroundColor: FILLS[shown.tone] }]}
          >
            <Text style={styles.text}>{shown.text}</Text>
          </GlideView>
        </GlideView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    zIndex: 9999,
    elevation: 9999,
    pointerEvents: 'none',
  },
  place: { maxWidth: '82%' },
  bubble: {
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 12,
  },
  text: { fontSize: 13, lineHeight: 20, color: '#FFFFFF', textAlign: 'center' },
});
