/*
 * Reads the amount and the rate from the form's text on each render and keeps nothing itself. A
 * rate that passes isRate shows the sum's worth in yuan; a positive one that fails turns the hint
 * into a warning. If the failed number makes a fitting rate once divided by the amount, a button
 * offers that, and pressing it sends the quotient through onChange like typed text.
 */
import { Text } from 'react-native';
import { money, readSum, worthInYuan } from '../../core/money';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { isRate, moneyIn } from '../currencies';
import { FieldGroup } from './FieldGroup';
import type { MoneyForm } from './moneyForm';
import { RateField } from './RateField';
import { styles } from './styles';

interface ExchangeRateProps {
  form: MoneyForm;
  title: string;
  hint: string;
  disabled: boolean;
  onChange: (rate: string) => void;
}

/** Asks for the rate of foreign money and says what the sum comes to, so that no total passes for a rate. */
export function ExchangeRate({ form, title, hint, disabled, onChange }: ExchangeRateProps) {
  const t = useT();
  const { currency } = form;
  // Stands after useT, since hooks have to run in the same order when the currency changes.
  if (currency === 'CNY') return null;
  const amount = readSum(form.amount);
  const rate = Number(form.rate);
  // An empty field reads as 0 and unreadable text as NaN; neither is above 0, so the usual hint
  // stays.
  const isOdd = rate > 0 && !isRate(rate, currency);
  // For 30 euros and a typed 234 this is 7.8. Six digits keep an endless quotient short: 100 over
  // 30 becomes 3.33333.
  const rateOfTotal = Number((rate / amount).toPrecision(6));
  return (
    <FieldGroup title={title}>
      <RateField
        label={title}
        hint={isOdd ? fill(t('cf.record.fxOdd'), { c: currency, x: money(rate) }) : hint}
        warns={isOdd}
        sum={`1 ${currency}`}
        value={form.rate}
        disabled={disabled}
        onChange={onChange}
      />
      {amount > 0 && isRate(rate, currency) && (
        <Text style={styles.worth}>
          {`${moneyIn(currency, amount)} ≈ ${money(worthInYuan(amount, rate))}`}
        </Text>
      )}
      {isOdd && isRate(rateOfTotal, currency) && (
        <Button
          variant="secondary"
          size="sm"
          label={fill(t('cf.record.fxTotal'), { x: money(rate) })}
          disabled={disabled}
          onPress={() => onChange(String(rateOfTotal))}
        />
      )}
    </FieldGroup>
  );
}
