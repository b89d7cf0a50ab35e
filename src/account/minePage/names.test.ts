/*
 * Checks that parseOpenCommand understands the translated name of every row in the drawers, in
 * both languages.
 */
import { afterEach, expect, test } from 'vitest';
import { setLocale, t } from '../../i18n/i18n';
import { parseOpenCommand } from '../../understand/navEntries';
import { MINE_DRAWERS } from './drawers';

afterEach(() => setLocale('zh'));

const rows = MINE_DRAWERS.flatMap(({ groups }) => groups.flatMap((group) => group.rows));

test.each(['zh', 'en'] as const)('what is listed opens by the name it bears in %s', (locale) => {
  setLocale(locale);
  // Collects the failures first, so one run shows them all.
  const lost = rows.map(({ name }) => t(name)).filter((name) => !parseOpenCommand(name, 'text'));
  expect(lost).toEqual([]);
});
