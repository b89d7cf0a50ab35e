import { createContext, useContext } from 'react';
import { useStore } from 'zustand';
import type { NavEntry } from '../../understand/navEntries';
import type { Chat, ChatState } from './chat';

/** Where the chat can lead to. */
export interface ChatExits {
  /** Shows what a reply is founded on. */
  onOpenSource: (kind: 'record' | 'memory') => void;
  onNavigate: (entry: NavEntry) => void;
  /** Says a line on the home page. */
  onSayAtHome: (line: string) => void;
  onUnauthorized: () => void;
}

export const ChatContext = createContext<(Chat & { exits: ChatExits }) | null>(null);

/** The talk around the caller. */
export function useChat() {
  const chat = useContext(ChatContext);
  if (!chat) throw new Error('Not on a chat screen');
  return chat;
}

/** A part of the state of the talk around the caller, drawn again when that part changes. */
export const useChatState = <T>(select: (state: ChatState) => T): T =>
  useStore(useChat().store, select);
