import { Text, View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { FormField } from '../../../ui/kit/FormField';
import { useScreenState } from '../useScreen';
import { CategoryPicker } from './CategoryPicker';
import { DayField } from './DayField';
import { MoneyFields } from './MoneyFields';
import type { FieldProps } from './recordForm';
import { styles } from './styles';

/** Everything about an entry that can be changed. */
export function RecordFields(props: FieldProps) {
  const t = useT();
  const categories = useScreenState((state) => state.categories);
  const { record, form, change, disabled } = props;
  return (
    <>
      <MoneyFields {...props} />
      <View style={styles.group}>
        <Text style={styles.label}>{t('rec.catLabel')}</Text>
        <CategoryPicker
          categories={categories}
          type={record.type}
          value={form.categoryId}
          onPick={(categoryId) => change({ categoryId })}
          disabled={disabled}
        />
      </View>
      <FormField
        editable={!disabled}
        label={t('rec.fieldRemark')}
        onChangeText={(remark) => change({ remark })}
        placeholder={t('rec.remarkPlaceholder')}
        value={form.remark}
      />
      <DayField {...props} />
    </>
  );
}
