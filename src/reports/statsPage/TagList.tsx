/*
 * Lists the first few tags of a month in the order they came, and the rest after a press on the
 * link below them. An empty list gets a line of its own, and the server's note follows whenever
 * there is one.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { TagStats } from '../../../contract/reports';
import { fill, useT } from '../../i18n/i18n';
import { serverText } from '../../i18n/serverText';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { CardHeader } from '../../ui/page/CardHeader';
import { EmptyLine } from '../../ui/page/EmptyLine';
import { FigureRow } from './FigureRow';
import { TextLink } from './TextLink';

const MOST = 3;

/** What the month's tags come to. */
export function TagList({ rows, note }: TagStats) {
  const t = useT();
  const [all, setAll] = useState(false);
  // Rows are keyed by their tag, so a tag may occur only once.
  const shown = all ? rows : rows.slice(0, MOST);
  // Of 5 rows 3 are shown and the link speaks of 2 more; once all are shown this is 0 and the link
  // goes away.
  const more = rows.length - shown.length;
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
        <View style={{ paddingTop: 8 }}>
          <TextLink text={fill(t('pg.stats.tagMore'), { n: more })} onPress={() => setAll(true)} />
        </View>
      )}
      {note ? <Text style={[textStyles.foot, { paddingTop: 8 }]}>{serverText(note)}</Text> : null}
    </Card>
  );
}
