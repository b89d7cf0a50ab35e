/*
 * Draws the lights of the orb as SVG: a halo, a glow on the ground, a ring of arcs and small
 * circling dots. All of them are laid out on the orb's stage of 196 by 196 and animated by Swing,
 * with durations from ORB_LOOP. Halo and glow react to listening and compact, while the ring and
 * the dots look the same in each mood. The arcs are computed once when the module loads.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import Svg, { Circle, Defs, Ellipse, Path, RadialGradient, Stop } from 'react-native-svg';
import { Swing } from '../../ui/kit/Swing';
import { ORB_LOOP } from '../../ui/theme/motion';
import { themedStyles, tokens } from '../../ui/theme/tokens';

/**
 * What the halo and the ground glow adapt to; both flags come from the orb.
 */
interface Mood {
  listening: boolean;
  compact: boolean;
}

/** The light around the orb. */
export function Halo({ listening, compact }: Mood) {
  const { orb, orbBlue, orbGlow } = tokens;
  // The opacity at rest. When listening or compact, both ends of the swing below get this value
  // and no scale, so the halo stands still; otherwise it breathes from 0.55 up to 0.95.
  const still = listening ? 1 : 0.55;
  return (
    <Swing
      from={{ opacity: still }}
      to={listening || compact ? { opacity: still } : { opacity: 0.95, scale: 1.06 }}
      duration={ORB_LOOP.breath}
      style={styles.halo}
    >
      <Svg width={264} height={264}>
        <Defs>
          <RadialGradient id="orb-halo" cx="50%" cy="50%" r="70%">
            <Stop
              offset="0%"
              stopColor={listening ? orbBlue : orb}
              stopOpacity={orbGlow * (listening ? 0.66 : 0.5)}
            />
            <Stop offset="55%" stopColor={orb} stopOpacity={orbGlow * (listening ? 0.2 : 0.17)} />
            <Stop offset="72%" stopColor={orb} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Circle cx={132} cy={132} r={132} fill="url(#orb-halo)" />
      </Svg>
    </Swing>
  );
}

/** The light on the ground, smaller the higher the mascot floats. */
export function GroundGlow({ listening, compact }: Mood) {
  const { orb, orbGlow } = tokens;
  const opacity = compact ? 0.05 : 0.14;
  // At rest the glow rises from 72 to 68 and narrows to 0.9, with the same duration as the
  // mascot's float in Orb, so that the two belong together. While listening both ends are equal
  // and it holds still.
  return (
    <Swing
      from={{ opacity, translateY: listening ? 76 : 72, scaleX: listening ? 0.86 : 1 }}
      to={{ opacity, translateY: listening ? 76 : 68, scaleX: listening ? 0.86 : 0.9 }}
      duration={ORB_LOOP.float}
      style={styles.ground}
    >
      <Svg width={132} height={34}>
        <Defs>
          <RadialGradient id="orb-ground" cx="50%" cy="50%" r="50%">
            <Stop offset="0%" stopColor={orb} stopOpacity={orbGlow * 0.75} />
            <Stop offset="60%" stopColor={orb} stopOpacity={orbGlow * 0.25} />
            <Stop offset="100%" stopColor={orb} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Ellipse cx={66} cy={17} rx={66} ry={17} fill="url(#orb-ground)" />
      </Svg>
    </Swing>
  );
}

/**
 * 36 arcs of 4 degrees cover 144 degrees, so the rest of the ring stays empty.
 */
const ARCS = 36;
const ARC_DEGREES = 4;
/**
 * The middle of those 144 degrees, and also the divisor of the fade, so the two have to change
 * together. The first arc has its middle at 2 degrees and gets 0.55 * (1 - 70 / 72), about 0.015;
 * the arcs on either side of 72 get about 0.53.
 */
const BRIGHTEST = 72;

/**
 * A point on a circle of radius 108 around the centre of the 222 wide drawing, as SVG path text: 0
 * degrees gives "219.00 111.00". As y grows downwards in SVG, larger angles go clockwise, which
 * fits the sweep flag 1 in the arcs. The radius leaves 3 units to the edge, enough for half the
 * stroke of 2.4.
 */
