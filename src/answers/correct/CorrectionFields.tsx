/*
 * Draws the inputs with which an entry is corrected and keeps no state of its own. The parent
 * passes values in which untouched fields are already filled from the entry, so the user sees what
 * will be saved. An input reports just its own field through `onChange`; the parent merges that
 * into the form and hands the result down again.
 */
import { View } from 'react-native';
import type { Category, LedgerRecord } from '../../../contract/ledger';
import { dayText } from '../../i18n/days';
import { useT } from '../../i18n/i18n';
import type { PaidFrom } from '../../ledger/accounts';
import { AccountChips } from '../../ledger/entryForm/AccountChips';
import { AmountField } from '../../ledger/entryForm/AmountField';
import { CategoryPicker } from '../../ledger/entryForm/CategoryPicker';
import { DayField } from '../../ledger/entryForm/DayField';
import { ExchangeRate } from '../../ledger/entryForm/ExchangeRate';
import { FieldGroup } from '../../ledger/entryForm/FieldGroup';
import { Chip } from '../../ui/kit/Chip';
import { FormField } from '../../ui/kit/FormField';
import { themedStyles } from '../../ui/theme/tokens';
import type { CorrectionForm } from './Correction';

interface CorrectionFieldsProps {
  /**
   * Its `categoryId` and `paidWith` come resolved from the parent, while its `remark` and `day`
   * may still be null; the two values below stand in for those.
   */
  form: CorrectionForm;
  /** The remark and the day that the entry gets. */
  remark: string;
  /**
   * The entry's own day as long as `form.day` is null, so there is a day to show even where none
   * was chosen.
   */
  date: string;
  /**
   * Decides which categories are offered, and lets cards be chosen for an 'expense' only.
   */
  type: LedgerRecord['type'];
  /** What it has been paid with so far; undefined where nobody speaks of that. */
  before: PaidFrom | null | undefined;
  /**
   * Empty while they load. The group for them is left out until one has the entry's type.
   */
  categories: readonly Category[];
  /**
   * True while the parent saves, so that the form can't change under a running request.
   */
  disabled: boolean;
  /**
   * Takes only the field that changed. A `day` of null goes back to the entry's own day, and an
   * emptied remark is passed on as typed.
   */
  onChange: (changes: Partial<CorrectionForm>) => void;
}

/** What can be corrected of an entry. */
export function CorrectionFields(props: CorrectionFieldsProps) {
  const { form, remark, date, type, before, categories, disabled, onChange } = props;
  const t = useT();
  // The chip that keeps the date is lit by `day` being null, not by comparing dates: choosing the
  // entry's own day by hand is still a choice.
  const { day, currency } = form;
  return (
    <View style={styles.fields}>
      <AmountField
        label={t('cf.correct.newAmount')}
        value={form.amount}
        currency={currency}
        disabled={disabled}
        onChange={(amount) => onChange({ amount })}
      />
      <ExchangeRate
        form={form}
        title={t('cf.record.fxLabel')}
        hint={t('cf.record.fxHint')}
        disabled={disabled}
        onChange={(rate) => onChange({ rate })}
      />
      {before !== undefined && (
        <AccountChips
          title={t('cf.correct.account')}
          before={before}
          value={form.paidWith ?? null}
          takesCards={type === 'expense'}
          disabled={disabled}
          onChange={(paidWith) => onChange({ paidWith })}
        />
      )}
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
            value={form.categoryId ?? null}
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
