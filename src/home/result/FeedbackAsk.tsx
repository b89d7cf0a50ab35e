/*
 * Shows the line in quotation marks with two ways out: send it, or put the question off. Sending
 * runs through useWrites, whose busy flag disables both buttons meanwhile and whose note appears
 * above them when it isn't empty. Both ways end by closing the result.
 */
import { Text, View } from 'react-native';
import { submitFeedback } from '../../account/feedback/service';
import { cardStyles } from '../../answers/kit/cardStyles';
import { IcAct } from '../../answers/kit/IcAct';
import { useWrites } from '../../core/net/useWrites';
import { useT } from '../../i18n/i18n';
import { themedStyles } from '../../ui/theme/tokens';
import { snoozeFeedbackAsk } from '../../understand/feedbackAsk';
import { useShell } from '../shell/ShellContext';
import { LineCard } from './LineCard';

/** Offers to send a line to the makers of the app. */
export function FeedbackAsk({ line }: { line: string }) {
  const t = useT();
  const { result, layers, onUnauthorized } = useShell();
  const { busy, note, write } = useWrites({ onUnauthorized });

  const save = () =>
    write(async () => {
      // When this fails, the toast and the close are skipped, so the card stays and the line can
      // be sent again.
      await submitFeedback(line);
      layers.showHomeToast(t('chat.fbAsk.saved'));
      result.close();
    }, t('chat.fbAsk.failed'));

  function later() {
    // Not awaited, so the card closes without waiting for it.
    void snoozeFeedbackAsk();
    result.close();
  }

  return (
    <LineCard title={t('chat.fbAsk.title')} line={`“${line}”`} note={t('chat.fbAsk.hint')}>
      {note !== '' && (
        <Text accessibilityLiveRegion="polite" style={styles.error}>
          {note}
        </Text>
      )}
      <View style={cardStyles.actions}>
        <IcAct variant="sec" disabled={busy} onPress={later}>
          {t('chat.fbAsk.later')}
        </IcAct>
        <IcAct variant="pri" disabled={busy} onPress={save}>
          {busy ? '…' : t('chat.fbAsk.save')}
        </IcAct>
      </View>
    </LineCard>
  );
}

const styles = themedStyles((t) => ({
  error: { fontSize: t.font.base, color: t.expense },
}));
