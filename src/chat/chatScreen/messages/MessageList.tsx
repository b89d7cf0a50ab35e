/*
 * Turns the store's messages into list items and hands them to LongList, with the welcome as head
 * and ListFoot as foot. Each item carries what a row can't know by itself: whether a new day
 * begins with it and whether it is the newest. The items are worked out again when the messages
 * change, not when a tip or streamed text does.
 */
import { type ReactElement, useCallback, useMemo } from 'react';
import { FADE } from '../../../ui/kit/fadedEdges';
import { LongList } from '../../../ui/kit/LongList';
import { themedStyles } from '../../../ui/theme/tokens';
import { dayLabel } from '../../log/days';
import { useChatState } from '../ChatContext';
import type { ChatMessage } from '../chat';
import { EmptyTalk } from './EmptyTalk';
import { ListFoot } from './ListFoot';
import { MessageRow } from './MessageRow';

interface Item {
  message: ChatMessage;
  /** The day, over the first message of it. */
  day: string | null;
  last: boolean;
}

/**
 * Message ids must be unique within the talk, as they identify the rows.
 */
const keyOf = ({ message }: Item) => message.id;

interface MessageListProps {
  intimacyScore: number;
  /** The user takes up what she said on her own. */
  onContinue: () => void;
}

/** The talk, which begins at its end. */
export function MessageList({ intimacyScore, onContinue }: MessageListProps) {
  const messages = useChatState((state) => state.messages);
  // Waits for restored, so the welcome doesn't flash up while an earlier talk is still being
  // loaded.
  const empty = useChatState((state) => state.restored && state.messages.length === 0);
  // Not drawn here: it goes into the list's subject, which therefore changes with a new tip as
  // well as with a new message.
  const tip = useChatState((state) => state.tip);
  const items = useMemo(() => itemsOf(messages), [messages]);
  // Spreads the item so that the memo of MessageRow compares message, day and last one by one.
  // itemsOf makes new item objects each time, and passing them whole would redraw each row.
  const draw = useCallback(
    (item: Item): ReactElement => <MessageRow {...item} intimacyScore={intimacyScore} />,
    [intimacyScore],
  );
  return (
    <LongList
      fromEnd
      items={items}
      subject={`${messages.at(-1)?.id} ${tip}`}
      keyOf={keyOf}
      draw={draw}
      head={empty ? <EmptyTalk /> : undefined}
      foot={<ListFoot onContinue={onContinue} />}
      contentStyle={styles.content}
    />
  );
}

/**
 * Compares each label with the one before it: labels A, A, B give the days A, null, B. This relies
 * on the messages being in order of time; a day that came back later would get its label again.
 */
function itemsOf(messages: readonly ChatMessage[]): Item[] {
  let before = '';
  return messages.map((message, index) => {
    const label = dayLabel(message.at);
    const day = label === before ? null : label;
    before = label;
    return { message, day, last: index === messages.length - 1 };
  });
}

const styles = themedStyles((t) => ({
  content: {
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    paddingHorizontal: t.space.lg,
    paddingTop: t.space.md,
    paddingBottom: FADE,
  },
}));
