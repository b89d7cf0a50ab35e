import { Text, View } from 'react-native';
import { money } from '../../core/money';
import { useT } from '../../i18n/i18n';
import { useFittingSize } from '../../ui/page/useFittingSize';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { IcBig } from '../kit/IcBig';
import { IcSub } from '../kit/IcSub';

interface SumsProps {
  /** What the spending is called. */
  label: string;
  /** The one that was asked for stands large above the rest. */
  first?: 'expense' | 'income';
  expense: number;
  income: number;
  balance: number;
}

/** What was spent, large, above what came in and what is left; or the other way round. */
export function Sums({ label, first = 'expense', expense, income, balance }: SumsProps) {
  const t = useT();
  const { font, space } = tokens;
  const spent = { caption: label, value: expense, tone: 'expense' } as const;
  const earned = { caption: t('ms.card.income'), value: income, tone: 'income' } as const;
  const [large, small] = first === 'income' ? [earned, spent] : [spent, earned];
  const size = useFittingSize([money(small.value), money(balance)], space.md, font.md);
  return (
    <View style={styles.sums}>
      <View>
        <IcBig size={36} tone={large.tone}>
          {money(large.value)}
        </IcBig>
        <IcSub>{large.caption}</IcSub>
      </View>
      <View style={styles.columns}>
        <View style={styles.column}>
          <Text style={styles.caption}>{small.caption}</Text>
          <Text style={[styles.figure, size, styles[small.tone]]}>{money(small.value)}</Text>
        </View>
        <View style={styles.column}>
          <Text style={styles.caption}>{t('ms.card.balance')}</Text>
          <Text style={[styles.figure, size]}>{money(balance)}</Text>
        </View>
      </View>
    </View>
  );
}

const styles = themedStyles((t) => ({
  sums: { gap: t.space.md },
  columns: { flexDirection: 'row', gap: t.space.md },
  column: { flex: 1, gap: 2 },
  caption: { fontSize: t.font.xs, color: t.textSub },
  figure: {
    fontWeight: t.weight.medium,
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  expense: { color: t.expense },
  income: { color: t.income },
}));
