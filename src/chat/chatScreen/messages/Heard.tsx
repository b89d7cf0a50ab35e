import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useChatState } from '../ChatContext';
import { isOpen } from '../cards/act';
import { endOf } from '../cards/actTexts';

/** Has a screen reader tell what she answers and what became of the newest card, for nobody to see. */
export function Heard() {
  const [since] = useState(Date.now);
  const messages = useChatState((state) => state.messages);
  const fresh = messages.filter(({ at }) => at >= since);
  const reply = fresh.findLast(({ role }) => role === 'assistant');
  const card = fresh.findLast(({ act }) => act);
  return (
    <View accessibilityLiveRegion="polite" style={styles.unseen}>
      {reply && <Text key={reply.id}>{reply.text}</Text>}
      {card?.act && !isOpen(card) && <Text key={`${card.id} end`}>{endOf(card.act)}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', opacity: 0.01 },
});
