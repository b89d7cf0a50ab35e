/*
 * Draws one card of the list as a pressable block: state, title, a line with assignee and amount,
 * and the receipt once it is closed. Everything comes from the `card` prop, and a press is only
 * passed on to the parent. The lines that have nothing to say are left out.
 */
import { Text, View } from 'react-native';
import type { CaseCard } from '../../../contract/cases';
import { money } from '../../core/money';
import { fill, useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { CaseState } from './CaseState';
import { isClosed } from './caseText';

/**
 * The row holds no state of its own; the parent decides what a press opens.
 */
interface CaseRowProps {
  card: CaseCard;
  onPress: () => void;
}

/** A thing to do in the list, with who is on it or how it ended. */
export function CaseRow({ card, onPress }: CaseRowProps) {
  const t = useT();
  const { title, status, amount, assignee_name: name, receipt_text } = card;
  // Of an open one its state says that nobody is on it.
  const nobody = status === 'open' ? '' : t('sh2.case.whoNone');
  // With a name it is always shown, whatever the status. Without one, an open card gives "" and
  // any other status gives the "nobody" text.
  const who = name ? fill(t('sh2.case.cardWho'), { name }) : nobody;
  // False for 0, which also helps to hide the whole facts line: an open card with no assignee and
  // amount 0 has neither `who` nor `sum`. With 12.5 the line appears, even if `who` is "".
  const sum = Number(amount) > 0 && money(Number(amount));
  return (
    <PressableScale accessibilityLabel={title} onPress={onPress}>
      <Card style={styles.card}>
        <CaseState card={card} />
        <Text numberOfLines={2} style={[styles.title, isClosed(card) && styles.closed]}>
          {title}
        </Text>
        {(who || sum) && (
          <View style={styles.facts}>
            <Text numberOfLines={1} style={[styles.small, styles.who]}>
              {who}
            </Text>
            <Text style={styles.amount}>{sum}</Text>
          </View>
        )}
        {isClosed(card) && receipt_text && (
          <Text numberOfLines={1} style={styles.small}>
            {fill(t('sh2.case.receiptSummary'), { text: receipt_text })}
          </Text>
        )}
      </Card>
    </PressableScale>
  );
}

/**
 * `who` takes all the width left over, which keeps the amount at the right edge even when the name
 * is empty.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.xs },
  title: { fontSize: t.font.md, lineHeight: 22, fontWeight: t.weight.medium, color: t.text },
  closed: { color: t.textSub },
  facts: { flexDirection: 'row', alignItems: 'center', gap: t.space.md },
  small: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  who: { flex: 1 },
  amount: {
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    lineHeight: 20,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
}));
