/*
 * Checks that the opening line fits language and hour, and that a taboo line gives way to another.
 */
import { expect, test } from 'vitest';
import { openingLine } from './opening.ts';

test('she has a first line for every hour, in the language of the user', () => {
  for (let hour = 0; hour < 24; hour += 1) {
    const now = `2026-03-07 ${String(hour).padStart(2, '0')}:00:00`;
    expect(openingLine('zh', now)).toMatch(/[一-龥]/);
    // The plus also rules out an empty line, which openingLine returns when it finds none.
    expect(openingLine('en', now)).toMatch(/^[^一-龥]+$/);
  }
  const now = '2026-03-07 20:00:00';
  const usual = openingLine('zh', now);
  expect(openingLine('zh', now, (line) => line === usual)).not.toBe(usual);
});
