import { Text, useWindowDimensions, View } from 'react-native';
import { feedback } from '../../core/feedback';
import { PressableScale } from '../kit/PressableScale';
import { textScale } from '../theme/textSize';
import { themedStyles, tokens } from '../theme/tokens';

interface TabsProps<Value> {
  choices: readonly { value: Value; label: string }[];
  value: Value;
  onChange: (value: Value) => void;
}

/** The names of several things of which one shows in the place below. */
export function Tabs<Value extends string>({ choices, value, onChange }: TabsProps<Value>) {
  const { width } = useWindowDimensions();
  const needed = choices.reduce((sum, { label }) => sum + roomFor(label), 0) * textScale();
  const inPairs = needed > Math.min(width, tokens.layout.maxWidth) - BESIDE;
  return (
    <View accessibilityRole="tablist" style={styles.tabs}>
      {choices.map((choice) => {
        const selected = choice.value === value;
        return (
          <PressableScale
            key={choice.value}
            accessibilityRole="tab"
            accessibilityState={{ selected }}
            onPress={() => {
              feedback('select');
              onChange(choice.value);
            }}
            ripple={false}
            style={[styles.tab, inPairs && styles.half, selected && styles.on]}
          >
            <Text numberOfLines={1} style={[styles.label, selected && styles.labelOn]}>
              {choice.label}
            </Text>
          </PressableScale>
        );
      })}
    </View>
  );
}

/** What lies beside the tabs where they stand on a card. */
const BESIDE = 70;

/** About how wide a name is, with what lies around it: a Chinese character takes as much as two letters. */
const roomFor = (label: string) => 8 + 7.5 * label.replace(/[\u2e80-\uffff]/g, '  ').length;

const styles = themedStyles((t) => ({
  tabs: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    padding: 3,
    borderRadius: 14,
    backgroundColor: t.skeleton,
  },
  tab: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 38,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: t.space.xs,
    borderRadius: 11,
  },
  half: { flexBasis: '40%' },
  on: { backgroundColor: t.card, ...t.elevation.flat },
  label: { fontSize: t.font.base, lineHeight: 18, color: t.textSub },
  labelOn: { fontWeight: t.weight.semibold, color: t.primary },
}));
