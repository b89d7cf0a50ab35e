import { View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { Button } from '../../../ui/kit/Button';
import { useChat, useChatState } from '../ChatContext';
import { lineBefore } from '../cards/act';

/** Leads to the home page with the line that a reply belongs to, so that nobody has to say it again. */
export function HomeLink({ id, line }: { id: string; line: true | string }) {
  const t = useT();
  const { exits } = useChat();
  const said = useChatState(({ messages }) => lineBefore(messages, id));
  return (
    <View style={{ alignSelf: 'flex-start' }}>
      <Button
        size="sm"
        label={t('chat.page.goHome')}
        onPress={() => exits.onSayAtHome(line === true ? said : line)}
      />
    </View>
  );
}
