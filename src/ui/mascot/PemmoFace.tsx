import { useEffect, useState } from 'react';
import { Circle, Ellipse, G, Path } from 'react-native-svg';
import { ANIM_ON } from '../theme/motion';
import { pemmoColors } from './colors';

/** The faces made of lines alone. */
const lineFaces = {
  attend: {
    eyes: 'M394 480q30-40 60 0M570 480q30-40 60 0',
    mouth: 'M494 548q18 18 36 0',
  },
  happy: {
    eyes: 'M394 472q30-42 60 0M570 472q30-42 60 0',
    mouth: 'M486 544q26 32 52 0',
  },
  proud: {
    eyes: 'M390 476q34-58 68 0M566 476q34-58 68 0',
    mouth: 'M482 542q30 40 60 0',
  },
  tender: {
    eyes: 'M394 456q24 26 60 18M630 456q-24 26-60 18',
    mouth: 'M490 556h44',
  },
  sleep: {
    eyes: 'M390 460q34 34 68 0M566 460q34 34 68 0',
    mouth: 'M490 552h44',
  },
};

export type PemmoState = 'normal' | 'surprise' | keyof typeof lineFaces;

const OPEN_MS = 4800;
const SHUT_MS = 140;

function useBlink(alive: boolean): boolean {
  const [shut, setShut] = useState(false);

  useEffect(() => {
    if (!alive || !ANIM_ON) return;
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
      setShut(false);
    };
  }, [alive]);

  return shut;
}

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
        <Path d="M502 510q10-6 20 0q-2 12-10 12t-10-12z" fill={pemmoColors.brown} />
      )}
      {state === 'proud' && (
        <Path
          d="M716 330q6 36 42 42q-36 6-42 42q-6-36-42-42q36-6 42-42z"
          fill={pemmoColors.yellow}
        />
      )}
    </>
  );
}
