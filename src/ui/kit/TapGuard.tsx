import { type ReactNode, useState } from 'react';
import { type GestureResponderEvent, type HostInstance, StyleSheet, View } from 'react-native';

/** A second tap in haste comes within this time of the first. */
const HASTE_MS = 1100;
/** A finger that taps again comes down this near. */
const SAME_PLACE = 28;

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
    const { pageX: x, pageY: y } = nativeEvent;
    const at = Date.now();
    const again =
      last !== null && at - last.at < HASTE_MS && Math.hypot(x - last.x, y - last.y) < SAME_PLACE;
    if (again && !last?.parent?.contains(target)) return true;
    last = { x, y, at, parent: target.parentElement };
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
