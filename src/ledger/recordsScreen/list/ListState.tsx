import { View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { EmptyPoseBlock } from '../../../ui/mascot/EmptyPoseBlock';
import { ErrLine } from '../../../ui/page/ErrLine';
import { themedStyles } from '../../../ui/theme/tokens';
import { isNarrowed } from '../filters';
import { useScreen, useScreenState } from '../useScreen';

/** Why the last list didn't come, with another try. */
export function LoadError() {
  const screen = useScreen();
  const error = useScreenState((state) => state.loadError);
  return error ? <ErrLine text={error} onRetry={screen.reload} /> : null;
}

/** Stands in place of the entries while there are none. */
export function NoRecords() {
  const t = useT();
  const isEmpty = useScreenState((state) => state.records.length === 0);
  const loading = useScreenState((state) => state.loading);
  const failed = useScreenState((state) => state.loadError !== null);
  const filters = useScreenState((state) => state.filters);
  if (!isEmpty) return null;
  if (loading) return <Skeleton />;
  if (failed) return null;
  if (filters.remark) return <EmptyPoseBlock pose="search" text={t('rec.emptySearch')} />;
  if (isNarrowed(filters)) return <EmptyPoseBlock pose="search" text={t('rec.emptyRange')} />;
  return <EmptyPoseBlock pose="spread" text={t('rec.empty')} />;
}

const Skeleton = () =>
  [0, 1, 2].map((row) => (
    <View key={row} style={styles.card}>
      <View style={styles.mark} />
      <View style={styles.bars}>
        <View style={[styles.bar, { width: '58%' }]} />
        <View style={[styles.bar, { width: '38%' }]} />
      </View>
      <View style={[styles.bar, { width: 52 }]} />
    </View>
  ));

const styles = themedStyles((t) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    padding: t.space.md,
    borderRadius: t.radiusCard,
    backgroundColor: t.card,
  },
  mark: { width: 36, height: 36, borderRadius: 10, backgroundColor: t.skeleton },
  bars: { flex: 1, gap: t.space.sm },
  bar: { height: 10, borderRadius: 5, backgroundColor: t.skeleton },
}));
