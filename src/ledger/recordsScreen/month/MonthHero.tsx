/*
 * Draws the card with the current month's spending, income and balance, for the home book or the
 * shop book. Each book has its own read, and the chosen book decides which is marked visible.
 * Their figures are brought into one shape before they are drawn. The budget comes from the home
 * read alone, which is also handed to the budget panel. One state says which layer lies over the
 * card, the budget or the bills.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { HomeSummary, MonthBudget } from '../../../../contract/ledger';
import { todayParts } from '../../../core/dates';
import { useTotalText } from '../../../core/hiddenTotals';
import { useSheetRead } from '../../../core/net/useSheetRead';
import { monthHead, monthText } from '../../../i18n/days';
import { useT } from '../../../i18n/i18n';
import { fetchShopMonth } from '../../../reports/service';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { PemmoSvg } from '../../../ui/mascot/PemmoSvg';
import { textScale } from '../../../ui/theme/textSize';
import { themedStyles } from '../../../ui/theme/tokens';
import { fetchToday } from '../../summary';
import { useLedger, useScreenState } from '../useScreen';
import { BillPage } from './BillPage';
import { BudgetBar } from './BudgetBar';
import { BudgetPanel } from './BudgetPanel';

interface MonthHeroProps {
  /** As the host read it last; stands until the card has its own figures. */
  month?: HomeSummary['month'] | null;
  /**
   * Only handed on to BudgetPanel, which shows no button without it.
   */
  onOpenBudget?: () => void;
}

/** The month's spending, income and balance with its budget, and the way to the bills. */
export function MonthHero({ month, onOpenBudget }: MonthHeroProps) {
  const t = useT();
  const { host } = useLedger();
  const inShop = useScreenState(({ filters }) => filters.book === 'shop');
  // Both hooks run on every render, as React demands, but at most one is marked visible: the host
  // must be visible and the book must be the read's own.
  const today = useSheetRead(fetchToday, { ...host, visible: host.visible && !inShop }, KEPT);
  const shop = useSheetRead(
    () => fetchShopMonth(),
    { ...host, visible: host.visible && inShop },
    KEPT,
  );
  // One value for both layers, so they can't be open together.
  const [open, setOpen] = useState<'budget' | 'bills' | null>(null);
  const close = () => setOpen(null);

  // Opens at once with the figures at hand and reads again behind them. The promise isn't awaited;
  // the panel follows the same reading and shows what comes of it.
  function openBudget() {
    setOpen('budget');
    void today.reload();
  }

  // The shop's net is passed as balance so that Rest can draw either book. The host's month stands
  // in for the home book only; the shop shows a dash until its own read is there.
  const figures = inShop
    ? shop.data && { ...shop.data, balance: shop.data.net }
    : (today.data?.month ?? month);
  // Comes from today's date and not from the reading, so the heading stands before any figures do.
  const number = todayParts().month;
  // The box around the budget line is drawn even when empty: it fills the free width and so keeps
  // the link to the bills at the right edge.
  return (
    <View style={styles.card}>
      <View style={styles.rule} />
      <View style={styles.mascot}>
        <PemmoSvg size={82} state="normal" dropShadow={false} />
      </View>
      <View style={styles.row}>
        <Text style={styles.kicker}>{monthHead(number) + t('rec.monthKicker')}</Text>
        <Text style={styles.stamp}>{monthText(number)}</Text>
      </View>
      <Text style={styles.caption}>{t('rec.heroThisMonth')}</Text>
      <Spent expense={figures?.expense} />
      {figures && <Rest income={figures.income} balance={figures.balance} />}
      <View style={styles.foot}>
        <View style={styles.budget}>
          {!inShop && today.data && <BudgetLine budget={today.data.budget} onPress={openBudget} />}
        </View>
        <PressableScale
          accessibilityLabel={t('rec.billTitle')}
          onPress={() => setOpen('bills')}
          style={styles.link}
        >
          <Text style={styles.linkText}>{`${t('rec.segBill')} ›`}</Text>
        </PressableScale>
      </View>
      <BudgetPanel
        open={open === 'budget'}
        today={today}
        onClose={close}
        onOpenBudget={onOpenBudget}
      />
      <BillPage open={open === 'bills'} onClose={close} />
    </View>
  );
}

/**
 * Kept outside the component, so both reads get the same object on every render.
 */
const KEPT = { kept: true };

