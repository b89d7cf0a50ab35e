/*
 * Shows the month's balance from the summary in the shell store, or a mask when totals are hidden,
 * and opens the statistics on a press. Until the summary has come, an empty view with the same
 * style holds the place.
 */
import { Text, View } from 'react-native';
import { MASK, useHiddenTotals } from '../../core/hiddenTotals';
import { money } from '../../core/money';
import { fill, useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { useFittingSize } from '../../ui/page/useFittingSize';
import { themedStyles } from '../../ui/theme/tokens';
import { useShell, useShellState } from '../shell/ShellContext';

/** What is left of this month; leads to the statistics. */
export function MonthBalance() {
  const t = useT();
  const { navigation } = useShell();
  const hidden = useHiddenTotals();
  const balance = useShellState((state) => state.summary?.month.balance);
  // The 0 merely stands in while the balance is missing, because the hook below has to run on each
  // render, before the early return. It is never displayed: a missing balance leaves at that
  // return, while a real balance of 0 is shown as a figure.
  const figure = hidden ? MASK : money(balance ?? 0);
  const size = useFittingSize([figure], 0, 30);
  // Keeps its place until the figure is there.
  if (balance === undefined) return <View style={styles.balance} />;
  // The spoken label follows the hidden setting too; otherwise a screen reader would read out the
  // sum that the mask covers.
  return (
    <PressableScale
      accessibilityLabel={fill(t('home.talk.balance'), {
        sum: hidden ? t('home.talk.hidden') : money(balance),
      })}
      hitSlop={8}
      onPress={() => navigation.openPage('stats')}
      pressedStyle={styles.pressed}
      ripple={false}
      style={styles.balance}
    >
      <Text style={styles.label}>{t('home.monthBalance')}</Text>
      <Text numberOfLines={1} style={[styles.figure, size]}>
        {figure}
      </Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  balance: { alignItems: 'center', gap: 2, minHeight: 56, paddingHorizontal: 12, borderRadius: 12 },
  pressed: { opacity: 0.7 },
  label: { fontSize: t.font.sm, color: t.textSub },
  figure: {
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
    lineHeight: 36,
    fontWeight: t.weight.medium,
    color: t.text,
  },
}));
