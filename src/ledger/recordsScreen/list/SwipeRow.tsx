import { type ReactNode, useEffect, useState } from 'react';
import { PanResponder, Pressable, type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { type Glide, GlideView, useGlide } from '../../../ui/kit/glide';
import { EASE } from '../../../ui/theme/motion';
import { themedStyles } from '../../../ui/theme/tokens';

const ACTION_W = 88;
/** The row goes one unit while the finger goes so many. */
const FRICTION = 2;
/** A row that is let go further out than this stays open. */
const STAYS_AT = 40;
/** Up to this way a touch may still be a tap. */
const SLACK = 8;
const SNAP = { duration: 220, easing: EASE };

interface SwipeRowProps {
  enabled?: boolean;
  /** Of the action under the row. */
  label: string;
  color: string;
  onAction: () => void;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A row that is pulled to the left to show one action. */
export function SwipeRow(props: SwipeRowProps) {
  const { enabled = true, label, color, onAction, children, style } = props;
  const row = useGlide('translateX', 0);
  const [away, setAway] = useState(false);
  const [{ panHandlers, close }] = useState(() => createPull(row, setAway));

  useEffect(() => {
    if (!enabled) close();
  }, [enabled, close]);

  function act() {
    close();
    onAction();
  }

  return (
    <View {...(enabled && panHandlers)} style={[styles.clip, style]}>
      <GlideView glide={row}>
        {children}
        {away && (
          <>
            <Pressable accessible={false} tabIndex={-1} onPress={close} style={styles.cover} />
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={label}
              onPress={act}
              style={[styles.action, { backgroundColor: color }]}
            >
              <Text style={styles.label}>{label}</Text>
            </Pressable>
          </>
        )}
      </GlideView>
    </View>
  );
}

/** Makes the row follow the finger; `setAway` hears whether it is out of its place. */
function createPull(row: Glide, setAway: (away: boolean) => void) {
  let x = 0;
  let start = 0;

  function settle(to: number) {
    x = to;
    row.move(to, SNAP, () => setAway(to !== 0));
  }

  const { panHandlers } = PanResponder.create({
    onMoveShouldSetPanResponder: (_, { dx, dy }) =>
      Math.abs(dx) > SLACK && Math.abs(dx) > Math.abs(dy) && (dx < 0 || x < 0),
    onPanResponderGrant() {
      start = x;
      setAway(true);
    },
    onPanResponderMove(_, { dx }) {
      x = Math.min(Math.max(start + dx / FRICTION, -ACTION_W), 0);
      row.put(x);
    },
    onPanResponderRelease: () => settle(x < -STAYS_AT ? -ACTION_W : 0),
    onPanResponderTerminate: () => settle(0),
    onPanResponderTerminationRequest: () => false,
  });

  return {
    panHandlers,
    close() {
      if (x !== 0) settle(0);
    },
  };
}

const styles = themedStyles((t) => ({
  // The browser scrolls up and down by itself; sideways is left to the row.
  clip: { overflow: 'hidden', touchAction: 'pan-y' },
  // Under the finger that pulls, so that letting go is no tap on the row.
  cover: { position: 'absolute', inset: 0 },
  action: {
    position: 'absolute',
    left: '100%',
    top: 0,
    bottom: 0,
    width: ACTION_W,
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { fontSize: t.font.base, fontWeight: t.weight.semibold, color: '#FFFFFF' },
}));
