/*
 * Builds the store and the shared functions of one talk, then hands the same object to each part,
 * so that all of them see one state. Parts change it through `store.setState`, which is wrapped
 * here to do nothing once the talk has ended. The deadline watcher starts last because it takes
 * `cards` from the object right away.
 */
import { createStore } from 'zustand/vanilla';
import type { WatchedField } from '../../understand/typing/useTypingObserver';
import { stopSpeaking } from '../../understand/voice/speak';
import { createCards } from './cards/cards';
import { watchDeadlines } from './cards/deadlines';
import type { Chat, ChatHost, ChatState } from './chat';
import { createVoice } from './input/voice';
import { createOpening } from './opening';
import { createPhotos } from './photos/photos';
import { createTopics } from './topics';
import { createTurns } from './turn/turns';

const AT_START: ChatState = {
  messages: [],
  restored: false,
  history: [],
  busy: false,
  turn: 0,
  streamed: null,
  acting: null,
  lastReminder: null,
  topic: null,
  topics: [],
  draft: '',
  tip: '',
  readingPhoto: false,
  speaks: false,
  recording: false,
  votes: {},
  closedSuggestion: null,
  proactive: null,
};

const TIP_MS = 3_500;
/** The last two exchanges. */
const MOST_REMEMBERED = 4;

/**
 * Shared by all talks while the program runs, so ids such as `user-7` do not repeat when a screen
 * is mounted again.
 */
let said = 0;

/** A new talk and the function that ends it. */
export function createChat(host: ChatHost, typing: WatchedField): [Chat, end: () => void] {
  const life = new AbortController();
  const store = createStore<ChatState>(() => AT_START);
  const { setState } = store;
  // Answers and timers may still arrive after the end; their changes are dropped here, so callers
  // need no check. Only the change is passed on, not zustand's replace flag.
  store.setState = (change: Parameters<typeof setState>[0]) => {
    if (!life.signal.aborted) setState(change);
  };
  let hiding: ReturnType<typeof setTimeout> | undefined;

  const base: Omit<Chat, 'turns' | 'cards' | 'photos' | 'voice' | 'topics' | 'opening'> = {
    store,
    host,
    typing,
    lifetime: life.signal,
    say(message) {
      if (message.role === 'user') void stopSpeaking();
      said += 1;
      const id = `${message.role}-${said}`;
      store.setState(({ messages }) => ({
        messages: [...messages, { ...message, id, at: Date.now() }],
      }));
      return id;
    },
    change(id, update) {
      store.setState(({ messages }) => ({
        messages: messages.map((message) => (message.id === id ? update(message) : message)),
      }));
    },
    tell(tip) {
      // Without this the timer of an older tip would hide a newer one: a tip shown 3 s after
      // another would vanish after half a second.
      clearTimeout(hiding);
      store.setState({ tip });
      hiding = setTimeout(() => store.setState({ tip: '' }), TIP_MS);
    },
    remember(...turns) {
      store.setState(({ history }) => ({
        history: [...history, ...turns].slice(-MOST_REMEMBERED),
      }));
    },
  };
  // The parts get the chat before it has them all; they reach for each other only when called.
  const chat = base as Chat;
  Object.assign(chat, {
    turns: createTurns(chat),
    cards: createCards(chat),
    photos: createPhotos(chat),
    voice: createVoice(chat),
    topics: createTopics(chat),
    opening: createOpening(chat),
  });
  watchDeadlines(chat);
  return [chat, () => life.abort()];
}
