/*
 * Splits the open debts by direction and shows each side with its label, its remaining sum and its
 * number of people. Both sums share one font size, worked out in Totals and passed down to Side as
 * part of look.
 */
import { type StyleProp, Text, type TextStyle, View } from 'react-native';
import type { Debt } from '../../../contract/money';
import { money } from '../../core/money';
import { fill, useT } from '../../i18n/i18n';
import { Pocket } from '../../ui/kit/Pocket';
import { textStyles } from '../../ui/listing/textStyles';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { useFittingSize } from '../../ui/page/useFittingSize';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { filtered, peopleIn, restOf } from './debtFacts';

/** What the user still owes, and is still owed. */
export function Totals({ debts }: { debts: readonly Debt[] }) {
  const t = useT();
  // filtered() leaves settled debts out of both sides, so they count neither in the sums nor among
  // the people.
  const [out, into] = [filtered(debts, 'out'), filtered(debts, 'in')];
  // Both sums go in as they will be written, and the one result styles both sides, so the figures
  // match in size.
  const size = useFittingSize(
    [sumOf(out), sumOf(into)],
    2 * tokens.space.lg + DIVIDER,
    tokens.font.xl,
  );
  return (
    <View>
      <Pocket>
        <View style={styles.card}>
          <Side label={t('sh.debt.owedOut')} debts={out} look={[styles.out, size]} />
          <View style={styles.divider} />
          <Side label={t('sh.debt.owedIn')} debts={into} look={[styles.in, size]} />
        </View>
      </Pocket>
      <View style={styles.mascot}>
        <PemmoSvg size={44} dropShadow={false} />
      </View>
    </View>
  );
}

/**
 * Used for the line itself and in the figure handed to useFittingSize, so a change reaches both.
 */
const DIVIDER = 2;

/**
 * Adds up what is left, not the full amounts: 500 with 200 repaid and 100 with nothing repaid give
 * 400. An empty list gives money(0).
 */
const sumOf = (debts: readonly Debt[]) =>
  money(debts.reduce((total, debt) => total + restOf(debt), 0));

interface SideProps {
  label: string;
  debts: readonly Debt[];
  /**
   * Comes after styles.sum in the style list, so its colour and size win.
   */
  look: StyleProp<TextStyle>;
}

/**
 * Two debts of one debtor both add to the sum but count as one person.
 */
function Side({ label, debts, look }: SideProps) {
  const t = useT();
  return (
    <View style={styles.side}>
      <Text style={textStyles.text}>{label}</Text>
      <Text numberOfLines={1} style={[styles.sum, look]}>
        {sumOf(debts)}
      </Text>
      <Text style={textStyles.text}>{fill(t('sh.debt.people'), { n: peopleIn(debts) })}</Text>
    </View>
  );
}

const styles = themedStyles((t) => ({
  card: { flexDirection: 'row', gap: t.space.lg, padding: t.space.lg },
  side: { flex: 1, gap: t.space.xs },
  divider: { width: DIVIDER, borderWidth: 1, borderStyle: 'dashed', borderColor: t.stitch },
  sum: {
    fontFamily: t.font.num,
    lineHeight: 28,
    fontVariant: ['tabular-nums'],
    fontWeight: t.weight.semibold,
  },
  out: { color: t.expense },
  in: { color: t.income },
  /** Looks over the edge, clear of long sums. */
  mascot: { position: 'absolute', top: -12, right: t.space.md },
}));
