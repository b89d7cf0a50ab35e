/*
 * Shows the kept chat log by month in a bottom paper and, under the grid, what was said on the
 * picked day. ChatCalendar reads the log while it is open and mounts Month only then, so each
 * opening starts at today. Month works out its counts from the whole log on every render and hands
 * the picked day to Day, which cuts that day's entries into runs of one topic. Entries are only
 * read here, not written.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { dayStr } from '../../core/dates';
import { useRead } from '../../core/net/useRead';
import { fill, useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Button } from '../../ui/kit/Button';
import { MonthBar } from '../../ui/listing/MonthBar';
import { MonthGrid } from '../../ui/listing/MonthGrid';
import { monthAfter } from '../../ui/listing/month';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { type ChatLogEntry, loadChatLog } from './chatLog';
import { countDays, dayKeyOf, groupByTopic } from './days';
import { Turn } from './Turn';

interface ChatCalendarProps {
  visible: boolean;
  onClose: () => void;
  /** Leads to where something can be said today. */
  onSay?: () => void;
}

/**
 * Counts runs, not names: a day that went 猫, 饭, 猫, 饭, 猫 has five, so three cards show and the
 * button offers the other 2.
 */
const FIRST_TOPICS = 3;

/** The days on which the user has talked with her, to read again; nothing is changed here. */
export function ChatCalendar({ visible, ...props }: ChatCalendarProps) {
  const t = useT();
  const { data: entries = [] } = useRead(loadChatLog, { wanted: visible, kept: true });
  return (
    <BottomPaper visible={visible} title={t('chat.cal.title')} onClose={props.onClose}>
      {visible && <Month {...props} entries={entries} />}
    </BottomPaper>
  );
}

interface MonthProps extends Omit<ChatCalendarProps, 'visible'> {
  entries: readonly ChatLogEntry[];
}

function Month({ entries, onSay }: MonthProps) {
  const t = useT();
  const today = dayStr(0);
  const [ym, setYm] = useState(today.slice(0, 7));
  const [picked, pick] = useState<string | null>(today);
  // Dates are YYYY-MM-DD, so "2026-03" is a prefix of all days of that month. Days without entries
  // are absent, which makes days.length the number of days with talk.
  const days = countDays(entries).filter(({ date }) => date.startsWith(ym));
  // Number(month) below drops the leading zero: "2026-03" is labelled with m = 3.
  const [year = '', month = ''] = ym.split('-');
  // At 0 the month's empty text stands in place of Day, so Day's own text for an empty today shows
  // only if another day of the month has entries.
  const total = days.reduce((sum, { count }) => sum + count, 0);

  // Month and picked day change together. A move by months passes null, or the day of the month
  // just left would stay listed under the new grid.
  function show(next: string, day: string | null) {
    setYm(next);
    pick(day);
  }

  return (
    <>
      <MonthBar
        label={fill(t('chat.cal.month'), { y: year, m: Number(month) })}
        today={t('chat.cal.today')}
        onMove={(months) => show(monthAfter(ym, months), null)}
        onToday={() => show(today.slice(0, 7), today)}
      />
      <MonthGrid month={{ ym, days, today }} selected={picked} onPick={pick} />
      {total > 0 ? (
        <>
          <Text style={textStyles.text}>
            {fill(t('chat.cal.summary'), { d: days.length, n: total })}
          </Text>
          {picked ? (
            <Day key={picked} day={picked} entries={entries} onSay={onSay} />
          ) : (
            <Text style={textStyles.text}>{t('chat.cal.pickHint')}</Text>
          )}
        </>
      ) : (
        <Text style={textStyles.text}>{`${t('chat.cal.emptyMonth')} ${t('chat.cal.keep30')}`}</Text>
      )}
      <Text style={textStyles.foot}>{t('chat.cal.readonly')}</Text>
    </>
  );
}

interface DayProps {
  day: string;
  entries: readonly ChatLogEntry[];
  onSay: (() => void) | undefined;
}

/** What was said on one day, topic by topic. */
function Day({ day, entries, onSay }: DayProps) {
  const t = useT();
  // Month gives Day the date as its key, so another day starts folded again.
  const [all, showAll] = useState(false);
  // The entries come newest first and the filter keeps that order, so the newest run is the first
  // card.
  const topics = groupByTopic(entries.filter(({ at }) => dayKeyOf(at) === day));
  const shown = all ? topics : topics.slice(0, FIRST_TOPICS);
  const isToday = day === dayStr(0);
  if (topics.length === 0) {
    return (
      <View style={styles.empty}>
        <Text style={textStyles.text}>
          {t(isToday ? 'chat.cal.todayEmpty' : 'chat.cal.emptyDay')}
        </Text>
        {isToday && onSay && (
          <Button variant="secondary" label={t('chat.cal.say')} onPress={onSay} />
        )}
      </View>
    );
  }
  return (
    <>
      {shown.map(({ key, title, items }) => (
        <Card key={key}>
          <Text numberOfLines={1} accessibilityRole="header" style={styles.topic}>
            {title}
          </Text>
          {items.map((entry) => (
            <Turn key={entry.id} entry={entry} />
          ))}
        </Card>
      ))}
      {shown.length < topics.length && (
        <Button
          variant="ghost"
          label={fill(t('chat.cal.moreTopics'), { n: topics.length - shown.length })}
          onPress={() => showAll(true)}
        />
      )}
    </>
  );
}

const styles = themedStyles((t) => ({
  empty: { alignItems: 'flex-start', gap: t.space.sm },
  topic: { fontSize: t.font.md, fontWeight: t.weight.semibold, color: t.text },
}));
