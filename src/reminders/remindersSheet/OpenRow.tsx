/*
 * Draws one open reminder: title and amount, then time, owner, repetition and state, then remark
 * and hint, and below them the buttons. Everything shown is derived from the reminder on each
 * render. Besides last, the props go on to ActionArea untouched, so busy, running and deleting
 * take effect there and not in this row.
 */
import { Text, View } from 'react-native';
import { dayDiff, splitDateTime } from '../../core/dates';
import { money } from '../../core/money';
import { useT } from '../../i18n/i18n';
import { textStyles } from '../../ui/listing/textStyles';
import { amountOf } from '../amountOf';
import { askedEntry } from '../changes';
import { monthDayTime } from '../monthDayTime';
import { repeatText } from '../repeatText';
import { ActionArea, type ActionAreaProps } from '../rowActions/ActionArea';
import { whoseText } from '../whose';
import { styles } from './styles';

const WORDS = { finish: 'ms.rem.doneBtn', delete: 'ms.rem.deleteConfirm' };

/**
 * The words are left out because the row supplies its own.
 */
interface OpenRowProps extends Omit<ActionAreaProps, 'words'> {
  last: boolean;
}

export function OpenRow({ last, ...area }: OpenRowProps) {
  const t = useT();
  const { reminder } = area;
  const amount = amountOf(reminder);
  // Tested against null, because askedEntry gives null when no entry waits for a word.
  const asks = askedEntry(reminder) !== null;
  const repeat = repeatText(reminder.recur_rule);
  const whose = whoseText(reminder);
  // A waiting entry goes before an overdue time, in the same order as groupsOf uses. A reminder
  // that is both gets the confirm tag, without the overdue colour.
  const tag = asks ? 'ms.rem.groupConfirm' : reminder.overdue ? 'ms.rem.overdueHead' : null;
  return (
    <View style={[styles.row, !last && styles.divided]}>
      <View style={styles.line}>
        <Text style={styles.title}>{reminder.title}</Text>
        {amount !== null && <Text style={styles.amount}>{money(amount)}</Text>}
      </View>
      <View style={styles.facts}>
        <Text style={styles.time}>{momentOf(reminder.remind_at) ?? t('ms.rem.noTime')}</Text>
        {whose && <Text style={styles.tag}>{whose}</Text>}
        {repeat && <Text style={textStyles.text}>{t('ms.rem.recurPrefix') + repeat}</Text>}
        {tag && <Text style={[styles.tag, !asks && styles.overdue]}>{t(tag)}</Text>}
      </View>
      {reminder.remark ? <Text style={textStyles.text}>{reminder.remark}</Text> : null}
      {asks && <Text style={textStyles.text}>{t('ms.rem.confirmHint')}</Text>}
      <ActionArea {...area} words={WORDS} />
    </View>
  );
}

/** The time of day, with the day in front unless that is today. */
function momentOf(time: string | null): string | null {
  const parts = splitDateTime(time);
  // A time that is missing or can't be split gives null, and the row then says that there is no
  // time.
  if (!parts) return null;
  return dayDiff(parts.date) === 0 ? parts.hhmm : monthDayTime(time);
}
