/*
 * Puts a read-aloud button under an answer and, when the message is marked cloud, an up and a down
 * vote beside it. Reading goes straight to speakNow and keeps nothing here. Votes live in the
 * chat's store under the message id, so a row that is drawn anew still shows the choice.
 */
import { Text, View } from 'react-native';
import { feedback } from '../../../core/feedback';
import { useT } from '../../../i18n/i18n';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { useTheme } from '../../../ui/theme/ThemeProvider';
import { themedStyles } from '../../../ui/theme/tokens';
import { speakNow } from '../../../understand/voice/speak';
import { useChat, useChatState } from '../ChatContext';
import type { ChatMessage } from '../chat';

/** What can be done with her last answer: have it read aloud and, if it was the server's, judge it. */
export function AnswerRow({ id, text, cloud }: ChatMessage) {
  return (
    <View style={styles.row}>
      <ReadAloud text={text} />
      {cloud && <Votes id={id} />}
    </View>
  );
}

function ReadAloud({ text }: { text: string }) {
  const t = useT();
  const { tokens } = useTheme();
  const { tell } = useChat();

  // The tap is felt before the speech is tried; a falsy result from speakNow becomes a tip through
  // tell, so the press doesn't go unanswered.
  async function read() {
    feedback('tap');
    if (!(await speakNow(text))) tell(t('chat.noVoice'));
  }

  return (
    <PressableScale hitSlop={8} onPress={read} style={styles.vote}>
      <Text style={[styles.text, { color: tokens.textSub }]}>{t('chat.speak')}</Text>
    </PressableScale>
  );
}

function Votes({ id }: { id: string }) {
  const t = useT();
  const { palette, tokens } = useTheme();
  const { opening } = useChat();
  // Undefined until a vote is cast. voteSat writes the vote before it sends it, so both buttons
  // lock at the first press; if sending fails it removes the entry, and they can be pressed again.
  const given = useChatState((state) => state.votes[id]);
  return (
    <>
      {(['up', 'down'] as const).map((vote) => (
        <PressableScale
          key={vote}
          accessibilityState={{ selected: vote === given, disabled: given !== undefined }}
          disabled={given !== undefined}
          hitSlop={8}
          onPress={() => opening.voteSat(id, vote)}
          style={styles.vote}
        >
          <Text style={[styles.text, { color: vote === given ? palette.primary : tokens.textSub }]}>
            {(vote === given ? '✓ ' : '') + t(`chat.sat.${vote}`)}
          </Text>
        </PressableScale>
      ))}
    </>
  );
}

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', gap: t.space.lg },
  vote: { minHeight: 28, justifyContent: 'center' },
  text: { fontSize: t.font.sm },
}));
