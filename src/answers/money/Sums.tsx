import { Text, View } from 'react-native';
import { money } from '../../core/money';
import { useT } from '../../i18n/i18n';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { IcBig } from '../kit/IcBig';
import { IcSub } from '../kit/IcSub';
import { useFittingSize } from './useFittingSize';

interface SumsProps {
  /** What the spending is called. */
  label: string;
  expense: number;
  income: number;
  balance: number;
}

/** What was spent, large, above what came in and what is left. */
export function Sums({ label, expense, income, balance }: SumsProps) {
  const t = useT();
  const { font, space } = tokens;
  const size = useFittingSize([money(income), money(balance)], space.md, font.md);
  return (
    <View style={styles.sums}>
      <View>
        <IcBig size={36} tone="expense">
          {money(expense)}
        </IcBig>
        <IcSub>{label}</IcSub>
      </View>
      <View style={styles.columns}>
        <View style={styles.column}>
          <Text style={styles.caption}>{t('ms.card.income')}</Text>
          <Text style={[styles.figure, size, styles.income]}>{money(income)}</Text>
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
  income: { color: t.income },
}));
