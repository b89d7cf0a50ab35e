/*
 * Renders the monthly report as a letter: headline figures on paper, then sections, then a foot
 * with the archive state. The figures arrive ready in the report; the helpers in ./lines turn
 * parts of it into lists of finished sentences. Lines shows such a list with its first entry
 * emphasised and disappears when the list is empty, so the letter needs no checks of its own for
 * those parts. Lines, the category shares and the firsts share the Section frame. A balance of
 * exactly 0 gets the positive closing sentence.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { MonthlyReport } from '../../../contract/reports';
import { money } from '../../core/money';
import { fill, t as text, useT } from '../../i18n/i18n';
import { serverText } from '../../i18n/serverText';
import { categoryText } from '../../ledger/categoryText';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { Headline } from '../Headline';
import { LetterPaper } from '../LetterPaper';
import { monthParts } from '../monthLabel';
import { ShareRow } from '../ShareRow';
import { comparison, firstsOf, ownMonth, repayments, trip } from './lines';

interface LetterProps {
  report: MonthlyReport;
  /**
   * Changes nothing but the archive line at the foot; the figures and sections are the same either
   * way.
   */
  isCurrent: boolean;
}

/** What there is to tell of a month; what has nothing to tell is left out. */
export function Letter({ report, isCurrent }: LetterProps) {
  const t = useT();
  // An empty list leaves this undefined, and the sentence about the top expense is then skipped.
  // Later entries of the list are not used here.
  const [most] = report.top_expense;
  return (
    <>
      <LetterPaper>
        <Headline
          kicker={fill(t('sh2.report.kicker'), monthParts(report.month))}
          caption={t('sh2.report.expense')}
          expense={money(report.expense)}
          rest={[
            [t('sh2.report.income'), money(report.income)],
            [t('sh2.report.balance'), money(report.balance)],
          ]}
        />
        <Text style={styles.closing}>
          {t(report.balance >= 0 ? 'sh2.report.reflectPos' : 'sh2.report.reflectNeg')}
        </Text>
      </LetterPaper>
      {most && (
        <Text style={styles.main}>
          {fill(t('sh2.report.topExpense'), {
            name: categoryText(most.name),
            a: money(most.amount),
            p: most.share,
          })}
        </Text>
      )}
      {report.category_share.length > 0 && (
        <Section title={t('sh2.report.share')}>
          {report.category_share.map(({ name, amount, share }) => (
            <ShareRow key={name} name={categoryText(name)} amount={money(amount)} share={share} />
          ))}
        </Section>
      )}
      <Lines title="sh2.report.momTitle" lines={comparison(report)} />
      <Lines title="sh2.report.repayTitle" lines={repayments(report.repay)} />
      <Lines title="sh2.report.mineTitle" lines={ownMonth(report.mine)} />
      <Lines title="sh2.report.tripTitle" lines={trip(report.trip)} />
      {report.firsts.length > 0 && (
        <Section title={t('sh2.report.firstsTitle')}>
          {firstsOf(report).map((line) => (
            <Text key={line} style={styles.main}>
              {line}
            </Text>
          ))}
        </Section>
      )}
      <View style={styles.foot}>
        <Text style={textStyles.foot}>{archiveLine(report, isCurrent)}</Text>
        {report.expense_rule_note ? (
          <Text style={textStyles.foot}>{serverText(report.expense_rule_note)}</Text>
        ) : null}
      </View>
    </>
  );
}

/**
 * The current month wins over whatever the snapshot fields say. A past month without a snapshot or
 * a time gives an empty string, so no claim of an archive is made. The time is cut as text, with
 * no shift of time zone: "2026-04-01T03:00:12" becomes "2026-04-01 03:00".
 */
function archiveLine({ from_snapshot, generated_at }: MonthlyReport, isCurrent: boolean): string {
  if (isCurrent) return text('sh2.report.archiveCurrent');
  if (!from_snapshot || !generated_at) return '';
  return fill(text('sh2.report.archiveDone'), { t: generated_at.replace('T', ' ').slice(0, 16) });
}

/** One thing of the month: what matters, then what else there is to it. */
function Lines({ title, lines: [main, ...others] }: { title: string; lines: readonly string[] }) {
  const t = useT();
  // Taking the first entry of an empty list gives undefined, which drops the title too. The hook
  // stands above this return because hooks must run in the same order on every render.
  if (main === undefined) return null;
  return (
    <Section title={t(title)}>
      <Text style={styles.main}>{main}</Text>
      {others.map((line) => (
        <Text key={line} style={textStyles.text}>
          {line}
        </Text>
      ))}
    </Section>
  );
}

/**
 * Expects a title that is already translated, whereas Lines takes the key and translates it. The
 * header role lets screen readers jump from section to section.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    {children}
  </View>
);

/**
 * The hairline is drawn above a section, so it also parts the first section from the paper before
 * it.
 */
const styles = themedStyles((t) => ({
  closing: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
  main: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  section: {
    gap: t.space.xs,
    paddingTop: t.space.md,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: t.line,
  },
  title: {
    paddingBottom: 2,
    fontSize: t.font.md,
    lineHeight: 20,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  foot: { gap: t.space.xs, paddingTop: t.space.sm },
}));
