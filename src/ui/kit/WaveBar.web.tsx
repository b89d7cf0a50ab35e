import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { ANIM_ON } from '../theme/motion';
import type { WaveBarProps } from './WaveBar';

const RESTING = 'scaleY(0.75)';
const LOW = 'scaleY(0.5)';

// Played by the browser itself: the app is busy listening while the bars move.
export function WaveBar({ wait, duration, playing, style }: WaveBarProps) {
  const bar = useRef<View>(null);

  useEffect(() => {
    if (!playing || !ANIM_ON) return;
    // In the browser a view is its element.
    const element = bar.current as unknown as HTMLElement;
    const round = wait + duration;
    const rounds = element.animate(
      [
        { transform: LOW },
        { transform: LOW, offset: wait / round, easing: 'ease-in-out' },
        { transform: 'scaleY(1)', offset: (wait + duration / 2) / round, easing: 'ease-in-out' },
        { transform: LOW },
      ],
      { duration: round, iterations: Number.POSITIVE_INFINITY },
    );
    return () => rounds.cancel();
  }, [wait, duration, playing]);

  return <View ref={bar} style={[style, { transform: RESTING }]} />;
}
