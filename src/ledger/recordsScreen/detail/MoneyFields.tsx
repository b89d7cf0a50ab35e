import { Text, View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { FormField } from '../../../ui/kit/FormField';
import { CurrencyChips } from '../../CurrencyChips';
import { useForeignMoney } from '../../foreignMoney';
import type { FieldProps } from './recordForm';
import { styles } from './styles';

/** The amount and, where foreign money is recorded, its currency and rate. */
export function MoneyFields({ form, change, disabled }: FieldProps) {
  const t = useT();
  const { currency } = form;
  const foreign = currency !== 'CNY';
  const showsCurrency = useForeignMoney() || foreign;

  return (
    <>
      <FormField
        editable={!disabled}
        inputStyle={styles.amount}
        kind="number"
        label={t('rec.fieldAmount')}
        onChangeText={(amount) => change({ amount })}
        value={form.amount}
      />
      {showsCurrency && (
        <View style={styles.group}>
          <Text style={styles.label}>{t('rec.currencyLabel')}</Text>
          <View style={styles.chips}>
            <CurrencyChips
              currency={currency}
              disabled={disabled}
              onChange={(code) => change({ currency: code })}
            />
          </View>
        </View>
      )}
      {foreign && (
        <View style={styles.group}>
          <Text style={styles.label}>{t('rec.fxLabel')}</Text>
          <View style={styles.rate}>
            <Text style={styles.value}>{`1 ${currency} ≈ ¥`}</Text>
            <FormField
              accessibilityLabel={t('rec.fxLabel')}
              editable={!disabled}
              inputStyle={styles.number}
              kind="number"
              onChangeText={(rate) => change({ rate })}
              placeholder="0.00"
              style={styles.field}
              value={form.rate}
            />
          </View>
          <Text style={styles.hint}>{t('rec.fxHint')}</Text>
        </View>
      )}
    </>
  );
}
