/*
 * Asks for the one part of a reminder that slot names and hands the answer to the matching
 * callback, with what is known already above the question. Chips answer with a single tap. Only
 * the text for 'what' is held here until the user sends it with the button or the keyboard. The
 * card doesn't move on by itself: the parent has to pass the next slot, which TurningCard gets as
 * its view.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { FamilyMember } from '../../../contract/people';
import { isFutureDateTime } from '../../core/dates';
import { MemberChips } from '../../family/MemberChips';
import { dayText } from '../../i18n/days';
import { useT } from '../../i18n/i18n';
import { styles as fields } from '../../ledger/entryForm/styles';
import { ComingDayChips } from '../../reminders/whenForm/ComingDayChips';
import { TimeChips } from '../../reminders/whenForm/TimeChips';
import { Chip } from '../../ui/kit/Chip';
import { FormField } from '../../ui/kit/FormField';
import { IcAct } from '../kit/IcAct';
import { IcHeader } from '../kit/IcHeader';
import { TurningCard } from '../kit/TurningCard';
import { styles } from './styles';

/** What a reminder still lacks. */
export type ReminderSlot = 'what' | 'date' | 'time' | 'who';

interface ReminderAskCardProps {
  title: string;
  slot: ReminderSlot;
  /** What is known already, empty where it isn't. */
  date: string;
  hhmm: string;
  /**
   * Read only for the slot 'who'; when left out it counts as an empty list.
   */
  members?: readonly FamilyMember[];
  /**
   * Gets the text trimmed, and isn't called for an empty one.
   */
  onTellWhat: (title: string) => void;
  onPickDate: (day: string) => void;
  /** It is only to be noted. */
  onPickNoDate: () => void;
  onPickTime: (time: string) => void;
  /** Null is the user. */
  onPickWho: (userId: number | null) => void;
  onCancel: () => void;
}

/**
 * Looked up by slot without a fallback, so a new slot needs a question here as well as its own
 * controls below.
 */
const QUESTIONS = {
  what: 'ms.rask.askWhat',
  date: 'ms.rask.askDate',
  time: 'ms.rask.askTime',
  who: 'ms.rask.askWho',
};

/** Asks for one thing that a reminder still lacks. */
export function ReminderAskCard(props: ReminderAskCardProps) {
  const { title, slot, date, hhmm, members = [] } = props;
  const t = useT();
  // Outlasts a change of slot as long as the card stays mounted.
  const [what, setWhat] = useState('');
  // The keyboard can submit an empty field although the button is disabled then, so the text is
  // checked here too. '  pay rent ' is sent as 'pay rent', while blanks alone send nothing.
  const tellWhat = () => what.trim() && props.onTellWhat(what.trim());
  // Empty parts drop out, so a time without a date stands alone, with no separator. When nothing
  // is left, the note below falls back to its other text.
  const known = [dayText(date), hhmm].filter(Boolean).join(' · ');
  // As long as the date is empty no time counts as past, since any hour can still come on a day
  // yet to be chosen. With a date, each time is joined to it and tested as one moment: at noon,
  // 08:00 is past for today but not for tomorrow.
  return (
    <TurningCard view={slot}>
      <IcHeader icon="taskCalendar">{t('ms.rask.header')}</IcHeader>
      <Text style={styles.title}>{title || t('ms.rask.oneThing')}</Text>
      <Text style={styles.note}>
        {known ? t('ms.rask.filledPrefix') + known : t('ms.rask.noTime')}
      </Text>
      <Text style={styles.text}>{t(QUESTIONS[slot])}</Text>
      {slot === 'what' && (
        <FormField
          accessibilityLabel={t('ms.rask.askWhat')}
          autoFocus
          onChangeText={setWhat}
          onSubmitEditing={tellWhat}
          placeholder={t('ms.rask.whatPlaceholder')}
          value={what}
        />
      )}
      <View style={fields.chips}>
        {slot === 'date' && (
          <>
            <ComingDayChips
              day={null}
              otherLabel={t('ms.rask.otherDate')}
              onChange={props.onPickDate}
            />
            <Chip label={t('pg.add.noTimeLine')} onPress={props.onPickNoDate} />
          </>
        )}
        {slot === 'time' && (
          <TimeChips
            time={null}
            isPast={(time) => date !== '' && !isFutureDateTime(`${date} ${time}`)}
            otherLabel={t('ms.rask.otherTime')}
            onChange={props.onPickTime}
          />
        )}
        {slot === 'who' && (
          <>
            <Chip label={t('ms.rask.me')} onPress={() => props.onPickWho(null)} />
            <MemberChips members={members} onPick={props.onPickWho} />
          </>
        )}
      </View>
      <View style={styles.actions}>
        <IcAct variant="sec" onPress={props.onCancel}>
          {t('ms.rask.cancel')}
        </IcAct>
        {slot === 'what' && (
          <IcAct variant="pri" disabled={!what.trim()} onPress={tellWhat}>
            {t('ms.rask.next')}
          </IcAct>
        )}
      </View>
    </TurningCard>
  );
}
