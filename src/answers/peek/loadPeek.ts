/*
 * Turns the key of a place into one short sentence about it. The key picks a loader from a table,
 * which fetches from the matching service and joins the figures with translated pieces of text. A
 * key without a loader gives null, as does a loader with nothing to tell, while a failed request
 * rejects and is left to the caller. The loaders share no state, and none runs before its key is
 * asked for.
 */
import { money } from '../../core/money';
import { fetchFamilyMe } from '../../family/service';
import { t } from '../../i18n/i18n';
import { fetchGoals } from '../../money/goals/service';
import { fetchSavings } from '../../money/savings/service';
import { fetchReminders } from '../../reminders/service';
import { fetchCollabFacts, fetchOverview } from '../../reports/service';
import { isToDo } from '../../understand/titleMatch';

/** From so many on nobody counts. */
const MANY = 50;

/** What there is to tell of each place that can be looked into before it is opened. */
const PEEKS: Partial<Record<string, () => Promise<string | null>>> = {
  async 'tab:family'() {
    const { memberCount, largeAmountThreshold: threshold } = await fetchFamilyMe();
    const people =
      t('pg.peek.family.peoplePre') + memberCount + t('pg.peek.family.peoplePost', memberCount);
    // Compares with null and not for truth, so a threshold of 0 would still be told as an amount.
    return threshold === null
      ? people + t('pg.peek.family.thresholdOff')
      : people + t('pg.peek.family.thresholdMid') + money(threshold);
  },

  async 'tab:records'() {
    const { expense } = await fetchOverview();
    return t('pg.peek.records.expense') + money(Number(expense));
  },

  async 'tab:remind'() {
    // Asks for a page of 100, twice the limit, because the filter afterwards drops reminders that
    // need no more doing.
    const { length: pending } = (await fetchReminders({ pageSize: 2 * MANY })).filter(isToDo);
    if (pending >= MANY) return t('pg.peek.remind.many');
    return t('pg.peek.remind.pre') + pending + t('pg.peek.remind.post', pending);
  },

  async 'tab:stats'() {
    const facts = await fetchCollabFacts();
    // Null leaves the place without a fact, which differs from a failure and from counts of zero.
    if (!facts) return null;
    const { confirm, cases } = facts;
    const things = `${cases.done}/${cases.total}`;
    return `${t('pg.peek.stats.pre')}${confirm.n}${t('pg.peek.stats.mid')}${things}${t('pg.peek.stats.donePost')}`;
  },

  async 'sheet:savings'() {
    const plans = await fetchSavings();
    if (plans.length === 0) return t('pg.peek.savings.none');
    const due = plans.filter(({ dueNow }) => dueNow).length;
    return `${t('pg.peek.savings.pre')}${plans.length}${t('pg.peek.savings.mid', plans.length)}${due}${t('pg.peek.savings.duePost')}`;
  },

  async 'sheet:goals'() {
    const goals = await fetchGoals();
    // Takes the first active goal, or the first of all when none is active. It is undefined only
    // for an empty list, so the check below also covers having no goals.
    const goal = goals.find(({ status }) => status === 'active') ?? goals[0];
    if (!goal) return t('pg.peek.goals.none');
    const latest = goal.title + t('pg.peek.goals.percentMid') + (goal.percent ?? 0);
    return `${t('pg.peek.goals.pre')}${goals.length}${t('pg.peek.goals.mid', goals.length)}${latest}${t('pg.peek.goals.percentPost')}`;
  },
};

/** One fact about a place, in words; null when there is none to tell. */
export const loadPeek = async (key: string) => (await PEEKS[key]?.()) ?? null;
