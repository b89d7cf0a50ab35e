/*
 * Draws a sideways scrolling row of type and category chips, with a fixed chip beside it that
 * opens the full filter panel. Presses go to `screen.filter`, and the chips light up from the
 * filters in the store, so a choice made in the panel shows here as well. A category brings its
 * own type along, and pressing it again resets both. `useInView` collects the position of each
 * category chip and scrolls to the chosen one.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { FADE, fadedEdges } from '../../../ui/kit/fadedEdges';
import { themedStyles } from '../../../ui/theme/tokens';
import { topCategories } from '../../categorySections';
import { categoryText } from '../../categoryText';
import type { Filters } from '../filters';
import { anyFilterOn } from '../state';
import { useLedger, useScreen, useScreenState } from '../useScreen';
import { FilterChip } from './FilterChip';

/**
 * These chips light up just while no category is chosen, so a category and its type are not both
 * shown as on.
 */
const TYPES: [Filters['type'], string][] = [
  ['all', 'rec.catAll'],
  ['expense', 'rec.typeExpense'],
  ['income', 'rec.typeIncome'],
];

/** The quick filters over the list, and the way to all others. */
export function CategoryBar() {
  const t = useT();
  const screen = useScreen();
  const { type, categoryId } = useScreenState((state) => state.filters);
  const categories = useLedger().categories.data ?? [];
  const filtered = useScreenState(anyFilterOn);

  const { bar, place } = useInView(categoryId);

  return (
    <View style={styles.bar}>
      <ScrollView
        ref={bar}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={[styles.scroll, fadedEdges.sides]}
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
        {topCategories(categories).map(({ id, name, type }) => (
          <View key={id} onLayout={({ nativeEvent }) => place(id, nativeEvent.layout.x)}>
            <FilterChip
              label={categoryText(name)}
              on={id === categoryId}
              onPress={() =>
                screen.filter(
                  id === categoryId ? { categoryId: null, type: 'all' } : { categoryId: id, type },
                )
              }
            />
          </View>
        ))}
      </ScrollView>
      <FilterChip
        label={filtered ? `${t('rec.filterBtn')} ·` : t('rec.filterBtn')}
        on={filtered}
        onPress={() => screen.store.setState({ filterOpen: true })}
      />
    </View>
  );
}

/** Keeps the chosen category in view, wherever it was chosen; `place` hears where each one stands. */
function useInView(chosen: number | null) {
  const bar = useRef<ScrollView>(null);
  // What leaves the category open stands first.
  const [places] = useState(() => new Map<number | null, number>([[null, 0]]));
  // A category without a chip in the bar has no place, and the bar stays where it is. The 48
  // leaves part of the chip before in view: a chip at 200 scrolls the bar to 152.
  const show = useCallback(() => {
    const x = places.get(chosen);
    if (x !== undefined) bar.current?.scrollTo({ x: x - 48 });
  }, [chosen, places]);
  useEffect(show, [show]);

  // Layout may be reported after the effect has run, for instance on first show. The effect then
  // finds no place, so the chosen chip has to scroll here once it reports one.
  function place(id: number, x: number) {
    places.set(id, x);
    if (id === chosen) show();
  }
  return { bar, place };
}

/**
 * The negative margin and the padding of `chips` cancel out, so the first chip still starts at the
 * left edge of the bar.
 */
const styles = themedStyles((t) => ({
  bar: { flexDirection: 'row' },
  scroll: { flex: 1, marginLeft: -FADE },
  chips: { gap: t.space.sm, paddingHorizontal: FADE },
}));
