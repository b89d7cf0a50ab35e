import { categoryText, isFoundBy } from './categoryText';

interface CategoryNode {
  /** A number, or the same number as text. */
  id: number | string;
  name: string;
  type: string;
  parent_id?: number | string | null;
}

interface CategorySection<Category> {
  /** Empty for what a search found. */
  title: string;
  /** The top-level category that heads the section; null for what a search found. */
  self: Category | null;
  items: Category[];
}

export const topCategories = <Category extends CategoryNode>(categories: readonly Category[]) =>
  categories.filter(({ parent_id }) => parent_id == null);

/**
 * The categories of a type (or of all types) as a picker shows them: one section for each top-level
 * category with its children; or, while something is searched for, one section of all whose names contain it.
 */
export function buildSections<Category extends CategoryNode>(
  categories: readonly Category[],
  type?: string,
  query = '',
): CategorySection<Category>[] {
  const kept = type ? categories.filter((category) => category.type === type) : [...categories];
  if (query.trim()) {
    const items = kept.filter((category) => isFoundBy(query, category));
    return items.length > 0 ? [{ title: '', self: null, items }] : [];
  }
  return topCategories(kept).map((self) => ({
    title: categoryText(self.name),
    self,
    items: kept.filter(
      ({ parent_id }) => parent_id != null && Number(parent_id) === Number(self.id),
    ),
  }));
}
