/*
 * Puts a reminder into one sentence, with notes, a link for editing and the closing buttons below
 * it. Most of the wording hangs on form.timed: a timed reminder names its day, time and repetition
 * and gets a note on ringing, an untimed one reads as a mere to-do. Editing and cancelling are
 * left to the parent, while saving goes through CardFoot to the card.
 */
import { Text, View } from 'react-native';
import type { FamilyMember } from '../../../contract/people';
import { money } from '../../core/money';
import { memberName } from '../../family/service';
import { dayText } from '../../i18n/days';
import { t, useT } from '../../i18n/i18n';
import { repeatInWords } from '../../reminders/repeatText';
import { IcHeader } from '../kit/IcHeader';
import { IcLink } from '../kit/IcLink';
import { CardFoot } from './CardFoot';
import { DayNote } from './DayNote';
import { RingNote } from './RingNote';
import { ruleOf } from './reminderForm';
import { styles } from './styles';
import type { ReminderCard } from './useReminderCard';

interface GlanceViewProps {
  card: ReminderCard;
  members: readonly FamilyMember[];
  onCancel: () => void;
  onEdit: () => void;
}

/** The reminder at a glance; one tap sets it. */
export function GlanceView({ card, members, onCancel, onEdit }: GlanceViewProps) {
  // The texts below come from the imported t; the result of the hook isn't used.
  useT();
  const { form, amount, remark, busy } = card;
  const { timed, day, time, assigneeId } = form;
  // Undefined when assigneeId is null, which stands for the user, and also when no member has that
  // id. Both cases read as "you" in the sentence.
  const assignee = members.find(({ user_id }) => user_id === assigneeId);
  // The warning about another repetition shows only while form.repeat is 'none', so it goes away
  // once the user has picked one. The estimate is left out unless the amount is a number above
  // zero.
  return (
    <>
      <IcHeader icon="taskCalendar">{t('cf.reminder.header')}</IcHeader>
      <Text style={styles.title}>{card.title}</Text>
      <Text style={styles.text}>
        {timed && t('cf.reminder.willAt')}
        <Text style={styles.strong}>
          {timed ? `${dayText(day)} ${time}` : t('cf.reminder.todoSummary')}
        </Text>
        {timed && t('cf.reminder.willFor')}
        {assignee ? (
          <Text style={styles.strong}>{memberName(assignee)}</Text>
        ) : (
          t('cf.reminder.you')
        )}
        {' · '}
        <Text numberOfLines={1}>
          {timed ? repeatInWords(ruleOf(form)) : t('cf.reminder.todoNoRepeat')}
        </Text>
        {Number(amount) > 0 && t('cf.reminder.estimatedPrefix') + money(Number(amount))}
      </Text>
      {card.repeatsOtherwise && form.repeat === 'none' && (
        <Text style={styles.warning}>{t('cf.reminder.repeatsOtherwise')}</Text>
      )}
      {remark ? <Text style={styles.note}>{remark}</Text> : null}
      <DayNote card={card} />
      {timed && <RingNote />}
      <View style={styles.links}>
        <IcLink disabled={busy} onPress={onEdit}>
          {t(timed ? 'cf.reminder.editLink' : 'cf.reminder.addTime')}
        </IcLink>
      </View>
      <CardFoot
        card={card}
        leave={t(timed ? 'cf.reminder.cancel' : 'cf.reminder.notThis')}
        onLeave={onCancel}
        save={t(timed ? 'cf.common.save' : 'cf.reminder.saveTodo')}
      />
    </>
  );
}
