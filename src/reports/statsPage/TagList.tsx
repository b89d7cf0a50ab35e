import { Text } from 'react-native';
import { fill, useT } from '../../i18n/i18n';
import { serverText } from '../../i18n/serverText';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { CardHeader } from '../../ui/page/CardHeader';
import { EmptyLine } from '../../ui/page/EmptyLine';
import type { TagStats } from '../service';
import { FigureRow } from './FigureRow';

const MOST = 3;

/** What the month's tags come to. */
export function TagList({ rows, note }: TagStats) {
  const t = useT();
  const shown = rows.slice(0, MOST);
  const more = rows.length - MOST;
  return (
    <Card>
      <CardHeader>{t('pg.stats.tagTitle')}</CardHeader>
      {rows.length === 0 && <EmptyLine text={t('pg.stats.noTag')} />}
      {shown.map(({ tag, count, amount }, place) => (
        <FigureRow
          key={tag}
          name={tag}
          count={count}
          amount={Number(amount)}
          last={place === shown.length - 1}
        />
      ))}
      {more > 0 && (
        <Text style={[textStyles.foot, { paddingTop: 8 }]}>
          {fill(t('pg.stats.tagMore'), { n: more })}
        </Text>
      )}
      {note ? <Text style={[textStyles.foot, { paddingTop: 8 }]}>{serverText(note)}</Text> : null}
    </Card>
  );
}
