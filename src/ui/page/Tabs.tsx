import { Text, View } from 'react-native';
import { feedback } from '../../core/feedback';
import { PressableScale } from '../kit/PressableScale';
import { themedStyles } from '../theme/tokens';

interface TabsProps<Value> {
  choices: readonly { value: Value; label: string }[];
  value: Value;
  onChange: (value: Value) => void;
}

/** The names of several things of which one shows in the place below. */
export const Tabs = <Value extends string>({ choices, value, onChange }: TabsProps<Value>) => (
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
          style={[styles.tab, selected && styles.on]}
        >
          <Text numberOfLines={1} style={[styles.label, selected && styles.labelOn]}>
            {choice.label}
          </Text>
        </PressableScale>
      );
    })}
  </View>
);

const styles = themedStyles((t) => ({
  tabs: { flexDirection: 'row', padding: 3, borderRadius: 14, backgroundColor: t.skeleton },
  tab: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 38,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: t.space.xs,
    borderRadius: 11,
  },
  on: { backgroundColor: t.card, ...t.elevation.flat },
  label: { fontSize: t.font.base, lineHeight: 18, color: t.textSub },
  labelOn: { fontWeight: t.weight.semibold, color: t.primary },
}));
