/*
 * Lays out the account brands in a grid, with the icon at 26 and at its default size above the
 * label. The cells come from ACCOUNT_BRANDS, so a brand added there appears here without further
 * work.
 */
import { Text, View } from 'react-native';
import { ACCOUNT_BRANDS } from '../../src/ledger/brands';
import { AccountBrandIcon } from '../../src/ledger/icons/AccountBrandIcon';
import { themedStyles } from '../../src/ui/theme/tokens';

export default function AccountBadgesExhibit() {
  return (
    <View style={styles.table}>
      {ACCOUNT_BRANDS.map(({ key, label }) => (
        <View key={key} style={styles.cell}>
          <View style={styles.sizes}>
            <AccountBrandIcon brand={key} size={26} />
            <AccountBrandIcon brand={key} />
          </View>
          <Text style={styles.name}>{label}</Text>
        </View>
      ))}
    </View>
  );
}

/**
 * Four cells of 25% fill a row exactly. A column gap would push the fourth onto the next row, so
 * only rowGap is set.
 */
const styles = themedStyles((t) => ({
  table: { flexDirection: 'row', flexWrap: 'wrap', rowGap: t.space.lg },
  cell: { width: '25%', alignItems: 'center', gap: t.space.xs },
  sizes: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  name: { fontSize: t.font.xs, color: t.textMuted },
}));
