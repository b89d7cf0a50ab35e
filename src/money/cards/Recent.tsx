/*
 * Shows a few records of one card, or a line to try again when they can't be read. The card's id
 * drives the read, and the rows are laid out from what comes back. Date, category and state share
 * one small line, while the title falls back from remark to category to a general text.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { LedgerRecord } from '../../../contract/ledger';
import type { CreditCard } from '../../../contract/money';
import { messageOf } from '../../core/net/apiError';
import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { categoryText } from '../../ledger/categoryText';
import { cameIn, fetchRecords } from '../../ledger/records';
import { remarkText } from '../../ledger/remarkText';
import { signedSum } from '../../ledger/signedSum';
import { stateText } from '../../ledger/stateText';
import { Icon } from '../../ui/kit/Icon';
import { ErrLine } from '../../ui/page/ErrLine';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { monthAndDay } from './cardFacts';
import { ledgerOf } from './ledgerOf';

interface RecentProps {
  card: CreditCard;
  /**
   * May be passed as undefined outright, since the sheet hands on its own optional callback.
   */
  onUnauthorized?: (() => void) | undefined;
}

/**
 * Sent as the page size, so the request itself is limited and the rows aren't cut here.
 */
const MOST = 3;

/** The newest entries of a card. */
export function Recent({ card: { id }, onUnauthorized }: RecentProps) {
  const t = useT();
  const ledger = ledgerOf(useTheme().dark);
  // Just the list is kept from the answer; whatever else comes with the page isn't used.
  const newest = async () => (await fetchRecords({ cardId: id, pageSize: MOST })).list;
  // The reading function is made anew on each render and so can't tell whether the card changed.
  // The id goes along as text for that.
  const { data, error, reload } = useRead(newest, { inputs: String(id), onUnauthorized });
  // An error takes the place of the rows, even if data is there. Without data nothing is shown
  // below the heading; the "no entries" text needs a list that was loaded and is empty, so it
  // doesn't flash up while reading.
  return (
    <View>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={[styles.title, { color: ledger.ink }]}>
          {t('sh.card.recent')}
        </Text>
        <Text style={[styles.small, { color: ledger.accent }]}>{t('sh.card.all')}</Text>
      </View>
      {error ? (
        <ErrLine text={messageOf(error, t('sh.common.loadFailed'))} onRetry={reload} />
      ) : (
        <>
          {data?.length === 0 && (
            <Text style={[styles.small, { color: ledger.muted }]}>{t('sh.card.noRecent')}</Text>
          )}
          {data?.map((record) => (
            <Row key={record.id} record={record} />
          ))}
        </>
      )}
    </View>
  );
}

function Row({ record }: { record: LedgerRecord }) {
  const t = useT();
  const ledger = ledgerOf(useTheme().dark);
  const { record_date } = record;
  // Read once for two uses: as the title when there is no remark, and in the small line. A record
  // without a remark therefore names its category twice.
  const category = categoryText(record.category_name);
  // Empty parts are filtered out before joining, so no separator is left dangling: in English, a
  // record of 20 March in "Food" without a state text reads "Mar 20 · Food". Money that came in is
  // green, the rest has the colour of the text.
  return (
    <View style={[styles.row, { borderTopColor: ledger.line }]}>
      <View style={[styles.disc, { backgroundColor: ledger.surfaceSoft }]}>
        <Icon name="cash" size={18} color={ledger.accent} />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.name, { color: ledger.ink }]}>
          {remarkText(record) || category || t('sh.card.oneRecord')}
        </Text>
        <Text style={[styles.small, { color: ledger.muted }]}>
          {[monthAndDay(record_date), category, stateText(record)].filter(Boolean).join(' · ')}
        </Text>
      </View>
      <Text style={[styles.amount, { color: cameIn(record) ? ledger.green : ledger.ink }]}>
        {signedSum(record)}
      </Text>
    </View>
  );
}

/**
 * The texts take the free width, so a long title is cut to one line instead of pushing the amount
 * out. The disc is round because its radius is half of its 36.
 */
const styles = themedStyles((t) => ({
  head: { flexDirection: 'row', alignItems: 'center', paddingBottom: t.space.sm },
  title: { flex: 1, fontSize: t.font.md, lineHeight: 22, fontWeight: t.weight.semibold },
  small: { fontSize: t.font.sm, lineHeight: 17 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    minHeight: 56,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  disc: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: t.font.md, lineHeight: 20 },
  amount: {
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    lineHeight: 20,
    fontVariant: ['tabular-nums'],
  },
}));
