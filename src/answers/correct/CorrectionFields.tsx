import { View } from 'react-native';
import { dayText } from '../../i18n/days';
import { useT } from '../../i18n/i18n';
import type { Category } from '../../ledger/categories';
import type { Currency } from '../../ledger/currencies';
import { AmountField } from '../../ledger/entryForm/AmountField';
import { CategoryPicker } from '../../ledger/entryForm/CategoryPicker';
import { DayField } from '../../ledger/entryForm/DayField';
import { FieldGroup } from '../../ledger/entryForm/FieldGroup';
import type { LedgerRecord } from '../../ledger/records';
import { Chip } from '../../ui/kit/Chip';
import { FormField } from '../../ui/kit/FormField';
import { themedStyles } from '../../ui/theme/tokens';
import type { CorrectionForm } from './Correction';

interface CorrectionFieldsProps {
  form: CorrectionForm;
  /** The remark and the day that the entry gets. */
  remark: string;
  date: string;
  currency: Currency;
  type: LedgerRecord['type'];
  categories: readonly Category[];
  disabled: boolean;
  onChange: (changes: Partial<CorrectionForm>) => void;
}

/** What can be corrected of an entry. */
export function CorrectionFields(props: CorrectionFieldsProps) {
  const { form, remark, date, currency, type, categories, disabled, onChange } = props;
  const t = useT();
  const { day } = form;
  return (
    <View style={styles.fields}>
      <AmountField
        label={t('cf.correct.newAmount')}
        value={form.amount}
        currency={currency}
        disabled={disabled}
        onChange={(amount) => onChange({ amount })}
      />
      <FormField
        accessibilityLabel={t('cf.correct.remarkOptional')}
        placeholder={t('cf.correct.remarkOptional')}
        value={remark}
        editable={!disabled}
        onChangeText={(typed) => onChange({ remark: typed })}
      />
      {categories.some((category) => category.type === type) && (
        <FieldGroup title={t('cf.correct.category')}>
          <CategoryPicker
            categories={categories}
            type={type}
            value={form.categoryId}
            onPick={(categoryId) => onChange({ categoryId })}
            disabled={disabled}
          />
        </FieldGroup>
      )}
      <DayField
        title={t('cf.correct.date')}
        day={day}
        date={date}
        dateText={dayText(date)}
        otherLabel={t('cf.common.otherDate')}
        disabled={disabled}
        onChange={(chosen) => onChange({ day: chosen })}
      >
        <Chip
          label={t('cf.correct.keepDate')}
          on={day === null}
          disabled={disabled}
          onPress={() => onChange({ day: null })}
        />
      </DayField>
    </View>
  );
}

const styles = themedStyles((t) => ({ fields: { gap: t.space.lg } }));
