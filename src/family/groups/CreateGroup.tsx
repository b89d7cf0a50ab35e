/*
 * Collects a name and, if wanted, an expected number of people for a new group. The form keeps
 * both as text; the number is converted when the user submits and the check has passed. The caller
 * does the creating and supplies the writes, whose busy flag locks the fields.
 */
import { Text } from 'react-native';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { useForm } from '../../ui/listing/useForm';

interface CreateGroupProps {
  writes: SheetWrites;
  onCancel: () => void;
  /**
   * expected_people is left out altogether when the field is blank, rather than sent as 0 or null.
   */
  onSubmit: (group: { name: string; expected_people?: number }) => void;
}

/** Founds a group. */
export function CreateGroup({ writes, onCancel, onSubmit }: CreateGroupProps) {
  const t = useT();
  // undefined marks a field as right. The people field may be blank or hold a whole number above
  // zero: " 12 " and "007" pass, "0" and "1.5" don't. Leading zeros vanish on conversion, so "007"
  // becomes 7.
  const form = useForm({ name: '', people: '' }, ({ name, people }) => ({
    name: name.trim() ? undefined : 'ms.grp.nameRequired',
    people: /^\s*(0*[1-9]\d*)?\s*$/.test(people) ? undefined : 'ms.grp.expectedInvalid',
  }));
  // The raw text, as typed; both are trimmed on submit.
  const { name, people } = form.fields;
  const editable = !writes.busy;

  // On submit, a blank people field turns the spread into an empty one, which adds no key. A
  // failed check stops before onSubmit. The three characters allowed keep the number at 999 or
  // below.
  return (
    <>
      <Text style={textStyles.text}>{t('ms.grp.createHint')}</Text>
      <FormField
        {...form.text('name')}
        label={t('ms.grp.fieldName')}
        placeholder={t('ms.grp.fieldNamePlaceholder')}
        maxLength={30}
        editable={editable}
      />
      <FormField
        {...form.text('people')}
        label={t('ms.grp.fieldExpected')}
        placeholder={t('ms.grp.fieldExpectedPlaceholder')}
        unit={t('ms.grp.unitPeople')}
        keyboardType="number-pad"
        maxLength={3}
        editable={editable}
      />
      <FormFoot
        writes={writes}
        cancel={t('ms.grp.cancel')}
        onCancel={onCancel}
        save={t('ms.grp.create')}
        saving={t('ms.grp.createBusy')}
        onSave={() =>
          form.check() &&
          onSubmit({
            name: name.trim(),
            ...(people.trim() && { expected_people: Number(people) }),
          })
        }
      />
    </>
  );
}
