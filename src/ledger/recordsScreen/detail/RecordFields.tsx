/*
 * Lays out the fields of the edit form and keeps no state: values come from form, and each field
 * sends back a patch of its own key through change. The record serves as the state to compare
 * with, giving the account before the change, the type that picks categories, and the day to keep.
 * Disabled reaches every field, so the form locks as a whole.
 */
import { dayText } from '../../../i18n/days';
import { useT } from '../../../i18n/i18n';
import { Chip } from '../../../ui/kit/Chip';
import { FormField } from '../../../ui/kit/FormField';
import { AccountChips } from '../../entryForm/AccountChips';
import { CategoryPicker } from '../../entryForm/CategoryPicker';
import { DayField } from '../../entryForm/DayField';
import { FieldGroup } from '../../entryForm/FieldGroup';
import { paidWithOf } from '../../records';
import { useCategories } from '../useScreen';
import { type FieldProps, recordDay } from './editForm';
import { MoneyFields } from './MoneyFields';

/** Everything about an entry that can be changed. */
export function RecordFields(props: FieldProps) {
  const t = useT();
  const { categories } = useCategories();
  const { record, form, change, disabled } = props;
  const { day } = form;
  // Needs form and record both, since a null day in the form stands for the day that the record
  // has.
  const date = recordDay(form, record);
  // Either false or the text of a day picked by hand, so that || can fall back below. With day
  // null the text is the date plus the word for unchanged, and the last chip keeps its general
  // label; with a picked day both show that day.
  const picked = typeof day === 'string' && dayText(day);
  return (
    <>
      <MoneyFields {...props} />
      <FieldGroup title={t('rec.catLabel')}>
        <CategoryPicker
          categories={categories}
          type={record.type}
          value={form.categoryId}
          onPick={(categoryId) => change({ categoryId })}
          disabled={disabled}
        />
      </FieldGroup>
      <AccountChips
        title={t('rec.fieldAccount')}
        before={paidWithOf(record)}
        value={form.paidWith}
        takesCards={record.type === 'expense'}
        disabled={disabled}
        onChange={(paidWith) => change({ paidWith })}
      />
      <FormField
        editable={!disabled}
        label={t('rec.fieldRemark')}
        onChangeText={(remark) => change({ remark })}
        placeholder={t('rec.remarkPlaceholder')}
        value={form.remark}
      />
      <DayField
        title={t('rec.fieldDate')}
        day={day}
        date={date}
        dateText={(picked || date) + (day === null ? t('rec.unchanged') : '')}
        otherLabel={picked || t('rec.otherDate')}
        disabled={disabled}
        onChange={(chosen) => change({ day: chosen })}
      >
        <Chip
          label={t('rec.keepDate')}
          on={day === null}
          disabled={disabled}
          onPress={() => change({ day: null })}
        />
      </DayField>
    </>
  );
}
