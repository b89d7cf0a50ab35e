/*
 * Draws the mascot with its lights and turns touches on it into the handlers given by the parent.
 * A single gesture object lives as long as the component and reads the current handlers through a
 * ref, so re-renders during a hold don't interrupt it. Touches land on the outer view, while the
 * layers inside are purely visual: they move, shrink and fade with the docked, compact and
 * listening props.
 */
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { PanResponder, Vibration, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { EaseTo } from '../../ui/kit/EaseTo';
import { Swing } from '../../ui/kit/Swing';
import type { PemmoState } from '../../ui/mascot/PemmoFace';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { ORB_LOOP } from '../../ui/theme/motion';
import { themedStyles } from '../../ui/theme/tokens';
import { ArcRing, GroundGlow, Halo, OrbitDot } from './OrbLights';
import { orbActivation } from './orbActivation';
import { createOrbGesture, type OrbGestureHandlers } from './orbGesture';

/**
 * The parent gives all gesture handlers except vibrate, which the orb adds itself.
 */
interface Props extends Omit<OrbGestureHandlers, 'vibrate'> {
  state: PemmoState;
  listening: boolean;
  /** The typing dock or the photo picker is out: the orb makes room. */
  docked: boolean;
  /** An answer shows: the orb shrinks. */
  compact: boolean;
}

/**
 * Multiplies the size chosen in Orb: at normal size the stage of 196 shrinks to about 67.
 */
const DOCKED_SCALE = 0.34;
const DOCKED_DOWN = 230;

function vibrate(ms: number) {
  try {
    Vibration.vibrate(ms);
  } catch {
    // A phone without a vibrator talks all the same.
  }
}

/** The talk button: hold to talk, pull to the left to type, to the right for a photo, up to cancel. */
export function Orb({ state, listening, docked, compact, ...handlers }: Props) {
  const t = useT();
  // The gesture is created once but must call the handlers of the latest render, so it reads them
  // from here at the time of use.
  const latest = useRef<OrbGestureHandlers>({ ...handlers, vibrate });
  // Has no dependency list, so it runs after each commit. As a layout effect it renews the
  // handlers before the browser paints.
  useLayoutEffect(() => {
    latest.current = { ...handlers, vibrate };
  });
  // The initializer runs on mount alone. A gesture made anew on each render would forget a hold
  // under way, as starting to listen itself causes a render.
  const [{ gesture, touches }] = useState(() => {
    const gesture = createOrbGesture(() => latest.current);
    const touches = PanResponder.create({
      // Claims the touch at first contact, so that a hold without any movement reaches the gesture
      // as well.
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: () => true,
      onPanResponderGrant: gesture.grant,
      // Both distances count from where the touch began, not from the previous move.
      onPanResponderMove: (_, { dx, dy }) => gesture.move(dx, dy),
      // Release also passes the horizontal speed, so the gesture can take it into account besides
      // the distance.
      onPanResponderRelease: (_, { dx, vx }) => gesture.release(dx, vx),
      onPanResponderTerminate: gesture.terminate,
    }).panHandlers;
    return { gesture, touches };
  });
  // Returns dispose as the cleanup, so it runs when the orb unmounts, not now.
  useEffect(() => gesture.dispose, [gesture]);

  // Scales are radii over the stage's radius of 98: about 0.49 when compact, about 1.05 when
  // listening. Compact wins if both hold.
  const size = compact ? 48 / 98 : listening ? 103 / 98 : 1;
  return (
    <View
      {...touches}
      {...orbActivation(() => handlers.onSwipe('left'))}
      accessible
      accessibilityRole="button"
      accessibilityLabel={t('home.talk.orb')}
      accessibilityHint={t('home.talk.orbHint')}
      style={styles.stage}
    >
      <EaseTo look={{ opacity: docked ? 0.55 : 1 }} duration={320} style={styles.untouchable}>
        <EaseTo
          look={{
            translateY: docked ? DOCKED_DOWN : 0,
            scale: size * (docked ? DOCKED_SCALE : 1),
          }}
          duration={500}
          style={styles.stage}
        >
          <Halo listening={listening} compact={compact} />
          <GroundGlow listening={listening} compact={compact} />
          <EaseTo look={{ opacity: compact ? 0.6 : 0.8 }} duration={320} style={styles.layer}>
            <ArcRing />
          </EaseTo>
          <EaseTo look={{ opacity: compact ? 0.3 : 1 }} duration={320} style={styles.layer}>
            <OrbitDot radius={88} size={7} opacity={0.85} period={ORB_LOOP.orbit1} />
            <OrbitDot radius={104} size={5} opacity={0.6} period={ORB_LOOP.orbit2} backwards />
            <OrbitDot radius={72} size={4} opacity={0.7} period={ORB_LOOP.orbit3} />
          </EaseTo>
          <Swing
            from={{ translateY: -7.6 }}
            to={listening ? { translateY: -10.6, scale: 1.03 } : { translateY: -15.6 }}
            duration={listening ? ORB_LOOP.attend : ORB_LOOP.float}
            style={styles.mascot}
          >
            <PemmoSvg size={152} state={state} />
          </Swing>
        </EaseTo>
      </EaseTo>
    </View>
  );
}

const styles = themedStyles(() => ({
  stage: {
    width: 196,
    height: 196,
    borderRadius: 98,
    // Keeps the browser from taking the hold for a selection or a scroll.
    userSelect: 'none',
    touchAction: 'none',
  },
  untouchable: { pointerEvents: 'none' },
  layer: { position: 'absolute', inset: 0 },
  mascot: { position: 'absolute', left: 22, top: 22 },
}));
