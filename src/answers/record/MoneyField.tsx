import { useState } from 'react';
import { Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { CurrencyChips } from '../../ledger/CurrencyChips';
import { CURRENCY_SIGNS } from '../../ledger/currencies';
import { Chip } from '../../ui/kit/Chip';
import { Input } from '../../ui/kit/Input';
import { styles } from './styles';
import type { RecordCard } from './useRecordCard';

/** Spending or income, the amount and, for families that record foreign money, its currency and rate. */
export function MoneyField({ card }: { card: RecordCard }) {
  const t = useT();
  const [choosing, setChoosing] = useState(false);
  const { form, change, saving } = card;
  const { type, currency } = form;
  const sign = CURRENCY_SIGNS[currency];

  return (
    <View style={styles.group}>
      <View style={styles.head}>
        <Text style={styles.groupTitle}>{t('cf.record.groupMoney')}</Text>
        <View style={styles.chips}>
          <Chip
            label={t('cf.record.expense')}
            on={type === 'expense'}
            disabled={saving}
            onPress={() => change({ type: 'expense' })}
          />
          <Chip
            label={t('cf.record.income')}
            on={type === 'income'}
            disabled={saving}
            onPress={() => change({ type: 'income' })}
          />
        </View>
      </View>
      <View style={styles.row}>
        <Text style={styles.sign}>{sign}</Text>
        <View style={styles.field}>
          <Input
            accessibilityLabel={t('cf.common.amount')}
            autoFocus={form.amount === ''}
            editable={!saving}
            inputStyle={[styles.number, styles.amount]}
            kind="number"
            onChangeText={(amount) => change({ amount })}
            placeholder="0.00"
            value={form.amount}
          />
        </View>
        {card.foreignMoney && (
          <Chip
            label={`${sign} ${currency} ${choosing ? '▴' : '▾'}`}
            disabled={saving}
            expanded={choosing}
            onPress={() => setChoosing(!choosing)}
          />
        )}
      </View>
      {choosing && (
        <View style={styles.chips}>
          <CurrencyChips
            currency={currency}
            disabled={saving}
            onChange={(code) => change({ currency: code })}
          />
        </View>
      )}
      {currency !== 'CNY' && (
        <>
          <View style={styles.row}>
            <Text style={styles.note}>{`1 ${currency} ≈ ¥`}</Text>
            <View style={styles.field}>
              <Input
                accessibilityLabel={t('cf.record.fxLabel')}
                editable={!saving}
                inputStyle={styles.number}
                kind="number"
                onChangeText={(rate) => change({ rate })}
                placeholder="0.00"
                size="sm"
                value={form.rate}
              />
            </View>
          </View>
          <Text style={styles.hint}>{t('cf.record.fxHint')}</Text>
        </>
      )}
    </View>
  );
}
