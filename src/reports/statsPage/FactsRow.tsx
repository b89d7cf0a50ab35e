/*
 * Shows three short facts in a row: confirmations, cases and the budget. FactsRow chooses the
 * wording and the target of each, and Fact draws it with an optional trend. Confirmations open the
 * full list, the other two open a sheet by name.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { CollabFacts } from '../../../contract/reports';
import { fill, useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';
import type { Ways } from './StatsPage';

/**
 * A trend that is not listed here is worded as flat.
 */
const ARROWS = new Map([
  ['up', 'pg.stats.trendUp'],
  ['down', 'pg.stats.trendDown'],
]);

/** How the family keeps its book together; each fact leads to what it is about. */
export function FactsRow({ facts, ways }: { facts: CollabFacts; ways: Ways }) {
  const t = useT();
  // With no cases at all the text says so and the trend is withheld, since there is nothing to
  // compare.
  const { confirm, cases, budget } = facts;
  // Null means that there is no percentage to tell. A plus is added by hand, as numbers print just
  // the minus: 12 reads "+12%", -5 reads "-5%" and 0 reads "0%".
  const { diff_pct: percent } = budget;
  return (
    <View style={styles.row}>
      <Fact
        text={fill(t('pg.stats.factConfirm'), { n: confirm.n })}
        trend={confirm.trend}
        onPress={ways.openAll}
      />
      <Fact
        text={
          cases.total > 0
            ? fill(t('pg.stats.factCases'), { done: cases.done, total: cases.total })
            : t('pg.stats.factCasesNone')
        }
        trend={cases.total > 0 ? cases.trend : undefined}
        onPress={() => ways.onOpenSheet('cases')}
      />
      <Fact
        text={
          budget.set && percent !== null
            ? fill(t('pg.stats.factBudget'), { p: `${percent > 0 ? '+' : ''}${percent}%` })
            : t('pg.stats.factBudgetUnset')
        }
        trend={budget.set ? budget.trend : undefined}
        onPress={() => ways.onOpenSheet('budget')}
      />
    </View>
  );
}

interface FactProps {
  text: string;
  /**
   * Undefined shows no trend, which differs from an unknown value, shown as flat.
   */
  trend: string | undefined;
  onPress: () => void;
}

/**
 * The label for screen readers is the text without its trend. The trend is nested in the same Text
 * so that both wrap as one sentence.
 */
function Fact({ text, trend, onPress }: FactProps) {
  const t = useT();
  return (
    <PressableScale accessibilityLabel={text} onPress={onPress} ripple={false} style={styles.fact}>
      <Text style={styles.text}>
        {text}
        {trend && <Text style={styles.trend}> {t(ARROWS.get(trend) ?? 'pg.stats.trendFlat')}</Text>}
      </Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: t.space.md,
    paddingVertical: t.space.xs,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
  },
  fact: { flexGrow: 1, justifyContent: 'center', minHeight: 44 },
  text: { fontSize: t.font.base, lineHeight: 18, fontWeight: t.weight.medium, color: t.text },
  trend: { fontWeight: t.weight.regular, color: t.textSub },
}));
