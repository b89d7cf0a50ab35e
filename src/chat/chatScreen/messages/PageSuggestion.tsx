import { Text, View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { Button } from '../../../ui/kit/Button';
import { Card } from '../../../ui/page/Card';
import { themedStyles } from '../../../ui/theme/tokens';
import { suggestNavFromChat } from '../../../understand/navEntries';
import { useChat, useChatState } from '../ChatContext';
import { lineBefore } from '../cards/act';

/** Offers the page that the user's last line seems to ask for. */
export function PageSuggestion({ id }: { id: string }) {
  const t = useT();
  const { store, exits } = useChat();
  const line = useChatState(({ messages }) => lineBefore(messages, id));
  const closed = useChatState((state) => state.closedSuggestion === id);
  const entry = suggestNavFromChat(line);
  if (!entry || closed) return null;
  return (
    <Card padding="sm" style={styles.card}>
      <Text style={styles.title}>{entry.title}</Text>
      <View style={styles.buttons}>
        <Button size="sm" label={t('pg.peek.open')} onPress={() => exits.onNavigate(entry)} />
        <Button
          size="sm"
          variant="ghost"
          label={t('pg.peek.close')}
          onPress={() => store.setState({ closedSuggestion: id })}
        />
      </View>
    </Card>
  );
}

const styles = themedStyles((t) => ({
  card: { alignSelf: 'flex-start', gap: t.space.sm },
  title: { fontSize: t.font.md, fontWeight: t.weight.medium, color: t.text },
  buttons: { flexDirection: 'row', gap: t.space.sm },
}));
