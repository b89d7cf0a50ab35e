/*
 * Records a refund against one of the entries found for what the user said. With a single entry
 * that one is taken at once; with several the user picks from chips, which stand in both views.
 * The amount is what was said or typed, or else all that is left of the chosen entry, and sumOf
 * works it out alike for the check, the glance and the stored record. ConfirmCard can't save from
 * the glance until an entry is chosen.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { ParsedRefund } from '../../../contract/intent';
import { dayStr } from '../../core/dates';
import { readSum } from '../../core/money';
import { dayText } from '../../i18n/days';
import { fill, useT } from '../../i18n/i18n';
import { categoryText } from '../../ledger/categoryText';
import { currencyCalled, moneyIn } from '../../ledger/currencies';
import { createRefunds } from '../../ledger/records';
import { FormField } from '../../ui/kit/FormField';
import { ChipField } from '../../ui/listing/ChipField';
import { type Mistakes, useForm } from '../../ui/listing/useForm';
import { ConfirmCard, type ConfirmHost } from './ConfirmCard';
import { styles } from './styles';

type Paid = ParsedRefund['entries'][number];

interface RefundForm {
  /** The entry that the money is for; null until the user has said which of several. */
  paid: number | null;
  /** As typed; null for all that is left of it. */
  amount: string | null;
}

const leftOf = ({ left, currency }: Paid) => moneyIn(currencyCalled(currency), left);

/**
 * A remark of nothing but spaces counts as none, and the category stands in for it.
 */
const nameOf = ({ remark, category_name }: Paid) => remark.trim() || categoryText(category_name);

interface RefundCardProps extends ConfirmHost {
  /** Read once: another one is another card. */
  initial: ParsedRefund;
}

/** Records that the money for something bought came back. */
export function RefundCard({ initial: { entries, amount: said }, ...host }: RefundCardProps) {
  const t = useT();
  const text = (name: string) => t(`cf.refund.${name}`);
  // createRefunds is passed uncalled, so React runs it on the first render and keeps the function
  // it returns for the life of the card.
  const [send] = useState(createRefunds);
  // A second entry is what makes this a question: then nothing is chosen beforehand. With no
  // entries paid is null as well, and saving from the glance stays off.
  const [first, another] = entries;
  // The check calls sumOf, a const declared further down, so it may run only after this render has
  // passed that line, as it does when the user saves.
  const form = useForm<RefundForm>(
    {
      paid: another ? null : (first?.id ?? null),
      amount: said === undefined ? null : String(said),
    },
    (fields): Mistakes<RefundForm> => {
      const chosen = entries.find(({ id }) => id === fields.paid);
      if (!chosen) return { paid: 'cf.refund.whichMissing' };
      return sumOf(fields, chosen) > 0 ? {} : { amount: 'cf.refund.amountInvalid' };
    },
  );
  // Null and '' differ: with 80 left, null means 80, while a field that was emptied is read as
  // typed and doesn't fall back to 80.
  const sumOf = ({ amount }: RefundForm, { left }: Paid) =>
    amount === null ? left : readSum(amount);
  const paid = entries.find(({ id }) => id === form.fields.paid);
  const sum = paid ? sumOf(form.fields, paid) : 0;
  // Choosing another entry drops a typed amount, since it belonged to the entry before: with 30
  // and 80 left, switching from the first to the second offers 80. An amount that the user said is
  // kept across the switch.
  const which = another && (
    <ChipField
      label={text('which')}
      choices={entries.map((entry) => ({
        value: entry.id,
        label: `${dayText(entry.record_date)} · ${nameOf(entry)} ${leftOf(entry)}`,
      }))}
      value={form.fields.paid}
      onChange={(id) => form.change({ paid: id, ...(said === undefined && { amount: null }) })}
    />
  );
  return (
    <ConfirmCard
      {...host}
      icon="cash"
      text={text}
      labels={{ cancel: t('cf.common.cancel'), edit: t('cf.common.edit'), save: text('saveBtn') }}
      form={form}
      incomplete={!paid}
      cue="successIncome"
      store={() =>
        send({
          type: 'refund',
          amount: sum,
          refund_of: paid?.id ?? 0,
          record_date: dayStr(0),
          remark: '退款',
        })
      }
      glance={
        <>
          {which}
          {paid && (
            <>
              {!another && (
                <Text style={styles.name}>{`${dayText(paid.record_date)} · ${nameOf(paid)}`}</Text>
              )}
              <View style={styles.row}>
                <Text style={styles.hint}>{text('amountLabel')}</Text>
                <Text style={styles.sum}>{moneyIn(currencyCalled(paid.currency), sum)}</Text>
              </View>
              <Text style={styles.consequence}>{text('consequence')}</Text>
            </>
          )}
        </>
      }
      fields={(editable) => (
        <>
          {which}
          {paid && (
            <FormField
              value={form.fields.amount ?? String(paid.left)}
              onChangeText={(amount) => form.change({ amount })}
              error={form.mistakes.amount && t(form.mistakes.amount)}
              label={text('amountLabel')}
              hint={fill(text('tooMuch'), { x: leftOf(paid) })}
              kind="number"
              editable={editable}
            />
          )}
        </>
      )}
    />
  );
}