function Spent({ expense }: { expense: number | undefined }) {
  const total = useTotalText();
  // Undefined means not read yet and gives a dash; a spending of zero is still written as a sum.
  const text = expense === undefined ? '—' : total(expense);
  // Splits off the sign so that it can be drawn smaller: "-¥12.50" gives "-¥" and "12.50". The
  // dash has no such part and goes into the digits whole.
  const [, currency, digits] = /^(-?¥)?(.*)$/.exec(text) ?? [];
  return (
    <Text adjustsFontSizeToFit numberOfLines={1} style={styles.amount}>
      {currency && <Text style={styles.currency}>{currency}</Text>}
      {digits}
    </Text>
  );
}

/**
 * Drawn only once there are figures, so it needs no dash of its own.
 */
function Rest({ income, balance }: { income: number; balance: number }) {
  const t = useT();
  const total = useTotalText();
  return (
    <View style={styles.rest}>
      <Text style={styles.income}>{`${t('rec.heroIncome')} ${total(income)}`}</Text>
      <Text style={styles.balance}>{`${t('rec.heroBalance')} ${total(balance)}`}</Text>
    </View>
  );
}

function BudgetLine({ budget, onPress }: { budget: MonthBudget; onPress: () => void }) {
  const t = useT();
  const total = useTotalText();
  // An unset budget gets a plain link. It opens the panel like the full line does, and the panel
  // then leads on.
  if (!budget.set) {
    return (
      <PressableScale onPress={onPress} style={styles.link}>
        <Text style={styles.linkText}>{t('rec.budSetUp')}</Text>
      </PressableScale>
    );
  }
  // When the budget is overspent only words are shown, without the amount, and the bar changes its
  // tone at the same point. With exactly zero left the sum is still written.
  return (
    <PressableScale accessibilityLabel={t('rec.budget')} onPress={onPress} style={styles.line}>
      <Text numberOfLines={2} style={styles.balance}>
        {budget.remain < 0 ? (
          t('rec.budOver')
        ) : (
          <>
            {`${t('rec.budgetLeft')} `}
            <Text style={styles.strong}>{total(budget.remain)}</Text>
          </>
        )}
      </Text>
      <BudgetBar budget={budget} height={4} />
    </PressableScale>
  );
}

/**
 * The left padding of 28 keeps the text clear of the rule, which ends at 15.5. The stamp is 34
 * wide at a text scale of 1; less two borders of 1.5 that leaves 31, its line height, which
 * centres the month. The mascot hangs 6 below the card and is cut off by the hidden overflow.
 */
const styles = themedStyles((t) => ({
  card: {
    gap: 4,
    padding: t.space.lg,
    paddingLeft: 28,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.paper.cardBorder,
    borderRadius: t.radiusCard,
    backgroundColor: t.card,
    overflow: 'hidden',
  },
  rule: {
    position: 'absolute',
    left: 14,
    top: 0,
    bottom: 0,
    width: 1.5,
    backgroundColor: t.primary,
    opacity: 0.28,
  },
  mascot: { position: 'absolute', right: 4, bottom: -6, opacity: 0.07, pointerEvents: 'none' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  kicker: { fontSize: t.font.sm, letterSpacing: 1, color: t.textSub },
  stamp: {
    width: 34 * textScale(),
    height: 34 * textScale(),
    borderWidth: 1.5,
    borderColor: t.primary,
    borderRadius: 999,
    textAlign: 'center',
    fontSize: t.font.xs,
    lineHeight: 31,
    color: t.primary,
    opacity: 0.8,
    transform: [{ rotate: '-8deg' }],
  },
  caption: { fontSize: t.font.sm, color: t.textSub },
  amount: { fontFamily: t.font.display, fontSize: 36, lineHeight: 44, color: t.text },
  currency: { fontSize: 20, color: t.textMuted },
  rest: { flexDirection: 'row', flexWrap: 'wrap', columnGap: t.space.lg },
  income: { fontSize: t.font.base, lineHeight: 20, color: t.income },
  balance: {
    fontSize: t.font.base,
    lineHeight: 20,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  strong: { fontWeight: t.weight.semibold },
  foot: { flexDirection: 'row', alignItems: 'center', gap: t.space.md, marginTop: t.space.sm },
  budget: { flex: 1 },
  line: { gap: 4, minHeight: 44, justifyContent: 'center' },
  link: { minHeight: 44, justifyContent: 'center' },
  linkText: { fontSize: t.font.base, fontWeight: t.weight.medium, color: t.primary },
}));
