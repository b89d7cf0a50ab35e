/*
 * Shows the topic held in the filters as a chip and takes it out again through screen.filter,
 * leaving the other filters unmentioned in that call. Without a topic it draws nothing.
 */
import { Text } from 'react-native';
import { listed, useT } from '../../../i18n/i18n';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { themedStyles } from '../../../ui/theme/tokens';
import { useScreen, useScreenState } from '../useScreen';

/** Names the topic whose entries are listed; a press lists the others again. */
export function TopicChip() {
  const t = useT();
  const screen = useScreen();
  const topic = useScreenState((state) => state.filters.topic);
  // This return has to stay below the hooks, since React needs the same hooks in each render.
  if (!topic) return null;
  // The name serves both the visible text and the spoken label, which adds what a press does.
  const name = t('rec.topicChip') + topic.label;
  return (
    <PressableScale
      accessibilityLabel={listed(name, t('rec.topicClear'))}
      onPress={() => screen.filter({ topic: null })}
      style={styles.chip}
    >
      <Text numberOfLines={1} style={styles.label}>
        {name} ×
      </Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  chip: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 999,
    backgroundColor: t.primarySoft,
  },
  label: { fontSize: t.font.base, fontWeight: t.weight.semibold, color: t.primary },
}));
