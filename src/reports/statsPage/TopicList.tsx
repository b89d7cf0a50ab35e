/*
 * Lists topics with their days, count and cost, each row opening its topic, and holds back those
 * beyond the first few until the link is pressed. Unlike the list of tags, the whole card is left
 * out when there is nothing to list.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { Topic } from '../../../contract/reports';
import { shortDay } from '../../core/dates';
import { fill, useT } from '../../i18n/i18n';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { CardHeader } from '../../ui/page/CardHeader';
import { FigureRow } from './FigureRow';
import type { Ways } from './StatsPage';
import { TextLink } from './TextLink';

const MOST = 6;

/** Trips, tags and groups whose entries belong together. */
export function TopicList({
  topics,
  onOpen,
}: {
  topics: readonly Topic[];
  onOpen: Ways['onOpenTopic'];
}) {
  const t = useT();
  const [all, setAll] = useState(false);
  // Has to stay below the hooks: React needs the same hooks at every render, also when the topics
  // arrive later.
  if (topics.length === 0) return null;
  const shown = all ? topics : topics.slice(0, MOST);
  // With 9 topics 6 are shown and 3 are left for the link.
  const more = topics.length - shown.length;
  return (
    <Card>
      <CardHeader>{t('pg.stats.topicsTitle')}</CardHeader>
      {shown.map(({ kind, key, name, first_day: first, last_day: last, n, expense }, place) => (
        <FigureRow
          key={`${kind} ${key}`}
          name={name}
          days={daysText(first, last)}
          count={n}
          amount={expense}
          onPress={() => onOpen({ kind, key, label: name })}
          last={place === shown.length - 1}
        />
      ))}
      {more > 0 && (
        <View style={{ paddingTop: 8 }}>
          <TextLink
            text={fill(t('pg.stats.topicsMore'), { n: more })}
            onPress={() => setAll(true)}
          />
        </View>
      )}
      <Text style={[textStyles.foot, { paddingTop: 8 }]}>{t('pg.stats.topicsNote')}</Text>
    </Card>
  );
}

/**
 * The closing dot separates the days from what follows in the row, so without days it is left out
 * too.
 */
function daysText(first: string, last: string): string {
  if (!first || !last) return '';
  // A topic of a single day names that day once instead of a range from it to itself.
  return first === last ? `${shortDay(first)} · ` : `${shortDay(first)} – ${shortDay(last)} · `;
}
