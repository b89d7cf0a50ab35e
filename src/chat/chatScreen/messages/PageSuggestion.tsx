import { PagePeekCard } from '../../../answers/peek/PagePeekCard';
import { suggestNavFromChat } from '../../../understand/navEntries';
import { useChat, useChatState } from '../ChatContext';
import { lineBefore } from '../cards/act';

/** Offers the page that the user's last line seems to ask for, with what there is to tell of it. */
export function PageSuggestion({ id }: { id: string }) {
  const { store, exits } = useChat();
  const line = useChatState(({ messages }) => lineBefore(messages, id));
  const closed = useChatState((state) => state.closedSuggestion === id);
  const entry = suggestNavFromChat(line);
  if (!entry || closed) return null;
  return (
    <PagePeekCard
      entry={entry}
      onOpen={() => exits.onNavigate(entry)}
      onClose={() => store.setState({ closedSuggestion: id })}
      onUnauthorized={exits.onUnauthorized}
    />
  );
}
