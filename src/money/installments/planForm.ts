/*
 * Checks the typed text of an installment plan and turns it into the request body. mistakesIn has
 * to pass first, because newPlanOf converts the same text as it stands.
 */
import type { NewInstallment } from '../../../contract/money';
import { readSum } from '../../core/money';
import type { Mistakes } from '../../ui/listing/useForm';

/** What the user types of a plan. */
export interface PlanFields {
  cardId: number;
  title: string;
  amount: string;
  months: string;
  rate: string;
}

/** An empty text reads as 0. */
const numberIn = (text: string) => Number(text.normalize('NFKC'));

/**
 * NaN fails each comparison, so unreadable months or rate count as mistakes. Empty months read as
 * 0 and are refused, while an empty rate reads as 0 and passes.
 */
export const mistakesIn = ({ amount, months, rate }: PlanFields): Mistakes<PlanFields> => ({
  amount: readSum(amount) > 0 ? undefined : 'sh.inst.amountErr',
  months:
    Number.isInteger(numberIn(months)) && numberIn(months) > 0 ? undefined : 'sh.inst.monthsErr',
  rate: numberIn(rate) >= 0 ? undefined : 'sh.inst.rateErr',
});

export const newPlanOf = (fields: PlanFields): NewInstallment => ({
  card_id: fields.cardId,
  title: fields.title.trim(),
  total_amount: readSum(fields.amount),
  months: numberIn(fields.months),
  rate: numberIn(fields.rate),
});
