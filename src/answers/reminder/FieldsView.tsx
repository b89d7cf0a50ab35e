/*
 * Shows a reminder's day, time, repetition and person as controls that can be changed. The view
 * holds no draft of its own: its controls read the card's form and report through card.change, so
 * a choice is in the card at once, before save is pressed. The warning about a past moment and the
 * note on the day are drawn from the same card and follow each change.
 */
import { Text, View } from 'react-native';
import type { FamilyMember } from '../../../contract/people';
import { isFutureDateTime } from '../../core/dates';
import { MemberChips } from '../../family/MemberChips';
import { dayText } from '../../i18n/days';
import { useT } from '../../i18n/i18n';
import { FieldGroup } from '../../ledger/entryForm/FieldGroup';
import { styles as fields } from '../../ledger/entryForm/styles';
import { ComingDayChips } from '../../reminders/whenForm/ComingDayChips';
import { TimeChips } from '../../reminders/whenForm/TimeChips';
import { IcHeader } from '../kit/IcHeader';
import { CardFoot } from './CardFoot';
import { DayNote } from './DayNote';
import { RepeatField } from './RepeatField';
import { momentOf } from './reminderForm';
import { styles } from './styles';
import type { ReminderCard } from './useReminderCard';

interface FieldsViewProps {
  card: ReminderCard;
  members: readonly FamilyMember[];
  onBack: () => void;
}

/** When the reminder comes, how often and for whom, open to change. */
export function FieldsView({ card, members, onBack }: FieldsViewProps) {
  const t = useT();
  const { form, change, busy } = card;
  // Day and time are kept apart and joined by momentOf for each time offered, so the day decides
  // which times count as past. At 15:00, 09:00 is past for today but open for tomorrow. Choosing
  // another day leaves the time as it was, which is why the chosen moment can become past and
  // card.isPast has its own warning.
  const { day, time } = form;
  return (
    <>
      <IcHeader icon="taskCalendar">{t('cf.reminder.header')}</IcHeader>
      <View style={styles.fields}>
        <FieldGroup
          title={t('cf.reminder.whichDay')}
          aside={<Text style={fields.note}>{`${dayText(day)} ${time}`}</Text>}
        >
          <View style={fields.chips}>
            <ComingDayChips
              day={day}
              otherLabel={t('cf.common.otherDate')}
              disabled={busy}
              onChange={(chosen) => change({ day: chosen })}
            />
          </View>
        </FieldGroup>
        <FieldGroup title={t('cf.reminder.whatTime')}>
          <View style={fields.chips}>
            <TimeChips
              time={time}
              isPast={(option) => !isFutureDateTime(momentOf({ day, time: option }))}
              otherLabel={t('cf.reminder.otherTime')}
              disabled={busy}
              onChange={(chosen) => change({ time: chosen })}
            />
          </View>
          {card.isPast && <Text style={styles.warning}>{t('cf.reminder.pastHint')}</Text>}
          <DayNote card={card} inFull />
        </FieldGroup>
        <RepeatField card={card} />
        <WhoField card={card} members={members} />
      </View>
      <CardFoot
        card={card}
        leave={t('cf.common.back')}
        onLeave={onBack}
        save={t('cf.common.save')}
      />
    </>
  );
}

/** Who is to see to it, when there is a choice. */
function WhoField({ card, members }: Pick<FieldsViewProps, 'card' | 'members'>) {
  const t = useT();
  const { form, change, busy } = card;
  // Holds for an empty list too, so the field is hidden when the user is the only member and when
  // there are no members at all.
  if (members.every(({ isSelf }) => isSelf)) return null;
  // The form stores null for the user, but the chips work with real ids, so both directions are
  // translated here. If the user's id is 7, null shows chip 7 as chosen, a tap on 7 stores null
  // again, and a tap on 9 stores 9.
  const self = members.find(({ isSelf }) => isSelf);
  return (
    <FieldGroup title={t('cf.reminder.whoDoes')}>
      <View style={fields.chips}>
        <MemberChips
          members={members}
          chosen={form.assigneeId ?? self?.user_id ?? null}
          me={t('cf.reminder.me')}
          disabled={busy}
          onPick={(id) => change({ assigneeId: id === self?.user_id ? null : id })}
        />
      </View>
    </FieldGroup>
  );
}
