import { type ReactNode, useState } from 'react';
import { type GestureResponderEvent, type HostInstance, StyleSheet, View } from 'react-native';
import { isSamePlace, SEEN_MS } from './haste';

interface Tap {
  x: number;
  y: number;
  at: number;
  parent: HostInstance['parentElement'];
}

function createTapGuard() {
  let last: Tap | null = null;

  /** Whether the tap comes in haste after another and hits what has come up since. */
  return ({ target, nativeEvent }: GestureResponderEvent): boolean => {
    const tap = {
      x: nativeEvent.pageX,
      y: nativeEvent.pageY,
      at: Date.now(),
      parent: target.parentElement,
    };
    const again = last !== null && tap.at - last.at < SEEN_MS && isSamePlace(last, tap);
    if (again && !last?.parent?.contains(target)) return true;
    last = tap;
    return false;
  };
}

/**
 * Keeps the second of two quick taps from what has come up under the finger since the first: nobody
 * has decided on what they haven't seen. Taps elsewhere, and on what lay there before, pass at once.
 */
export function TapGuard({ children }: { children: ReactNode }) {
  const [takesTap] = useState(createTapGuard);
  return (
    <View onStartShouldSetResponderCapture={takesTap} style={styles.fill}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
