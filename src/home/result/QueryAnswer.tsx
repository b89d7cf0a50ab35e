/*
 * Chooses the card for a parsed query. Open questions about the days come first, then the kinds
 * with a card of their own, then prices, and what remains goes to the general card with its tabs.
 * Days picked in the confirm card or changed in the general one are kept in state and laid over
 * the query, so the same choice runs again with them.
 */
import { useState } from 'react';
import type { ParsedQuery } from '../../../contract/intent';
import { AssetListCard } from '../../answers/AssetListCard';
import { EventListCard } from '../../answers/events/EventListCard';
import { BudgetCard } from '../../answers/money/BudgetCard';
import { ComparedCard } from '../../answers/money/ComparedCard';
import { LastPaidCard } from '../../answers/money/LastPaidCard';
import { MonthCard } from '../../answers/money/MonthCard';
import { PayablesCard } from '../../answers/money/PayablesCard';
import { QueryAnswerCard } from '../../answers/money/QueryAnswerCard';
import { RangeConfirmCard } from '../../answers/money/RangeConfirmCard';
import { asksForLargest, pickViewKind } from '../../understand/viewKind';
import { useShell, useShellState } from '../shell/ShellContext';
import type { ShownResult } from './result';

/**
 * The tab to start with for each view. Both bar and number open 'sum'; sumView tells them apart.
 */
const FIRST_TABS = { pie: 'cat', table: 'list', bar: 'sum', number: 'sum' } as const;

/** The answer for some days; which ones, the user may have to say first, and may change. */
export function QueryAnswer({ shown, query }: { shown: ShownResult; query: ParsedQuery }) {
  const { onUnauthorized, result, navigation } = useShell();
  const [picked, setPicked] = useState<{ from: string; to: string }>();
  const pick = (from: string, to: string) => setPicked({ from, to });
  // Picked days replace from and to and clear the ambiguity. Without that, the confirm card would
  // come up again after each pick.
  const asked = picked ? { ...query, ...picked, range_ambiguity: null } : query;

  // Tested before the candidates, so a query that meets both conditions is compared and not asked
  // about.
  if (asked.range_ambiguity?.default_key === '') {
    return <ComparedCard query={asked} onUnauthorized={onUnauthorized} />;
  }
  // With no candidates there is nothing to choose from, and the query goes on with the days it
  // has.
  if (asked.range_ambiguity?.candidates.length) {
    return <RangeConfirmCard query={asked} onPick={pick} onCancel={result.close} />;
  }
  if (asked.kind === 'event_list') {
    return <EventListCard query={asked} onUnauthorized={onUnauthorized} />;
  }
  if (asked.kind === 'payables') {
    return <PayablesCard query={asked} onUnauthorized={onUnauthorized} />;
  }
  if (asked.kind === 'asset_list') {
    return (
      <AssetListCard
        query={asked}
        onUnauthorized={onUnauthorized}
        onOpenAll={() => navigation.openSheet('assets')}
      />
    );
  }
  // Comes after the kinds: a query of kind 'payables' with is_price set still gets its own card.
  if (asked.is_price) return <LastPaidCard query={asked} onUnauthorized={onUnauthorized} />;
  const { text } = shown.result;
  // Uses the query as first asked, so a change of days gives the view no new input.
  const view = pickViewKind(query, text);
  // What one of the family spent has no categories here.
  const tab = query.who && view === 'pie' ? 'list' : FIRST_TABS[view];
  return (
    <QueryAnswerCard
      query={asked}
      initialTab={tab}
      sumView={view === 'bar' ? 'bar' : 'number'}
      largest={asksForLargest(text)}
      onUnauthorized={onUnauthorized}
      onRangeChange={pick}
    />
  );
}

/** This month or its budget, as the home knows them, and kept as current as there. */
export function MonthAnswer({ of }: { of: 'month' | 'budget' }) {
  const summary = useShellState((state) => state.summary);
  // Nothing is shown until the shell has a summary; the card then appears by itself.
  if (!summary) return null;
  return of === 'month' ? (
    <MonthCard month={summary.month} />
  ) : (
    <BudgetCard budget={summary.budget} />
  );
}
