import { textOf } from '../i18n/i18n';
import { englishCategory } from '../understand/categoryNames';

/** What a category is called in the language in force; empty for none. */
export function categoryText(name: string | null | undefined): string {
  const own = name ?? '';
  return textOf([own, englishCategory(own)]);
}

/** Whether a search for some words finds a category, in either language. */
export function isFoundBy(wanted: string, { name }: { name: string }): boolean {
  const words = wanted.trim().toLowerCase();
  return [name, englishCategory(name)].some((called) => called.toLowerCase().includes(words));
}
