import { Text, View } from 'react-native';
import { dayStr } from '../../core/dates';
import { money, readSum } from '../../core/money';
import { fill, useT } from '../../i18n/i18n';
import { createRepayment } from '../../ledger/records';
import { FormField } from '../../ui/kit/FormField';
import { ChipField } from '../../ui/listing/ChipField';
import { type Mistakes, useForm } from '../../ui/listing/useForm';
import type { ParsedRepayment } from '../../understand/intent';
import { ConfirmCard, type ConfirmHost } from './ConfirmCard';
import { styles } from './styles';

interface RepaymentForm {
  direction: ParsedRepayment['direction'];
  amount: string;
}

function mistakesIn({ direction, amount }: RepaymentForm): Mistakes<RepaymentForm> {
  if (!direction) return { direction: 'cf.repay.whoMissing' };
  return readSum(amount) > 0 ? {} : { amount: 'cf.repay.amountInvalid' };
}

interface RepaymentCardProps extends ConfirmHost {
  /** Read once: another one is another card. */
  initial: ParsedRepayment;
}

/** Notes that one member paid another back. */
export function RepaymentCard({ initial, ...host }: RepaymentCardProps) {
  const t = useT();
  const text = (name: string) => t(`cf.repay.${name}`);
  const form = useForm<RepaymentForm>(
    { direction: initial.direction, amount: String(initial.amount) },
    mistakesIn,
  );
  const { direction, amount } = form.fields;
  const { with_user_id: for_user_id, name } = initial;
  const wayOf = (way: 'out' | 'in') => fill(text(way === 'out' ? 'gave' : 'got'), { name });
  const who = (
    <ChipField
      label={text('who')}
      choices={(['out', 'in'] as const).map((value) => ({ value, label: wayOf(value) }))}
      value={direction}
      onChange={(value) => form.change({ direction: value })}
    />
  );

  return (
    <ConfirmCard
      {...host}
      icon="cash"
      text={text}
      labels={{ cancel: t('cf.common.cancel'), edit: t('cf.common.edit'), save: text('saveBtn') }}
      form={form}
      cue="successEvent"
      store={(client_key) =>
        createRepayment({
          type: direction === 'in' ? 'debt_in' : 'debt_out',
          amount: readSum(amount),
          for_user_id,
          record_date: dayStr(0),
          client_key,
        })
      }
      glance={
        <>
          {initial.direction ? (
            <Text style={styles.name}>{direction && wayOf(direction)}</Text>
          ) : (
            who
          )}
          <View style={styles.row}>
            <Text style={styles.hint}>{text('amountLabel')}</Text>
            <Text style={styles.sum}>{money(readSum(amount))}</Text>
          </View>
          <Text style={styles.consequence}>{text(initial.direction ? 'consequence' : 'even')}</Text>
        </>
      }
      fields={(editable) => (
        <>
          {who}
          <FormField
            {...form.text('amount')}
            label={text('amountLabel')}
            kind="number"
            unit={t('sh2.common.yuan')}
            editable={editable}
          />
        </>
      )}
    />
  );
}
