/*
 * Fetches the payments due for a question and lists them under their total. The heading names
 * either the next payment or the span of days, depending on the query. Once loaded, an empty list
 * gives a notice; otherwise Total adds up the known amounts and Row shows each item. Day and
 * amount can both be null, and the two helpers handle that.
 */
import { Text, View } from 'react-native';
import type { Payable } from '../../../contract/money';
import { dayStr } from '../../core/dates';
import { money } from '../../core/money';
import { useRead } from '../../core/net/useRead';
import { dayText } from '../../i18n/days';
import { useT } from '../../i18n/i18n';
import { fetchPayables, type PayablesAsked } from '../../money/payables';
import { themedStyles } from '../../ui/theme/tokens';
import { AnswerCard } from '../kit/AnswerCard';
import { Answered } from '../kit/Answered';
import { IcBig } from '../kit/IcBig';
import { IcSub } from '../kit/IcSub';
import { PemmoEmpty } from '../kit/PemmoEmpty';
import { rangeLabel } from '../ranges';

/**
 * Translation key for each kind of payable. A new kind needs an entry here, as Row looks its text
 * up without a fallback.
 */
const KINDS = {
  reminder: 'ms.card.payReminder',
  recurring: 'ms.card.payRecurring',
  card: 'ms.card.payCard',
  installment: 'ms.card.payInstallment',
  debt: 'ms.card.payDebt',
} as const;

interface PayablesCardProps {
  query: PayablesAsked;
  onUnauthorized: () => void;
}

/** Answers what has to be paid in some days, or when and how much the next time. */
export function PayablesCard({ query, onUnauthorized }: PayablesCardProps) {
  const t = useT();
  // The whole query serves as input, so a change to any field that JSON keeps counts as a new
  // question.
  const payables = useRead(() => fetchPayables(query), {
    inputs: JSON.stringify(query),
    onUnauthorized,
  });
  // Row keys join kind, id and day, so the same id may occur under two kinds, or on two days,
  // without a clash.
  return (
    <AnswerCard kind="event" icon="taskCalendar" title={t('ms.card.payHeader')}>
      <View>
        <Text style={styles.range}>
          {query.next ? t('ms.card.payNext') : rangeLabel(query.from, query.to)}
        </Text>
        <IcSub>{t('ms.card.payBasis')}</IcSub>
      </View>
      <Answered reading={payables}>
        {(items) =>
          items.length === 0 ? (
            <PemmoEmpty text={t('ms.card.payEmpty')} />
          ) : (
            <>
              <Total items={items} />
              {items.map((item) => (
                <Row key={`${item.kind} ${item.id} ${item.day}`} item={item} />
              ))}
            </>
          )
        }
      </Answered>
    </AnswerCard>
  );
}

function Total({ items }: { items: readonly Payable[] }) {
  const t = useT();
  // A null amount becomes an empty list and vanishes, while 0 stays: 100, null and 50 give [100,
  // 50] and a total of 150.
  const sums = items.flatMap(({ amount }) => amount ?? []);
  // When no amount is known there is no total, as a 0 would read as nothing to pay.
  if (sums.length === 0) return null;
  return (
    <View>
      <IcBig size={36} tone="expense">
        {money(sums.reduce((total, sum) => total + sum, 0))}
      </IcBig>
      {items.length > 1 && <IcSub>{t('ms.card.payTotal')}</IcSub>}
    </View>
  );
}

/**
 * An empty title falls back to the name of the kind, which then stands in both lines. Without an
 * amount the right side stays empty.
 */
function Row({ item: { kind, title, day, amount } }: { item: Payable }) {
  const t = useT();
  // Days are compared as text, which needs both in the same year-first form with leading zeros.
  // The day that dayStr(0) gives is not yet overdue, nor is an item without a day.
  const isOver = day !== null && day < dayStr(0);
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {title || t(KINDS[kind])}
        </Text>
        <Text style={styles.day}>
          {[day ? dayText(day) : t('ms.card.payNoDay'), t(KINDS[kind])].join(' · ')}
          {isOver && <Text style={styles.over}>{` · ${t('ms.card.payOverdue')}`}</Text>}
        </Text>
      </View>
      {amount !== null && <Text style={styles.amount}>{money(amount)}</Text>}
    </View>
  );
}

const styles = themedStyles((t) => ({
  range: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.md },
  texts: { flex: 1 },
  title: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  day: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  over: { color: t.expense },
  amount: {
    fontSize: t.font.md,
    fontWeight: t.weight.semibold,
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
}));