function pointAt(degrees: number): string {
  const angle = (degrees * Math.PI) / 180;
  return `${(111 + 108 * Math.cos(angle)).toFixed(2)} ${(111 + 108 * Math.sin(angle)).toFixed(2)}`;
}

/** Short arcs that together fade in and out along the ring. */
const ORB_RING_ARCS = Array.from({ length: ARCS }, (_, arc) => ({
  d: `M${pointAt(arc * ARC_DEGREES)}A108 108 0 0 1 ${pointAt((arc + 1) * ARC_DEGREES)}`,
  opacity: 0.55 * (1 - Math.abs((arc + 0.5) * ARC_DEGREES - BRIGHTEST) / BRIGHTEST),
}));

export function ArcRing() {
  // A full turn ends where it began, so the loop shows no seam.
  return (
    <Swing from={{}} to={{ rotate: 360 }} duration={ORB_LOOP.spin} turning style={styles.ring}>
      <Svg width={222} height={222}>
        {ORB_RING_ARCS.map(({ d, opacity }) => (
          <Path
            key={d}
            d={d}
            fill="none"
            opacity={opacity}
            stroke={tokens.orbBlue}
            strokeWidth={2.4}
          />
        ))}
      </Svg>
    </Swing>
  );
}

/**
 * Radius is the distance from the orb's centre to the dot's centre, and size is the radius of the
 * dot's glow, not its width.
 */
interface OrbitDotProps {
  radius: number;
  size: number;
  opacity: number;
  period: number;
  backwards?: boolean;
}

/** A small ball of light that circles the orb. */
export function OrbitDot({ radius, size, opacity, period, backwards = false }: OrbitDotProps) {
  // The whole layer turns, not the dot. The layer fills the stage, so its centre is at 98; for
  // radius 88 and size 7 the dot's box starts at 179 and 91, which puts its centre at 186 and 98,
  // just 88 to the right. The gradient ids contain the radius, so two dots with the same radius
  // would share them.
  return (
    <Swing
      from={{}}
      to={{ rotate: backwards ? -360 : 360 }}
      duration={period}
      turning
      style={styles.orbit}
    >
      <View style={[styles.dot, { left: 98 + radius - size, top: 98 - size, opacity }]}>
        <Ball size={size} id={`orb-dot-${radius}`}>
          <Circle cx={size} cy={size} r={size} fill={`url(#orb-dot-${radius}-glow)`} />
          <Circle cx={size} cy={size} r={size / 2} fill={`url(#orb-dot-${radius}-ball)`} />
        </Ball>
      </View>
    </Swing>
  );
}

/**
 * Defines the two gradients that the children refer to, so the ids built here with -glow and -ball
 * must match the fill urls in OrbitDot.
 */
function Ball({ size, id, children }: { size: number; id: string; children: ReactNode }) {
  const { orb, orbLight, orbGlow } = tokens;
  return (
    <Svg width={size * 2} height={size * 2}>
      <Defs>
        <RadialGradient id={`${id}-glow`} cx="50%" cy="50%" r="50%">
          <Stop offset="0%" stopColor={orb} stopOpacity={orbGlow} />
          <Stop offset="55%" stopColor={orb} stopOpacity={orbGlow * 0.3} />
          <Stop offset="100%" stopColor={orb} stopOpacity={0} />
        </RadialGradient>
        <RadialGradient id={`${id}-ball`} cx="35%" cy="30%" r="70%">
          <Stop offset="0%" stopColor={orbLight} />
          <Stop offset="100%" stopColor={orb} />
        </RadialGradient>
      </Defs>
      {children}
    </Svg>
  );
}

/**
 * The offsets centre each drawing on the stage of 196: (196 - 264) / 2 = -34 for the halo, (196 -
 * 222) / 2 = -13 for the ring, and (196 - 132) / 2 = 32 for the left of the ground glow. A new
 * width needs a new offset.
 */
const styles = themedStyles(() => ({
  halo: { position: 'absolute', left: -34, top: -34 },
  ground: { position: 'absolute', left: 32, top: 158 },
  ring: { position: 'absolute', left: -13, top: -13 },
  orbit: { position: 'absolute', inset: 0 },
  dot: { position: 'absolute' },
}));
