/*
 * Renders one timeline day as a card: a head with date, weekday and counts, then the cards, then
 * the fragments, or a single sentence when there are neither. All of it is derived from the entry
 * prop, without state. Both lists share one lookup for the names of kinds, and fragments fade at
 * the same FADED threshold that the story is built with.
 */
import { Text, View } from 'react-native';
import type { TimelineDay } from '../../../contract/memory';
import { fill, useT } from '../../i18n/i18n';
import { weekdayOf } from '../../ui/listing/month';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { memoryTitle } from '../memoryTitle';
import { FADED } from './model';

/**
 * Maps a kind to the end of its translation key. A kind that is not listed is allowed; kindOf then
 * shows it as it came.
 */
const KINDS: Record<string, string> = {
  event: 'kindEvent',
  preference: 'kindPreference',
  fact: 'kindFact',
  person: 'kindPerson',
  emotion: 'kindEmotion',
};

/** What is left of one day. */
export function DayDetail({ entry }: { entry: TimelineDay }) {
  const t = useT();
  // A fragment whose decayed value lies below FADED is muted and gets an added remark: 0.49 is
  // faded, exactly 0.5 is not.
  const { day, cards, fragments } = entry;
  // An empty list yields false, which the filter drops, so no separator stands without a count on
  // both sides. Two cards and no fragments leave one count. With neither, counts is empty, which
  // also brings up the sentence for a silent day.
  const counts = [
    cards.length > 0 && fill(t('sh2.timeline.dayCards'), { n: cards.length }),
    fragments.length > 0 && fill(t('sh2.timeline.dayFrags'), { n: fragments.length }),
  ].filter(Boolean);
  const kindOf = (kind: string) => (KINDS[kind] ? t(`sh2.timeline.${KINDS[kind]}`) : kind);
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.day}>
          {`${day} ${t(`ms.cal.wk${weekdayOf(day)}`)}`}
        </Text>
        {counts.length > 0 && <Text style={textStyles.text}>{counts.join(' · ')}</Text>}
      </View>
      {cards.map(({ id, kind, title, cut }) => (
        <View key={id} style={styles.row}>
          <Text style={styles.kind}>{kindOf(kind)}</Text>
          <Text numberOfLines={2} style={styles.text}>
            {memoryTitle(title) + (cut ? '…' : '')}
          </Text>
        </View>
      ))}
      {fragments.map(({ id, kind, gist, decayed }) => (
        <View key={id} style={styles.row}>
          <Text style={styles.kind}>{kindOf(kind)}</Text>
          <Text numberOfLines={3} style={[styles.text, decayed < FADED && styles.faded]}>
            {gist + (decayed < FADED ? t('sh2.timeline.faded') : '')}
          </Text>
        </View>
      ))}
      {counts.length === 0 && <Text style={textStyles.text}>{t('sh2.timeline.silentDay')}</Text>}
    </Card>
  );
}

/**
 * The text style takes the remaining width, so long titles wrap beside the kind. The faded style
 * must follow it in the style array for its color to win.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.sm },
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    columnGap: t.space.sm,
  },
  day: { fontSize: t.font.md, lineHeight: 22, fontWeight: t.weight.semibold, color: t.text },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: t.space.sm },
  kind: {
    minWidth: 40,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 8,
    backgroundColor: t.primarySoft,
    textAlign: 'center',
    fontSize: t.font.xs,
    lineHeight: 18,
    color: t.primary,
  },
  text: { flex: 1, fontSize: t.font.md, lineHeight: 22, color: t.text },
  faded: { color: t.textMuted },
}));
