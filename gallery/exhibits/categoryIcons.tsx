/*
 * Draws the category icons at 16 and 24 with their slugs beneath. The list is read from the keys
 * of CAT_ICON_SHAPES, so a new shape shows up here by itself.
 */
import { Text, View } from 'react-native';
import { CatIcon } from '../../src/ledger/icons/CatIcon';
import { CAT_ICON_SHAPES } from '../../src/ledger/icons/categoryShapes';
import { themedStyles, tokens } from '../../src/ui/theme/tokens';

export default function CategoryIconsExhibit() {
  return (
    <View style={styles.table}>
      {Object.keys(CAT_ICON_SHAPES).map((slug) => (
        <View key={slug} style={styles.cell}>
          <View style={styles.sizes}>
            <CatIcon slug={slug} size={16} color={tokens.text} />
            <CatIcon slug={slug} size={24} color={tokens.text} />
          </View>
          <Text style={styles.name}>{slug}</Text>
        </View>
      ))}
    </View>
  );
}

/**
 * Five cells of 20% fill a row, which leaves no room for a column gap.
 */
const styles = themedStyles((t) => ({
  table: { flexDirection: 'row', flexWrap: 'wrap', rowGap: t.space.lg },
  cell: { width: '20%', alignItems: 'center', gap: t.space.xs },
  sizes: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  name: { fontSize: t.font.xs, color: t.textMuted },
}));
