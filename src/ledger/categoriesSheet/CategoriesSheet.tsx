/*
 * Shows the top-level categories of the open book as a grid to be put in order, with the children
 * of the selected one below it. The outer component holds the list that was read; the inner one,
 * there only while the sheet is visible, lays an unsaved order over it. Moves change nothing but
 * that order, until saving hands it over in one write and puts it into the list. Saving an order
 * and creating a category share one `writes`, so while either runs the controls of both are
 * disabled.
 */
import { useState } from 'react';
import { ActivityIndicator, Text } from 'react-native';
import type { Category } from '../../../contract/ledger';
import type { Reading } from '../../core/net/useRead';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { Button } from '../../ui/kit/Button';
import { Rise } from '../../ui/kit/Rise';
import { Sheet } from '../../ui/kit/Sheet';
import { Banner } from '../../ui/listing/Banner';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { getBook } from '../book';
import { createCategory, fetchCategories, reorderCategories } from '../categories';
import { categoryText } from '../categoryText';
import { KidsBox } from './KidsBox';
import { NewCategoryForm } from './NewCategoryForm';
import { arranged } from './slots';
import { TileGrid } from './TileGrid';

interface CategoriesSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** The categories of the open book, to be put in order and added to. */
export function CategoriesSheet(props: CategoriesSheetProps) {
  // Read out here, ahead of the check of `visible`, so that the reading isn't tied to the life of
  // `OpenSheet`.
  const list = useSheetRead(() => fetchCategories(true, getBook()), props, {
    inputs: getBook(),
    kept: true,
  });
  // Hiding the sheet unmounts `OpenSheet`, and with it go the unsaved order, the selection and the
  // open paper. The button that drops the changes relies on this: it just closes.
  return props.visible && <OpenSheet {...props} list={list} />;
}

/** What lies over the grid: the form for a new category, maybe under another one, or the last question. */
type Paper = { parent: Category | null } | 'leave';

