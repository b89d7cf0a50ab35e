/*
 * Draws the eyes and mouth of the mascot as bare SVG shapes, so it has to stand inside an Svg of
 * the caller whose coordinates fit, with the face centred on x = 512. Most states are just two
 * stroked paths looked up in a table; the normal and the surprised face have components of their
 * own. Only the normal face moves, driven by timers that switch between open and shut eyes.
 */
import { useEffect, useState } from 'react';
import { Circle, Ellipse, G, Path } from 'react-native-svg';
import { ANIM_ON } from '../theme/motion';
import { pemmoColors } from './colors';

/** The faces made of lines alone. */
const lineFaces = {
  attend: {
    eyes: 'M394 476q30-30 60 0M570 476q30-30 60 0',
    mouth: 'M494 546q18 20 36 0',
  },
  happy: {
    eyes: 'M394 472c8-36 52-36 60 0M570 472c8-36 52-36 60 0',
    mouth: 'M486 542c11 25 41 25 52 0',
  },
  proud: {
    eyes: 'M390 474c8-52 60-52 68 0M566 474c8-52 60-52 68 0',
    mouth: 'M482 538c12 32 48 32 60 0',
  },
  tender: {
    eyes: 'M396 460q24 34 58 8M628 460q-24 34-58 8',
    mouth: 'M490 560h44',
  },
  sleep: {
    eyes: 'M390 460q34 40 68 0M566 460q34 40 68 0',
    mouth: 'M490 552h44',
  },
};

/**
 * A new entry in `lineFaces` becomes a state by itself; the other two are named here because they
 * have no entry there.
 */
export type PemmoState = 'normal' | 'surprise' | keyof typeof lineFaces;

const OPEN_MS = 4800;
/**
 * Shut for 140 ms after every 4800 ms open, so one round takes 4940 ms.
 */
const SHUT_MS = 140;

/**
 * Tells whether the eyes are shut just now. `close` and `open` each set the timer for the other,
 * so one timer at most is pending; without `alive` or with animations off none starts and the eyes
 * stay open.
 */
function useBlink(alive: boolean): boolean {
  const [shut, setShut] = useState(false);

  useEffect(() => {
    if (!alive || !ANIM_ON) return;
    // Reassigned by each step, so that the cleanup clears the timer pending at that moment and not
    // just the first.
    let timer = setTimeout(close, OPEN_MS);
    function close() {
      setShut(true);
      timer = setTimeout(open, SHUT_MS);
    }
    function open() {
      setShut(false);
      timer = setTimeout(close, OPEN_MS);
    }
    return () => {
      clearTimeout(timer);
      // If `alive` ends in the middle of a blink, the timer that would open the eyes is gone, so
      // they are opened here.
      setShut(false);
    };
  }, [alive]);

  return shut;
}

/**
 * A blink flattens each eye from a radius of 17 to 1.4 and hides its highlight, which would
 * otherwise stick out of the thin line.
 */
function NormalFace({ alive }: { alive: boolean }) {
  const shut = useBlink(alive);
  return (
    <>
      {[424, 600].map((x) => (
        <G key={x}>
          <Ellipse cx={x} cy={466} rx={17} ry={shut ? 1.4 : 17} fill={pemmoColors.brown} />
          {!shut && <Circle cx={x - 6} cy={460} r={6} fill={pemmoColors.white} />}
        </G>
      ))}
      <Mouth d={lineFaces.attend.mouth} />
    </>
  );
}

function SurprisedFace() {
  return (
    <>
      {[424, 600].map((x) => (
        <G key={x}>
          <Circle cx={x} cy={466} r={23} fill={pemmoColors.brown} />
          <Circle cx={x - 8} cy={458} r={8} fill={pemmoColors.white} />
        </G>
      ))}
      <Ellipse cx={512} cy={556} rx={13} ry={16} fill={pemmoColors.brown} />
    </>
  );
}

function Mouth({ d }: { d: string }) {
  return (
    <Path d={d} fill="none" stroke={pemmoColors.brown} strokeWidth={10} strokeLinecap="round" />
  );
}

/** The face of one state; the normal one blinks while `alive`. */
export function PemmoFace({ state, alive }: { state: PemmoState; alive: boolean }) {
  if (state === 'normal') return <NormalFace alive={alive} />;
  if (state === 'surprise') return <SurprisedFace />;
  // Both states without an entry have returned above, so the lookup always finds one.
  const { eyes, mouth } = lineFaces[state];
  return (
    <>
      <Path
        d={eyes}
        fill="none"
        stroke={pemmoColors.brown}
        strokeWidth={11}
        strokeLinecap="round"
      />
      <Mouth d={mouth} />
      {state === 'tender' && (
        <Path d="M499 512q13-7 26 0q0 17-13 17t-13-17z" fill={pemmoColors.brown} />
      )}
      {state === 'proud' && (
        <Path
          d="M712 292q7 51 58 58q-51 7-58 58q-7-51-58-58q51-7 58-58z"
          fill={pemmoColors.yellow}
        />
      )}
    </>
  );
}
