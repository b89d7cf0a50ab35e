import { useSyncExternalStore } from 'react';
import { createSetting } from '../core/store/setting';
import './allTexts';
import { dictionary, type Entry } from './dictionary';

export type Locale = 'zh' | 'en';

const locale = createSetting<Locale>({
  key: 'tbk.locale',
  initial: 'zh',
  parse: (stored) => (stored === 'zh' || stored === 'en' ? stored : undefined),
  format: (value) => value,
  ignoreSame: true,
});

/** The language in force now; a screen that shows it reads `useLocale` instead. */
export const getLocale = locale.get;

/** Calls the listener after each change of the language; gives the function that ends that. */
export const onLocale = locale.subscribe;

/** Switches every showing screen at once and keeps the choice for the next start. */
export function setLocale(next: Locale): void {
  void locale.set(next);
}

/** Adopts the language chosen in an earlier run, if there is one. */
export async function loadLocale(): Promise<void> {
  await locale.load();
}

/** The language in force; the screen redraws when it changes. */
export function useLocale(): Locale {
  return useSyncExternalStore(locale.subscribe, locale.get);
}

/** The text of a pair in the language in force. */
export function textOf([zh, en]: Entry): string {
  return getLocale() === 'en' ? en : zh;
}

/** Words that change with the number before them: "day[s]", "[entry|entries]". */
const forCount = (words: string, count: string | number) =>
  words.replace(/\[(?:([^[|\]]*)\|)?([^[|\]]*)\]/g, (_, one = '', more) =>
    String(count) === '1' ? one : more,
  );

/**
 * The text of a key in the language in force, or the key itself when no such text exists. One that is
 * put behind a number takes that number.
 */
export function t(key: string, count?: number): string {
  const entry = dictionary.get(key);
  if (!entry) return key;
  return count === undefined ? textOf(entry) : forCount(textOf(entry), count);
}

// Two functions that do the same: values that a screen derives from its lookup are derived again
// when the language changes, because the lookup is then another one.
const lookups: Record<Locale, typeof t> = {
  zh: (key, count) => t(key, count),
  en: (key, count) => t(key, count),
};

/** The lookup for a screen: works as `t`, and the screen redraws when the language changes. */
export function useT(): typeof t {
  return lookups[useLocale()];
}

/** What somebody said, or what something is called, in the quotation marks of the language in force. */
export const quoted = (text: string) => textOf([`「${text}」`, `“${text}”`]);

/** Parts in one line, as a screen reader tells them: "Done, Water the plants". */
export const listed = (...parts: (string | number)[]) => parts.join(textOf(['，', ', ']));

/** Puts values in the place of their `{name}` marks; a mark without a value stays as it is. */
export function fill(text: string, values: Readonly<Record<string, string | number>>): string {
  return text.replace(/(\{(\w+)\})([^{]*)/g, (_, mark: string, name: string, behind: string) => {
    const value = values[name] ?? mark;
    return value + forCount(behind, value);
  });
}
