/*
 * Offers the categories that fit the type of the entry, as chips and as a searchable list. The top
 * categories are split into quick ones, shown as chips, and the rest, reached through the list.
 * Tapping a chip with children only unfolds them, while a chip without children or a row of the
 * list goes through choose, which writes the id to the card. Which parent is unfolded is kept in
 * the card, whether the list is open in this component.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { Category } from '../../../contract/ledger';
import { fill, useT } from '../../i18n/i18n';
import { topCategories } from '../../ledger/categorySections';
import { categoryText } from '../../ledger/categoryText';
import { FieldGroup } from '../../ledger/entryForm/FieldGroup';
import { styles as fields } from '../../ledger/entryForm/styles';
import { Chip } from '../../ui/kit/Chip';
import { Input } from '../../ui/kit/Input';
import { cardStyles } from '../kit/cardStyles';
import { IcLink } from '../kit/IcLink';
import { childrenOf, quickCategories, searchCategories } from './categoryChoice';
import { Panel, PanelRow } from './Panel';
import { styles } from './styles';
import type { RecordCard } from './useRecordCard';

/** The category: a few at hand, the others in a list that can be searched. */
export function CategoryField({ card }: { card: RecordCard }) {
  const t = useT();
  const [listOpen, setListOpen] = useState(false);
  const { categories, category: chosen, form, saving, openParentId } = card;
  const top = topCategories(categories).filter(({ type }) => type === form.type);
  const { quick, more } = quickCategories(top, form.type);
  // Looked up among the top categories of the current type, so when the type changes, a parent of
  // the other type is no longer found and its children disappear.
  const openParent = top.find(({ id }) => id === openParentId);

  // Every choice ends here, from a chip, a child or the list, and folds up both the children and
  // the list.
  function choose({ id }: Category) {
    card.change({ categoryId: id });
    card.openParent(null);
    setListOpen(false);
  }

  // A parent opens or closes on a tap and is not chosen by it; to choose the parent itself, the
  // user takes its row in the list. The chosen and the open category are matched by object
  // identity, not by id, so they have to come from the same array as the chips.
  function chip(category: Category) {
    const parent = childrenOf(categories, category).length > 0;
    const open = category === openParent;
    return (
      <Chip
        key={category.id}
        label={categoryText(category.name) + (parent ? (open ? ' ▾' : ' ▸') : '')}
        on={category === chosen}
        disabled={saving}
        expanded={parent ? open : undefined}
        onPress={() => (parent ? card.openParent(open ? null : category.id) : choose(category))}
      />
    );
  }

  // A chosen category outside the quick ones, such as a child or one from the list, gets a chip of
  // its own so that the choice stays visible. That chip has no action. The count on the chip for
  // more covers top categories only.
  return (
    <FieldGroup title={t('cf.record.groupWhere')}>
      <View style={fields.chips}>
        {quick.map(chip)}
        {chosen && !quick.includes(chosen) && (
          <Chip label={categoryText(chosen.name)} on disabled={saving} />
        )}
        {more.length > 0 && (
          <Chip
            label={`${t('cf.record.moreCats')} ${more.length}`}
            disabled={saving}
            expanded={listOpen}
            onPress={() => setListOpen(!listOpen)}
          />
        )}
      </View>
      {openParent && (
        <View style={[fields.chips, styles.children]}>
          {childrenOf(categories, openParent).map((child) => (
            <Chip
              key={child.id}
              label={categoryText(child.name)}
              on={child === chosen}
              disabled={saving}
              onPress={() => choose(child)}
            />
          ))}
        </View>
      )}
      {listOpen && (
        <CategoryList
          categories={categories}
          top={top}
          chosen={chosen}
          disabled={saving}
          onChoose={choose}
          onClose={() => setListOpen(false)}
        />
      )}
    </FieldGroup>
  );
}

interface CategoryListProps {
  categories: readonly Category[];
  /**
   * The parents that the search starts from, already limited to the type of the entry.
   */
  top: readonly Category[];
  chosen: Category | null;
  disabled: boolean;
  onChoose: (category: Category) => void;
  onClose: () => void;
}

function CategoryList(props: CategoryListProps) {
  const { categories, top, chosen, onChoose, onClose } = props;
  const t = useT();
  // Lives in the list, so closing and reopening it starts with an empty search.
  const [wanted, setWanted] = useState('');
  const found = searchCategories(top, categories, wanted);

  // Used for parents and children alike; having a parent_id is what indents a row.
  const row = (category: Category) => (
    <PanelRow
      key={category.id}
      label={categoryText(category.name)}
      selected={category === chosen}
      disabled={props.disabled}
      indented={category.parent_id != null}
      onPress={() => onChoose(category)}
    />
  );

  // Each parent found is followed by all of its children, not only by those that match: one with
  // three children adds four rows. When nothing is found, the link to the current category merely
  // closes the list, as that category is already chosen.
  return (
    <Panel
      title={t('cf.common.category')}
      onClose={onClose}
      search={
        <Input
          clear
          kind="search"
          onChangeText={setWanted}
          placeholder={t('cf.record.catSearch')}
          size="sm"
          value={wanted}
        />
      }
    >
      {found.flatMap((parent) => [row(parent), ...childrenOf(categories, parent).map(row)])}
      {found.length === 0 && (
        <View style={styles.noHit}>
          <Text style={cardStyles.note}>{fill(t('cf.record.catNoHit'), { x: wanted.trim() })}</Text>
          {chosen && (
            <IcLink onPress={onClose}>
              {fill(t('cf.record.catUseCurrent'), { x: categoryText(chosen.name) })}
            </IcLink>
          )}
        </View>
      )}
    </Panel>
  );
}
