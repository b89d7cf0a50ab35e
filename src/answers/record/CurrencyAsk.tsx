/*
 * Lets the user name the currency of a bill, or enter its worth in yuan when the currency isn't on
 * offer. It shows as long as said.lacksCurrency, the sum of the bill, is set, so an answer can
 * still be changed after it is given.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { money } from '../../core/money';
import { useT } from '../../i18n/i18n';
import { CurrencyChips } from '../../ledger/entryForm/CurrencyChips';
import { FieldGroup } from '../../ledger/entryForm/FieldGroup';
import { RateField } from '../../ledger/entryForm/RateField';
import { styles } from '../../ledger/entryForm/styles';
import { Chip } from '../../ui/kit/Chip';
import type { RecordCard } from './useRecordCard';

/** Asks in which currency a bill was that shows none; of one that entries can't be in, what it was in yuan. */
export function CurrencyAsk({ card: { said, form, change, saving } }: { card: RecordCard }) {
  const t = useT();
  const [isOther, setOther] = useState(false);
  if (!said.lacksCurrency) return null;
  return (
    <FieldGroup title={t('cf.record.needCurrency')}>
      <View style={styles.chips}>
        <CurrencyChips
          currency={form.lacksCurrency || isOther ? null : form.currency}
          disabled={saving}
          onChange={(currency) => {
            setOther(false);
            // The form now holds the yuan typed under "other", so the sum of the bill is put back.
            // For a bill of 300 entered as 45 yuan, naming a currency restores 300. Here isOther
            // still has its value from before setOther.
            change({
              currency,
              lacksCurrency: false,
              ...(isOther && { amount: said.lacksCurrency }),
            });
          }}
        />
        <Chip
          label={t('cf.record.otherCurrency')}
          on={isOther}
          disabled={saving}
          onPress={() => {
            setOther(true);
            // The sum of the bill isn't in yuan, so the amount is emptied until the user enters
            // one.
            change({ currency: 'CNY', lacksCurrency: false, amount: '' });
          }}
        />
      </View>
      {isOther && (
        <RateField
          label={t('cf.common.amount')}
          hint={t('cf.record.unknownMoneyHint')}
          sum={money(Number(said.lacksCurrency)).slice(1)}
          value={form.amount}
          disabled={saving}
          onChange={(amount) => change({ amount })}
        />
      )}
    </FieldGroup>
  );
}
