/*
 * Prints the top of the receipt from facts that recordFacts, receiptFacts and records work out of
 * the entry; nothing here is stored or changed. The amount is sized to the window before it is
 * drawn, and its colour tells money that came in from money spent. Lines for the base amount, the
 * split and the shop appear only where there is something to say. A voided entry gets a stamp
 * across the head besides its status label.
 */
import { Text, useWindowDimensions, View } from 'react-native';
import type { LedgerRecord } from '../../../../contract/ledger';
import { money } from '../../../core/money';
import { useT } from '../../../i18n/i18n';
import { figureSize } from '../../../ui/page/figureSize';
import { themedStyles, tokens } from '../../../ui/theme/tokens';
import { baseAmountOf, cameIn } from '../../records';
import { isForeignRow, shopLineOf, signedAmount, splitLineOf } from '../recordFacts';
import { TagLine } from '../TagLine';
import { dayText, statusOf, titleWord } from './receiptFacts';

/**
 * The font size handed to figureSize for the amount. The style of the amount has a fixed line
 * height of 46, so a larger size here needs more there as well.
 */
const SIZE = 36;
/** What lies between the amount and the edges of the window: the margins of the page and of the paper. */
const MARGINS = 90;

/** The printed head of the receipt: what, how much, when, and where the entry stands. */
export function ReceiptHead({ record }: { record: LedgerRecord }) {
  const t = useT();
  const status = statusOf(record);
  // The shop and split lines are empty strings when there is nothing to print, which is what the
  // checks below compare with.
  const shop = shopLineOf(record);
  const split = splitLineOf(record);
  const foreign = isForeignRow(record);
  // The currency code is joined on before the size is worked out, so that it counts towards the
  // width.
  const amount = signedAmount(record) + (foreign ? ` ${record.currency}` : '');
  // The page grows no wider than maxWidth, so a wide window gives no more room than that. A window
  // of 390, if below that limit, leaves 390 - 90 = 300.
  const room = Math.min(useWindowDimensions().width, tokens.layout.maxWidth) - MARGINS;
  return (
    <View style={styles.head}>
      <Text style={styles.kicker}>{titleWord(record)}</Text>
      <Text
        adjustsFontSizeToFit
        numberOfLines={1}
        style={[
          styles.amount,
          { fontSize: figureSize(amount, room, SIZE) },
          cameIn(record) ? styles.earned : styles.spent,
        ]}
      >
        {amount}
      </Text>
      <View style={styles.line}>
        <Text style={styles.detail}>{dayText(record)}</Text>
        <Text style={[styles.status, styles[status]]}>{t(`rec.${status}`)}</Text>
      </View>
      <TagLine record={record} />
      {foreign && <Text style={styles.detail}>≈ {money(baseAmountOf(record))}</Text>}
      {split !== '' && <Text style={styles.detail}>{split}</Text>}
      {shop !== '' && <Text style={styles.detail}>{shop}</Text>}
      {status === 'voided' && <Text style={styles.stamp}>{t('rec.voided')}</Text>}
    </View>
  );
}

/**
 * The styles posted, pending, rejected and voided are looked up by the status itself, so their
 * names have to match what statusOf returns. The head's own padding of 36 and 20 is part of
 * MARGINS and has to change along with it. The stamp lies over the text without taking up room,
 * and lets touches through.
 */
const styles = themedStyles((t) => ({
  head: {
    gap: t.space.sm,
    padding: 20,
    paddingLeft: 36,
    borderBottomWidth: 1,
    borderStyle: 'dashed',
    borderBottomColor: t.line,
  },
  kicker: { fontSize: t.font.sm, letterSpacing: 2, color: t.textSub },
  amount: { fontFamily: t.font.display, lineHeight: 46 },
  spent: { color: t.expense },
  earned: { color: t.income },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: t.space.sm },
  detail: { fontSize: t.font.base, lineHeight: 19, color: t.textSub },
  status: {
    paddingHorizontal: t.space.sm,
    borderRadius: 6,
    overflow: 'hidden',
    fontSize: t.font.xs,
    lineHeight: 20,
    backgroundColor: t.skeleton,
  },
  posted: { color: t.primary, backgroundColor: t.primarySoft },
  pending: { color: t.warning, backgroundColor: t.warnBg },
  rejected: { color: t.expense },
  voided: { color: t.textSub },
  stamp: {
    position: 'absolute',
    top: t.space.xl,
    right: t.space.xl,
    paddingHorizontal: t.space.md,
    paddingVertical: t.space.xs,
    borderWidth: 2,
    borderColor: t.expense,
    borderRadius: 6,
    fontSize: t.font.lg,
    fontWeight: t.weight.semibold,
    letterSpacing: 2,
    color: t.expense,
    opacity: 0.72,
    transform: [{ rotate: '-12deg' }],
    pointerEvents: 'none',
  },
}));
