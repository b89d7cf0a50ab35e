/*
 * Draws the end of the talk from three parts of the store: the proactive item, the streamed text
 * and the busy flag. The proactive bubble stands on its own and may appear together with either of
 * the others. Streamed text takes precedence over busy, so the waiting bubble gives way as soon as
 * there is something to read. That removes Waiting, and its count begins at 0 for the next answer.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { serverText } from '../../../i18n/serverText';
import { Button } from '../../../ui/kit/Button';
import { useTheme } from '../../../ui/theme/ThemeProvider';
import { themedStyles } from '../../../ui/theme/tokens';
import { useChat, useChatState } from '../ChatContext';
import { PemmoBubble } from './Bubble';

/** What comes after all messages: her own first line, and the answer on its way. */
export function ListFoot({ onContinue }: { onContinue: () => void }) {
  const streamed = useChatState((state) => state.streamed);
  const busy = useChatState((state) => state.busy);
  return (
    <View style={styles.foot}>
      <Proactive onContinue={onContinue} />
      {streamed ? (
        <PemmoBubble>
          <Text style={styles.text}>{streamed}</Text>
        </PemmoBubble>
      ) : (
        busy && <Waiting />
      )}
    </View>
  );
}

/** Something that she says on her own. */
function Proactive({ onContinue }: { onContinue: () => void }) {
  const t = useT();
  const { palette } = useTheme();
  const { opening } = useChat();
  const item = useChatState((state) => state.proactive);
  // Must stay below the hooks, since React needs the same hooks in the same order at every
  // drawing.
  if (!item) return null;

  // Answering first clears the item from the store and reports the outcome, so the bubble is
  // already on its way out when onContinue takes over.
  function keep() {
    opening.answerProactive('accepted');
    onContinue();
  }

  return (
    <PemmoBubble uninvited>
      <Text style={[styles.tag, { color: palette.primary }]}>{t('chat.proactive.tag')}</Text>
      <Text style={styles.text}>{serverText(item.body)}</Text>
      <View style={styles.buttons}>
        <Button size="sm" label={`${t('chat.proactive.keep')} ›`} onPress={keep} />
        <Button
          size="sm"
          variant="ghost"
          label={t('chat.proactive.dismiss')}
          onPress={() => opening.answerProactive('rejected')}
        />
      </View>
    </PemmoBubble>
  );
}

const STEP_MS = 500;

/** Stands for the answer until its first words come; the longer that takes, the more she says. */
function Waiting() {
  const t = useT();
  const [waited, setWaited] = useState(0);
  useEffect(() => {
    // The effect runs just once, so the updater form is needed; a plain waited + STEP_MS would
    // keep seeing 0 and stop at 500.
    const timer = setInterval(() => setWaited((ms) => ms + STEP_MS), STEP_MS);
    return () => clearInterval(timer);
  }, []);
  // waited moves in steps of 500, so the first text stands at 0 and 500, t1 at 1000 and 1500, t2
  // from 2000 to 3500, and t3 from 4000 on. The limit of 600 thus takes effect at the 1000 step.
  const text =
    waited < 600
      ? t('chat.page.thinking')
      : t(waited < 2_000 ? 'chat.wait.t1' : waited < 4_000 ? 'chat.wait.t2' : 'chat.wait.t3');
  return (
    <PemmoBubble face="attend" size={40}>
      <Text accessibilityLiveRegion="polite" style={styles.waiting}>
        {text}
      </Text>
      <View style={[styles.bar, { width: 160 }]} />
      <View style={[styles.bar, { width: 108 }]} />
    </PemmoBubble>
  );
}

const styles = themedStyles((t) => ({
  foot: { gap: t.space.md, paddingVertical: 6 },
  text: { fontSize: t.font.md, lineHeight: 23, color: t.text },
  tag: { fontSize: t.font.xs, fontWeight: t.weight.semibold },
  buttons: { flexDirection: 'row', gap: t.space.sm },
  waiting: { fontSize: t.font.base, color: t.textSub },
  bar: { height: 8, maxWidth: '100%', borderRadius: 4, backgroundColor: t.skeleton },
}));
