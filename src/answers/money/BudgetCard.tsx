/*
 * Shows one of three things for a month's budget: a notice that none is set, a notice that it is
 * overspent, or what is left. The same test for overspending picks the card's kind and its
 * content, so the two agree.
 */
import { View } from 'react-native';
import type { MonthBudget } from '../../../contract/ledger';
import { money } from '../../core/money';
import { useT } from '../../i18n/i18n';
import { AnswerCard } from '../kit/AnswerCard';
import { IcBig } from '../kit/IcBig';
import { IcSub } from '../kit/IcSub';
import { PemmoEmpty } from '../kit/PemmoEmpty';
import { budgetLine, overBudget } from './budgetCopy';

/** How this month's spending stands against the budget. */
export function BudgetCard({ budget }: { budget: MonthBudget }) {
  const t = useT();
  // Without a set budget the state isn't looked at.
  const isOver = budget.set && budget.state === 'over';
  return (
    <AnswerCard
      kind={isOver ? 'budget_over' : 'budget_ok'}
      icon="budget"
      title={t('ms.card.budgetHeader')}
    >
      {!budget.set ? (
        <PemmoEmpty text={t('ms.card.budgetNotSet')} />
      ) : isOver ? (
        <PemmoEmpty text={overBudget()} state="surprise" />
      ) : (
        <Left {...budget} />
      )}
    </AnswerCard>
  );
}

function Left({ total, spent, remain, daily, daysLeft }: MonthBudget) {
  const t = useT();
  // 450 spent of 600 gives 75. A total of 0 gives 0 instead of a division by zero.
  const percent = total > 0 ? Math.round((spent / total) * 100) : 0;
  return (
    <View>
      <IcBig size={36}>{money(daily)}</IcBig>
      <IcSub>{t('ms.card.budgetLeftToday')}</IcSub>
      <IcSub>{budgetLine(percent, money(remain), daysLeft)}</IcSub>
    </View>
  );
}
