/*
 * Turns parts of a monthly report into translated sentences for the letter. The functions are
 * independent and keep no state; they take figures from the report, format money and fill the text
 * templates. An empty array is the signal to leave a section out, and the order of the array
 * matters, since the first line is the one shown as most important.
 */
import type { MonthlyReport } from '../../../contract/reports';
import { money, roundCents } from '../../core/money';
import { fill, t } from '../../i18n/i18n';
import { categoryText } from '../../ledger/categoryText';

// Each gives the lines of one thing that the letter tells, the main one first; none when there is nothing to tell.

/** Smaller differences are rounding. */
const HALF_A_CENT = 0.005;
/**
 * Applied after sorting, so the largest changes remain.
 */
const MOST_CHANGES = 2;
const MOST_FIRSTS = 2;

export function comparison({ expense, mom }: MonthlyReport): string[] {
  if (!mom?.has_prev) return [];
  // filter makes a new array, so the sort leaves the report's own list untouched. Size counts
  // without its sign: -80 ranks above 50.
  const changes = mom.top_delta
    .filter(({ delta }) => Math.abs(delta) >= HALF_A_CENT)
    .sort((one, other) => Math.abs(other.delta) - Math.abs(one.delta))
    .slice(0, MOST_CHANGES)
    .map(({ name, delta }) =>
      fill(t(delta > 0 ? 'sh2.report.deltaMore' : 'sh2.report.deltaLess'), {
        name: categoryText(name),
        a: money(Math.abs(delta)),
      }),
    );
  // Rounded to whole cents first, so that moreText can compare with exactly 0: a difference of
  // 0.003 becomes 0, and 250 stays 250.
  const more = roundCents((expense - mom.expense) * 100) / 100;
  return [moreText(more, mom.expense_rate), ...changes];
}

/** A fall is told without a rate. */
function moreText(more: number, rate: number | null): string {
  const a = money(Math.abs(more));
  if (more === 0) return t('sh2.report.momFlat');
  if (more < 0) return fill(t('sh2.report.momLess'), { a });
  // Null means that there is no rate; a rate of 0 would still be printed.
  return rate === null
    ? fill(t('sh2.report.momMoreNoRate'), { a })
    : fill(t('sh2.report.momMore'), { a, r: rate });
}

export function repayments(repay: MonthlyReport['repay']): string[] {
  if (!repay) return [];
  const { plan_total: n, plan_done: m, completion_rate: rate } = repay;
  const { plan_amount_due: due, plan_amount_paid: paid, card_repay_amount: onCards } = repay;
  // Done and paid figures do not count here: with no plan, nothing due and nothing on cards, the
  // section is dropped even if something was paid.
  if (n <= 0 && due <= 0 && onCards <= 0) return [];
  return [
    rate === null
      ? fill(t('sh2.report.repayLineNoRate'), { n, m })
      : fill(t('sh2.report.repayLine'), { n, m, p: rate }),
    fill(t('sh2.report.repayAmounts'), { a: money(due), b: money(paid) }),
    ...(onCards > 0 ? [fill(t('sh2.report.repayCard'), { a: money(onCards) })] : []),
  ];
}

export function ownMonth(mine: MonthlyReport['mine']): string[] {
  if (!mine?.hasAny) return [];
  const { count, top, privateCount, privateAmount, nightCount } = mine;
  const lines = [fill(t('sh2.report.mineCount'), { n: count })];
  if (top) {
    lines.push(fill(t('sh2.report.mineTop'), { name: categoryText(top.name), n: top.count }));
  }
  // Count and amount of private entries share one line, which the count decides.
  if (privateCount > 0) {
    lines.push(fill(t('sh2.report.minePrivate'), { n: privateCount, a: money(privateAmount) }));
  }
  // One night may have been an exception.
  if (nightCount >= 2) lines.push(fill(t('sh2.report.mineNight'), { n: nightCount }));
  return lines;
}

export function trip(trip: MonthlyReport['trip']): string[] {
  // A trip without a name is left out, as the main line is built around it.
  if (!trip?.on || !trip.name) return [];
  const { name, days, total, perDay, homeDays, homePerDay } = trip;
  const main = fill(t('sh2.report.tripMain'), { name, d: days, a: money(total), p: money(perDay) });
  // Null drops the comparison with days at home; an average of 0 keeps it.
  if (homePerDay === null) return [main];
  return [main, fill(t('sh2.report.tripHome'), { d: homeDays, p: money(homePerDay) })];
}

export const firstsOf = ({ firsts }: MonthlyReport): string[] =>
  firsts
    .slice(0, MOST_FIRSTS)
    .map(({ name }) => fill(t('sh2.report.firstOne'), { name: categoryText(name) }));
