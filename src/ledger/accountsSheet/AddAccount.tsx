/*
 * Collects the name, type, visibility and first balance of a new account and hands them to the
 * caller, which does the saving. The values live in one form object; beside it stand the chosen
 * brand and whether the type chips are unfolded. Picking a brand writes its name and type into the
 * form, where both can still be changed. Submitting runs the form's check first and only then
 * turns the texts into values.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { Account, AccountDict } from '../../../contract/ledger';
import { readSum } from '../../core/money';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { FormField } from '../../ui/kit/FormField';
import { ChipField } from '../../ui/listing/ChipField';
import { FormFoot } from '../../ui/listing/FormFoot';
import { textStyles } from '../../ui/listing/textStyles';
import { useForm } from '../../ui/listing/useForm';
import { themedStyles } from '../../ui/theme/tokens';
import { typeLabel } from '../accountTypes';
import { ACCOUNT_BRANDS, type AccountBrand } from '../brands';
import { BrandPresets } from './BrandPresets';
import { balanceMistake } from './balanceText';

interface AddAccountProps {
  dict: AccountDict | undefined;
  writes: SheetWrites;
  initialName: string;
  onCancel: () => void;
  /**
   * Called only after the check has passed, with a trimmed name that isn't empty and the balance
   * as a number.
   */
  onSubmit: (fields: Pick<Account, 'name' | 'type' | 'visibility'> & { balance: number }) => void;
}

/** The form for a new account; a well-known brand fills in its name and type. */
export function AddAccount({ dict, writes, initialName, onCancel, onSubmit }: AddAccountProps) {
  const t = useT();
  // Without a dictionary this is empty: the type then starts as cash and no type chips are drawn.
  const types = dict?.account_types ?? [];
  const [brand, setBrand] = useState<AccountBrand | null>(null);
  const [typesOpen, setTypesOpen] = useState(false);
  // The name is checked first, so with an empty name a wrong balance isn't mentioned yet. A blank
  // balance is let through and becomes 0 on submitting.
  const form = useForm(
    {
      name: initialName,
      type: types[0]?.value ?? 'cash',
      visibility: 'family' as Account['visibility'],
      balance: '0',
    },
    ({ name, balance }) =>
      name.trim()
        ? { balance: balance.trim() ? balanceMistake(balance) : undefined }
        : { name: 'sh.acc.nameRequired' },
  );
  const { name, type, visibility, balance } = form.fields;
  // The custom entry counts as no brand here, so the type chips show at once instead of the
  // summary. BrandPresets still gets the raw choice and can mark custom as picked.
  const chosen = brand && brand.key !== 'custom' ? brand : null;

  // A known brand overwrites name and type: 建设银行 with cash becomes 花呗 with card. Custom unfolds
  // the types and clears the name only if it is one that a brand fills in, so 花呗 is emptied while
  // a typed 工资卡 stays.
  function pickBrand(next: AccountBrand) {
    setBrand(next);
    setTypesOpen(next.key === 'custom');
    if (next.key !== 'custom') form.change({ name: next.name, type: next.type });
    else if (ACCOUNT_BRANDS.some((known) => known.name === name)) form.change({ name: '' });
  }

  function submit() {
    // The check refuses bad text, but a blank balance passes it, and readSum gives NaN for that;
    // the fallback turns it into 0.
    if (form.check())
      onSubmit({ name: name.trim(), type, visibility, balance: readSum(balance) || 0 });
  }

  // The summary names the type held in the form and not the brand's own, so it stays right after
  // the user has changed the type.
  return (
    <>
      <BrandPresets chosen={brand} disabled={writes.busy} onPick={pickBrand} />
      <FormField
        {...form.text('name')}
        label={t('sh.acc.nameLabel')}
        placeholder={t('sh.acc.namePlaceholder')}
        maxLength={20}
        editable={!writes.busy}
      />
      <ChipField
        label={t('sh.acc.visLabel')}
        choices={[
          { value: 'family', label: t('sh.acc.visFamily') },
          { value: 'private', label: t('sh.acc.visPrivate') },
        ]}
        value={visibility}
        onChange={(next) => form.change({ visibility: next })}
        disabled={writes.busy}
      />
      {visibility === 'private' && <Text style={textStyles.text}>{t('sh.acc.privateHint')}</Text>}
      {chosen && (
        <View style={styles.row}>
          <Text style={[textStyles.text, styles.summary]}>
            {t('sh.acc.typeAutoPre') +
              chosen.label +
              t('sh.acc.typeAutoMid') +
              typeLabel(type, dict) +
              t('sh.acc.typeAutoPost')}
          </Text>
          <Button
            variant="ghost"
            size="sm"
            flush="right"
            label={t(typesOpen ? 'sh.acc.typeCollapse' : 'sh.acc.typeChange')}
            disabled={writes.busy}
            onPress={() => setTypesOpen(!typesOpen)}
          />
        </View>
      )}
      {types.length > 0 && (!chosen || typesOpen) && (
        <ChipField
          label={t('sh.acc.typeLabel')}
          choices={types.map(({ value }) => ({ value, label: typeLabel(value, dict) }))}
          value={type}
          onChange={(next) => {
            // With a brand chosen, this folds the chips away again after the choice. Without one
            // they stay, since a missing brand is enough to show them.
            form.change({ type: next });
            setTypesOpen(false);
          }}
          disabled={writes.busy}
        />
      )}
      <FormField
        {...form.text('balance')}
        label={t('sh.acc.initialBalance')}
        placeholder={t('sh.acc.blankZero')}
        hint={t('sh.acc.balanceHintNew')}
        unit={t('sh.common.yuan')}
        kind="number"
        editable={!writes.busy}
      />
      <FormFoot
        writes={writes}
        cancel={t('sh.acc.cancel')}
        onCancel={onCancel}
        save={t('sh.acc.create')}
        onSave={submit}
      />
    </>
  );
}

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  summary: { flex: 1 },
}));
