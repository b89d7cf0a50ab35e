/*
 * Holds the templates and the first state of the saving form, and turns what was typed into a
 * draft. The fields stay text while the user types. `mistakesIn` has to find nothing before
 * `draftOf` is used, because `draftOf` converts without checking.
 */
import type { SavingDraft, SavingPlan } from '../../../contract/money';
import { readSum } from '../../core/money';
import type { Mistakes } from '../../ui/listing/useForm';

type Engine = SavingPlan['engine'];

/** Plans that are set but for their sum; "custom" leaves everything open. */
export const SAVING_TEMPLATES = {
  w52: { engine: 'A', periodDays: 7, periods: '52', amount: '', increment: '' },
  d365: { engine: 'C', periodDays: 1, periods: '365', amount: '1', increment: '1' },
  m12: { engine: 'A', periodDays: 30, periods: '12', amount: '', increment: '' },
  flat: { engine: 'A', periodDays: 7, periods: '', amount: '', increment: '' },
  custom: { engine: 'A', periodDays: 7, periods: '', amount: '', increment: '' },
} satisfies Record<string, Partial<SavingFields>>;

export type Template = keyof typeof SAVING_TEMPLATES;

/** What the user fills in; what a way of saving doesn't ask for is left aside. */
export interface SavingFields {
  title: string;
  template: Template;
  engine: Engine;
  periodDays: number;
  /** "" for a plan without an end. */
  periods: string;
  amount: string;
  target: string;
  increment: string;
}

/**
 * With this template the title and the amount are still missing, so an untouched form has two
 * mistakes.
 */
export const EMPTY_PLAN: SavingFields = {
  title: '',
  template: 'w52',
  target: '',
  ...SAVING_TEMPLATES.w52,
  engine: 'A',
};

/**
 * Whole numbers from 1 up; spaces around and zeros in front may stay, so " 052 " passes, while "0"
 * and "2.5" don't.
 */
const isCount = (typed: string) => /^\s*0*[1-9]\d*\s*$/.test(typed);

export function mistakesIn(fields: SavingFields): Mistakes<SavingFields> {
  const { title, engine, periods, amount, target, increment } = fields;
  // Only engine A may go on without an end; B and C need a count.
  const isOpen = engine === 'A' && !periods.trim();
  // An unreadable sum is NaN, and `NaN > 0` is false, so it counts as a mistake too. An empty
  // increment is none.
  return {
    title: title.trim() ? undefined : 'sh.saving.nameErr',
    amount: engine === 'B' || readSum(amount) > 0 ? undefined : 'sh.saving.amountErr',
    target: engine !== 'B' || readSum(target) > 0 ? undefined : 'sh.saving.targetErr',
    increment:
      engine === 'C' && increment.trim() && Number.isNaN(readSum(increment))
        ? 'sh.saving.incrementErr'
        : undefined,
    periods: isOpen || isCount(periods) ? undefined : 'sh.saving.totalErr',
  };
}

/**
 * B takes a target in place of the amount and only C an increment, so text left from another
 * engine stays behind. Empty periods have to be caught before `Number`, which would make them 0
 * instead of null.
 */
export function draftOf(fields: SavingFields): SavingDraft {
  const { title, engine, periodDays, periods, amount, target, increment } = fields;
  return {
    title: title.trim(),
    engine,
    periodDays,
    totalPeriods: periods.trim() ? Number(periods) : null,
    ...(engine === 'B' ? { targetAmount: readSum(target) } : { amount: readSum(amount) }),
    ...(engine === 'C' && { incrementAmount: readSum(increment) || 0 }),
  };
}
