import { fill, t } from '../../i18n/i18n';
import { clean } from '../log/chatLog';
import {
  loadTopicMessages,
  loadTopics,
  mergeTopic,
  renameTopic,
  setTopicArchived,
} from '../log/topics';
import type { Chat, ChatMessage } from './chat';

export type Topics = ReturnType<typeof createTopics>;

/** All that the log has of a topic, as bubbles. */
export async function bubblesOf(topic: string): Promise<ChatMessage[]> {
  const entries = await loadTopicMessages(topic);
  return entries.flatMap(({ id, q, a, at, note }): ChatMessage[] => [
    { id: `${id}-q`, role: 'user', text: q, at },
    { id: `${id}-a`, role: 'assistant', text: a, at, ...(note && { note }) },
  ]);
}

/** What the user can do with the topics of the talk. */
export function createTopics(chat: Chat) {
  const { store, tell } = chat;
  const { getState: get, setState: set } = store;

  /** Turns to another topic. An answer that is still on its way goes to the log alone. */
  function turnTo(topic: string | null, messages: readonly ChatMessage[]) {
    set(({ turn }) => ({ turn: turn + 1, busy: false, topic, messages, history: [] }));
    chat.turns.typewriter.resetTypewriter();
  }

  const follow = (from: string, to: string) => {
    if (get().topic === from) set({ topic: to });
  };

  const topics = {
    async reload() {
      set({ topics: await loadTopics(true) });
    },

    openTopic: async (name: string) => turnTo(name, await bubblesOf(name)),

    newTopic: () => turnTo(null, []),

    async archiveTopic(name: string, archived: boolean) {
      await setTopicArchived(name, archived);
      await topics.reload();
      tell(fill(t(archived ? 'chat.topic.stored' : 'chat.topic.restored'), { t: name }));
    },

    /** Gives whether the topic has its new name. */
    async saveRename(from: string, typed: string): Promise<boolean> {
      const result = await renameTopic(from, typed);
      tell(t(RENAMED[result]));
      if (result !== 'ok') return false;
      follow(from, clean(typed, 'topic'));
      await topics.reload();
      return true;
    },

    /** Gives whether the topic is part of the other now. */
    async mergeInto(from: string, into: string): Promise<boolean> {
      const merged = await mergeTopic(from, into);
      tell(merged ? fill(t('chat.topic.merged'), { t: into }) : t('chat.topic.mergeFail'));
      if (!merged) return false;
      follow(from, into);
      await topics.reload();
      return true;
    },
  };
  return topics;
}

const RENAMED = {
  ok: 'chat.topic.renamed',
  empty: 'chat.topic.nameEmpty',
  exists: 'chat.topic.nameExists',
  failed: 'chat.act.fail',
} as const;
