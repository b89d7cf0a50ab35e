import { Text, View } from 'react-native';
import { money } from '../../core/money';
import { fill, useT } from '../../i18n/i18n';
import { Pocket } from '../../ui/kit/Pocket';
import { textStyles } from '../../ui/listing/textStyles';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { themedStyles } from '../../ui/theme/tokens';
import { filtered, peopleIn, restOf } from './debtFacts';
import type { Debt } from './service';

/** What the user still owes, and is still owed. */
export function Totals({ debts }: { debts: readonly Debt[] }) {
  const t = useT();
  return (
    <View>
      <Pocket>
        <View style={styles.card}>
          <Side label={t('sh.debt.owedOut')} debts={filtered(debts, 'out')} tone="out" />
          <View style={styles.divider} />
          <Side label={t('sh.debt.owedIn')} debts={filtered(debts, 'in')} tone="in" />
        </View>
      </Pocket>
      <View style={styles.mascot}>
        <PemmoSvg size={44} dropShadow={false} />
      </View>
    </View>
  );
}

interface SideProps {
  label: string;
  debts: readonly Debt[];
  tone: Debt['direction'];
}

function Side({ label, debts, tone }: SideProps) {
  const t = useT();
  const sum = debts.reduce((total, debt) => total + restOf(debt), 0);
  return (
    <View style={styles.side}>
      <Text style={textStyles.text}>{label}</Text>
      <Text adjustsFontSizeToFit numberOfLines={1} style={[styles.sum, styles[tone]]}>
        {money(sum)}
      </Text>
      <Text style={textStyles.text}>{fill(t('sh.debt.people'), { n: peopleIn(debts) })}</Text>
    </View>
  );
}

const styles = themedStyles((t) => ({
  card: { flexDirection: 'row', gap: t.space.lg, padding: t.space.lg },
  side: { flex: 1, gap: t.space.xs },
  divider: { width: 2, borderWidth: 1, borderStyle: 'dashed', borderColor: t.stitch },
  sum: {
    fontFamily: t.font.num,
    fontSize: t.font.xl,
    lineHeight: 28,
    fontVariant: ['tabular-nums'],
    fontWeight: t.weight.semibold,
  },
  out: { color: t.expense },
  in: { color: t.income },
  /** Looks over the edge, clear of long sums. */
  mascot: { position: 'absolute', top: -12, right: t.space.md },
}));
