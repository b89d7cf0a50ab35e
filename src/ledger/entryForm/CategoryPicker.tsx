/*
 * Lists the categories of one type in sections, lets the user narrow them by a search and hands
 * the id of a pressed cell to onPick. It keeps only the search text as state; the chosen id comes
 * in from outside, so a press marks a cell once the parent passes the new value back. Sections are
 * built anew on each render from the categories, the type and the search text. The section that
 * holds the chosen category reports its layout, and the first such report scrolls the list there.
 */
import { useRef, useState } from 'react';
import { type LayoutChangeEvent, ScrollView, Text, View } from 'react-native';
import type { Category, LedgerRecord } from '../../../contract/ledger';
import { feedback } from '../../core/feedback';
import { useT } from '../../i18n/i18n';
import { FADE, fadedEdges } from '../../ui/kit/fadedEdges';
import { Input } from '../../ui/kit/Input';
import { PressSurface } from '../../ui/kit/pressMotion';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { buildSections } from '../categorySections';
import { categoryText } from '../categoryText';
import { CatIcon } from '../icons/CatIcon';

interface CategoryPickerProps {
  categories: readonly Category[];
  type: LedgerRecord['type'];
  /** The chosen one. */
  value?: number | null;
  onPick: (id: number) => void;
  /**
   * Blocks the search field and the cells and dims the list, which can still be scrolled.
   */
  disabled: boolean;
}

/** More than these can be searched. */
const MOST_AT_A_GLANCE = 10;
/** So much shows of what stands over the chosen one. */
const PEEK = 24;

/** All categories of a type, each with its drawing. */
export function CategoryPicker({ categories, type, value, onPick, disabled }: CategoryPickerProps) {
  const t = useT();
  const [wanted, setWanted] = useState('');
  // Counted before the search narrows anything: with the hits counted instead, the search field
  // would vanish while someone types in it.
  const count = categories.filter((category) => category.type === type).length;
  const sections = buildSections(categories, type, wanted);
  const list = useRef<ScrollView>(null);
  // A ref and not state, as setting it must not render again.
  const opened = useRef(false);

  /** Opens the list where the chosen one is. */
  function place({ nativeEvent }: LayoutChangeEvent) {
    // Layout is reported again when a search or a new width moves the section. Only the first
    // report may scroll, or the list would jump away from where the user has scrolled to.
    if (!opened.current) {
      // The y is measured within the list's content, so a section at 300 scrolls to 276 and the
      // last 24 of the one above stay in sight. No animation: the list appears in its place at
      // once.
      list.current?.scrollTo({ y: nativeEvent.layout.y - PEEK, animated: false });
    }
    opened.current = true;
  }

  const cell = ({ id, name, icon }: Category) => {
    // With null or undefined as the value no id matches, and no cell is marked.
    const selected = id === value;
    return (
      <PressSurface
        key={id}
        accessibilityRole="button"
        accessibilityLabel={categoryText(name)}
        accessibilityState={{ selected, disabled }}
        disabled={disabled}
        onPress={() => {
          feedback('select');
          onPick(id);
        }}
        style={styles.cell}
      >
        <View style={[styles.face, selected && styles.selected]}>
          <CatIcon slug={icon} size={16} color={selected ? tokens.onColor : tokens.textSub} />
          <Text numberOfLines={1} style={[styles.name, selected && styles.nameSelected]}>
            {categoryText(name)}
          </Text>
        </View>
      </PressSurface>
    );
  };

  return (
    <View style={styles.picker}>
      {count > MOST_AT_A_GLANCE && (
        <Input
          accessibilityLabel={t('rec.catSearch')}
          clear
          editable={!disabled}
          kind="search"
          onChangeText={setWanted}
          placeholder={t('rec.catSearch')}
          returnKeyType="search"
          size="sm"
          value={wanted}
        />
      )}
      <ScrollView
        ref={list}
        keyboardShouldPersistTaps="handled"
        nestedScrollEnabled
        style={[styles.list, fadedEdges.foot, disabled && styles.off]}
        contentContainerStyle={styles.sections}
      >
        {sections.map(({ title, self, items }) => {
          // The category that heads a section comes first among its cells, so that it can be
          // picked like those under it. A section without one shows its items alone, with no
          // title.
          const all = self ? [self, ...items] : items;
          const holdsChosen = all.some(({ id }) => id === value);
          // Sections without a head share the key 'found', so the list can hold just one of them.
          return (
            <View key={self?.id ?? 'found'} onLayout={holdsChosen ? place : undefined}>
              {self && <Text style={styles.title}>{title}</Text>}
              <View style={styles.cells}>{all.map(cell)}</View>
            </View>
          );
        })}
        {sections.length === 0 && <Text style={styles.title}>{t('rec.catNoHit')}</Text>}
      </ScrollView>
    </View>
  );
}

/**
 * A cell takes a fifth of the line but at least 60, so five stand side by side from about 300 of
 * width and fewer below that. The margin of -2 makes up for the padding of the outer cells, which
 * brings their faces in line with the search field.
 */
const styles = themedStyles((t) => ({
  picker: { gap: t.space.sm },
  // It scrolls by itself: what stands under it stays near. The height cuts a row, which shows that.
  list: { maxHeight: 280 },
  sections: { gap: t.space.sm, paddingBottom: FADE },
  off: { opacity: t.opacity.disabled },
  title: { paddingVertical: 2, fontSize: t.font.xs, lineHeight: 16, color: t.textSub },
  cells: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -2 },
  cell: { width: '20%', minWidth: 60, padding: 2 },
  face: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    minHeight: 48,
    paddingHorizontal: 2,
    borderRadius: 10,
    backgroundColor: t.bg,
  },
  selected: { backgroundColor: t.primary },
  name: { maxWidth: '100%', fontSize: t.font.xs, lineHeight: 15, color: t.textSub },
  nameSelected: { fontWeight: t.weight.semibold, color: t.onColor },
}));
