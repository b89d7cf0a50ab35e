/*
 * Shows the closed reminders of the last three or five days in a card. The caller hands over the
 * closed list; the choice of days is kept here and filters that list through closedWithin on each
 * drawing, so switching reads nothing from the server. A row hands its whole reminder back through
 * onOpen, and the head leads to the calendar.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { splitDateTime } from '../../core/dates';
import { useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { ChipField } from '../../ui/listing/ChipField';
import { Card } from '../../ui/page/Card';
import { CardHeader } from '../../ui/page/CardHeader';
import { EmptyLine } from '../../ui/page/EmptyLine';
import { themedStyles } from '../../ui/theme/tokens';
import { closedByText, titleOf } from '../whose';
import { closedWithin } from './lists';

interface HistoryCardProps {
  closed: readonly Reminder[];
  onOpen: (reminder: Reminder) => void;
  onOpenCalendar: () => void;
}

/** What was done or cancelled in the last few days. */
export function HistoryCard({ closed, onOpen, onOpenCalendar }: HistoryCardProps) {
  const t = useT();
  const [days, setDays] = useState(3);
  // With 3 the span is today and the two days before. Either the planned or the finishing time is
  // enough, so a cancelled reminder planned for next week shows too.
  const recent = closedWithin(closed, days);
  return (
    <Card>
      <CardHeader action={t('pg.remind.histMore')} onAction={onOpenCalendar}>
        {t('pg.remind.historyTitle')}
      </CardHeader>
      <ChipField
        choices={[
          { value: 3, label: t('pg.remind.hist3') },
          { value: 5, label: t('pg.remind.hist5') },
        ]}
        value={days}
        onChange={setDays}
      />
      <View style={styles.rows}>
        {recent.map((reminder) => (
          <ClosedRow key={reminder.id} reminder={reminder} onPress={() => onOpen(reminder)} />
        ))}
        {recent.length === 0 && <EmptyLine text={t('pg.remind.histEmpty')} />}
      </View>
    </Card>
  );
}

function ClosedRow({ reminder, onPress }: { reminder: Reminder; onPress: () => void }) {
  const t = useT();
  const { title, remind_at, status } = reminder;
  const planned = splitDateTime(remind_at);
  // Whatever is not done reads as cancelled, so an open reminder must not get into the list.
  const state = t(status === 'done' ? 'ms.rem.stDone' : 'ms.rem.stCancelled');
  // A plan for 2026-03-01 at 09:00 reads "03-01 09:00". A missing time or name drops out before
  // the joining, so no separator stands alone.
  const facts = [
    planned && `${planned.date.slice(5)} ${planned.hhmm}`,
    state,
    closedByText(reminder),
  ].filter(Boolean);
  return (
    <PressableScale accessibilityLabel={title} onPress={onPress} style={styles.row}>
      <Text numberOfLines={1} style={styles.title}>
        {titleOf(reminder)}
      </Text>
      <Text style={styles.facts}>{facts.join(' · ')}</Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  rows: { paddingTop: t.space.sm },
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.md, minHeight: 44 },
  title: {
    flex: 1,
    fontSize: t.font.md,
    lineHeight: 20,
    textDecorationLine: 'line-through',
    color: t.textSub,
  },
  facts: { fontSize: t.font.sm, lineHeight: 18, fontVariant: ['tabular-nums'], color: t.textSub },
}));
