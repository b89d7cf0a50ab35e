import { Text, View } from 'react-native';
import { FormField } from '../../ui/kit/FormField';
import { styles } from './styles';

interface RateFieldProps {
  label: string;
  hint: string;
  /** The hint tells a mistake. */
  warns?: boolean;
  /** What is worth so much: 1 USD. */
  sum: string;
  value: string;
  disabled: boolean;
  onChange: (rate: string) => void;
}

/** What a sum of foreign money is worth in yuan. */
export function RateField(props: RateFieldProps) {
  const { label, hint, warns, sum, value, disabled, onChange } = props;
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
      <Text style={[styles.hint, warns && styles.warning]}>{hint}</Text>
    </>
  );
}
