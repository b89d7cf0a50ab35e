import type { RecurringRule, RecurringRuleDraft } from '../../../contract/money';
import { readSum } from '../../core/money';
import type { Mistakes } from '../../ui/listing/useForm';

/** What the user fills in; each frequency keeps its own day. */
export interface RuleFields {
  /** Null until the user says whether the money goes out or comes in. */
  type: RecurringRule['type'] | null;
  name: string;
  amount: string;
  freq: RecurringRule['freq'];
  dayOfMonth: string;
  dayOfWeek: number;
}

/** What the form shows at first, for a rule or for a new one. */
export const fieldsOf = (rule: RecurringRule | null): RuleFields => ({
  type: rule?.type ?? null,
  name: rule?.remark ?? '',
  amount: rule ? String(rule.amount) : '',
  freq: rule?.freq === 'weekly' ? 'weekly' : 'monthly',
  dayOfMonth: String(rule?.day_of_month ?? 1),
  dayOfWeek: rule?.day_of_week ?? 1,
});

const COMES_IN =
  /工资(?!卡)|薪|奖金|分红|利息|收租|收房租|(?:租金|房租)收入|收入|退休金|养老金|公积金到账|\b(?:salary|wages?|pay ?(?:check|cheque|day)|pension|income|dividends?|interest)\b/i;
/** Wages that others get, and interest on what was borrowed: 阿姨工资, 房贷利息, the cleaner's wages. */
const GOES_OUT =
  /[给付交还贷]|阿姨|保姆|保洁|员工|店员|小工|师傅|司机|\b(?:pay|paid|mortgage|loan|cleaners?|nanny|staff|for)\b/i;

/** Whether the money of a rule goes out or comes in: as the user said, else as its name mostly means. */
export const typeOf = ({ type, name }: RuleFields): RecurringRule['type'] =>
  type ?? (COMES_IN.test(name) && !GOES_OUT.test(name) ? 'income' : 'expense');

export function mistakesIn({ amount, freq, dayOfMonth }: RuleFields): Mistakes<RuleFields> {
  const mistakes: Mistakes<RuleFields> = {};
  if (!(readSum(amount) > 0)) mistakes.amount = 'sh2.rcycle.amountPositive';
  const day = Number(dayOfMonth);
  if (freq === 'monthly' && !(Number.isInteger(day) && day >= 1 && day <= 31)) {
    mistakes.dayOfMonth = 'sh2.rcycle.dayRange';
  }
  return mistakes;
}

export const draftOf = (fields: RuleFields): RecurringRuleDraft => ({
  type: typeOf(fields),
  amount: readSum(fields.amount),
  freq: fields.freq,
  remark: fields.name.trim(),
  ...(fields.freq === 'monthly'
    ? { day_of_month: Number(fields.dayOfMonth) }
    : { day_of_week: fields.dayOfWeek }),
});
