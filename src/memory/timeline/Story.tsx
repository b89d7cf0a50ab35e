/*
 * Renders the story sentences as a card, and grey bars of the same frame while there are none yet.
 * A line that belongs to a day gets a chip which reports that day through onPick; the selection
 * itself is kept by the caller.
 */
import { Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { Chip } from '../../ui/kit/Chip';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { CardHeader } from '../../ui/page/CardHeader';
import { themedStyles } from '../../ui/theme/tokens';
import type { StoryLine } from './model';

interface StoryProps {
  lines: readonly StoryLine[];
  onPick: (day: string) => void;
}

/** The last weeks in a few sentences, with the ways to the days that they tell of. */
export function Story({ lines, onPick }: StoryProps) {
  // The chip shows '03-05' for '2026-03-05', as slice(5) cuts off the year, while spoken and
  // onPick keep the full date. The sentence serves as the row's key, so no two lines may read the
  // same.
  const t = useT();
  return (
    <Card style={styles.card}>
      <CardHeader>{t('sh2.timeline.storyTitle')}</CardHeader>
      {lines.map(({ text, day }) => (
        <View key={text} style={styles.line}>
          <Text style={styles.text}>{text}</Text>
          {day && <Chip label={`${day.slice(5)} ›`} spoken={day} onPress={() => onPick(day)} />}
        </View>
      ))}
      <Text style={textStyles.text}>{t('sh2.timeline.storyNote')}</Text>
    </Card>
  );
}

/**
 * Each width is also the key of its bar, so the values must differ.
 */
const WIDTHS = ['92%', '64%', '78%'] as const;

/** Grey shapes in the place of the sentences. */
export const StoryPlaceholder = () => (
  <Card style={styles.card}>
    {WIDTHS.map((width) => (
      <View key={width} style={[styles.bar, { width }]} />
    ))}
  </Card>
);

const styles = themedStyles((t) => ({
  card: { gap: t.space.sm },
  line: { alignItems: 'flex-start', gap: 6 },
  text: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  bar: { height: 14, borderRadius: 7, backgroundColor: t.skeleton },
}));
