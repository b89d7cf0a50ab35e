/*
 * Checks the dictionary against itself and against the raw source of the app. The bare import of
 * allTexts.ts has to come first, since the tests need the groups already registered.
 */
import { expect, test } from 'vitest';
import './allTexts.ts';
import { dictionary } from './dictionary';

/**
 * The single star leaves out only what lies directly in i18n, so the files under texts/ stay in.
 */
const sources = import.meta.glob<string>(['/src/**/*.{ts,tsx}', '!/src/i18n/*'], {
  query: '?raw',
  import: 'default',
  eager: true,
});
const textFiles = Object.entries(sources).filter(([file]) => file.startsWith('/src/i18n/texts/'));

test('each group stands once, in the file that its keys name, and reaches the phone', () => {
  const groups = textFiles.flatMap(([file, source]) =>
    [...source.matchAll(/^texts\('([\w.]+)'/gm)].map(([, group = '']) => ({ file, group })),
  );
  expect(new Set(groups.map(({ group }) => group)).size).toBe(groups.length);
  for (const { file, group } of groups) {
    const [space, name] = group.split('.');
    const own = `/src/i18n/texts/${space}/${name}.ts`;
    // A file of its own takes precedence: 'chat.act' must stand in chat/act.ts, while 'chat.greet'
    // has none and belongs in chat.ts. For 'app' the name is undefined, so app.ts is expected.
    expect(file, group).toBe(own in sources ? own : `/src/i18n/texts/${space}.ts`);
    expect(
      [...dictionary.keys()].some((key) => key.startsWith(`${group}.`)),
      group,
    ).toBe(true);
  }
});

test('both languages of a text take the same values', () => {
  // A text without marks gives null, which makes an empty set. Order and repeats don't count.
  const marks = (text: string) => new Set(text.match(/\{\w+\}/g));
  for (const [key, [zh, en]] of dictionary) expect(marks(en), key).toEqual(marks(zh));
});

test('only lists hold line breaks, as many in either language', () => {
  const lines = [...dictionary]
    .filter(([, texts]) => texts.join('').includes('\n'))
    .map(([key, texts]) => [key, ...texts.map((text) => text.split('\n').length)]);
  expect(lines).toEqual([
    ['ms.contract.promiseItems', 7, 7],
    ['ms.contract.askItems', 4, 4],
  ]);
});

test('words that follow a number are looked up with it', () => {
  // Finds English with a bracketed choice before its first mark: '[entry|entries]' counts, '{n}
  // day[s]' doesn't. Looking such a key up as t('key'), with no values, fails below.
  const alone = [...dictionary].filter(([, [, en]]) => /^[^{]*\[[a-z |]+\]/.test(en));
  expect(alone.length).toBeGreaterThan(0);
  const unnumbered = Object.entries(sources).flatMap(([file, source]) =>
    alone.filter(([key]) => source.includes(`t('${key}')`)).map(([key]) => `${file}: ${key}`),
  );
  expect(unnumbered).toEqual([]);
});

test('every key that the code looks up has a text', () => {
  const missing = Object.entries(sources).flatMap(([file, source]) =>
    [...source.matchAll(/\bt\(\s*'([\w.]+)'/g)]
      .filter(([, key = '']) => !dictionary.has(key))
      .map(([, key]) => `${file}: ${key}`),
  );
  expect(missing).toEqual([]);
});
