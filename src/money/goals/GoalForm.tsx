/*
 * Edits the fields of a goal, either an existing one or a new one, and passes a finished draft to
 * onSubmit. useFormOf holds the fields, begun by fieldsOf from the goal and from what was said;
 * mistakesIn judges them and draftOf turns them into the draft on saving. Storing is left to the
 * caller, whose writes come in to lock the fields and to feed the foot.
 */
import { ScrollView, Text } from 'react-native';
import type { ToldMoney } from '../../../contract/intent';
import type { Goal } from '../../../contract/money';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { besideKeyboard } from '../../platform/keyboard';
import { FormField } from '../../ui/kit/FormField';
import { fadedEdges } from '../../ui/kit/fadedEdges';
import { DueField } from '../../ui/listing/DueField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { useFormOf } from '../../ui/listing/useForm';
import { themedStyles } from '../../ui/theme/tokens';
import { draftOf, fieldsOf, mistakesIn } from './goalForm';

interface GoalFormProps {
  /** The one that is changed; null for a new one. */
  goal: Goal | null;
  /** What was said of it. */
  told: ToldMoney | null;
  writes: SheetWrites;
  onCancel: () => void;
  /**
   * Called only when form.check() passes. The type follows draftOf, so a change there reaches the
   * caller too.
   */
  onSubmit: (draft: ReturnType<typeof draftOf>) => void;
}

/** Sets what to save for, how much, and by when. */
export function GoalForm({ goal, told, writes, onCancel, onSubmit }: GoalFormProps) {
  const t = useT();
  // fieldsOf gets told along with the goal, so what was said can be in the fields before the user
  // types. GoalSheet calls it with null instead when it needs the goal's fields without that.
  const form = useFormOf(goal, (now) => fieldsOf(now, told), mistakesIn);
  // Only the day is taken out by name: the other fields are bound through form.text, while
  // DueField needs a value and its own onChange.
  const { dueDate } = form.fields;
  // One switch for all the fields, so the user can't change them while a write is under way.
  const editable = !writes.busy;

  return (
    <ScrollView {...besideKeyboard} style={fadedEdges.foot} contentContainerStyle={styles.form}>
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
      <DueField
        label={t('sh.goal.fieldDue')}
        none={t('sh.goal.duePlaceholder')}
        value={dueDate}
        onChange={(day) => form.change({ dueDate: day })}
        disabled={!editable}
      />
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
  );
}

const styles = themedStyles((t) => ({
  form: { gap: t.space.lg, padding: t.space.lg, paddingBottom: t.space.xl },
}));
