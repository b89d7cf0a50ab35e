/*
 * Lays out three amounts: a large one with its caption, and the other two side by side below it.
 * `first` picks the large one and with it the order of the rest. The two small figures share one
 * text size, worked out from their formatted text so that both fit their columns.
 */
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
  first?: 'expense' | 'income' | 'balance';
  expense: number;
  income: number;
  balance: number;
}

/** What was spent, large, above what came in and what is left; or another of them first. */
export function Sums({ label, first = 'expense', expense, income, balance }: SumsProps) {
  const t = useT();
  const { font, space } = tokens;
  const spent = { caption: label, value: expense, tone: 'expense' } as const;
  const earned = { caption: t('ms.card.income'), value: income, tone: 'income' } as const;
  // The balance has no tone of its own. When it stands large its sign decides, with zero counting
  // as income; when small it keeps the plain text colour.
  const left = { caption: t('ms.card.balance'), value: balance, tone: null } as const;
  // Each row holds all three sums with the large one in front. As fixed tuples they assure the
  // compiler that a first entry exists.
  const order = {
    expense: [spent, earned, left],
    income: [earned, spent, left],
    balance: [left, earned, spent],
  } as const;
  const [large, ...small] = order[first];
  const figures = small.map(({ value }) => money(value));
  // The gap given here has to equal the one in `styles.columns`, or the size is worked out for
  // columns of another width than those drawn.
  const size = useFittingSize(figures, space.md, font.md);
  return (
    <View style={styles.sums}>
      <View>
        <IcBig size={36} tone={large.tone ?? (balance < 0 ? 'expense' : 'income')}>
          {money(large.value)}
        </IcBig>
        <IcSub>{large.caption}</IcSub>
      </View>
      <View style={styles.columns}>
        {small.map(({ caption, value, tone }) => (
          <View key={caption} style={styles.column}>
            <Text style={styles.caption}>{caption}</Text>
            <Text style={[styles.figure, size, tone && styles[tone]]}>{money(value)}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * `expense` and `income` double as names of tones: a small figure looks its colour up by tone, and
 * that style comes last in its list, so it overrides the colour of `figure`.
 */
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
