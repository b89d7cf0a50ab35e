/*
 * Collects amount, category, remark, day and split for a new group entry and hands it on as a
 * draft. The form state comes from outside through useEntryForm, so this component can unmount
 * without losing it. Saving first checks the fields and only then converts them with draftOf. The
 * write itself lies with the parent.
 */
import { Text, View } from 'react-native';
import type { Group, GroupRecordDraft } from '../../../../contract/groups';
import { useRead } from '../../../core/net/useRead';
import type { SheetWrites } from '../../../core/net/useSheetWrites';
import { useT } from '../../../i18n/i18n';
import { BookedAfterAll } from '../../../ledger/BookedAfterAll';
import { fetchCategories } from '../../../ledger/categories';
import { categoryText } from '../../../ledger/categoryText';
import { Chip } from '../../../ui/kit/Chip';
import { DayChips } from '../../../ui/kit/DayChips';
import { FormField } from '../../../ui/kit/FormField';
import { ChipField } from '../../../ui/listing/ChipField';
import { FormFoot } from '../../../ui/listing/FormFoot';
import { textStyles } from '../../../ui/listing/textStyles';
import { useForm } from '../../../ui/listing/useForm';
import { themedStyles } from '../../../ui/theme/tokens';
import { recordAction } from '../service';
import { draftOf, emptyEntry, mistakesIn } from './entryForm';

/**
 * The parent owns the form and the writes. This component changes the first and only reads the
 * busy state of the second.
 */
interface EntryFormProps {
  /**
   * Needed only to name the action for BookedAfterAll. The draft itself doesn't carry the group,
   * the parent adds it when sending.
   */
  groupId: Group['id'];
  /** Kept by the sheet: what was typed is still there after a look elsewhere. */
  form: ReturnType<typeof useEntryForm>;
  writes: SheetWrites;
  onCancel: () => void;
  /**
   * Called only after the check has passed, with the converted draft and not with the raw field
   * texts.
   */
  onSubmit: (draft: GroupRecordDraft) => void;
}

/**
 * Has to be called in a component that outlives EntryForm. Called inside it, the fields would be
 * lost each time the paper closes.
 */
export const useEntryForm = () => useForm(emptyEntry, mistakesIn);

/** Records what the user paid for the group. */
export function EntryForm({ groupId, form, writes, onCancel, onSubmit }: EntryFormProps) {
  const t = useT();
  // Until the categories are there the list is empty and the chips are missing, while the rest of
  // the form can already be filled in.
  const categories = useRead(() => fetchCategories()).data ?? [];
  // These three are chosen by chips and not typed, so they are read and changed directly instead
  // of through form.text.
  const { categoryId, day, split } = form.fields;
  // Locks the fields during the write, so that what is on the screen stays what is being sent.
  const disabled = writes.busy;

  // Only expense categories are offered. Pressing the chosen chip again sets categoryId back to
  // null, so a choice can be undone. The field for the user's own share is there only while split
  // is "mine".
  return (
    <>
      <BookedAfterAll action={recordAction(groupId)} />
      <FormField
        {...form.text('amount')}
        accessibilityLabel={t('ms.gdet.addRecord')}
        kind="number"
        placeholder="0.00"
        unit={t('sh.common.yuan')}
        editable={!disabled}
      />
      <View style={styles.chips}>
        {categories
          .filter(({ type }) => type === 'expense')
          .map(({ id, name }) => (
            <Chip
              key={id}
              label={categoryText(name)}
              on={id === categoryId}
              disabled={disabled}
              onPress={() => form.change({ categoryId: id === categoryId ? null : id })}
            />
          ))}
      </View>
      <FormField
        {...form.text('remark')}
        accessibilityLabel={t('ms.gdet.remarkPlaceholder')}
        placeholder={t('ms.gdet.remarkPlaceholder')}
        maxLength={500}
        editable={!disabled}
      />
      <View style={styles.chips}>
        <DayChips
          day={day}
          date={day}
          otherLabel={t('cf.common.otherDate')}
          disabled={disabled}
          onChange={(value) => form.change({ day: value })}
        />
      </View>
      <ChipField
        label={t('ms.gdet.splitLabel')}
        choices={[
          { value: 'even', label: t('ms.gdet.splitEven') },
          { value: 'mine', label: t('ms.gdet.splitMine') },
        ]}
        value={split}
        onChange={(value) => form.change({ split: value })}
        disabled={disabled}
      />
      {split === 'mine' && (
        <FormField
          {...form.text('share')}
          accessibilityLabel={t('ms.gdet.sharePlaceholder')}
          placeholder={t('ms.gdet.sharePlaceholder')}
          kind="number"
          unit={t('sh.common.yuan')}
          editable={!disabled}
        />
      )}
      <Text style={textStyles.text}>{t('ms.gdet.visibilityNote')}</Text>
      <FormFoot
        writes={writes}
        cancel={t('ms.gdet.cancel')}
        onCancel={onCancel}
        save={t('ms.gdet.recordIt')}
        onSave={() => form.check() && onSubmit(draftOf(form.fields))}
      />
    </>
  );
}

const styles = themedStyles((t) => ({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
}));
