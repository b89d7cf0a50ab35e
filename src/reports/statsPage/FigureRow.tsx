import { Text } from 'react-native';
import { useTotalText } from '../../core/hiddenTotals';
import { useT } from '../../i18n/i18n';
import { PageRow } from '../../ui/page/PageRow';
import { themedStyles } from '../../ui/theme/tokens';

interface FigureRowProps {
  name: string;
  /** Stands before the number of entries. */
  days?: string;
  count: number;
  amount: number;
  onPress?: () => void;
  last: boolean;
}

/** Entries that belong together, as one row: how many they are, and what they come to. */
export function FigureRow({ name, days = '', count, amount, onPress, last }: FigureRowProps) {
  const t = useT();
  return (
    <PageRow
      title={name}
      subtitle={`${days}${count} ${t('pg.unitRecords', count)}`}
      value={<Text style={styles.amount}>{useTotalText()(amount)}</Text>}
      chevron={onPress !== undefined}
      onPress={onPress}
      last={last}
      size="sm"
      dividerInset={0}
      style={{ paddingHorizontal: 0 }}
    />
  );
}

const styles = themedStyles((t) => ({
  amount: {
    fontSize: t.font.md,
    fontFamily: t.font.num,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
}));
