/*
 * Draws one open reminder as a card: its time, title and facts on top, which open it when pressed,
 * and the actions below. Everything but onOpen is passed through to ActionArea, so the state of a
 * write stays with the caller. Whether the reminder asks about an entry decides the border, the
 * tag and whether the actions are locked offline.
 */
import { Text, View } from 'react-native';
import { dayDiff, splitDateTime } from '../../core/dates';
import { money } from '../../core/money';
import { useOnline } from '../../core/net/connection';
import { useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { Figures } from '../../ui/listing/Figures';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { amountOf } from '../amountOf';
import { askedEntry } from '../changes';
import { repeatText } from '../repeatText';
import { ActionArea, type ActionAreaProps } from '../rowActions/ActionArea';
import { whoseText } from '../whose';

/**
 * The row sets these words itself, which is why OpenRowProps leaves `words` out of what the caller
 * gives.
 */
const WORDS = { finish: 'pg.remind.doneBtn', delete: 'pg.remind.deleteOk' };

interface OpenRowProps extends Omit<ActionAreaProps, 'words'> {
  onOpen: () => void;
}

/** A reminder that is to be seen to, with what can be done about it. */
export function OpenRow({ onOpen, ...area }: OpenRowProps) {
  const t = useT();
  const online = useOnline();
  const { reminder } = area;
  const { title, remark, remind_at, recur_rule, overdue } = reminder;
  const asks = askedEntry(reminder) !== null;
  // Asking goes before overdue, in the same order as in groupsOf, so the tag fits the group the
  // row stands in.
  const tag = asks ? 'pg.remind.tagConfirm' : overdue && 'pg.remind.tagOverdue';
  const planned = splitDateTime(remind_at);
  const amount = amountOf(reminder);
  // The amount is compared with null and not merely tested for truth, so an amount of 0 still gets
  // to money(). The other empty values are filtered out before the joining.
  const facts = [
    whoseText(reminder),
    amount !== null && money(amount),
    repeatText(recur_rule),
    remark,
  ].filter(Boolean);
  // The actions lie outside the pressable top, so pressing one does not open the reminder as well.
  // One that asks about an entry is also busy while offline; for the others area.busy alone
  // decides here. The date stands under the time unless it is today's, and without a time the
  // pending text takes its place.
  return (
    <Card padding="none" style={asks && styles.asking}>
      <PressableScale accessibilityLabel={title} onPress={onOpen} style={styles.top}>
        <View>
          <Text style={[styles.time, !planned && styles.timeless]}>
            {planned?.hhmm ?? t('ms.rem.stPending')}
          </Text>
          {planned && dayDiff(planned.date) !== 0 && (
            <Text style={styles.facts}>{planned.date.slice(5)}</Text>
          )}
        </View>
        <View style={styles.texts}>
          <View style={styles.line}>
            <Text numberOfLines={2} style={styles.title}>
              {title}
            </Text>
            {tag && <Text style={styles.tag}>{t(tag)}</Text>}
          </View>
          {facts.length > 0 && <Figures text={facts.join(' · ')} lines={1} style={styles.facts} />}
        </View>
      </PressableScale>
      <View style={styles.foot}>
        <ActionArea {...area} busy={area.busy || (asks && !online)} words={WORDS} />
      </View>
    </Card>
  );
}

const styles = themedStyles((t) => ({
  asking: { borderWidth: 1, borderColor: t.dangerBorder },
  top: { flexDirection: 'row', gap: t.space.md, padding: t.space.lg, paddingBottom: t.space.xs },
  time: {
    minWidth: 44,
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    lineHeight: 21,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  timeless: { color: t.textSub },
  texts: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  title: {
    flexShrink: 1,
    fontSize: t.font.md,
    lineHeight: 21,
    fontWeight: t.weight.medium,
    color: t.text,
  },
  tag: {
    flexShrink: 0,
    paddingHorizontal: 6,
    borderRadius: 6,
    overflow: 'hidden',
    fontSize: t.font.xs,
    lineHeight: 18,
    color: t.expense,
    backgroundColor: t.dangerBg,
  },
  facts: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  foot: { paddingHorizontal: t.space.lg, paddingBottom: t.space.sm },
}));
