/*
 * Lets the user look over a household thing parsed from what they said, correct its name, kind and
 * value, and store it with createAsset. The parsed asset seeds a form that both the glance and the
 * fields read, so an edit shows in either view. ConfirmCard runs the sequence: it checks the form,
 * calls store with its client key and turns into the receipt. Quantity and note bypass the form
 * and are stored as they were parsed.
 */
import { Text, View } from 'react-native';
import type { ParsedAsset } from '../../../contract/intent';
import { money, readSum } from '../../core/money';
import { fill, useT } from '../../i18n/i18n';
import { createAsset } from '../../money/assets/service';
import { FormField } from '../../ui/kit/FormField';
import { ChipField } from '../../ui/listing/ChipField';
import { type Mistakes, useForm } from '../../ui/listing/useForm';
import { IcBadge } from '../kit/IcBadge';
import { ConfirmCard, type ConfirmHost } from './ConfirmCard';
import { styles } from './styles';

/**
 * The value stays typed text and is turned into a number where it is shown, checked or stored.
 */
interface AssetForm {
  name: string;
  kind: ParsedAsset['kind'];
  value: string;
}

/**
 * The name is checked first, so a blank name hides a bad value until it is filled in. A blank
 * value passes and is stored as null; text that readSum turns into NaN is refused.
 */
function mistakesIn({ name, value }: AssetForm): Mistakes<AssetForm> {
  if (!name.trim()) return { name: 'cf.asset.nameRequired' };
  return value.trim() && Number.isNaN(readSum(value)) ? { value: 'cf.asset.amountInvalid' } : {};
}

interface AssetConfirmCardProps extends ConfirmHost {
  /** Read once: another thing is another card. */
  initial: ParsedAsset;
}

/** Puts a thing at home on the family's shelf. */
export function AssetConfirmCard({ initial, ...host }: AssetConfirmCardProps) {
  const t = useT();
  const text = (name: string) => t(`cf.asset.${name}`);
  // A missing amount becomes '' instead of 'undefined' and so counts as no value; an amount of 0
  // stays '0'.
  const form = useForm<AssetForm>(
    { name: initial.name, kind: initial.kind, value: String(initial.amount ?? '') },
    mistakesIn,
  );
  const { name, kind, value } = form.fields;
  const usedUp = kind === 'consumable';
  // A missing quantity counts as one, and one isn't shown, while store still sends null for it.
  // With qty 3 the count appears and 3 is stored.
  const count = initial.qty ?? 1;

  return (
    <ConfirmCard
      {...host}
      icon="wallet"
      text={text}
      labels={{ cancel: text('cancel'), edit: t('cf.common.edit'), save: text('saveBtn') }}
      offline={text('offline')}
      form={form}
      cue="successAsset"
      store={(client_key) =>
        createAsset({
          name: name.trim(),
          kind,
          qty: initial.qty ?? null,
          note: initial.note ?? null,
          amount: value.trim() ? readSum(value) : null,
          client_key,
        })
      }
      glance={
        <>
          <Text style={[styles.name, !name.trim() && styles.unnamed]}>
            {name.trim() || text('notNamed')}
          </Text>
          {initial.note && <Text style={styles.message}>{initial.note}</Text>}
          <View style={styles.row}>
            <IcBadge tone={usedUp ? 'warn' : 'done'}>
              {text(usedUp ? 'kindConsumable' : 'kindAsset')}
            </IcBadge>
            {count !== 1 && (
              <Text style={styles.sum}>{fill(t('sh2.asset.count'), { n: count })}</Text>
            )}
            {!Number.isNaN(readSum(value)) && (
              <Text style={styles.sum}>{money(readSum(value))}</Text>
            )}
          </View>
          <Text style={styles.hint}>{text('kindHint')}</Text>
          <Text style={styles.consequence}>{text('consequence')}</Text>
        </>
      }
      fields={(editable) => (
        <>
          <FormField
            {...form.text('name')}
            label={text('nameLabel')}
            placeholder={text('namePlaceholder')}
            editable={editable}
          />
          <ChipField
            label={text('kindLabel')}
            choices={[
              { value: 'asset', label: text('kindAsset') },
              { value: 'consumable', label: text('kindConsumable') },
            ]}
            value={kind}
            onChange={(chosen) => form.change({ kind: chosen })}
            disabled={!editable}
          />
          <FormField
            {...form.text('value')}
            label={text('valueLabel')}
            placeholder={text('valuePlaceholder')}
            kind="number"
            editable={editable}
          />
        </>
      )}
    />
  );
}
