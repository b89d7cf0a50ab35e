import { Text } from 'react-native';
import { shortDay } from '../../core/dates';
import { fill, useT } from '../../i18n/i18n';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { CardHeader } from '../../ui/page/CardHeader';
import type { Topic } from '../service';
import { FigureRow } from './FigureRow';
import type { Ways } from './StatsPage';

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
  if (topics.length === 0) return null;
  const shown = topics.slice(0, MOST);
  const more = topics.length - MOST;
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
        <Text style={[textStyles.foot, { paddingTop: 8 }]}>
          {fill(t('pg.stats.topicsMore'), { n: more })}
        </Text>
      )}
      <Text style={[textStyles.foot, { paddingTop: 8 }]}>{t('pg.stats.topicsNote')}</Text>
    </Card>
  );
}

function daysText(first: string, last: string): string {
  if (!first || !last) return '';
  return first === last ? `${shortDay(first)} · ` : `${shortDay(first)} – ${shortDay(last)} · `;
}
