/*
 * Edits one recurring rule as text fields and chips, and hands a finished draft to its caller. The
 * fields come from fieldsOf, are checked by mistakesIn and become a draft through draftOf; the
 * request itself is the caller's work. While `writes` is busy the inputs are locked, so the fields
 * can't drift from what was sent. The choice of frequency decides which day input is shown.
 */
import { ScrollView, Text } from 'react-native';
import type { RecurringRule, RecurringRuleDraft } from '../../../contract/money';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { besideKeyboard } from '../../platform/keyboard';
import { FormField } from '../../ui/kit/FormField';
import { fadedEdges } from '../../ui/kit/fadedEdges';
import { ChipField } from '../../ui/listing/ChipField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { useFormOf } from '../../ui/listing/useForm';
import { themedStyles } from '../../ui/theme/tokens';
import { draftOf, fieldsOf, mistakesIn, typeOf } from './ruleFields';
import { weekdayText } from './ruleText';

interface RuleFormProps {
  /** The one that is changed; null for a new one. */
  rule: RecurringRule | null;
  /**
   * Shared with the sheet: its busy flag locks the inputs, and the form's foot gets it whole.
   */
  writes: SheetWrites;
  onCancel: () => void;
  onSubmit: (draft: RecurringRuleDraft) => void;
}

/**
 * Shortcuts for common days; the text field beside them takes any from 1 to 31. Day 31 is labelled
 * as the end of the month.
 */
const DAYS = [1, 5, 10, 15, 20, 25, 31];
/**
 * Numbered as weekdayText expects, with 0 for Sunday.
 */
const WEEKDAYS = [0, 1, 2, 3, 4, 5, 6];

/** Sets what is booked by itself, and when. */
export function RuleForm({ rule, writes, onCancel, onSubmit }: RuleFormProps) {
  const t = useT();
  const form = useFormOf(rule, fieldsOf, mistakesIn);
  // Both days stay in the fields whichever frequency is chosen, so switching to weekly and back
  // keeps the typed day. draftOf sends only the one that belongs to the frequency.
  const { freq, dayOfMonth, dayOfWeek } = form.fields;
  const disabled = writes.busy;

  function save() {
    // draftOf doesn't check anything, so it must run only after check() has passed; otherwise a
    // day such as "1.5" would go into the draft.
    if (form.check()) onSubmit(draftOf(form.fields));
  }

  // The type chips show typeOf, not the raw field. For a new rule it follows the name as it is
  // typed, 工资 giving income, until a press on a chip stores a type that wins from then on. A saved
  // rule has its type already. The day chips and the day field write the same text; Number lets a
  // typed "05" match the chip for 5, while "12" matches none.
  return (
    <ScrollView {...besideKeyboard} style={fadedEdges.foot} contentContainerStyle={styles.form}>
      <FormField
        {...form.text('name')}
        label={t('sh2.rcycle.fieldName')}
        placeholder={t('sh2.rcycle.namePlaceholder')}
        maxLength={30}
        editable={!disabled}
      />
      <ChipField
        label={t('sh2.rcycle.typeLabel')}
        choices={[
          { value: 'expense', label: t('cf.record.expense') },
          { value: 'income', label: t('cf.record.income') },
        ]}
        value={typeOf(form.fields)}
        onChange={(type) => form.change({ type })}
        disabled={disabled}
      />
      <FormField
        {...form.text('amount')}
        label={t('sh2.rcycle.fieldAmount')}
        placeholder={t('sh2.rcycle.amountPlaceholder')}
        unit={t('sh2.common.yuan')}
        kind="number"
        editable={!disabled}
      />
      <ChipField
        label={t('sh2.rcycle.freqLabel')}
        choices={[
          { value: 'monthly', label: t('sh2.rcycle.freqMonthly') },
          { value: 'weekly', label: t('sh2.rcycle.freqWeekly') },
        ]}
        value={freq}
        onChange={(value) => form.change({ freq: value })}
        disabled={disabled}
      />
      {freq === 'monthly' ? (
        <>
          <FormField
            {...form.text('dayOfMonth')}
            label={t('sh2.rcycle.fieldDayOfMonth')}
            unit={t('sh2.rcycle.unitDay')}
            hint={t('sh2.rcycle.dayHint')}
            keyboardType="number-pad"
            maxLength={2}
            editable={!disabled}
          />
          <ChipField
            choices={DAYS.map((day) => ({
              value: day,
              label: day === 31 ? t('sh2.rcycle.monthEnd') : String(day),
            }))}
            value={Number(dayOfMonth)}
            onChange={(day) => form.change({ dayOfMonth: String(day) })}
            disabled={disabled}
          />
        </>
      ) : (
        <ChipField
          label={t('sh2.rcycle.fieldDayOfWeek')}
          choices={WEEKDAYS.map((day) => ({ value: day, label: weekdayText(day) }))}
          value={dayOfWeek}
          onChange={(day) => form.change({ dayOfWeek: day })}
          disabled={disabled}
        />
      )}
      <Text style={textStyles.text}>{t('sh2.rcycle.palHint')}</Text>
      <FormFoot
        writes={writes}
        cancel={t(rule ? 'sh2.rcycle.cancelEdit' : 'sh2.rcycle.cancelNew')}
        onCancel={onCancel}
        save={t(rule ? 'sh2.rcycle.submitEdit' : 'sh2.rcycle.submitNew')}
        saving={t('sh2.rcycle.saving')}
        onSave={save}
      />
    </ScrollView>
  );
}

const styles = themedStyles((t) => ({
  form: { gap: t.space.lg, padding: t.space.lg, paddingBottom: t.space.xl },
}));
