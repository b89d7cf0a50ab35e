import { readSum } from '../../core/money';
import type { Mistakes } from '../../ui/listing/useForm';
import type { RecurringRule, RecurringRuleDraft } from './service';

/** What the user fills in; each frequency keeps its own day. */
export interface RuleFields {
  name: string;
  amount: string;
  freq: RecurringRule['freq'];
  dayOfMonth: string;
  dayOfWeek: number;
}

/** What the form shows at first, for a rule or for a new one. */
export const fieldsOf = (rule: RecurringRule | null): RuleFields => ({
  name: rule?.remark ?? '',
  amount: rule ? String(rule.amount) : '',
  freq: rule?.freq === 'weekly' ? 'weekly' : 'monthly',
  dayOfMonth: String(rule?.day_of_month ?? 1),
  dayOfWeek: rule?.day_of_week ?? 1,
});

export function mistakesIn({ amount, freq, dayOfMonth }: RuleFields): Mistakes<RuleFields> {
  const mistakes: Mistakes<RuleFields> = {};
  if (!(readSum(amount) > 0)) mistakes.amount = 'sh2.rcycle.amountPositive';
  const day = Number(dayOfMonth);
  if (freq === 'monthly' && !(Number.isInteger(day) && day >= 1 && day <= 31)) {
    mistakes.dayOfMonth = 'sh2.rcycle.dayRange';
  }
  return mistakes;
}

export const draftOf = (fields: RuleFields, type: RecurringRule['type']): RecurringRuleDraft => ({
  type,
  amount: readSum(fields.amount),
  freq: fields.freq,
  remark: fields.name.trim(),
  ...(fields.freq === 'monthly'
    ? { day_of_month: Number(fields.dayOfMonth) }
    : { day_of_week: fields.dayOfWeek }),
});
