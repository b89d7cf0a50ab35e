/*
 * Puts the chat page together and ties its life to being visible. One chat object is created per
 * mounted screen and shared through the context, along with the ways out of the chat, so the
 * header, messages, input and panels all work on the same talk. Showing the page opens the talk
 * and hiding it stops voice and speech and closes the panels. The screen itself keeps just which
 * panel is open and the reference to the input.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import type { ProactiveItem } from '../../../contract/assistant';
import { useT } from '../../i18n/i18n';
import { Overlay } from '../../ui/kit/Overlay';
import { useTypingObserver } from '../../understand/typing/useTypingObserver';
import { stopSpeaking } from '../../understand/voice/speak';
import { ChatCalendar } from '../log/ChatCalendar';
import { ChatContext, type ChatExits } from './ChatContext';
import { ChatHeader } from './ChatHeader';
import type { ChatHost } from './chat';
import { createChat } from './createChat';
import { InputBar } from './input/InputBar';
import { Heard } from './messages/Heard';
import { MessageList } from './messages/MessageList';
import { TopicPanel } from './TopicPanel';

interface ChatScreenProps extends ChatHost, ChatExits {
  visible: boolean;
  onClose: () => void;
  /** What is talked about at first, in place of what was today. */
  initialTopic?: string;
  /** What she says on her own on the home screen. */
  proactiveIntro?: ProactiveItem;
  /** How well she knows the family, from 0 to 1. */
  intimacyScore?: number;
}

/** The talk with the mascot, over the whole app. */
export function ChatScreen(props: ChatScreenProps) {
  const { visible, onClose, initialTopic, proactiveIntro } = props;
  const { onOpenSource, onNavigate, onSayAtHome, onUnauthorized } = props;
  const t = useT();
  const typing = useTypingObserver('chat', { hint: true });
  // The initializer runs on the first render, so later renders keep the same chat. The second item
  // is its ending, which the effect below runs on unmount.
  const [[chat, end]] = useState(() => createChat(props, typing.field));
  useEffect(() => end, [end]);
  const [topicsOpen, setTopicsOpen] = useState(false);
  const [calendarOpen, setCalendarOpen] = useState(false);
  const input = useRef<TextInput>(null);
  const focusInput = () => input.current?.focus();

  // The cleanup runs on hiding, on unmounting and when the initial topic changes. The component
  // can stay mounted while hidden, so without the two resets a panel would still be open at the
  // next showing.
  useEffect(() => {
    if (!visible) return;
    chat.opening.open(initialTopic);
    return () => {
      chat.voice.cancelHold();
      void stopSpeaking();
      setTopicsOpen(false);
      setCalendarOpen(false);
    };
  }, [visible, initialTopic, chat]);
  // Kept apart from the effect above, so a new intro does not stop speech or close panels. On
  // showing it runs second, after the talk has been opened.
  useEffect(() => {
    if (visible) void chat.opening.showProactive(proactiveIntro);
  }, [visible, proactiveIntro, chat]);

  // A new object here would redraw all readers of the context, so it is rebuilt just when the chat
  // or one of the exits changes.
  const context = useMemo(
    () => ({ ...chat, exits: { onOpenSource, onNavigate, onSayAtHome, onUnauthorized } }),
    [chat, onOpenSource, onNavigate, onSayAtHome, onUnauthorized],
  );
  return (
    <ChatContext value={context}>
      <Overlay side="page" open={visible} onClose={onClose} label={t('chat.page.title')}>
        <View style={styles.page}>
          <ChatHeader
            onBack={onClose}
            onTopics={() => setTopicsOpen(true)}
            onCalendar={() => setCalendarOpen(true)}
          />
          <MessageList intimacyScore={props.intimacyScore ?? 0} onContinue={focusInput} />
          <Heard />
          <InputBar input={input} hint={typing.hint} />
          <TopicPanel visible={topicsOpen} onClose={() => setTopicsOpen(false)} />
          <ChatCalendar
            visible={calendarOpen}
            onClose={() => setCalendarOpen(false)}
            onSay={() => {
              // The calendar is told to close before the input gets the focus, so that typing goes
              // on in the talk.
              setCalendarOpen(false);
              focusInput();
            }}
          />
        </View>
      </Overlay>
    </ChatContext>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
