import { createKept } from '../../core/store/kept';
import { type ChatLogEntry, changeChatLog, clean, loadChatLog } from './chatLog';

export interface ChatTopic {
  name: string;
  /** How many entries it has. */
  count: number;
  /** When it was talked about last, in ms. */
  lastAt: number;
  /** Put away; nothing of it is deleted. */
  archived: boolean;
}

/** The names put away. They outlast their entries: what is said under one later is put away, too. */
const archivedNames = createKept<readonly string[]>('tbk.chat.topics.archived.v1', (stored) => {
  const names: unknown = JSON.parse(stored || '[]');
  if (!Array.isArray(names)) throw new Error('The topics put away are no list');
  return [...new Set(names.map((name) => clean(name, 'topic')).filter(Boolean))];
});

/** The topics that the user has talked about, the latest first. */
export async function loadTopics(withArchived = false): Promise<ChatTopic[]> {
  const [entries, archived] = await Promise.all([
    loadChatLog(),
    archivedNames.read().catch((): readonly string[] => []),
  ]);
  const topics = new Map<string, ChatTopic>();
  // The newest entry of a topic comes first.
  for (const { topic: name, at } of entries) {
    const topic = topics.get(name);
    if (topic) topic.count += 1;
    else topics.set(name, { name, count: 1, lastAt: at, archived: archived.includes(name) });
  }
  return [...topics.values()].filter((topic) => withArchived || !topic.archived);
}

/** What was said about a topic, oldest first. */
export async function loadTopicMessages(topic: string): Promise<ChatLogEntry[]> {
  const name = clean(topic, 'topic');
  return (await loadChatLog()).filter((entry) => entry.topic === name).reverse();
}

const move = (entries: readonly ChatLogEntry[], from: string, to: string) =>
  entries.some(({ topic }) => topic === from)
    ? entries.map((entry) => (entry.topic === from ? { ...entry, topic: to } : entry))
    : entries;

/** Gives a topic another name, which no other topic may have; "failed" when it could not be kept. */
export async function renameTopic(
  from: string,
  to: string,
): Promise<'ok' | 'empty' | 'exists' | 'failed'> {
  const [old, name] = [clean(from, 'topic'), clean(to, 'topic')];
  if (!old || !name) return 'empty';
  if (old === name) return 'ok';
  let taken = false;
  try {
    await changeChatLog((entries) => {
      taken = entries.some(({ topic }) => topic === name);
      return taken ? entries : move(entries, old, name);
    });
    if (taken) return 'exists';
    await archivedNames.change((names) =>
      names.includes(old)
        ? [...names.filter((other) => other !== old && other !== name), name]
        : names,
    );
    return 'ok';
  } catch {
    return 'failed';
  }
}

/** Puts all that was said about one topic under another, which must have entries; whether it did. */
export async function mergeTopic(from: string, into: string): Promise<boolean> {
  const [old, name] = [clean(from, 'topic'), clean(into, 'topic')];
  if (!old || !name || old === name) return false;
  let known = false;
  try {
    await changeChatLog((entries) => {
      known = entries.some(({ topic }) => topic === name);
      return known ? move(entries, old, name) : entries;
    });
    if (known) await setTopicArchived(old, false);
    return known;
  } catch {
    return false;
  }
}

/** Puts a topic away or takes it back. */
export async function setTopicArchived(topic: string, archived: boolean): Promise<void> {
  const name = clean(topic, 'topic');
  if (!name) return;
  await archivedNames
    .change((names) => {
      if (names.includes(name) === archived) return names;
      return archived ? [...names, name] : names.filter((other) => other !== name);
    })
    .catch(() => {});
}
