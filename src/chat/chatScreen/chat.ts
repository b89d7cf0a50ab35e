import type { StoreApi } from 'zustand/vanilla';
import type { ChatCiteCard, ChatTurn, ProactiveItem } from '../../../contract/assistant';
import type { WatchedField } from '../../understand/typing/useTypingObserver';
import type { ChatTopic } from '../log/topics';
import type { ChatAct } from './cards/act';
import type { Cards } from './cards/cards';
import type { Voice } from './input/voice';
import type { Opening } from './opening';
import type { Photos } from './photos/photos';
import type { Topics } from './topics';
import type { Turns } from './turn/turns';

/** One bubble of the talk. */
export interface ChatMessage {
  id: string;
  role: 'user' | 'assistant';
  text: string;
  /** In ms. */
  at: number;
  /** The photo that the user sent. */
  uri?: string;
  /** What she said first today. */
  opening?: true;
  /** She corrects what she said before. */
  correction?: true;
  /** What the reply offers to do. */
  act?: ChatAct;
  /** What became of that. */
  note?: string;
  cards?: ChatCiteCard[];
  /** The server has answered, so the user may say how well. */
  cloud?: boolean;
  /** The reply went by how well she knows the family. */
  psyche?: boolean;
  /** The home page has a card for the line that it answers, or for this one. */
  atHome?: boolean | string;
}

/** The reminder that was set last; a line such as 改成9点 moves it. */
export interface LastReminder {
  id: number;
  title: string;
  remind_at: string | null;
  messageId: string;
}

export interface ChatState {
  /** Oldest first. */
  messages: readonly ChatMessage[];
  /** What was said before is here; until then nobody knows whether the talk is empty. */
  restored: boolean;
  /** The last things said, with what became of the cards, as the server reads them. */
  history: readonly ChatTurn[];
  /** Her answer is on its way, and no other line may be sent. */
  busy: boolean;
  /** Rises with each turn and each change of topic; what belongs to an older one shows no more. */
  turn: number;
  /** What is typed out of the answer that arrives; null while none does. */
  streamed: string | null;
  /** The message whose card is being carried out. */
  acting: string | null;
  lastReminder: LastReminder | null;
  topic: string | null;
  /** With those put away. */
  topics: readonly ChatTopic[];
  /** The line that the user is typing. */
  draft: string;
  /** A short line under the talk. */
  tip: string;
  readingPhoto: boolean;
  /** The user would rather speak than type. */
  speaks: boolean;
  /** What the user says is being recorded. */
  recording: boolean;
  votes: Readonly<Record<string, 'up' | 'down'>>;
  /** The message under which the user wants to see no page. */
  closedSuggestion: string | null;
  /** What she says on her own. */
  proactive: ProactiveItem | null;
}

/** What the chat tells whoever shows it. */
export interface ChatHost {
  /** Something was stored. */
  onChanged: () => void;
  onProactiveOutcome: (id: number, outcome: 'accepted' | 'rejected') => void;
}

/**
 * The talk on one mounted chat screen. Its parts reach each other through it and read its state at the
 * moment they need it, because most of what they do goes on after a wait. It goes on while the screen
 * is hidden; once the screen is taken down, nothing changes any more.
 */
export interface Chat {
  store: StoreApi<ChatState>;
  host: ChatHost;
  /** Hears what happens to the typed line. */
  typing: WatchedField;
  /** Aborted when the screen is taken down. */
  lifetime: AbortSignal;
  /** Adds a bubble and gives its id. */
  say: (message: Omit<ChatMessage, 'id' | 'at'>) => string;
  change: (id: string, update: (message: ChatMessage) => ChatMessage) => void;
  /** Shows a short line for a while. */
  tell: (tip: string) => void;
  /** Adds to what the server reads of the talk. */
  remember: (...said: ChatTurn[]) => void;
  turns: Turns;
  cards: Cards;
  photos: Photos;
  voice: Voice;
  topics: Topics;
  opening: Opening;
}