function OpenSheet({ list, ...props }: CategoriesSheetProps & { list: Reading<Category[]> }) {
  const t = useT();
  // The form, the last question and the grid share this busy flag and this error, so the error has
  // to be shown in just one of them at a time.
  const writes = useSheetWrites(props);
  /** As the user has put them since the last time they were saved, and which of them. */
  const [order, setOrder] = useState<{ ids: number[]; moved: Set<number> } | null>(null);
  const [arranging, setArranging] = useState(false);
  // An id and not the category itself, so that a list that is read again supplies the fresh one.
  const [selectedId, setSelectedId] = useState<number | null>(null);
  const [paper, setPaper] = useState<Paper | null>(null);
  // Does nothing during a write: the form or the question stays until it's known how the write
  // ended.
  const closePaper = () => !writes.busy && setPaper(null);

  // Before the first data this is an empty list, which also keeps the button for arranging away.
  const all = list.data ?? [];
  // The unsaved order laid over the latest list; without one the list keeps its own. Ids that the
  // order doesn't name come last: with the order 3, 1 a list of 1, 2, 3 is shown as 3, 1, 2.
  const tops = arranged(
    all.filter((category) => category.parent_id == null),
    order?.ids ?? null,
  );
  // A parent id may be text, so '1' has to count as 1. A null parent becomes 0 and a missing one
  // NaN, so top-level categories stay out as long as no category has the id 0.
  const kidsOf = ({ id }: Category) => all.filter((category) => Number(category.parent_id) === id);
  // Undefined once the selected category is gone from the list; the box of its children then
  // disappears too.
  const selected = tops.find(({ id }) => id === selectedId);

  // The selection is cleared both ways: while arranging, a press no longer selects, so an open box
  // of children could not be closed by its tile.
  function arrange(on: boolean) {
    setArranging(on);
    setSelectedId(null);
  }

  // `ids` is the whole new order, while `moved` gathers what was touched since the last save:
  // moving 4, then 2, then 4 again leaves 4 and 2 in it. A tile that is put back stays in it, and
  // the order still counts as unsaved. The set is copied, as state must not be changed in place.
  function move(id: number, ids: number[]) {
    setOrder({ ids, moved: new Set(order?.moved).add(id) });
    // That the last order was saved is no longer the news.
    writes.setTip(null);
  }

  // If the request fails, nothing after it runs: the order stays unsaved, and the sheet stays open
  // even when the user was leaving.
  const saveOrder = (leaving: boolean) =>
    writes.save(async () => {
      // All top-level ids as they are shown, of both types, including categories that joined the
      // list after the first move.
      const ids = tops.map(({ id }) => id);
      await reorderCategories(ids, order?.moved ?? new Set());
      // The tiles stay where they are until the list is read again.
      list.change((categories) => arranged(categories, ids));
      // Only after the list has taken over the order; without that step the tiles would jump back
      // to their old places here. Now the foot goes away, and going back no longer asks.
      setOrder(null);
      if (leaving) props.onClose();
    }, t('sh2.catorder.saved'));

  // Spreading `false` adds no field, so a top-level category outside the shop book is sent with
  // just its name and type, not with a null parent. An unsaved order is left alone, and the
  // newcomer comes last in it.
  const create = (name: string, type: 'expense' | 'income', parentId: number | null) =>
    writes.save(async () => {
      await createCategory({
        name,
        type,
        ...(parentId !== null && { parent_id: parentId }),
        ...(getBook() === 'shop' && { scope: 'shop' }),
      });
      // Reached only on success; after a failure the form stays open with what was typed.
      setPaper(null);
    }, t('sh2.catorder.createdPrefix') + name);

  // With an unsaved order, going back opens the question instead of closing. An error belongs to
  // the paper while one is open, so the listing gets an empty text then and doesn't show it a
  // second time underneath.
  return (
    <Sheet
      visible
      title={t('sh2.catorder.title')}
      subtitle={t(getBook() === 'shop' ? 'sh2.catorder.subShop' : 'sh2.catorder.sub')}
      onClose={props.onClose}
      onBack
      onBackPress={order ? () => setPaper('leave') : undefined}
      right={
        tops.length > 0 ? (
          <Button
            variant="ghost"
            size="sm"
            flush="right"
            label={t(arranging ? 'sh2.catorder.done' : 'sh2.catorder.dragMode')}
            disabled={writes.busy}
            onPress={() => arrange(!arranging)}
          />
        ) : undefined
      }
      foot={
        order && (
          <Rise style={styles.unsaved}>
            <Text style={styles.unsavedText}>{t('sh2.catorder.unsaved')}</Text>
            <Button
              size="sm"
              label={t(writes.busy ? 'sh2.catorder.saveBtn' : 'sh2.catorder.saveShort')}
              disabled={writes.busy}
              onPress={() => saveOrder(false)}
            />
          </Rise>
        )
      }
      overlay={
        <BottomPaper
          visible={paper !== null}
          title={paper ? titleOf(paper) : undefined}
          onClose={closePaper}
        >
          {paper === 'leave' ? (
            <>
              {writes.error ? <Banner tone="danger" text={writes.error} /> : null}
              <Button
                block
                size="lg"
                label={t('sh2.catorder.leaveSave')}
                loading={writes.busy}
                onPress={() => saveOrder(true)}
              />
              <Button
                block
                size="lg"
                variant="danger"
                label={t('sh2.catorder.leaveDrop')}
                disabled={writes.busy}
                onPress={props.onClose}
              />
              <Button
                block
                size="lg"
                variant="secondary"
                label={t('sh2.catorder.leaveCancel')}
                disabled={writes.busy}
                onPress={closePaper}
              />
            </>
          ) : (
            paper && (
              <NewCategoryForm
                parents={tops}
                parent={paper.parent}
                writes={writes}
                onCancel={closePaper}
                onSubmit={create}
              />
            )
          )}
        </BottomPaper>
      }
    >
      <Listing
        list={list}
        tip={writes.tip}
        error={paper ? '' : writes.error}
        waiting={<ActivityIndicator color={tokens.primary} style={styles.waiting} />}
      >
        {() => (
          <>
            <Text style={textStyles.text}>
              {t(arranging ? 'sh2.catorder.tipEditing' : 'sh2.catorder.tipNormal')}
            </Text>
            {tops.length === 0 ? (
              <EmptyBox
                size={72}
                text={t('sh2.catorder.emptyTitle')}
                hint={t('sh2.catorder.emptyBody')}
              />
            ) : (
              <TileGrid
                categories={tops}
                kidsOf={kidsOf}
                arranging={arranging}
                selectedId={selectedId}
                disabled={writes.busy}
                onSelect={(id) => setSelectedId(id === selectedId ? null : id)}
                onArrange={() => arrange(true)}
                onMove={move}
              />
            )}
            {selected && (
              <KidsBox
                name={selected.name}
                kids={kidsOf(selected)}
                disabled={writes.busy}
                onAdd={() => writes.begin(() => setPaper({ parent: selected }))}
              />
            )}
            <Button
              block
              variant="secondary"
              label={t('sh2.catorder.newCatBtn')}
              disabled={writes.busy}
              onPress={() => writes.begin(() => setPaper({ parent: null }))}
            />
            <Text style={textStyles.foot}>{t('sh2.catorder.footHint')}</Text>
          </>
        )}
      </Listing>
    </Sheet>
  );

  // Declared after the return, which works because function declarations are hoisted. The text
  // case has to be ruled out first, since only the other kind of paper has a `parent`.
  function titleOf(open: Paper) {
    if (open === 'leave') return t('sh2.catorder.leaveAsk');
    const { parent } = open;
    return parent
      ? `${t('sh2.catorder.addKid')} · ${categoryText(parent.name)}`
      : t('sh2.catorder.newCatBtn');
  }
}

const styles = themedStyles((t) => ({
  waiting: { paddingVertical: t.space.xl },
  unsaved: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    padding: t.space.md,
    borderRadius: 12,
    backgroundColor: t.warnBg,
  },
  unsavedText: { flex: 1, fontSize: t.font.base, lineHeight: 19, color: t.warning },
}));
