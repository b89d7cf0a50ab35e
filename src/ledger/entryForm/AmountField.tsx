import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { Currency } from '../../../contract/ledger';
import { FormField } from '../../ui/kit/FormField';
import { CURRENCY_SIGNS } from '../currencies';
import { styles } from './styles';

interface AmountFieldProps {
  /** For those who hear the form; a title in sight stands over the field. */
  label: string;
  value: string;
  currency?: Currency;
  error?: string;
  disabled: boolean;
  autoFocus?: boolean;
  onChange: (amount: string) => void;
  /** Stands behind the field. */
  children?: ReactNode;
}

/** An amount to be typed, behind the sign of its currency. */
export function AmountField({
  label,
  value,
  currency = 'CNY',
  error,
  disabled,
  autoFocus,
  onChange,
  children,
}: AmountFieldProps) {
  return (
    <View style={styles.row}>
      <Text style={styles.sign}>{CURRENCY_SIGNS[currency]}</Text>
      <FormField
        accessibilityLabel={label}
        autoFocus={autoFocus}
        editable={!disabled}
        error={error}
        inputStyle={styles.amount}
        kind="number"
        onChangeText={onChange}
        placeholder="0.00"
        style={styles.field}
        value={value}
      />
      {children}
    </View>
  );
}
