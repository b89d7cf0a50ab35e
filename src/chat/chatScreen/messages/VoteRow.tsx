/*
 * Shows an up and a down button for one answer and passes the choice to opening.voteSat. The vote
 * is read from the chat's store by message id, so the row keeps no state of its own.
 */
import { Text, View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { useTheme } from '../../../ui/theme/ThemeProvider';
import { themedStyles } from '../../../ui/theme/tokens';
import { useChat, useChatState } from '../ChatContext';

/** Asks whether the last answer was of use. */
export function VoteRow({ id }: { id: string }) {
  const t = useT();
  const { palette, tokens } = useTheme();
  const { opening } = useChat();
  // Any vote disables both buttons, so the choice can't be switched. voteSat stores it before the
  // server has replied and takes it out again on failure, which makes given undefined and frees
  // the buttons for another try.
  const given = useChatState((state) => state.votes[id]);
  return (
    <View style={styles.row}>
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
    </View>
  );
}

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', gap: t.space.lg },
  vote: { minHeight: 28, justifyContent: 'center' },
  text: { fontSize: t.font.sm },
}));
