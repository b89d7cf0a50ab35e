/*
 * Draws the money part of the edit form out of the entry form's own fields, each of which reports
 * its change as a patch of one key. Amount and rate fields are given the whole time, the currency
 * chips only on a condition.
 */
import { View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { AmountField } from '../../entryForm/AmountField';
import { CurrencyChips } from '../../entryForm/CurrencyChips';
import { ExchangeRate } from '../../entryForm/ExchangeRate';
import { FieldGroup } from '../../entryForm/FieldGroup';
import { styles } from '../../entryForm/styles';
import { useForeignMoney } from '../../foreignMoney';
import type { FieldProps } from './editForm';

/** The amount and, where foreign money is recorded, its currency and rate. */
export function MoneyFields({ form, change, disabled }: FieldProps) {
  const t = useT();
  const { currency } = form;
  // The hook stands on the left so that it runs on each render; behind the || it would be skipped
  // for a foreign currency, which breaks the order of hooks. An entry in USD shows the chips even
  // with foreign money off, one in CNY doesn't.
  const showsCurrency = useForeignMoney() || currency !== 'CNY';

  return (
    <>
      <FieldGroup title={t('rec.fieldAmount')}>
        <AmountField
          label={t('rec.fieldAmount')}
          value={form.amount}
          currency={currency}
          disabled={disabled}
          onChange={(amount) => change({ amount })}
        />
      </FieldGroup>
      {showsCurrency && (
        <FieldGroup title={t('rec.currencyLabel')}>
          <View style={styles.chips}>
            <CurrencyChips
              currency={currency}
              disabled={disabled}
              onChange={(code) => change({ currency: code })}
            />
          </View>
        </FieldGroup>
      )}
      <ExchangeRate
        form={form}
        title={t('rec.fxLabel')}
        hint={t('rec.fxHint')}
        disabled={disabled}
        onChange={(rate) => change({ rate })}
      />
    </>
  );
}
