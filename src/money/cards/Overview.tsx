/*
 * Lists all cards in one panel under their joint totals, and reports which one was pressed. The
 * sums come from the cards passed in, so they change along with the rows. It keeps no state: the
 * parent decides when the panel is shown and what opening a card means.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { CreditCard } from '../../../contract/money';
import { money } from '../../core/money';
import { useT } from '../../i18n/i18n';
import { Icon } from '../../ui/kit/Icon';
import { PressableScale } from '../../ui/kit/PressableScale';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { totalsOf } from './cardFacts';
import { ledgerOf } from './ledgerOf';

interface OverviewProps {
  cards: readonly CreditCard[];
  /**
   * Gets the very object from the list, not a copy; the card sheet relies on that to find its
   * position.
   */
  onOpen: (card: CreditCard) => void;
}

/** All cards at once; each leads to where it is changed. */
export function Overview({ cards, onOpen }: OverviewProps) {
  const t = useT();
  const ledger = ledgerOf(useTheme().dark);
  // What is available is all limits minus all debts, not a sum per card. Limits of 10000 and 5000
  // with 2000 and 6000 owed give 8000 owed and 7000 available: the card over its limit takes 1000
  // from the other. The result can fall below zero.
  const { owed, available } = totalsOf(cards);
  const ink = { color: ledger.ink };
  const muted = { color: ledger.muted };
  // With no cards the panel would still show its title and two zero totals, but the card sheet
  // doesn't render it then. A row shows what is owed on its card, and a missing bank is replaced
  // by a text so the rows keep two lines.
  return (
    <View style={[styles.panel, { borderColor: ledger.line, backgroundColor: ledger.surface }]}>
      <Text accessibilityRole="header" style={[styles.name, styles.title, ink]}>
        {t('sh.card.overview')}
      </Text>
      <View style={styles.totals}>
        <View style={styles.texts}>
          <Text style={[styles.small, muted]}>{t('sh.card.totalOwed')}</Text>
          <Text style={[styles.amount, { color: ledger.accent }]}>{money(owed)}</Text>
        </View>
        <View style={styles.texts}>
          <Text style={[styles.small, muted]}>{t('sh.card.totalAvailable')}</Text>
          <Text style={[styles.amount, ink]}>{money(available)}</Text>
        </View>
      </View>
      {cards.map((card) => (
        <PressableScale
          key={card.id}
          accessibilityLabel={card.name}
          onPress={() => onOpen(card)}
          style={[styles.row, { borderTopColor: ledger.line }]}
        >
          <View style={styles.texts}>
            <Text numberOfLines={1} style={[styles.name, ink]}>
              {card.name}
            </Text>
            <Text numberOfLines={1} style={[styles.small, muted]}>
              {card.bank || t('sh.card.noBank')}
            </Text>
          </View>
          <Text style={[styles.amount, ink]}>{money(card.current_balance)}</Text>
          <Icon name="chevronRight" size={16} color={ledger.muted} />
        </PressableScale>
      ))}
    </View>
  );
}

/**
 * The text blocks take the free width, which halves the totals and pushes a row's amount to the
 * right. The title has no padding below because the totals bring theirs. Digits of equal width
 * keep amounts comparable from row to row.
 */
const styles = themedStyles((t) => ({
  panel: {
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: t.radiusCard,
  },
  title: { padding: t.space.lg, paddingBottom: 0, fontWeight: t.weight.semibold },
  totals: { flexDirection: 'row', gap: t.space.lg, padding: t.space.lg },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    minHeight: 56,
    paddingHorizontal: t.space.lg,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: t.font.md, lineHeight: 20 },
  small: { fontSize: t.font.sm, lineHeight: 17 },
  amount: {
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    lineHeight: 22,
    fontVariant: ['tabular-nums'],
  },
}));
