/*
 * Draws one debt as a card in the list that opens its page when pressed. What it says is worked
 * out by the helpers in debtFacts, so slip and page agree on the share repaid, the tone and the
 * wording. The card holds no state: it follows the debt it is given, and lines for dates, waiting
 * repayments and overdue days appear only when there is something to tell.
 */
import { Text, View } from 'react-native';
import type { Debt } from '../../../contract/money';
import { money } from '../../core/money';
import { fill, useT } from '../../i18n/i18n';
import { Pocket } from '../../ui/kit/Pocket';
import { PressableScale } from '../../ui/kit/PressableScale';
import { StitchBar } from '../../ui/kit/StitchBar';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { dateText, daysOver, isSettled, percentOf, repaidText, toneOf } from './debtFacts';
import { Stamp } from './Stamp';

/** So long an amount is set smaller. */
const LONG = 11;

/** What is between the user and somebody, with how much of it is repaid. */
export function DebtSlip({ debt, onPress }: { debt: Debt; onPress: () => void }) {
  const t = useT();
  // A count of repayments here, whereas the page of the debt shows their sum.
  const { debtor, pending_repay_count: waiting } = debt;
  // A settled debt stays in place but has its name and total greyed.
  const settled = isSettled(debt);
  // Formatted once, because the length of the text and not the size of the number decides the
  // font: ¥200.00 has 7 characters and keeps the large one, and only from 12 characters on is it
  // set smaller.
  const total = money(debt.total_amount);
  // Whole days past the due date. It is 0 on the day itself and for settled debts, which hides the
  // overdue line.
  const over = daysOver(debt);
  // May be empty, and then the amount repaid stands alone in its row.
  const date = dateText(debt);
  // The label read out is just the debtor, so two debts with the same person sound alike. The edge
  // and the bar take the same tone, and the edge gets it inline because it depends on the debt and
  // can't be part of the shared styles. The last row is left out unless something waits or is
  // overdue, so that no empty gap remains.
  return (
    <Pocket stitch={false}>
      <PressableScale
        accessibilityLabel={debtor}
        onPress={onPress}
        ripple={false}
        style={styles.card}
      >
        <View style={[styles.edge, { backgroundColor: tokens[toneOf(debt)] }]} />
        <View style={styles.head}>
          <Stamp debt={debt} />
          <Text numberOfLines={2} style={[styles.name, settled && styles.muted]}>
            {debtor}
          </Text>
          <Text style={[styles.total, total.length > LONG && styles.long, settled && styles.muted]}>
            {total}
          </Text>
        </View>
        <StitchBar track mode="length" height={6} value={percentOf(debt)} tone={toneOf(debt)} />
        <View style={styles.foot}>
          <Text style={textStyles.text}>{repaidText(debt)}</Text>
          {date ? <Text style={textStyles.text}>{date}</Text> : null}
        </View>
        {waiting > 0 || over > 0 ? (
          <View style={styles.foot}>
            {waiting > 0 && (
              <Text style={styles.waiting}>{fill(t('sh.debt.pendingBadge'), { n: waiting })}</Text>
            )}
            {over > 0 && <Text style={styles.over}>{fill(t('sh.debt.overdue'), { n: over })}</Text>}
          </View>
        ) : null}
      </PressableScale>
    </Pocket>
  );
}

/**
 * The edge is positioned absolutely and takes no room of its own, so the card's left padding is
 * wider by the same 4. Change both together, or the content will no longer sit evenly beside the
 * edge. The long and muted styles come after the base ones in the arrays above, and so override
 * their size and colour.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.sm, padding: t.space.lg, paddingLeft: t.space.lg + 4 },
  edge: { position: 'absolute', top: 0, bottom: 0, left: 0, width: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.md },
  name: {
    flex: 1,
    fontSize: t.font.md,
    lineHeight: 22,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  total: {
    fontFamily: t.font.num,
    fontSize: t.font.lg,
    lineHeight: 24,
    fontVariant: ['tabular-nums'],
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  long: { fontSize: t.font.md },
  muted: { color: t.textSub },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: t.space.md,
    rowGap: t.space.xs,
  },
  waiting: {
    paddingHorizontal: t.space.sm,
    paddingVertical: 1,
    borderWidth: 1,
    borderColor: t.expense,
    borderRadius: 999,
    fontSize: t.font.sm,
    lineHeight: 18,
    color: t.expense,
  },
  over: { fontSize: t.font.sm, lineHeight: 18, fontWeight: t.weight.medium, color: t.expense },
}));
