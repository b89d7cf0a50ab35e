import { Text, View } from 'react-native';
import { submitFeedback } from '../../account/feedback/service';
import { cardStyles } from '../../answers/kit/cardStyles';
import { IcAct } from '../../answers/kit/IcAct';
import { useWrites } from '../../core/net/useWrites';
import { useT } from '../../i18n/i18n';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { snoozeFeedbackAsk } from '../../understand/feedbackAsk';
import { useShell } from '../shell/ShellContext';

/** Offers to send a line to the makers of the app. */
export function FeedbackAsk({ line }: { line: string }) {
  const t = useT();
  const { result, layers, onUnauthorized } = useShell();
  const { busy, note, write } = useWrites({ onUnauthorized });

  const save = () =>
    write(async () => {
      await submitFeedback(line);
      layers.showHomeToast(t('chat.fbAsk.saved'));
      result.close();
    }, t('chat.fbAsk.failed'));

  function later() {
    void snoozeFeedbackAsk();
    result.close();
  }

  return (
    <Card padding="lg" style={styles.card}>
      <View style={styles.head}>
        <PemmoSvg size={32} state="attend" dropShadow={false} />
        <Text accessibilityRole="header" style={styles.title}>
          {t('chat.fbAsk.title')}
        </Text>
      </View>
      <Text style={styles.line}>{`“${line}”`}</Text>
      <Text style={styles.hint}>{t('chat.fbAsk.hint')}</Text>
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
    </Card>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  title: { flex: 1, fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  line: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  hint: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
  error: { fontSize: t.font.base, color: t.expense },
}));
