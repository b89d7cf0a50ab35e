/*
 * Lists reminders so that one tap tells which of them is done, without storing anything itself.
 * The parent passes in the list, the errors and the id being marked; a tap goes back to it through
 * onFinish, and a busyId other than null locks the rows and the cancel button. A spinner shows
 * until the list arrives or fails. An empty list replaces the rows with an explanation and ways to
 * go on.
 */
import { ActivityIndicator, Text, View } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { money } from '../../core/money';
import { messageOf } from '../../core/net/apiError';
import { fill, useT } from '../../i18n/i18n';
import { monthDayTime } from '../../reminders/monthDayTime';
import { titleOf } from '../../reminders/whose';
import { PressableScale } from '../../ui/kit/PressableScale';
import { tokens } from '../../ui/theme/tokens';
import { CardLine } from '../kit/AnswerCard';
import type { CardIp } from '../kit/cardIp';
import { IcAct } from '../kit/IcAct';
import { IcBadge } from '../kit/IcBadge';
import { PemmoEmpty } from '../kit/PemmoEmpty';
import { styles } from './styles';

interface DoneListProps {
  /**
   * Quoted above the list and in the text for an empty list; null or empty picks the general
   * wording.
   */
  hint: string | null;
  /** Missing until they are read. */
  reminders: readonly Reminder[] | undefined;
  /** Why they couldn't be read. */
  failure: Error | undefined;
  /** Why none could be marked. */
  error: string;
  /** The one that is being marked. */
  busyId: number | null;
  /**
   * Its state is used only by the empty view, while its line closes the card in every case.
   */
  mascot: CardIp;
  onFinish: (reminder: Reminder) => void;
  onCancel: () => void;
  /**
   * Without it an empty list offers only the way back through onCancel.
   */
  onGoRemind?: () => void;
}

/** The reminders that may be meant; a tap marks one done. */
export function DoneList(props: DoneListProps) {
  const { hint, reminders, failure, busyId, mascot, onCancel, onGoRemind } = props;
  const t = useT();
  // A failed marking takes precedence over a failed read: only an empty props.error lets the
  // failure through, and without a failure nothing is shown.
  const error = props.error || (failure && messageOf(failure, t('cf.reminderDone.loadFailed')));
  // An undefined list is not an empty one. The last block tests !== 0 rather than > 0, because
  // undefined !== 0 holds: the cancel button is there while the list loads and after a failed
  // read, when there are no rows to map. With > 0 the user would have no button in those two
  // cases.
  return (
    <>
      <Text style={styles.note}>
        {hint
          ? t('cf.reminderDone.hintPrefix') + hint + t('cf.reminderDone.hintSuffix')
          : t('cf.reminderDone.pickOne')}
      </Text>
      {error ? (
        <Text accessibilityLiveRegion="polite" style={styles.error}>
          {error}
        </Text>
      ) : null}
      {!reminders && !failure && <ActivityIndicator color={tokens.primary} />}
      {reminders?.length === 0 && (
        <>
          <PemmoEmpty
            text={
              hint ? fill(t('cf.reminderDone.empty2'), { x: hint }) : t('cf.reminderDone.empty')
            }
            state={mascot.state}
          />
          <Text style={styles.note}>{t('cf.reminderDone.emptyTip2')}</Text>
          <View style={styles.actions}>
            <IcAct variant="sec" onPress={onCancel}>
              {t('cf.reminderDone.retrySay')}
            </IcAct>
            {onGoRemind && (
              <IcAct variant="pri" onPress={onGoRemind}>
                {t('cf.reminderDone.goRemind')}
              </IcAct>
            )}
          </View>
        </>
      )}
      {reminders?.length !== 0 && (
        <>
          <View style={styles.choices}>
            {reminders?.map((reminder) => (
              <DoneRow
                key={reminder.id}
                reminder={reminder}
                busy={reminder.id === busyId}
                disabled={busyId !== null}
                onPress={() => props.onFinish(reminder)}
              />
            ))}
          </View>
          <View style={styles.actions}>
            <IcAct variant="sec" disabled={busyId !== null} onPress={onCancel}>
              {t('cf.reminderDone.cancel')}
            </IcAct>
          </View>
          <Text style={styles.note}>{t('cf.reminderDone.cancelNote')}</Text>
        </>
      )}
      <CardLine>{mascot.line}</CardLine>
    </>
  );
}

interface DoneRowProps {
  reminder: Reminder;
  busy: boolean;
  /**
   * True for all rows while one is being marked, whereas busy is true only for that one.
   */
  disabled: boolean;
  onPress: () => void;
}

function DoneRow({ reminder, busy, disabled, onPress }: DoneRowProps) {
  const t = useT();
  // The spoken label is built from the bare title, the visible line from titleOf.
  const { title, remind_at, overdue, amount } = reminder;
  // Number() makes 0 of null and NaN of undefined or unreadable text, and neither is above 0. So
  // '35.5' shows as a sum, while '0' or a missing amount shows the invitation to tap.
  const offer = Number(amount) > 0 ? money(Number(amount)) : t('cf.reminderDone.tapToDone');
  return (
    <PressableScale
      accessibilityLabel={t('cf.reminderDone.markPrefix') + title + t('cf.reminderDone.markSuffix')}
      accessibilityState={{ disabled, busy }}
      disabled={disabled}
      onPress={onPress}
      style={styles.choice}
    >
      <View style={styles.choiceTexts}>
        <Text numberOfLines={1} style={styles.text}>
          {titleOf(reminder)}
        </Text>
        <View style={styles.choiceFacts}>
          <Text style={styles.figures}>{monthDayTime(remind_at) || t('ms.rem.noTime')}</Text>
          {overdue && <IcBadge tone="warn">{t('cf.reminderDone.overdueBadge')}</IcBadge>}
        </View>
      </View>
      <Text style={styles.note}>{busy ? t('cf.reminderDone.doing') : offer}</Text>
    </PressableScale>
  );
}
