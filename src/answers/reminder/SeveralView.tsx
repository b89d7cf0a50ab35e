/*
 * Lists the reminders that were understood from one sentence and offers to store them all or to
 * leave. Nothing can be edited here: the rows are read from `card.items`, and `CardFoot` gets the
 * same card to carry out the saving.
 */
import { Text, View } from 'react-native';
import { splitDateTime } from '../../core/dates';
import { dayText } from '../../i18n/days';
import { fill, useT } from '../../i18n/i18n';
import { repeatInWords } from '../../reminders/repeatText';
import { IcHeader } from '../kit/IcHeader';
import { CardFoot } from './CardFoot';
import { RingNote } from './RingNote';
import { styles } from './styles';
import type { ReminderCard } from './useReminderCard';

/** Several reminders of one sentence, stored together. */
export function SeveralView({ card, onCancel }: { card: ReminderCard; onCancel: () => void }) {
  const t = useT();
  return (
    <>
      <IcHeader icon="taskCalendar">{t('cf.reminder.header')}</IcHeader>
      <Text style={styles.title}>{fill(t('cf.reminder.several'), { n: card.items.length })}</Text>
      <Text style={styles.note}>{t('cf.reminder.multiSub')}</Text>
      <View style={styles.rows}>
        {card.items.map(({ title, remindAt, recurRule }, index) => {
          // An item without a readable time gets two empty strings instead of failing. A repeating
          // one shows its rule in place of the date but keeps its time, and `trim` removes the
          // blank left over where there is no time.
          const { date = '', hhmm = '' } = splitDateTime(remindAt) ?? {};
          const when = recurRule ? repeatInWords(recurRule) : dayText(date);
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
            <Text key={index} numberOfLines={2} style={styles.text}>
              {`${when} ${hhmm}`.trim()} · {title}
            </Text>
          );
        })}
      </View>
      <RingNote />
      <CardFoot
        card={card}
        leave={t('cf.reminder.cancel')}
        onLeave={onCancel}
        save={t('cf.reminder.saveMulti')}
      />
    </>
  );
}
