/*
 * Shows spending by category as a pie with a legend below it. Both are fed from the same slices,
 * so a legend row and its piece agree in order and name. Tapping either asks ways for the
 * category's handler; where there is none, the row is a plain view and a tap on the pie does
 * nothing. Refunds follow as a footnote.
 */
import { Text, View } from 'react-native';
import { useTotalText } from '../../core/hiddenTotals';
import { fill, useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { textStyles } from '../../ui/listing/textStyles';
import { EmptyLine } from '../../ui/page/EmptyLine';
import { themedStyles } from '../../ui/theme/tokens';
import { PieDish } from '../charts/PieDish';
import { pieColor } from '../charts/slices';
import { type Spending, slicesOf } from './figures';
import type { Ways } from './StatsPage';

/** How the month's spending divides. */
export function Dish({ spending, ways }: { spending: Spending; ways: Ways }) {
  const t = useT();
  const total = useTotalText();
  const slices = slicesOf(spending);
  // Stands after the hooks, which have to run on every render.
  if (slices.length === 0) return <EmptyLine text={t('pg.stats.pieEmpty')} />;
  return (
    <>
      <PieDish
        data={slices}
        onPick={(picked) => {
          // The pie reports the picked name, so the category is looked up by it. Names also serve
          // as row keys and must therefore be unique among the slices.
          const slice = slices.find(({ name }) => name === picked);
          ways.toCategory(slice?.category ?? null)?.();
        }}
      />
      <View>
        {slices.map(({ category, name, value, share }, place) => {
          const open = ways.toCategory(category);
          // Built once and wrapped in one of two ways below. Shares are rounded one by one, so
          // they need not add up to 100: 64.5, 25.8 and 9.7 show as 65, 26 and 10.
          const row = (
            <>
              <View style={[styles.dot, { backgroundColor: pieColor(place) }]} />
              <Text numberOfLines={1} style={styles.name}>
                {name}
              </Text>
              <Text style={styles.figure}>{total(value)}</Text>
              <Text style={[styles.figure, styles.share]}>{Math.round(share)}%</Text>
            </>
          );
          return open ? (
            <PressableScale key={name} onPress={open} ripple={false} style={styles.row}>
              {row}
            </PressableScale>
          ) : (
            <View key={name} style={styles.row}>
              {row}
            </View>
          );
        })}
      </View>
      {spending.refunded > 0 && (
        <Text style={textStyles.foot}>
          {fill(t('pg.stats.pieRefund'), { a: total(-spending.refunded) })}
        </Text>
      )}
    </>
  );
}

/**
 * The share style comes after figure in the array and so replaces its colour; the minimum width
 * keeps short percentages aligned.
 */
const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm, minHeight: 40 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  name: { flex: 1, fontSize: t.font.md, lineHeight: 20, color: t.text },
  figure: {
    fontSize: t.font.base,
    fontFamily: t.font.num,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  share: { minWidth: 38, textAlign: 'right', color: t.textSub },
}));
