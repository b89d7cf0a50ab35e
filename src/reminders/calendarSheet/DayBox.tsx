/*
 * Shows the items of one day under a heading with its date and weekday. The list comes in as a
 * reading, so the box passes through placeholder rows, an error with a retry, an empty day or the
 * items. Each item gets its wording from its status and flags, independently of the others.
 * Nothing is fetched or changed here; both buttons only call back to the parent.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { ScheduleDayItem } from '../../../contract/reminders';
import { money } from '../../core/money';
import type { Reading } from '../../core/net/useRead';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { weekdayOf } from '../../ui/listing/month';
import { SkeletonRows } from '../../ui/listing/SkeletonRows';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { ErrLine } from '../../ui/page/ErrLine';
import { themedStyles } from '../../ui/theme/tokens';
import { titleOf } from '../whose';

interface DayBoxProps {
  day: string;
  list: Reading<ScheduleDayItem[]>;
  /**
   * Offered only on a day that was read and found empty, whereas onOpenReminders needs at least
   * one item, so the two buttons never appear together.
   */
  onGoSay?: () => void;
  onOpenReminders?: (day: string) => void;
}

/** What a day holds. */
export function DayBox({ day, list, onGoSay, onOpenReminders }: DayBoxProps) {
  const t = useT();
  const { data: items, error, reload } = list;
  // Also 0 while the list is unread or has failed; the heading then leaves the number out, and
  // only the check on items tells an empty day from an unknown one.
  const count = items?.length ?? 0;
  // For 2026-12-23 d is 12-23, and the weekday's number picks the text key for w.
  const name = { d: day.slice(5), w: t(`ms.cal.wk${weekdayOf(day)}`), n: count };
  return (
    <Card padding="lg" style={styles.box}>
      <Text accessibilityRole="header" style={styles.head}>
        {fill(t(count > 0 ? 'ms.cal.dayHead' : 'ms.cal.dayHeadOnly'), name)}
      </Text>
      {error && <ErrLine text={t('ms.cal.errorPage')} onRetry={reload} />}
      {!items && !error && <SkeletonRows count={2} />}
      {items?.map((item) => (
        <Item key={item.id} item={item} />
      ))}
      {items && count === 0 && (
        <>
          <Text style={textStyles.text}>{t('ms.cal.dayEmpty')}</Text>
          {onGoSay && (
            <Button variant="ghost" label={t('ms.cal.sayLine')} onPress={onGoSay} flush="left" />
          )}
        </>
      )}
      {count > 0 && onOpenReminders && (
        <Button
          variant="ghost"
          label={t('ms.cal.goRemind')}
          onPress={() => onOpenReminders(day)}
          flush="left"
        />
      )}
    </Card>
  );
}

/**
 * Gives the text key of the state, or null when there is nothing to say, as for an item that is
 * still pending.
 */
function stateOf({ cancelled, status }: ScheduleDayItem): string | null {
  // Comes first because a cancelled item may still have the status sent, and must not be called
  // due.
  if (cancelled || status === 'cancelled') return 'ms.cal.statusCancelled';
  if (status === 'done') return 'ms.cal.statusDone';
  return status === 'sent' ? 'ms.cal.statusDue' : null;
}

/**
 * The amount is compared with null, so a cost of 0 is shown, too. It may arrive as text: '58' is
 * converted before money formats it.
 */
function Item({ item }: { item: ScheduleDayItem }) {
  const t = useT();
  const state = stateOf(item);
  // Strikes the title through and also keeps the state out of the warning colour: an item that is
  // sent and cancelled isn't highlighted, one that is merely sent is.
  const closed = item.cancelled || item.done;
  return (
    <View style={styles.item}>
      <Text style={styles.time}>{item.hhmm}</Text>
      <View style={styles.texts}>
        <Text style={[styles.title, closed && styles.closed]}>{titleOf(item)}</Text>
        {item.remark ? (
          <Text numberOfLines={2} style={textStyles.text}>
            {item.remark}
          </Text>
        ) : null}
      </View>
      <View style={styles.right}>
        {item.amount != null && <Text style={styles.amount}>{money(Number(item.amount))}</Text>}
        {state && (
          <Text style={[styles.state, item.status === 'sent' && !closed && styles.due]}>
            {t(state)}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * The middle column takes the width that is left, which pushes amounts and states to the right
 * edge. Digits of equal width keep times and amounts aligned from row to row.
 */
const styles = themedStyles((t) => ({
  box: { gap: t.space.sm },
  head: { fontSize: t.font.md, lineHeight: 22, fontWeight: t.weight.semibold, color: t.text },
  item: {
    flexDirection: 'row',
    gap: t.space.md,
    paddingVertical: t.space.md,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: t.line,
  },
  time: {
    fontFamily: t.font.mono,
    fontSize: t.font.base,
    lineHeight: 20,
    fontVariant: ['tabular-nums'],
    color: t.textSub,
  },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: t.font.md, lineHeight: 20, color: t.text },
  closed: { textDecorationLine: 'line-through', color: t.textMuted },
  right: { alignItems: 'flex-end', gap: 2 },
  amount: {
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    lineHeight: 20,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  state: { fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
  due: { color: t.expense },
  // Its text begins where the others do.
}));
