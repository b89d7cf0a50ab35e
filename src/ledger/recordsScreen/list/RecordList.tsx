import { type ReactElement, useCallback, useEffect, useMemo, useState } from 'react';
import { ActivityIndicator, type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { money } from '../../../core/money';
import { useT } from '../../../i18n/i18n';
import { LongList } from '../../../ui/kit/LongList';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { themedStyles, tokens } from '../../../ui/theme/tokens';
import { PemmoAside } from '../PemmoAside';
import { monthCount } from '../state';
import { useScreen, useScreenState } from '../useScreen';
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
  const screen = useScreen();
  const records = useScreenState((state) => state.records);
  const loadTick = useScreenState((state) => state.loadTick);
  const hasMore = useScreenState((state) => state.hasMore);
  const filters = useScreenState((state) => state.filters);
  const items = useMemo(() => listItems(records, hasMore), [records, hasMore]);
  // A new list has new rows, which enter.
  const keyOf = useCallback(({ key }: ListItem) => `${loadTick} ${key}`, [loadTick]);

  // The rows of a new list have read it by now; those that are drawn later just stand there.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each new list
  useEffect(() => screen.store.setState({ entering: false }), [screen, loadTick]);

  return (
    <LongList
      items={items}
      subject={filters}
      keyOf={keyOf}
      draw={drawItem}
      head={head}
      foot={<ListFoot />}
      contentStyle={contentStyle}
    />
  );
}

const drawItem = (item: ListItem) =>
  item.kind === 'day' ? (
    <DayHead date={item.date} spend={item.spend} />
  ) : (
    <EnteringRow record={item.record} index={item.index} first={item.first} last={item.last} />
  );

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

/** A row that comes in with its list, if that is a new one. */
function EnteringRow({ index, ...rest }: RecordRowProps & { index: number }) {
  const { store } = useScreen();
  const [enters] = useState(() => store.getState().entering);
  const row = <RecordRow {...rest} />;
  return enters ? <RowEntrance index={index}>{row}</RowEntrance> : row;
}

function ListFoot() {
  const t = useT();
  const screen = useScreen();
  const isEmpty = useScreenState((state) => state.records.length === 0);
  const picking = useScreenState((state) => state.picked !== null);
  const hasMore = useScreenState((state) => state.hasMore);
  const loading = useScreenState((state) => state.loading);
  const busy = useScreenState((state) => state.busy);
  const count = useScreenState(monthCount);
  if (isEmpty) return null;
  return (
    <View style={styles.foot}>
      {!picking && (
        <PemmoAside
          text={
            count === null
              ? t('rec.pemmoListOnly')
              : `${new Date().getMonth() + 1}${t('rec.pemmoListPrefix')}${count}${t('rec.pemmoListMid')}${t('rec.pemmoListSuffix')}`
          }
        />
      )}
      {hasMore && !loading && (
        <PressableScale
          accessibilityLabel={t('rec.loadMore')}
          disabled={busy}
          onPress={screen.loadMore}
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
  spend: { fontSize: t.font.xs, fontVariant: ['tabular-nums'], color: t.textMuted },
  foot: { gap: t.space.sm, paddingTop: t.space.lg },
  more: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  moreLabel: { fontSize: t.font.md, color: t.primary },
}));
