/*
 * Answers a question about things at home with a short list and a link to the full one. The dates
 * of the query go to the server, while the keyword is applied here to the list that comes back, so
 * a new keyword needs no new request. Answered wraps the read and calls its child with the list,
 * which is then filtered, cut to ten rows, or replaced by a message when nothing is left.
 */
import { Text, View } from 'react-native';
import type { ParsedQuery } from '../../contract/intent';
import type { Asset } from '../../contract/money';
import { money } from '../core/money';
import { useRead } from '../core/net/useRead';
import { fill, useT } from '../i18n/i18n';
import { fetchAssets } from '../money/assets/service';
import { textStyles } from '../ui/listing/textStyles';
import { themedStyles } from '../ui/theme/tokens';
import { EVER } from '../understand/intent';
import { AnswerCard } from './kit/AnswerCard';
import { Answered } from './kit/Answered';
import { IcLink } from './kit/IcLink';
import { PemmoEmpty } from './kit/PemmoEmpty';
import { rangeLabel } from './ranges';

/** A glance; the shelf holds the rest. */
const ROWS = 10;

interface AssetListCardProps {
  query: Pick<ParsedQuery, 'from' | 'to' | 'keyword'>;
  onUnauthorized: () => void;
  /** Opens the shelf. */
  onOpenAll: () => void;
}

/** Whether a question is about a thing: 洗衣机 of 小天鹅洗衣机, and of what is noted with it. */
function isAskedFor({ name, note }: Asset, keyword: string) {
  // Both sides are lowercased. The match runs both ways for names: 洗衣机 finds 小天鹅洗衣机, and asking
  // for 小天鹅洗衣机 finds a thing noted as just 洗衣机. The second way needs a name of at least two
  // characters, since a single one would turn up in many unrelated keywords. A note only has to
  // contain the keyword.
  const wanted = keyword.toLowerCase();
  const known = name.toLowerCase();
  return (
    known.includes(wanted) ||
    (known.length > 1 && wanted.includes(known)) ||
    (note?.toLowerCase().includes(wanted) ?? false)
  );
}

/** The things at home that were noted down in some days, or the one that is asked for. */
export function AssetListCard({ query, onUnauthorized, onOpenAll }: AssetListCardProps) {
  const { from, to } = query;
  // A missing or blank keyword becomes an empty string, which means no filter.
  const keyword = query.keyword?.trim() ?? '';
  const t = useT();
  // The inputs name the dates that the request depends on, as the function passed here is a new
  // one at each render.
  const assets = useRead(() => fetchAssets({ start: from, end: to }), {
    inputs: `${from} ${to}`,
    onUnauthorized,
  });
  // The date range is shown only when from lies after EVER; a query that starts there has no range
  // worth naming.
  return (
    <AnswerCard kind="asset" icon="album" title={t('ms.card.assetHeader')}>
      {from > EVER && (
        <View style={styles.head}>
          <Text style={styles.range}>{rangeLabel(from, to)}</Text>
          <Text style={textStyles.text}>{t('ms.card.assetBasis')}</Text>
        </View>
      )}
      <Answered reading={assets}>
        {(list) => {
          // The link counts what is left of the filtered list: with 13 found, ten rows are drawn
          // and the link says 3. An empty result names the keyword if there was one, to tell an
          // unknown thing from an empty home.
          const found = keyword ? list.filter((asset) => isAskedFor(asset, keyword)) : list;
          return found.length === 0 ? (
            <PemmoEmpty
              text={
                keyword ? fill(t('ms.card.assetUnknown'), { x: keyword }) : t('ms.card.assetEmpty')
              }
            />
          ) : (
            <>
              {found.slice(0, ROWS).map((asset) => (
                <Row key={asset.id} asset={asset} />
              ))}
              {found.length > ROWS && (
                <IcLink onPress={onOpenAll}>
                  {fill(t('home.notice.more'), { n: found.length - ROWS })}
                </IcLink>
              )}
            </>
          );
        }}
      </Answered>
    </AnswerCard>
  );
}

/**
 * One thing, with optional parts left out when they aren't known.
 */
function Row({ asset: { name, qty, kind, note, amount, createdAt } }: { asset: Asset }) {
  const t = useT();
  // A quantity shows from 2 up, so one piece has no ×1. The first ten characters of createdAt are
  // its date. The amount is tested against null and undefined only, so that a price of 0 still
  // shows.
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
          {qty && qty > 1 ? <Text style={styles.small}> ×{qty}</Text> : null}
        </Text>
        <Text style={styles.small}>
          {t('ms.card.assetRecordedPrefix')}
          {createdAt?.slice(0, 10)}
          {kind === 'consumable' && t('ms.card.assetConsumable')}
          {note ? ` · ${note}` : ''}
        </Text>
      </View>
      {amount == null ? null : <Text style={styles.amount}>{money(Number(amount))}</Text>}
    </View>
  );
}

/**
 * The amount uses digits of equal width so that prices line up from row to row.
 */
const styles = themedStyles((t) => ({
  head: { gap: 2 },
  range: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.md },
  texts: { flex: 1 },
  name: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  small: { fontSize: t.font.xs, lineHeight: 16, color: t.textSub },
  amount: {
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
    fontSize: t.font.md,
    color: t.text,
  },
}));
