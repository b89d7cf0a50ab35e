import { View } from 'react-native';
import { tokens } from '../theme/tokens';
import { WaveBar } from './WaveBar';

interface WaveBarsProps {
  /** One bar for each, this high at full size. */
  heights?: readonly number[];
  color?: string;
  width?: number;
  gap?: number;
  /** Milliseconds of one rise and fall. */
  duration?: number;
  playing?: boolean;
}

const HEIGHTS = [9, 19, 13, 21, 10];

/** A row of bars that rise and fall while playing and stand still at three quarters otherwise. */
export function WaveBars({
  heights = HEIGHTS,
  color = tokens.primary,
  width = 3,
  gap = 4,
  duration = 900,
  playing = true,
}: WaveBarsProps) {
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', height: Math.max(...heights), gap }}>
      {heights.map((height, index) => (
        <WaveBar
          // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place in the row.
          key={index}
          // Each waits longer than the one before in every round, so the bars drift out of step.
          wait={(index * duration) / 7.5}
          duration={duration}
          playing={playing}
          style={{ width, height, borderRadius: width, backgroundColor: color }}
        />
      ))}
    </View>
  );
}
