import type { Goal } from '../../../contract/money';
import { money } from '../../core/money';
import { fill, t } from '../../i18n/i18n';

export const isOver = ({ remain }: Goal) => remain < 0;

export const savedText = ({ savedAmount, targetAmount }: Goal) =>
  fill(t('sh.goal.savedOf'), { a: money(savedAmount), b: money(targetAmount) });

/** How much there is still to go. */
export function remainText(goal: Goal): string {
  if (isOver(goal)) return fill(t('sh.goal.over'), { m: money(-goal.remain) });
  return goal.done ? t('sh.goal.enough') : fill(t('sh.goal.remain'), { m: money(goal.remain) });
}

/** By when the money is wanted; null for a goal without a day. */
export const dueText = ({ dueDate }: Goal) =>
  dueDate ? t('sh.goal.duePre') + dueDate + t('sh.goal.duePost') : null;

export function statusText(goal: Goal): string {
  if (isOver(goal)) return t('sh.goal.statusOver');
  return t(goal.done ? 'sh.goal.statusDone' : 'sh.goal.statusOnWay');
}
