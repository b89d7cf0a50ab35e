/*
 * Builds the form for a new savings plan and hands the parent a finished draft. The values live in
 * the form kept by useForm, and template and engine among them decide which inputs are drawn.
 * Picking a template writes its values into that form; the custom one also lets the user set
 * engine, cadence and number of periods. On save the fields are checked first, then draftOf turns
 * them into the draft for onSubmit. The write is the parent's and is seen here through `writes`.
 */
import { ScrollView, Text } from 'react-native';
import type { SavingDraft } from '../../../contract/money';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { besideKeyboard } from '../../platform/keyboard';
import { FormField } from '../../ui/kit/FormField';
import { fadedEdges } from '../../ui/kit/fadedEdges';
import { ChipField } from '../../ui/listing/ChipField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { useForm } from '../../ui/listing/useForm';
import { themedStyles } from '../../ui/theme/tokens';
import { cadenceText } from './planText';
import { draftOf, EMPTY_PLAN, mistakesIn, SAVING_TEMPLATES, type Template } from './savingForm';

interface AddSavingProps {
  writes: SheetWrites;
  onCancel: () => void;
  /**
   * Gets the draft once form.check() has passed; a failed check ends the save before this call.
   */
  onSubmit: (draft: SavingDraft) => void;
}

/**
 * Object.keys is typed as plain strings, hence the cast. The chips stand in key order, and a new
 * template also needs its sh.saving.tpl and sh.saving.tplHint texts, as both keys are built from
 * its name.
 */
const TEMPLATES = Object.keys(SAVING_TEMPLATES) as Template[];
/**
 * The letters are part of text keys: 'B' reads sh.saving.engineB and sh.saving.engineHintB.
 */
const ENGINES = ['A', 'B', 'C'] as const;
/**
 * Values for periodDays; cadenceText words them, so no label is kept here.
 */
const CADENCES = [1, 7, 30];

/** Makes a new plan from a template, or from nothing. */
export function AddSaving({ writes, onCancel, onSubmit }: AddSavingProps) {
  const t = useT();
  const form = useForm(EMPTY_PLAN, mistakesIn);
  const { template, engine, periodDays } = form.fields;
  const isCustom = template === 'custom';
  const disabled = writes.busy;
  // Spread after form.text(...), so these win over props of the same name. `as const` keeps kind
  // as the literal 'number' instead of string.
  const sum = { kind: 'number', unit: t('sh.common.yuan'), editable: !disabled } as const;

  // A change of template empties the target first and spreads the template's values last, so a
  // typed target does not outlive the change. Engine B shows the target, A and C the amount,
  // except under d365. Custom with C, for instance, shows amount, increment and periods.
  return (
    <ScrollView {...besideKeyboard} style={fadedEdges.foot} contentContainerStyle={styles.form}>
      <FormField
        {...form.text('title')}
        label={t('sh.common.name')}
        placeholder={t('sh.saving.namePlaceholder')}
        editable={!disabled}
      />
      <ChipField
        label={t('sh.saving.tpl')}
        choices={TEMPLATES.map((value) => ({ value, label: t(`sh.saving.tpl.${value}`) }))}
        value={template}
        onChange={(value) =>
          form.change({ template: value, target: '', ...SAVING_TEMPLATES[value] } as const)
        }
        disabled={disabled}
      />
      <Text style={textStyles.text}>{t(`sh.saving.tplHint.${template}`)}</Text>
      {isCustom && (
        <>
          <ChipField
            label={t('sh.saving.engine')}
            choices={ENGINES.map((value) => ({ value, label: t(`sh.saving.engine${value}`) }))}
            value={engine}
            onChange={(value) => form.change({ engine: value })}
            disabled={disabled}
          />
          <Text style={textStyles.text}>{t(`sh.saving.engineHint${engine}`)}</Text>
          <ChipField
            label={t('sh.saving.cadence')}
            choices={CADENCES.map((value) => ({
              value,
              label: cadenceText({ periodDays: value }),
            }))}
            value={periodDays}
            onChange={(value) => form.change({ periodDays: value })}
            disabled={disabled}
          />
        </>
      )}
      {engine === 'B' && (
        <FormField
          {...form.text('target')}
          {...sum}
          label={t('sh.saving.target')}
          placeholder={t('sh.saving.targetPlaceholder')}
        />
      )}
      {engine !== 'B' && template !== 'd365' && (
        <FormField
          {...form.text('amount')}
          {...sum}
          label={t(engine === 'C' ? 'sh.saving.firstAmount' : 'sh.saving.perAmount')}
          placeholder={t(
            engine === 'C' ? 'sh.saving.firstPlaceholder' : 'sh.saving.amountPlaceholder',
          )}
        />
      )}
      {isCustom && engine === 'C' && (
        <FormField
          {...form.text('increment')}
          {...sum}
          label={t('sh.saving.increment')}
          placeholder={t('sh.saving.incrementPlaceholder')}
          hint={t('sh.saving.incrementHint')}
        />
      )}
      {isCustom && (
        <FormField
          {...form.text('periods')}
          label={t('sh.saving.periods')}
          unit={t('sh.saving.periodsUnit')}
          hint={t(engine === 'A' ? 'sh.saving.periodsHint' : 'sh.saving.periodsHintRequired')}
          keyboardType="number-pad"
          editable={!disabled}
        />
      )}
      <Text style={textStyles.text}>{t('sh.saving.methodLocked')}</Text>
      <FormFoot
        writes={writes}
        cancel={t('sh2.sav.cancel')}
        onCancel={onCancel}
        save={t('sh.saving.create')}
        saving={t('sh2.sav.creating')}
        onSave={() => form.check() && onSubmit(draftOf(form.fields))}
      />
    </ScrollView>
  );
}

const styles = themedStyles((t) => ({
  form: { gap: t.space.lg, padding: t.space.lg, paddingBottom: t.space.xl },
}));
