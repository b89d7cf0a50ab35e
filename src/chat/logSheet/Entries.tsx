/*
 * Lists the log entries as cards, either under day heads or behind topic rows that unfold one at a
 * time. Which card and which topic are open is state of this component, while the chosen ids
 * belong to the parent. A press on a card goes through one function that either unfolds the card
 * or changes the choice.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { shortDay } from '../../core/dates';
import { fill, useT } from '../../i18n/i18n';
import { ChoiceRow } from '../../ui/listing/ChoiceRow';
import { GroupHead } from '../../ui/listing/Group';
import { themedStyles } from '../../ui/theme/tokens';
import type { ChatLogEntry } from '../log/chatLog';
import { dayKeyOf, groupByDay } from '../log/days';
import { LogCard } from './LogCard';
import { type LogView, topicsOf } from './shownEntries';

interface EntriesProps {
  entries: readonly ChatLogEntry[];
  by: LogView['by'];
  /**
   * Null means that nothing is being chosen; an empty list means that choosing has begun with no
   * entry ticked yet.
   */
  chosen: readonly string[] | null;
  onChoose: (ids: readonly string[]) => void;
}

/** The entries under their days, or behind their topics. */
export function Entries({ entries, by, chosen, onChoose }: EntriesProps) {
  const t = useT();
  // One id for the whole list, so opening a card closes the one that was open.
  const [open, setOpen] = useState<string | null>(null);
  const [topic, setTopic] = useState<string | null>(null);

  function press(id: string) {
    if (!chosen) return setOpen(open === id ? null : id);
    // Hands up a new array each time: with a and b chosen, pressing b gives [a] and pressing c
    // gives [a, b, c].
    onChoose(chosen.includes(id) ? chosen.filter((one) => one !== id) : [...chosen, id]);
  }

  const cards = (items: readonly ChatLogEntry[]) =>
    items.map((entry) => (
      <LogCard
        key={entry.id}
        entry={entry}
        open={open === entry.id}
        chosen={chosen?.includes(entry.id)}
        onPress={() => press(entry.id)}
      />
    ));

  if (by === 'day') {
    return groupByDay(entries).map(({ key, title, items }) => (
      <View key={key} style={styles.group}>
        <GroupHead title={fill(t('ms.chatlog.dayHead'), { title, n: items.length })} />
        {cards(items)}
      </View>
    ));
  }
  // Expects `entries` newest first, as topicsOf takes each topic's latest time from the first
  // entry it meets.
  return topicsOf(entries).map(({ name, items, lastAt }) => (
    <View key={name} style={styles.group}>
      <ChoiceRow
        label={name}
        hint={fill(t('ms.chatlog.topicMeta'), { n: items.length, d: shortDay(dayKeyOf(lastAt)) })}
        expanded={topic === name}
        onPress={() => {
          setTopic(topic === name ? null : name);
          // Without this, a card left open would still be unfolded when its topic is opened again.
          setOpen(null);
        }}
      />
      {topic === name && cards(items)}
    </View>
  ));
}

const styles = themedStyles((t) => ({ group: { gap: t.space.sm } }));
