import { Text, View } from 'react-native';
import { FormField } from '../../ui/kit/FormField';
import type { Currency } from '../currencies';
import { styles } from './styles';

interface RateFieldProps {
  label: string;
  hint: string;
  currency: Currency;
  value: string;
  disabled: boolean;
  onChange: (rate: string) => void;
}

/** What one unit of a foreign currency is worth in yuan. */
export function RateField({ label, hint, currency, value, disabled, onChange }: RateFieldProps) {
  return (
    <>
      <View style={styles.row}>
        <Text style={styles.note}>{`1 ${currency} ≈ ¥`}</Text>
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
