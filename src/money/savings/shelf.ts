import type { SavingPlan } from '../../../contract/money';
import { fill, t } from '../../i18n/i18n';

/** What the shelf tells of all plans together. */
export function shelfOf(plans: readonly SavingPlan[]) {
  const active = plans.filter(({ status, done }) => status !== 'paused' && !done);
  const due = active.filter(({ dueNow }) => dueNow);
  return {
    active: active.length,
    due: due.length,
    done: plans.filter(({ done }) => done).length,
    /** The one that matters now: the first that is due, else the first that goes on. */
    head: due[0] ?? active[0],
  };
}

export function subtitleOf(plans: readonly SavingPlan[]): string | undefined {
  const { active, due, done } = shelfOf(plans);
  if (plans.length === 0) return undefined;
  if (active === 0) return fill(t('sh2.sav.subOnlyDone'), { n: done });
  return due > 0
    ? fill(t('sh2.sav.sub'), { n: active, m: due })
    : fill(t('sh2.sav.subNoDue'), { n: active });
}

export function headingOf(plans: readonly SavingPlan[]): string {
  const { active, done } = shelfOf(plans);
  return done > 0
    ? fill(t('sh2.sav.shelfHead'), { n: active, m: done })
    : fill(t('sh2.sav.subNoDue'), { n: active });
}
