/*
 * Shows the money part of the card: type chips, the amount, and a currency list with the rate
 * below it. Values come from card.form and every edit goes back through card.change as a partial
 * update, so nothing entered is held here. The only local state is whether the currency list is
 * open.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { CURRENCY_SIGNS } from '../../ledger/currencies';
import { AmountField } from '../../ledger/entryForm/AmountField';
import { CurrencyChips } from '../../ledger/entryForm/CurrencyChips';
import { FieldGroup } from '../../ledger/entryForm/FieldGroup';
import { styles } from '../../ledger/entryForm/styles';
import { Chip } from '../../ui/kit/Chip';
import { ForeignRate } from './ForeignRate';
import type { RecordCard } from './useRecordCard';

/** Spending or income, the amount and, for families that record foreign money, its currency and rate. */
export function MoneyField({ card }: { card: RecordCard }) {
  const t = useT();
  // Only the chip in the amount field toggles this, so the list stays open after a currency is
  // picked.
  const [choosing, setChoosing] = useState(false);
  const { form, change, saving } = card;
  const { type, isOpen, currency } = form;

  // While form.isOpen holds, neither chip is lit, whatever form.type says. A press sets the type
  // and clears isOpen in one change, so pressing the type that the form already holds still counts
  // as an answer.
  const types = (
    <View style={styles.chips}>
      <Chip
        label={t('cf.record.expense')}
        on={!isOpen && type === 'expense'}
        disabled={saving}
        onPress={() => change({ type: 'expense', isOpen: false })}
      />
      <Chip
        label={t('cf.record.income')}
        on={!isOpen && type === 'income'}
        disabled={saving}
        onPress={() => change({ type: 'income', isOpen: false })}
      />
    </View>
  );
  // Only an empty amount takes the focus; a card that came with a sum leaves it alone.
  return (
    <FieldGroup title={t('cf.record.groupMoney')} aside={types}>
      <AmountField
        label={t('cf.common.amount')}
        value={form.amount}
        currency={currency}
        disabled={saving}
        autoFocus={form.amount === ''}
        onChange={(amount) => change({ amount })}
      >
        {card.foreignMoney && (
          <Chip
            label={`${CURRENCY_SIGNS[currency]} ${currency} ${choosing ? '▴' : '▾'}`}
            disabled={saving}
            expanded={choosing}
            onPress={() => setChoosing(!choosing)}
          />
        )}
      </AmountField>
      {choosing && (
        <View style={styles.chips}>
          <CurrencyChips
            currency={currency}
            disabled={saving}
            onChange={(code) => change({ currency: code })}
          />
        </View>
      )}
      <ForeignRate card={card} />
    </FieldGroup>
  );
}
