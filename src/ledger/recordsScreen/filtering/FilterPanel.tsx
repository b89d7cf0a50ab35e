/*
 * Shows a bottom sheet with a row of chips for each filter: book, member, visibility, type, date
 * and category. A press changes the filters through the screen at once, and the chips light up
 * from the same filters in the store. Closing therefore has nothing to apply, and the done button
 * does the same as dismissing the sheet. Most rows are built by `chips` from the tables of
 * choices; the custom date range and the category row have their own logic.
 */
import { ScrollView, Text, View } from 'react-native';
import type { Book } from '../../../../contract/ledger';
import { dayStr, shortDay } from '../../../core/dates';
import { useT } from '../../../i18n/i18n';
import { canPickDate, pickDate } from '../../../platform/datePicker';
import { Button } from '../../../ui/kit/Button';
import { FADE, fadedEdges } from '../../../ui/kit/fadedEdges';
import { Overlay } from '../../../ui/kit/Overlay';
import { themedStyles } from '../../../ui/theme/tokens';
import { topCategories } from '../../categorySections';
import { categoryText } from '../../categoryText';
import type { Filters } from '../filters';
import { useCategories, useScreen, useScreenState } from '../useScreen';
import { FilterChip } from './FilterChip';

/**
 * The value comes first, then the translation key of its label. `chips` also uses that key as the
 * React key, so it must not repeat within one table.
 */
type Choices<Value> = readonly (readonly [Value, labelKey: string])[];

/**
 * Unlike the other tables this one has no 'all': one book is shown at a time, and a press goes to
 * `switchBook` instead of `filter`.
 */
const BOOKS: Choices<Book> = [
  ['home', 'rec.bookHome'],
  ['shop', 'rec.bookShop'],
];
const MEMBERS: Choices<Filters['member']> = [
  ['all', 'rec.memberAll'],
  ['me', 'rec.memberMe'],
  ['ta', 'rec.memberTa'],
];
const VISIBILITIES: Choices<Filters['visibility']> = [
  ['all', 'rec.visAll'],
  ['family', 'rec.visFamily'],
  ['private', 'rec.visPrivate'],
];
const TYPES: Choices<Filters['type']> = [
  ['all', 'rec.typeAll'],
  ['expense', 'rec.typeExpense'],
  ['income', 'rec.typeIncome'],
];
/**
 * 'custom' is missing here because it needs two days as well. Its chip is added in the panel,
 * where the platform can pick dates.
 */
const RANGES: Choices<Filters['range']> = [
  ['all', 'rec.rangeAll'],
  ['today', 'rec.rangeToday'],
  ['week', 'rec.rangeWeek'],
  ['month', 'rec.rangeMonth'],
  ['lastMonth', 'rec.rangeLastMonth'],
];

