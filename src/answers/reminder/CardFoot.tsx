import { Text, View } from 'react-native';
import { IcAct } from '../kit/IcAct';
import { styles } from './styles';
import type { ReminderCard } from './useReminderCard';

interface CardFootProps {
  card: ReminderCard;
  /** Names the button that leaves the view. */
  leave: string;
  onLeave: () => void;
  /** Names the button that stores everything. */
  save: string;
}

/** What went wrong, and the two ways on. */
export function CardFoot({
  card: { busy, error, save: store },
  leave,
  onLeave,
  save,
}: CardFootProps) {
  return (
    <>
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
