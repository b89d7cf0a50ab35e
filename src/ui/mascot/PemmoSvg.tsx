/*
 * Draws the mascot as stacked vector shapes on a 1024 by 1024 canvas, scaled to a square view.
 * Later layers paint over earlier ones: head, cheeks, pouch, then the face that `state` selects.
 * One `animate` flag drives both the cheeks and the face; unless the caller sets it, it is on from
 * size 96 up. The cheeks keep their own timer, so a breath re-renders them alone.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Circle, Ellipse, G, Path, Rect, Svg } from 'react-native-svg';
import { ANIM_ON } from '../theme/motion';
import { pemmoColors } from './colors';
import { PemmoFace, type PemmoState } from './PemmoFace';

export interface PemmoSvgProps {
  size: number;
  state?: PemmoState;
  dropShadow?: boolean;
  /** Whether it blinks and its cheeks breathe. */
  animate?: boolean;
  /** The part of the 1024 by 1024 canvas that fills the view. */
  viewBox?: string;
}

/** The mascot, with the face of the situation. */
export function PemmoSvg({
  size,
  state = 'normal',
  dropShadow = true,
  animate = size >= 96,
  viewBox = '0 0 1024 1024',
}: PemmoSvgProps) {
  return (
    <View style={[{ width: size, height: size }, dropShadow && styles.shadow]}>
      <Svg width={size} height={size} viewBox={viewBox}>
        <Head />
        <Cheeks alive={animate} />
        <Pouch />
        <PemmoFace state={state} alive={animate} />
      </Svg>
    </View>
  );
}

const { brown, cream, coral, pink, yellow, gold, stitching } = pemmoColors;

/**
 * The ears come before the large ellipse so that it covers their lower edges.
 */
function Head() {
  return (
    <G fill={cream} stroke={brown} strokeWidth={9}>
      <Circle cx={286} cy={214} r={112} />
      <Circle cx={738} cy={214} r={112} />
      <G fill={coral} stroke="none">
        <Circle cx={286} cy={214} r={58} />
        <Circle cx={738} cy={214} r={58} />
      </G>
      <Ellipse cx={512} cy={520} rx={384} ry={330} />
    </G>
  );
}

/**
 * Ten steps up and ten down at 170 ms each make one breath of 3400 ms.
 */
const BREATH_STEPS = 10;
const BREATH_STEP_MS = 170;

function Cheeks({ alive }: { alive: boolean }) {
  const [step, setStep] = useState(0);

  // `ticks` runs from 0 to 19 and folds into a rise and fall: tick 10 gives step 10, tick 13 gives
  // min(13, 7) = 7. `ANIM_ON` is read only when the effect runs, so changing it doesn't stop a
  // running timer.
  useEffect(() => {
    if (!alive || !ANIM_ON) return;
    let ticks = 0;
    const timer = setInterval(() => {
      ticks = (ticks + 1) % (2 * BREATH_STEPS);
      setStep(Math.min(ticks, 2 * BREATH_STEPS - ticks));
    }, BREATH_STEP_MS);
    // Without the reset, cheeks that stop would stay at the tint of their last step.
    return () => {
      clearInterval(timer);
      setStep(0);
    };
  }, [alive]);

  return (
    <G fill={pink} opacity={0.5 + (0.18 * step) / BREATH_STEPS}>
      <Ellipse cx={376} cy={552} rx={46} ry={30} />
      <Ellipse cx={648} cy={552} rx={46} ry={30} />
    </G>
  );
}

/**
 * Shapes without a `fill` of their own inherit none, so the inner ring leaves the yellow disc
 * visible.
 */
function Pouch() {
  return (
    <G fill="none" strokeLinecap="round">
      <Path d="M262 520q14 100 94 178M762 520q-14 100-94 178" stroke={coral} strokeWidth={34} />
      <Path
        d="M326 690h372v30c0 88-74 142-186 142s-186-54-186-142z"
        fill={coral}
        stroke={brown}
        strokeWidth={9}
        strokeLinejoin="round"
      />
      <Path d="M346 712h332" stroke={stitching} strokeWidth={6} strokeDasharray="14 12" />
      <Circle cx={521} cy={738} r={46} fill={yellow} stroke={brown} strokeWidth={9} />
      <Circle cx={521} cy={738} r={33} stroke={gold} strokeWidth={6} />
      <Rect
        x={506}
        y={723}
        width={30}
        height={30}
        rx={6}
        fill={coral}
        stroke={gold}
        strokeWidth={6}
      />
    </G>
  );
}

const styles = StyleSheet.create({
  // Follows the figure, where the shadow of a box would show the square around it.
  shadow: { filter: 'drop-shadow(0px 8px 6px rgba(30,35,60,0.16))' },
});
