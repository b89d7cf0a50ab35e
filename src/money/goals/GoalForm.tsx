import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { besideKeyboard } from '../../platform/keyboard';
import { Button } from '../../ui/kit/Button';
import { DatePicker } from '../../ui/kit/DatePicker';
import { DetailField } from '../../ui/kit/DetailField';
import { FormField } from '../../ui/kit/FormField';
import { Pocket } from '../../ui/kit/Pocket';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { useForm } from '../../ui/listing/useForm';
import { themedStyles } from '../../ui/theme/tokens';
import type { ToldMoney } from '../../understand/intent';
import { draftOf, fieldsOf, mistakesIn } from './goalForm';
import type { Goal } from './service';

interface GoalFormProps {
  /** The one that is changed; null for a new one. */
  goal: Goal | null;
  /** What was said of it. */
  told: ToldMoney | null;
  writes: SheetWrites;
  onCancel: () => void;
  onSubmit: (draft: ReturnType<typeof draftOf>) => void;
}

/** Sets what to save for, how much, and by when. */
export function GoalForm({ goal, told, writes, onCancel, onSubmit }: GoalFormProps) {
  const t = useT();
  const form = useForm(() => fieldsOf(goal, told), mistakesIn);
  const [picking, setPicking] = useState(false);
  const { dueDate } = form.fields;
  const editable = !writes.busy;

  return (
    <>
      <ScrollView {...besideKeyboard} contentContainerStyle={styles.form}>
        <FormField
          {...form.text('title')}
          label={t('sh.common.name')}
          placeholder={t('sh.goal.titlePlaceholder')}
          editable={editable}
        />
        <FormField
          {...form.text('target')}
          label={t('sh.goal.target')}
          placeholder={t('sh.goal.targetPlaceholder')}
          kind="number"
          unit={t('sh.common.yuan')}
          editable={editable}
        />
        <FormField
          {...form.text('saved')}
          label={t('sh.goal.savedLabel')}
          kind="number"
          unit={t('sh.common.yuan')}
          editable={editable}
        />
        <View style={styles.due}>
          <Pocket stitch={false}>
            <DetailField
              last
              k={t('sh.goal.fieldDue')}
              v={dueDate || t('sh.goal.duePlaceholder')}
              muted={!dueDate}
              onPress={() => editable && setPicking(true)}
            />
          </Pocket>
          {dueDate ? (
            <Button
              variant="ghost"
              flush="right"
              label={t('sh.goal.dueClear')}
              disabled={!editable}
              onPress={() => form.change({ dueDate: '' })}
              style={styles.clear}
            />
          ) : null}
        </View>
        <FormField
          {...form.text('note')}
          label={t('sh.goal.fieldNote')}
          placeholder={t('sh.goal.notePlaceholder')}
          maxLength={100}
          editable={editable}
        />
        <Text style={textStyles.text}>{t('sh.goal.doneHint')}</Text>
        <FormFoot
          writes={writes}
          cancel={t('sh.goal.noChange')}
          onCancel={onCancel}
          save={t(goal ? 'sh.goal.update' : 'sh.goal.create')}
          onSave={() => form.check() && onSubmit(draftOf(form.fields))}
        />
      </ScrollView>
      <DatePicker
        visible={picking}
        value={dueDate}
        onChange={(day) => form.change({ dueDate: day })}
        onClose={() => setPicking(false)}
      />
    </>
  );
}

const styles = themedStyles((t) => ({
  form: { gap: t.space.lg, padding: t.space.lg, paddingBottom: t.space.xl },
  due: { gap: t.space.xs },
  clear: { alignSelf: 'flex-end' },
}));
