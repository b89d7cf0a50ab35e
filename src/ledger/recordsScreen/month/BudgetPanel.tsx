/*
 * Shows the month's budget in a bottom sheet, from a reading that its parent owns. What stands in
 * the sheet depends on that reading: a spinner, an error line, a hint that no budget is set, or
 * the figures. The button at the end closes the sheet and then leads to where the budget is
 * changed.
 */
import { ActivityIndicator, Text, View } from 'react-native';
import type { HomeSummary, MonthBudget } from '../../../../contract/ledger';
import { useTotalText } from '../../../core/hiddenTotals';
import { messageOf } from '../../../core/net/apiError';
import type { Reading } from '../../../core/net/useRead';
import { useT } from '../../../i18n/i18n';
import { Button } from '../../../ui/kit/Button';
import { Overlay } from '../../../ui/kit/Overlay';
import { ErrLine } from '../../../ui/page/ErrLine';
import { themedStyles, tokens } from '../../../ui/theme/tokens';
import { BudgetBar } from './BudgetBar';

interface BudgetPanelProps {
  open: boolean;
  /**
   * MonthHero draws its card from the same reading, so a retry here renews the card as well.
   */
  today: Reading<HomeSummary>;
  onClose: () => void;
  /** Leads to where the budget is changed. */
  onOpenBudget?: () => void;
}

/** The month's budget in full. */
export function BudgetPanel({ open, today, onClose, onOpenBudget }: BudgetPanelProps) {
  const t = useT();
  const { data, error, reload } = today;
  const budget = data?.budget;

  // Without a handler this is undefined and no button is drawn. The label also depends on the
  // budget, which is why the button waits until one has been read.
  const leave = onOpenBudget && {
    label: t(budget?.set ? 'rec.budEdit' : 'rec.budSetUp'),
    onPress() {
      // Closes first, since going elsewhere doesn't by itself clear the parent's open state, and
      // the sheet would still be up.
      onClose();
      onOpenBudget();
    },
  };
  // The spinner needs both budget and error to be missing. After a failed reload the error line
  // stands above the older figures, which are not taken away.
  return (
    <Overlay open={open} onClose={onClose} side="bottom" label={t('rec.budTitle')}>
      <View style={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('rec.budTitle')}
        </Text>
        {error && <ErrLine text={messageOf(error, t('rec.loadFailed'))} onRetry={reload} />}
        {!budget && !error && <ActivityIndicator color={tokens.primary} />}
        {budget?.set && <Figures budget={budget} />}
        {budget && !budget.set && (
          <>
            <Text style={styles.unset}>{t('rec.budUnset')}</Text>
            <Text style={styles.text}>{t('rec.budUnsetHint')}</Text>
          </>
        )}
        {budget && leave && (
          <Button block size="lg" variant={budget.set ? 'ghost' : 'primary'} {...leave} />
        )}
      </View>
    </Overlay>
  );
}

/**
 * Drawn only for a budget that is set.
 */
function Figures({ budget }: { budget: MonthBudget }) {
  const t = useT();
  const total = useTotalText();
  // Exactly zero left is not over; BudgetBar draws the same border for its tone. With 1200 spent
  // of 1000 and -200 remaining, the bar stops at 100 percent, and both the amount left and the sum
  // per day are dropped.
  const isOver = budget.remain < 0;
  return (
    <>
      <View style={styles.card}>
        <Text style={styles.text}>{t(isOver ? 'rec.budOver' : 'rec.budLeft')}</Text>
        {!isOver && (
          <Text style={styles.figure}>
            {total(budget.remain)}
            <Text style={styles.text}>{` / ${total(budget.total)}`}</Text>
          </Text>
        )}
        <BudgetBar budget={budget} height={8} />
        <View style={styles.foot}>
          <Text style={styles.text}>{`${t('rec.budUsed')} ${total(budget.spent)}`}</Text>
          <Text style={styles.text}>
            {t('rec.budDaysPrefix') + budget.daysLeft + t('rec.budDaysSuffix', budget.daysLeft)}
          </Text>
        </View>
      </View>
      {!isOver && <Text style={styles.text}>{`${t('rec.budDaily')} ${total(budget.perDay)}`}</Text>}
    </>
  );
}

/**
 * The total behind the slash is nested in the figure: it takes size and colour from `text` but
 * inherits the mono font.
 */
const styles = themedStyles((t) => ({
  content: { gap: t.space.md, padding: t.space.lg },
  title: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  unset: { fontSize: t.font.md, color: t.text },
  text: {
    fontSize: t.font.base,
    lineHeight: 19,
    fontVariant: ['tabular-nums'],
    color: t.textSub,
  },
  card: { gap: t.space.sm, padding: t.space.lg, borderRadius: 14, backgroundColor: t.bg },
  figure: { fontFamily: t.font.mono, fontSize: 28, lineHeight: 36, color: t.text },
  foot: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 4 },
}));
