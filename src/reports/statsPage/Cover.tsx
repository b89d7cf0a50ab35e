/*
 * Draws the top of the statistics page: the month's totals, the facts on shared bookkeeping, the
 * reason for a change in spending and the largest categories. Amounts pass through the total
 * formatter or the mask, so hiding totals covers this page too. Ways supplies the navigation, and
 * a line becomes a link where it yields a handler.
 */
import { Text } from 'react-native';
import type { CollabFacts, StatsOverview } from '../../../contract/reports';
import { MASK, useHiddenTotals, useTotalText } from '../../core/hiddenTotals';
import { money } from '../../core/money';
import { fill, useT } from '../../i18n/i18n';
import { categoryText } from '../../ledger/categoryText';
import { themedStyles } from '../../ui/theme/tokens';
import { Headline } from '../Headline';
import { LetterPaper } from '../LetterPaper';
import { FactsRow } from './FactsRow';
import type { CategorySpending } from './figures';
import type { Ways } from './StatsPage';
import { TextLink } from './TextLink';

interface CoverProps {
  totals: StatsOverview;
  /**
   * Null leaves out both the row of facts and the line on the cause.
   */
  facts: CollabFacts | null;
  /** The largest categories. */
  top: readonly CategorySpending[];
  ways: Ways;
}

/** The month in short, as the first page of a notebook. */
export function Cover({ totals, facts, top, ways }: CoverProps) {
  const t = useT();
  const total = useTotalText();
  return (
    <LetterPaper>
      <Headline
        kicker={t('pg.stats.coverKicker')}
        expense={total(totals.expense)}
        rest={[
          [t('rec.typeIncome'), total(totals.income)],
          [t('pg.stats.balance'), total(totals.balance)],
        ]}
      />
      {facts && <FactsRow facts={facts} ways={ways} />}
      {facts?.cause && <CauseLine cause={facts.cause} ways={ways} />}
      {top.length > 0 && (
        <Text style={styles.line}>
          {fill(t('pg.stats.topThree'), {
            list: top.map(({ name, amount }) => `${name} ${total(amount)}`).join(' · '),
          })}
        </Text>
      )}
    </LetterPaper>
  );
}

interface CauseLineProps {
  cause: NonNullable<CollabFacts['cause']>;
  ways: Ways;
}

/** Why the month costs more or less than the last one. */
function CauseLine({ cause: { kind, category, total_delta }, ways }: CauseLineProps) {
  const t = useT();
  // The sign is dropped because the words around the sum already say more or less.
  const sum = useHiddenTotals() ? MASK : money(Math.abs(total_delta));
  // Holds the category itself when there is one, so the checks below also narrow its type. A kind
  // of "category" without a name falls through to the wording for spread-out changes.
  const isCategory = kind === 'category' && category;
  // Stays undefined when the category has no page to open; the sentence is then plain text.
  const open = isCategory ? ways.toCategory(category) : undefined;
  const more = `${t('pg.stats.causeMore')}${sum}`;
  // The kinds are tested in turn and whatever remains means more spending. With kind "category"
  // and a delta of 120, the sentence joins the sum of 120 and the category's name.
  const text =
    kind === 'first'
      ? t('pg.stats.causeFirst')
      : kind === 'flat'
        ? t('pg.stats.causeFlat')
        : kind === 'less'
          ? `${t('pg.stats.causeLess')}${sum}${t('pg.stats.causeLessSuf')}`
          : isCategory
            ? `${more}${t('pg.stats.causeMoreMid')}${categoryText(category)}${t('pg.stats.causeMoreSuf')}`
            : `${more}${t('pg.stats.causeSpreadSuf')}`;
  return open ? <TextLink text={text} onPress={open} /> : <Text style={styles.line}>{text}</Text>;
}

const styles = themedStyles((t) => ({
  line: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
}));
