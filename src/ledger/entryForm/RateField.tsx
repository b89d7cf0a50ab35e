import { Text, View } from 'react-native';
import { FormField } from '../../ui/kit/FormField';
import { styles } from './styles';

interface RateFieldProps {
  label: string;
  hint: string;
  /** What is worth so much: 1 USD. */
  sum: string;
  value: string;
  disabled: boolean;
  onChange: (rate: string) => void;
}

/** What a sum of foreign money is worth in yuan. */
export function RateField({ label, hint, sum, value, disabled, onChange }: RateFieldProps) {
  return (
    <>
      <View style={styles.row}>
        <Text style={styles.note}>{`${sum} ≈ ¥`}</Text>
        <FormField
          accessibilityLabel={label}
          editable={!disabled}
          inputStyle={styles.number}
          kind="number"
          onChangeText={onChange}
          placeholder="0.00"
          size="sm"
          style={styles.field}
          value={value}
        />
      </View>
      <Text style={styles.hint}>{hint}</Text>
    </>
  );
}
