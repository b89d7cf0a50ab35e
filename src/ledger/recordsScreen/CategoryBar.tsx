/*
 * Shows a scrolling row of chips for types and top-level categories, with the chip that opens the
 * full filter panel fixed beside it. Chips read the filters from the screen's state and change
 * them through `screen.filter`, so the bar holds no state of its own. Type and category are set
 * together in each tap, which keeps a category from standing beside a foreign type.
 */
import { ScrollView, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { themedStyles } from '../../ui/theme/tokens';
import { FilterChip } from './FilterChip';
import { type Filters, topLevel } from './filters';
import { anyFilterOn } from './state';
import { useScreen, useScreenState } from './useScreen';

const TYPES: [Filters['type'], string][] = [
  ['all', 'rec.catAll'],
  ['expense', 'rec.typeExpense'],
  ['income', 'rec.typeIncome'],
];

/** The quick filters over the list, and the way to all others. */
export function CategoryBar() {
  const t = useT();
  const screen = useScreen();
  // A type chip is on only while `categoryId` is null. Tapping a category sets its type too;
  // tapping it again goes back to 'all', not to the type chosen before.
  const { type, categoryId } = useScreenState((state) => state.filters);
  const categories = useScreenState((state) => state.categories);
  const filtered = useScreenState(anyFilterOn);

  async function openFilters() {
    // The panel opens before the categories are awaited, so a slow answer does not hold up the
    // tap; a failure is put into the state afterwards.
    screen.store.setState({ filterOpen: true });
    const failure = await screen.needCategories();
    if (failure) screen.store.setState({ batchError: failure });
  }

  return (
    <View style={styles.bar}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.scroll}
        contentContainerStyle={styles.chips}
      >
        {TYPES.map(([value, label]) => (
          <FilterChip
            key={value}
            label={t(label)}
            on={categoryId === null && type === value}
            onPress={() => screen.filter({ categoryId: null, type: value })}
          />
        ))}
        {topLevel(categories).map((category) => (
          <FilterChip
            key={category.id}
            label={category.name}
            on={categoryId === category.id}
            onPress={() =>
              screen.filter(
                categoryId === category.id
                  ? { categoryId: null, type: 'all' }
                  : { categoryId: category.id, type: category.type },
              )
            }
          />
        ))}
      </ScrollView>
      <FilterChip
        label={filtered ? `${t('rec.filterBtn')} ·` : t('rec.filterBtn')}
        on={filtered}
        onPress={openFilters}
      />
    </View>
  );
}

const styles = themedStyles((t) => ({
  bar: { flexDirection: 'row', gap: t.space.sm },
  scroll: { flex: 1 },
  chips: { gap: t.space.sm },
}));
