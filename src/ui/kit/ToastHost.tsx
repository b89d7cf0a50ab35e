import { useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { Animated, StyleSheet, Text, useAnimatedValue, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { EASE } from '../theme/motion';
import { NATIVE_DRIVER } from '../theme/nativeDriver';
import { currentToast, subscribeToast, type ToastMessage } from './toast';

const FILLS: Record<ToastMessage['tone'], string> = {
  default: 'rgba(30,35,60,0.92)',
  success: 'rgba(61,139,110,0.96)',
  error: 'rgba(198,91,76,0.96)',
};

const BOTTOM = 64;

/** Shows the current toast in the window it stands in: the root has one, and so has every sheet. */
export function ToastHost() {
  const message = useSyncExternalStore(subscribeToast, currentToast);
  // The last message stays for its way out.
  const [shown, setShown] = useState(message);
  if (message && message !== shown) setShown(message);

  const opacity = useAnimatedValue(0);
  const offset = useAnimatedValue(0);
  const { bottom } = useSafeAreaInsets();

  useLayoutEffect(() => {
    const motion = { easing: EASE, useNativeDriver: NATIVE_DRIVER };
    if (!message) {
      Animated.timing(opacity, { ...motion, toValue: 0, duration: 100 }).start(({ finished }) => {
        if (finished) setShown(null);
      });
      return;
    }
    opacity.setValue(0);
    offset.setValue(8);
    Animated.parallel([
      Animated.timing(opacity, { ...motion, toValue: 1, duration: 180 }),
      Animated.timing(offset, { ...motion, toValue: 0, duration: 180 }),
    ]).start();
  }, [message, opacity, offset]);

  return (
    <View accessibilityLiveRegion="polite" style={styles.layer}>
      {shown && (
        <Animated.View
          style={[
            styles.bubble,
            {
              marginBottom: BOTTOM + bottom,
              backgroundColor: FILLS[shown.tone],
              opacity,
              transform: [{ translateY: offset }],
            },
          ]}
        >
          <Text style={styles.text}>{shown.text}</Text>
        </Animated.View>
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
  bubble: {
    maxWidth: '82%',
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 12,
  },
  text: { fontSize: 13, lineHeight: 20, color: '#FFFFFF', textAlign: 'center' },
});
