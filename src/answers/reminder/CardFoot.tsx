/*
 * Renders the bottom of a reminder card: a hint about the home screen for timed reminders, the
 * card's error text, and the buttons to leave and to store. Its state comes from the card, and
 * while that is busy both buttons are disabled, so a second tap can neither save again nor leave
 * midway.
 */
import { Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { missesHomeScreen } from '../../platform/localNotify';
import { IcAct } from '../kit/IcAct';
import { styles } from './styles';
import type { ReminderCard } from './useReminderCard';

interface CardFootProps {
  card: ReminderCard;
  /** Names the button that leaves the view. */
  leave: string;
  /**
   * Isn't called while the card is busy, as its button is disabled then.
   */
  onLeave: () => void;
  /** Names the button that stores everything. */
  save: string;
}

/** What went wrong, and the two ways on. */
export function CardFoot({
  card: { form, busy, error, save: store },
  leave,
  onLeave,
  save,
}: CardFootProps) {
  const t = useT();
  return (
    <>
      {form.timed && missesHomeScreen() && (
        <Text style={styles.note}>{t('cf.reminder.homeScreen')}</Text>
      )}
      {error ? (
        <Text accessibilityLiveRegion="polite" style={styles.error}>
          {error}
        </Text>
      ) : null}
      <View style={styles.actions}>
        <IcAct variant="sec" disabled={busy} onPress={onLeave}>
          {leave}
        </IcAct>
        <IcAct variant="pri" busy={busy} disabled={busy} onPress={store}>
          {save}
        </IcAct>
      </View>
    </>
  );
}
