import type { Database } from '../db/database.ts';
import { requireRoom } from '../db/room.ts';
import { Refusal } from '../http/refusal.ts';
import { type Book, bookOf, type CategoryType } from './seeds.ts';

interface Category {
  id: number;
  name: string;
  type: CategoryType;
  parent_id: number | null;
  icon: string;
  is_system: boolean;
}

/** The categories of a book in the family's order, each top-level one followed by its own. */
export function categoriesOf(
  db: Database,
  familyId: number,
  book: Book,
  withChildren: boolean,
): Category[] {
  return db
    .all<Omit<Category, 'is_system'> & { is_system: number }>(
      `SELECT each.id, each.name, each.type, each.parent_id, each.icon, each.is_system
         FROM categories each LEFT JOIN categories top ON top.id = each.parent_id
        WHERE each.family_id = :family_id AND each.book = :book AND (each.parent_id IS NULL OR :with_children)
        ORDER BY coalesce(top.sort_order, each.sort_order), coalesce(top.id, each.id),
                 each.parent_id IS NOT NULL, each.sort_order, each.id`,
      { family_id: familyId, book, with_children: withChildren ? 1 : 0 },
    )
    .map((category) => ({ ...category, is_system: category.is_system === 1 }));
}

/** Refuses an entry whose category is gone, another family's, or of another book or type. */
export function requireCategory(
  db: Database,
  familyId: number,
  entry: { category_id: number | null; book: Book; type: string },
) {
  if (entry.category_id === null) return;
  const category = db.get(
    `SELECT 1 FROM categories
      WHERE id = :category_id AND family_id = :family_id AND book = :book AND type = :type`,
    {
      category_id: entry.category_id,
      family_id: familyId,
      book: entry.book,
      type: entry.type === 'refund' ? 'expense' : entry.type,
    },
  );
  if (!category) throw new Refusal(400, '这个分类用不了了，换一个吧');
}

/** Adds a category at the end of its level; refuses a name that stands there already. */
export function addCategory(
  db: Database,
  familyId: number,
  form: { name: string; type: CategoryType; parent_id?: number | null; scope?: string },
) {
  const name = form.name.trim();
  if (!name) throw new Refusal(400, '分类名字不能空着');
  const book = bookOf(form.scope);
  requireRoom(db, 'categories', familyId);
  const { changes } = db.run(
    `INSERT INTO categories (family_id, book, type, parent_id, name, icon, is_system, sort_order)
     SELECT :family_id, :book, :type, :parent_id, :name, :icon, 0, 1 + coalesce(max(sort_order), -1)
       FROM categories WHERE family_id = :family_id AND book = :book
     ON CONFLICT DO NOTHING`,
    {
      family_id: familyId,
      book,
      type: form.type,
      parent_id: form.parent_id ?? null,
      name,
      icon: iconFor(db, familyId, book, form),
    },
  );
  if (changes === 0) throw new Refusal(400, '已经有这个分类了');
}

/** A sub-category looks like the one it belongs to, which must fit it. */
function iconFor(
  db: Database,
  familyId: number,
  book: Book,
  { type, parent_id }: { type: CategoryType; parent_id?: number | null },
): string {
  if (parent_id === undefined || parent_id === null) return 'tag';
  const parent = categoriesOf(db, familyId, book, false).find(({ id }) => id === parent_id);
  if (parent?.type !== type) throw new Refusal(404, '没有这个上级分类');
  return parent.icon;
}

interface Place {
  category_id: number;
  sort_order: number;
  /** The user gave it this place; those around it may have got others since. */
  moved?: boolean;
}

/** Saves the order of top-level categories for the whole family. */
export function orderCategories(db: Database, familyId: number, places: Place[]) {
  db.transaction(() => {
    for (const { category_id, sort_order } of placesNow(db, familyId, places)) {
      db.run(
        `UPDATE categories SET sort_order = :sort_order
          WHERE id = :category_id AND family_id = :family_id AND parent_id IS NULL`,
        { sort_order, category_id, family_id: familyId },
      );
    }
  });
}

/**
 * The places as they are to be stored. What was moved goes behind the same one as on its user's screen,
 * and the rest stays as the family has it by now. Older apps don't tell what was moved: their order holds.
 */
function placesNow(db: Database, familyId: number, places: Place[]): Place[] {
  const seen = [...places].sort((a, b) => a.sort_order - b.sort_order);
  const moved = seen.filter((place) => place.moved).map(({ category_id }) => category_id);
  if (moved.length === 0) return places;
  const stored = db.all<{ id: number }>(
    `SELECT id FROM categories
      WHERE family_id = ? AND parent_id IS NULL
        AND book = (SELECT book FROM categories WHERE id = ?)
      ORDER BY sort_order, id`,
    familyId,
    moved[0] ?? null,
  );
  const order = stored.map(({ id }) => id).filter((id) => !moved.includes(id));
  for (const id of moved) {
    const before = seen[seen.findIndex(({ category_id }) => category_id === id) - 1];
    order.splice(before ? order.indexOf(before.category_id) + 1 : 0, 0, id);
  }
  return order.map((category_id, sort_order) => ({ category_id, sort_order }));
}
