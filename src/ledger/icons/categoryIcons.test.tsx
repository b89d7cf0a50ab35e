/*
 * Checks how a category gets its drawing, and that icons without one render nothing at all.
 */
import { cleanup, render } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { AccountBrandIcon } from './AccountBrandIcon';
import { CatIcon } from './CatIcon';
import { categoryIconName } from './categoryIconName';

afterEach(cleanup);

// The type goes before the name, and a name has to match exactly: a space at its end is enough to
// miss.
test.each([
  ['餐饮', 'income', 'income'],
  ['餐饮', 'debt_out', 'card'],
  ['餐饮', 'expense', 'food'],
  ['餐饮 ', 'expense', null],
  ['constructor', 'expense', null],
])('the category %s of type %s gets the icon %s', (name, type, icon) => {
  expect(categoryIconName(name, type)).toBe(icon);
});

test('an icon or badge without a drawing takes no room', () => {
  // Every plain object inherits a 'constructor', so a lookup that doesn't ask for own keys would
  // take that word for a drawing.
  for (const slug of [undefined, null, '', 'spaceship', 'constructor']) {
    expect(render(<CatIcon slug={slug} color="#000" />).container.innerHTML).toBe('');
  }
  expect(render(<AccountBrandIcon brand="" />).container.innerHTML).toBe('');
});
