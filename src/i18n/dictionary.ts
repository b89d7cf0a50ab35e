/** One text in both languages of the app. */
export type Entry = readonly [zh: string, en: string];

export const dictionary = new Map<string, Entry>();

/** Adds the texts of one group; the key of a text is the group, a dot and the name it has here. */
export function texts(group: string, entries: Readonly<Record<string, Entry>>): void {
  for (const [name, entry] of Object.entries(entries)) dictionary.set(`${group}.${name}`, entry);
}
