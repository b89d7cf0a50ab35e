/*
 * Fetches a short page of entries for the asked days and shows a row for each. One flag, largest,
 * switches the sort order, the default type and the closing line together. The fetch does the
 * sorting and limiting, and the list is shown in the order it arrives. Row then picks the title,
 * the sign and the colour of an entry.
 */
import { Text, View } from 'react-native';
import type { LedgerRecord } from '../../../contract/ledger';
import { money } from '../../core/money';
import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { categoryText } from '../../ledger/categoryText';
import { baseAmountOf, cameIn, fetchRecords } from '../../ledger/records';
import { remarkText } from '../../ledger/remarkText';
import { stateText } from '../../ledger/stateText';
import { themedStyles } from '../../ui/theme/tokens';
import { CardLine } from '../kit/AnswerCard';
import { Answered } from '../kit/Answered';
import { useCardIp } from '../kit/cardIp';
import { PemmoEmpty } from '../kit/PemmoEmpty';
import { askedAbout, type SpendingProps } from './spending';

/** A glance; the records page shows the rest. */
const ROWS = 8;

/** The latest entries of some days, or those with the most money. */
export function SpendListCard(props: SpendingProps & { largest?: boolean }) {
  const { query, onUnauthorized, largest = false } = props;
  const t = useT();
  // Called even when largest replaces the line below, because a hook can't depend on a condition.
  const { line } = useCardIp('spend_list');
  const { from, to, scope = 'home' } = query;
  // A type in the query wins. Without one, the largest entries are limited to expenses, so a
  // salary doesn't top a list of spending; the latest entries pass null and so ask for no
  // particular type.
  const type = query.type ?? (largest ? 'expense' : null);
  const sort = largest ? 'largest' : 'date_desc';
  const about = askedAbout(query);
  // The inputs hold type and sort as worked out above, so switching largest counts as a new
  // question even when the days stay the same.
  const page = useRead(
    () => fetchRecords({ start: from, end: to, about, type, sort, scope, pageSize: ROWS }),
    {
      inputs: `${from} ${to} ${about} ${type} ${sort} ${scope}`,
      onUnauthorized,
    },
  );
  // An empty list shows a notice in place of rows, but the closing line stands below in either
  // case, outside Answered.
  return (
    <>
      <Answered reading={page}>
        {({ list }) =>
          list.length === 0 ? (
            <PemmoEmpty text={t('ms.card.listEmpty')} />
          ) : (
            list.map((record) => <Row key={record.id} record={record} />)
          )
        }
      </Answered>
      <CardLine>{largest ? t('ms.card.largestFirst') : line}</CardLine>
    </>
  );
}

/**
 * The title is the first text that isn't empty: remark, then category, then the word for
 * uncategorized. The state joins the date when there is one; otherwise the date stands without a
 * separator.
 */
function Row({ record }: { record: LedgerRecord }) {
  const t = useT();
  const { category_name, record_date } = record;
  // Decides both sign and colour, so the two can't disagree: an entry of 20 that came in reads as
  // a plus in the income colour, any other as a minus in the expense colour.
  const comesIn = cameIn(record);
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {remarkText(record) || categoryText(category_name) || t('ms.card.uncategorized')}
        </Text>
        <Text style={styles.day}>
          {[record_date, stateText(record)].filter(Boolean).join(' · ')}
        </Text>
      </View>
      <Text style={[styles.amount, comesIn ? styles.income : styles.expense]}>
        {(comesIn ? '+' : '-') + money(baseAmountOf(record))}
      </Text>
    </View>
  );
}

/**
 * The texts take the width that the amount leaves, and a long title is cut to one line instead of
 * pushing the amount out.
 */
const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.md },
  texts: { flex: 1 },
  title: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  day: { fontSize: t.font.xs, lineHeight: 16, color: t.textSub },
  amount: {
    fontSize: t.font.md,
    fontWeight: t.weight.semibold,
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
  },
  income: { color: t.income },
  expense: { color: t.expense },
}));
