/*
 * Shows a heading, the details and a note for an understood sentence, with buttons that depend on
 * whether it waits for the user. If it does, the user can keep or drop it; if not, there is a
 * single button to close the card. Keeping needs no call of its own, because closing the result
 * leaves the pending sentence where it is.
 */
import { Text, View } from 'react-native';
import { IcAct } from '../../answers/kit/IcAct';
import { useT } from '../../i18n/i18n';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { useShell } from '../shell/ShellContext';
import { type ShownResult, waitsForUser } from './result';

interface HeardCardProps {
  shown: ShownResult;
  /** Names its text. */
  what: string;
  /**
   * Each goes on a line of its own; an empty list leaves the text out.
   */
  details: readonly string[];
}

/** Says what was understood of a sentence that has no card of its own yet, and keeps what is to be done. */
export function HeardCard({ shown, what, details }: HeardCardProps) {
  const t = useT();
  const { result, talk } = useShell();
  // Decides the note, the label of the main button and whether there is one to drop the sentence,
  // so these can't contradict each other.
  const kept = waitsForUser(shown.result);

  // The only way out of this card that also gives up the pending sentence. The card closes without
  // waiting for that.
  function drop() {
    void talk.dropPendingSay(shown.pendingSayId);
    result.close();
  }

  return (
    <Card padding="lg" style={styles.card}>
      <View style={styles.head}>
        <PemmoSvg size={32} state="attend" dropShadow={false} />
        <Text accessibilityRole="header" style={styles.title}>
          {t(`home.heard.${what}`)}
        </Text>
      </View>
      {details.length > 0 && <Text style={styles.details}>{details.join('\n')}</Text>}
      {what !== 'help' && (
        <Text style={styles.note}>{t(kept ? 'home.heard.kept' : 'home.heard.unanswered')}</Text>
      )}
      <View style={styles.actions}>
        {kept && (
          <IcAct variant="sec" onPress={drop}>
            {t('home.heard.drop')}
          </IcAct>
        )}
        <IcAct variant="pri" onPress={result.close}>
          {t(kept ? 'home.heard.keep' : 'home.heard.ok')}
        </IcAct>
      </View>
    </Card>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  title: { flex: 1, fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  details: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  note: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
  actions: { flexDirection: 'row', gap: t.space.sm, marginTop: t.space.xs },
}));