/** All filters at once. Each choice acts on the list behind the panel. */
export function FilterPanel() {
  const t = useT();
  const screen = useScreen();
  const open = useScreenState((state) => state.filterOpen);
  const filters = useScreenState((state) => state.filters);
  const { customRange, range } = filters;
  // Leaves the filters as they are; there is no draft to keep or drop.
  const close = () => screen.store.setState({ filterOpen: false });

  // `Value` ties the three arguments together, so a table can't be paired with the value or the
  // handler of another filter. A chip that is already on still calls `pick` when pressed.
  function chips<Value>(choices: Choices<Value>, value: Value, pick: (value: Value) => void) {
    return choices.map(([choice, label]) => (
      <FilterChip key={label} label={t(label)} on={choice === value} onPress={() => pick(choice)} />
    ));
  }

  // Asks for two days in turn and filters once both are there. Until then the filters stay
  // untouched, so giving up halfway keeps the former range.
  async function pickRange() {
    const today = dayStr(0);
    // An existing custom range supplies the suggested days, so it can be adjusted instead of
    // entered anew.
    const from = await pickDate(customRange?.start ?? dayStr(30), today, t('rec.rangeFrom'));
    // Without a first day, `from &&` skips the second picker.
    const to = from && (await pickDate(customRange?.end ?? today, today, t('rec.rangeTo')));
    if (!from || !to) return;
    // The days may be picked in either order: 2026-03-09 and then 2026-03-05 becomes a range from
    // the 5th to the 9th. The same day twice gives a range of one day.
    const [start, end] = from < to ? [from, to] : [to, from];
    // Both go in one call, since the label of the custom chip needs the range and its days
    // together.
    screen.filter({ range: 'custom', customRange: { start, end } });
  }

  return (
    <Overlay open={open} onClose={close} side="bottom" label={t('rec.filterTitle')}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('rec.filterTitle')}
        </Text>
        <Text style={styles.hint}>{t('rec.filterHint')}</Text>
      </View>
      <ScrollView style={[styles.scroll, fadedEdges.foot]} contentContainerStyle={styles.rows}>
        <FilterRow label={t('rec.filterBook')}>
          {chips(BOOKS, filters.book, screen.switchBook)}
        </FilterRow>
        <FilterRow label={t('rec.filterWho')}>
          {chips(MEMBERS, filters.member, (member) => screen.filter({ member }))}
        </FilterRow>
        <FilterRow label={t('rec.filterVis')}>
          {chips(VISIBILITIES, filters.visibility, (visibility) => screen.filter({ visibility }))}
        </FilterRow>
        <FilterRow label={t('rec.filterType')}>
          {chips(TYPES, filters.type, (type) => screen.filter({ type }))}
        </FilterRow>
        <FilterRow label={t('rec.filterDate')}>
          {chips(RANGES, range, (range) => screen.filter({ range }))}
          {canPickDate() && (
            <FilterChip
              label={
                range === 'custom' && customRange
                  ? `${shortDay(customRange.start)} ~ ${shortDay(customRange.end)}`
                  : t('rec.rangeCustom')
              }
              on={range === 'custom'}
              onPress={pickRange}
            />
          )}
        </FilterRow>
        <CategoryRow />
      </ScrollView>
      <View style={styles.foot}>
        <Button
          label={t('rec.filterReset')}
          variant="secondary"
          size="lg"
          onPress={screen.clearFilters}
          style={styles.reset}
        />
        <Button label={t('rec.filterDone')} size="lg" onPress={close} style={styles.done} />
      </View>
    </Overlay>
  );
}

/**
 * The chip for all categories doesn't depend on the loaded list, so a category can be cleared even
 * when loading failed; the error then stands below the row.
 */
function CategoryRow() {
  const t = useT();
  const screen = useScreen();
  const { categoryId } = useScreenState((state) => state.filters);
  const { categories, categoriesError } = useCategories();
  return (
    <>
      <FilterRow label={t('rec.filterCat')}>
        <FilterChip
          label={t('rec.catAll')}
          on={categoryId === null}
          onPress={() => screen.filter({ categoryId: null })}
        />
        {topCategories(categories).map(({ id, name, type }) => (
          <FilterChip
            key={id}
            label={categoryText(name)}
            on={id === categoryId}
            // Here, unlike over the list, the type is a choice of its own and stays.
            onPress={() =>
              screen.filter(id === categoryId ? { categoryId: null } : { categoryId: id, type })
            }
          />
        ))}
      </FilterRow>
      {categoriesError && <Text style={styles.error}>{categoriesError}</Text>}
    </>
  );
}

/**
 * The chips wrap onto further lines instead of scrolling sideways as they do in the bar over the
 * list.
 */
function FilterRow({ label, children }: { label: string; children: React.ReactNode }) {
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <View style={styles.chips}>{children}</View>
    </View>
  );
}

/**
 * `scroll` may shrink but doesn't grow, so a short list keeps the sheet low and a long one scrolls
 * between head and foot. The foot's buttons share spare width one to two: of 30 points, reset gets
 * 10 and done 20.
 */
const styles = themedStyles((t) => ({
  head: { gap: 2, padding: t.space.lg, paddingBottom: t.space.sm },
  title: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  hint: { fontSize: t.font.sm, color: t.textSub },
  scroll: { flexGrow: 0, flexShrink: 1 },
  rows: {
    gap: t.space.lg,
    paddingHorizontal: t.space.lg,
    paddingTop: t.space.sm,
    paddingBottom: FADE,
  },
  row: { gap: t.space.sm },
  label: { fontSize: t.font.sm, color: t.textSub },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  error: { fontSize: t.font.sm, color: t.expense },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: t.space.md,
    paddingHorizontal: t.space.lg,
  },
  reset: { flexGrow: 1 },
  done: { flexGrow: 2 },
}));
