/*
 * Draws the panel with a card's bill: the amount due and its day, the minimum payment, and how
 * much of the limit is used. It keeps no state and sends nothing; every figure comes from the card
 * passed in, and a new card simply redraws it.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { CreditCard } from '../../../contract/money';
import { money } from '../../core/money';
import { fill, useT } from '../../i18n/i18n';
import { useFittingSize } from '../../ui/page/useFittingSize';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { dueText, usedPercent } from './cardFacts';
import { ledgerOf } from './ledgerOf';
import { PemmoSnack } from './PemmoSnack';

/** So much room the paw takes beside the balance. */
const PAW = 90;

/** What is to be repaid on a card now. */
export function Bill({ card }: { card: CreditCard }) {
  const t = useT();
  // The ledger colours depend on whether the theme is dark, so they are added inline, while the
  // stylesheet below holds measures and type.
  const ledger = ledgerOf(useTheme().dark);
  const muted = { color: ledger.muted };
  // Capped to 0 to 100, so the bar can't outgrow its track: 12,000 owed on a limit of 10,000 still
  // gives 100.
  const used = usedPercent(card);
  // The amount due and the balance are different sums: a card may have 1800 due while 2500 is
  // owed. The first is the large figure, the second stands beside the limit. A minimum of null
  // reads as not set, unlike 0.
  const { min_payment, credit_limit, current_balance, due_amount } = card;
  // PAW is also the right margin of the balance, so the room reckoned with here and the room left
  // free change together.
  const size = useFittingSize([money(due_amount)], PAW, 34);
  return (
    <View style={[styles.panel, { borderColor: ledger.line, backgroundColor: ledger.surface }]}>
      <View style={styles.head}>
        <Text style={[styles.text, muted]}>{t('sh.card.billThisMonth')}</Text>
        <Text style={[styles.text, { color: ledger.accent }]}>
          {fill(t('sh.card.dueBy'), { d: dueText(card) })}
        </Text>
      </View>
      <Text numberOfLines={1} style={[styles.balance, size, { color: ledger.ink }]}>
        {money(due_amount)}
      </Text>
      <View style={styles.line}>
        <Text style={[styles.text, muted]}>
          {`${t('sh.card.minRepay')} ${min_payment === null ? t('sh.card.notSet') : money(min_payment)}`}
        </Text>
        <Text style={[styles.text, muted]}>{`${t('sh.card.used')} ${used}%`}</Text>
      </View>
      <View
        accessibilityRole="progressbar"
        accessibilityValue={{ min: 0, max: 100, now: used }}
        style={[styles.meter, { backgroundColor: ledger.track }]}
      >
        <View style={[styles.meter, { width: `${used}%`, backgroundColor: ledger.accent }]} />
      </View>
      <View style={styles.line}>
        <Text style={[styles.text, muted]}>{`${t('sh.card.limit')} ${money(credit_limit)}`}</Text>
        <Text style={[styles.text, muted]}>{`${t('sh.card.used')} ${money(current_balance)}`}</Text>
      </View>
      <PemmoSnack style={styles.snack} />
    </View>
  );
}

/**
 * The snack is positioned absolutely and takes no room in the layout; the right margins of the
 * head and the balance keep the text clear of it.
 */
const styles = themedStyles((t) => ({
  panel: {
    gap: t.space.sm,
    marginTop: t.space.lg,
    padding: t.space.lg,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: t.radiusCard,
  },
  /** The paw lies beside it. */
  head: { flexDirection: 'row', flexWrap: 'wrap', columnGap: t.space.md, marginRight: 116 },
  text: { fontSize: t.font.base, lineHeight: 19 },
  balance: { marginRight: PAW, fontFamily: t.font.display, lineHeight: 42 },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: t.space.md,
  },
  meter: { height: 5, borderRadius: 3, overflow: 'hidden' },
  snack: { position: 'absolute', top: -58, right: 10 },
}));
