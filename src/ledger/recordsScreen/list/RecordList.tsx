/*
 * Turns the loaded entries into day heads and rows for LongList, with a foot that leads to older
 * ones. The inputs of the data name the list: they go into the keys and are compared with
 * enteredList in the store to decide whether a row plays its entrance. Rows read enteredList while
 * they are first drawn, and RecordList writes it in an effect afterwards; that order is what lets
 * the first rows enter.
 */
import { type ReactElement, useCallback, useEffect, useMemo, useState } from 'react';
import { ActivityIndicator, type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { todayParts } from '../../../core/dates';
import { money } from '../../../core/money';
import { monthHead } from '../../../i18n/days';
import { useT } from '../../../i18n/i18n';
import { LongList } from '../../../ui/kit/LongList';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { themedStyles, tokens } from '../../../ui/theme/tokens';
import { PemmoAside } from '../PemmoAside';
import { useBusy, useLedger, useMonthCount, useScreen, useScreenState } from '../useScreen';
import { dayTitle, type ListItem, listItems } from './listItems';
import { RecordRow, type RecordRowProps } from './RecordRow';
import { RowEntrance } from './RowEntrance';

interface RecordListProps {
  /** Scrolls with the entries, before them. */
  head: ReactElement;
  contentStyle?: StyleProp<ViewStyle>;
}

/** The entries by day, and the way to older ones. */
export function RecordList({ head, contentStyle }: RecordListProps) {
  const { store } = useScreen();
  const { data } = useLedger().entries;
  // Before any data there are no items, yet the head is still passed on and drawn.
  const items = useMemo(() => (data ? listItems(data.list, data.hasMore) : []), [data]);
  // Another list has rows of its own, which enter.
  const name = data?.inputs;
  // The name in the key makes React build a new row when the list changes, even for the same
  // entry. Without it the row would be kept, and with it the old answer about entering.
  const keyOf = useCallback(({ key }: ListItem) => `${key} ${name}`, [name]);
  const draw = useCallback((item: ListItem) => drawItem(item, name), [name]);

  // The first rows have read it by now; those that are drawn later just stand there.
  useEffect(() => store.setState({ enteredList: name }), [store, name]);

  return (
    <LongList
      items={items}
      subject={name}
      keyOf={keyOf}
      draw={draw}
      head={head}
      foot={<ListFoot />}
      contentStyle={contentStyle}
    />
  );
}

/**
 * The kind of the item picks the component; a day head takes no part in the entrance.
 */
const drawItem = (item: ListItem, list?: string) =>
  item.kind === 'day' ? (
    <DayHead date={item.date} spend={item.spend} />
  ) : (
    <EnteringRow
      record={item.record}
      index={item.index}
      first={item.first}
      last={item.last}
      list={list}
    />
  );

/**
 * A spend of null leaves the sum out, while 0 is still shown.
 */
function DayHead({ date, spend }: { date: string; spend: number | null }) {
  const t = useT();
  return (
    <View style={styles.day}>
      <Text accessibilityRole="header" style={styles.date}>
        {dayTitle(date)}
      </Text>
      {spend !== null && (
        <Text style={styles.spend}>
          {t('rec.daySpend')} {money(spend)}
        </Text>
      )}
    </View>
  );
}

interface EnteringRowProps extends RecordRowProps {
  index: number;
  list?: string;
}

/** A row that comes in with its list, if that is a new one. */
function EnteringRow({ index, list, record, first, last }: EnteringRowProps) {
  const { store } = useScreen();
  // Asked once, when the row is built, and kept: enteredList changes right after, and a later
  // answer would swap the wrapper around the row and build it anew.
  const [enters] = useState(() => store.getState().enteredList !== list);
  const row = <RecordRow record={record} first={first} last={last} />;
  return enters ? <RowEntrance index={index}>{row}</RowEntrance> : row;
}

function ListFoot() {
  const t = useT();
  // The button gives way to the spinner while loading, so older entries can't be asked for twice
  // from here. Both use the same style and so the same minimum height.
  const { data, loading, readMore } = useLedger().entries;
  const picking = useScreenState((state) => state.picked !== null);
  const busy = useBusy();
  // Null means there is no count to tell, and a general text stands in; a count of 0 is told like
  // any other.
  const count = useMonthCount();
  if (!data?.list.length) return null;
  return (
    <View style={styles.foot}>
      {!picking && (
        <PemmoAside
          text={
            count === null
              ? t('rec.pemmoListOnly')
              : `${monthHead(todayParts().month)}${t('rec.pemmoListPrefix')}${count}${t('rec.pemmoListMid', count)}${t('rec.pemmoListSuffix')}`
          }
        />
      )}
      {data.hasMore && !loading && (
        <PressableScale
          accessibilityLabel={t('rec.loadMore')}
          disabled={busy}
          onPress={readMore}
          style={styles.more}
        >
          <Text style={styles.moreLabel}>{t('rec.loadMore')}</Text>
        </PressableScale>
      )}
      {loading && <ActivityIndicator color={tokens.primary} style={styles.more} />}
    </View>
  );
}

const styles = themedStyles((t) => ({
  day: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    paddingHorizontal: t.space.xs,
    paddingTop: t.space.lg,
    paddingBottom: t.space.sm,
  },
  date: { fontSize: t.font.sm, fontWeight: t.weight.semibold, color: t.text },
  spend: { fontSize: t.font.xs, fontVariant: ['tabular-nums'], color: t.textSub },
  foot: { gap: t.space.sm, paddingTop: t.space.lg },
  more: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  moreLabel: { fontSize: t.font.md, color: t.primary },
}));
