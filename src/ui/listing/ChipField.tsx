/*
 * Draws a row of chips that wraps, under an optional label that also names the group for a screen
 * reader. The field holds no state: a press hands the chip's value to `onChange`, and the chips
 * change once the caller passes the new `value` back.
 */
import { Text, View } from 'react-native';
import { Chip } from '../kit/Chip';
import { themedStyles } from '../theme/tokens';

interface ChipFieldProps<Value> {
  label?: string;
  /**
   * Values must differ, since each is also the React key and two equal ones would both be on.
   */
  choices: readonly { value: Value; label: string }[];
  /**
   * Compared with `===`: of the choices 1, 2 and 3, a 2 turns on the second, while "2" turns on
   * none.
   */
  value: Value;
  onChange: (value: Value) => void;
  disabled?: boolean;
}

/** A field of a form in which exactly one chip is on. */
export function ChipField<Value extends string | number | null>({
  label,
  choices,
  value,
  onChange,
  disabled,
}: ChipFieldProps<Value>) {
  return (
    <View role="group" accessibilityLabel={label} style={styles.block}>
      {label ? <Text style={styles.label}>{label}</Text> : null}
      <View style={styles.chips}>
        {choices.map((choice) => (
          <Chip
            key={choice.value}
            label={choice.label}
            on={choice.value === value}
            disabled={disabled}
            onPress={() => onChange(choice.value)}
          />
        ))}
      </View>
    </View>
  );
}

const styles = themedStyles((t) => ({
  block: { gap: 8 },
  label: { fontSize: t.font.sm, fontWeight: t.weight.medium, color: t.textSub },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
}));
