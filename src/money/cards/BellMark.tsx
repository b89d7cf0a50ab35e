import { Circle, Rect, Svg } from 'react-native-svg';
import { pemmoColors } from '../../ui/mascot/colors';

const { brown, coral, gold, yellow } = pemmoColors;

/** The chip of a card: the bell of the mascot. */
export const BellMark = () => (
  <Svg width={38} height={38} viewBox="0 0 38 38">
    <Circle cx={19} cy={19} r={16.5} fill={yellow} stroke={brown} strokeWidth={2} />
    <Circle cx={19} cy={19} r={11.5} fill="none" stroke={gold} strokeWidth={2} />
    <Rect x={14} y={14} width={10} height={10} rx={2.5} fill={coral} />
  </Svg>
);
