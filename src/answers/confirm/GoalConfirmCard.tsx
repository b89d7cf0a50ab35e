/*
 * Turns a parsed savings goal into a stored one with createGoal, once the user has seen and
 * perhaps changed its title and target. The form holds both as typed text, and amountMistake
 * judges the target twice over: for the check before saving and for how the glance shows it.
 * ConfirmCard drives the views and the saving; a blank target keeps its save button off at a
 * glance, so the user has to open the fields first.
 */
import { Text, View } from 'react-native';
import type { ParsedGoal } from '../../../contract/intent';
import { money, readSum } from '../../core/money';
import { useT } from '../../i18n/i18n';
import { createGoal } from '../../money/goals/service';
import { FormField } from '../../ui/kit/FormField';
import { type Mistakes, useForm } from '../../ui/listing/useForm';
import { cardStyles } from '../kit/cardStyles';
import { ConfirmCard, type ConfirmHost } from './ConfirmCard';
import { styles } from './styles';

/**
 * The limit itself is still accepted: 99999999.99 passes, 100000000 gives amountMax.
 */
const HIGHEST_TARGET = 99_999_999.99;

interface GoalForm {
  title: string;
  amount: string;
}

/**
 * Gives the text key of the first rule that the typed target breaks, or undefined. The NaN test
 * can't be dropped: NaN is neither <= 0 nor above the limit, so unreadable text would pass the
 * last two rules.
 */
function amountMistake(amount: string): string | undefined {
  if (!amount.trim()) return 'cf.goal.amountEmpty';
  if (Number.isNaN(readSum(amount))) return 'cf.goal.amountInvalid';
  if (readSum(amount) <= 0) return 'cf.goal.amountMin';
  return readSum(amount) > HIGHEST_TARGET ? 'cf.goal.amountMax' : undefined;
}

/**
 * A blank title is told alone. Otherwise the amount key is there even when its value is undefined,
 * which ConfirmCard passes over by looking for a truthy mistake.
 */
const mistakesIn = ({ title, amount }: GoalForm): Mistakes<GoalForm> =>
  title.trim() ? { amount: amountMistake(amount) } : { title: 'cf.goal.nameRequired' };

interface GoalConfirmCardProps extends ConfirmHost {
  /** Read once: another goal is another card. */
  initial: ParsedGoal;
}

/** Sets something for the family to save for. */
export function GoalConfirmCard({ initial, ...host }: GoalConfirmCardProps) {
  const t = useT();
  const text = (name: string) => t(`cf.goal.${name}`);
  const form = useForm<GoalForm>(
    { title: initial.title, amount: String(initial.target_amount ?? '') },
    mistakesIn,
  );
  const { title, amount } = form.fields;
  const missing = !amount.trim();
  // A blank target is wrong too, so the glance has to ask for missing first. What is wrong but not
  // blank is shown as typed, not as money.
  const wrong = amountMistake(amount) !== undefined;

  return (
    <ConfirmCard
      {...host}
      icon="goal"
      text={text}
      labels={{ cancel: t('cf.common.cancel'), edit: t('cf.common.edit'), save: text('saveBtn') }}
      offline={text('offline')}
      form={form}
      incomplete={missing}
      cue="success"
      store={(client_key) =>
        createGoal({ title: title.trim(), targetAmount: readSum(amount), client_key })
      }
      glance={
        <>
          <Text style={[styles.name, !title.trim() && styles.unnamed]}>
            {title.trim() || text('defaultTitle')}
          </Text>
          <View style={styles.row}>
            <Text style={styles.hint}>{text('targetAmount')}</Text>
            <Text style={[styles.sum, wrong && styles.open]}>
              {missing ? text('notFilled') : wrong ? amount.trim() : money(readSum(amount))}
            </Text>
          </View>
          {missing && <Text style={cardStyles.warning}>{text('notFilledTip')}</Text>}
          <Text style={styles.hint}>{text('whereHint')}</Text>
          <Text style={styles.consequence}>{text('consequence')}</Text>
        </>
      }
      fields={(editable) => (
        <>
          <FormField
            {...form.text('title')}
            label={text('nameLabel')}
            placeholder={text('namePlaceholder')}
            editable={editable}
          />
          <FormField
            {...form.text('amount')}
            label={text('amountLabel')}
            placeholder={text('amountPlaceholder')}
            hint={text('amountRule')}
            kind="number"
            editable={editable}
          />
        </>
      )}
    />
  );
}
