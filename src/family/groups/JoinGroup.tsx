/*
 * Asks for a group's code and passes it on trimmed. The same join function serves the keyboard's
 * submit key and the save button, so both run the check first. Sending, busy state and errors lie
 * with the parent's writes.
 */
import { Text } from 'react-native';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { useForm } from '../../ui/listing/useForm';

interface JoinGroupProps {
  writes: SheetWrites;
  onCancel: () => void;
  onSubmit: (code: string) => void;
}

/** Takes the code that a friend has sent. */
export function JoinGroup({ writes, onCancel, onSubmit }: JoinGroupProps) {
  const t = useT();
  // A code of blanks counts as missing, because it is trimmed before the test.
  const form = useForm({ code: '' }, ({ code }) =>
    code.trim() ? {} : { code: 'ms.grp.codeRequired' },
  );
  // A failed check stops here and onSubmit isn't called. The code is trimmed once more because the
  // field keeps the raw text: " ab12 " is sent as "ab12".
  const join = () => form.check() && onSubmit(form.fields.code.trim());

  return (
    <>
      <Text style={textStyles.text}>{t('ms.grp.joinHint')}</Text>
      <FormField
        {...form.text('code')}
        label={t('ms.grp.fieldCode')}
        placeholder={t('ms.grp.fieldCodePlaceholder')}
        autoCapitalize="none"
        autoCorrect={false}
        maxLength={16}
        editable={!writes.busy}
        onSubmitEditing={join}
      />
      <FormFoot
        writes={writes}
        cancel={t('ms.grp.cancel')}
        onCancel={onCancel}
        save={t('ms.grp.join')}
        saving={t('ms.grp.joinBusy')}
        onSave={join}
      />
    </>
  );
}
