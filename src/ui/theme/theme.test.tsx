/*
 * Checks the theme from the stored setting up to the drawn colour. The palette functions are
 * called directly, the stored mode is read through freshly loaded modules, and a small screen
 * under the real provider shows tokens, palette and styles after each press.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { paletteOfDay } from './palettes';
import { ThemeProvider, useTheme } from './ThemeProvider';
import { type ThemeTokens, themedStyles, tokens } from './tokens';

afterEach(() => {
  cleanup();
});

test('each weekday has its palette, by the date of the household', () => {
  // 16:30 UTC is 00:30 of the next day at UTC+8, so the first date counts as Thursday, 5 March.
  const days = Array.from({ length: 7 }, (_, i) => new Date(Date.UTC(2026, 2, 4 + i, 16, 30)));
  expect(days.map((day) => paletteOfDay(day).key)).toEqual([
    'mist_blue',
    'forest_mint',
    'mist_rose',
    'bamboo_moon',
    'lavender',
    'apricot',
    'clear_blue',
  ]);
  // The day before day 0 has a negative number and must still find a palette.
  expect(paletteOfDay(new Date('1969-12-31T00:00+08:00')).key).toBe('clear_blue');
});

test.each([
  ['dark', 'dark'],
  ['light', 'light'],
  ['DARK', 'system'],
  ['', 'system'],
])('the stored mode "%s" counts as %s and is read once', async (stored, mode) => {
  // A mode that was loaded once is kept, so each case needs new modules; the store is imported
  // after the reset to be the one that the new setting uses.
  vi.resetModules();
  const { keyValue } = await import('../../core/store/keyValue');
  const { initThemeMode } = await import('./themeMode');
  await keyValue.setItem('tbk.theme.mode', stored);
  expect(await initThemeMode()).toBe(mode);
  await keyValue.setItem('tbk.theme.mode', 'light');
  expect(await initThemeMode()).toBe(mode);
});

const factory = vi.fn((t: ThemeTokens) => ({ box: { backgroundColor: t.card } }));
const styles = themedStyles(factory);

function Screen() {
  const { dark, mode, palette, setMode, setPaletteKey } = useTheme();
  // Counting up draws the screen again without touching the theme.
  const [drawn, setDrawn] = useState(0);
  return (
    <>
      <View testID="box" style={styles.box} />
      <Text>{`${mode} ${dark} ${palette.key} ${palette.bg} ${tokens.primary}`}</Text>
      <Text onPress={() => setMode('dark')}>night</Text>
      <Text onPress={() => setPaletteKey('bamboo_moon')}>moon</Text>
      <Text onPress={() => setPaletteKey('nothing')}>nothing</Text>
      <Text onPress={() => setDrawn(drawn + 1)}>again</Text>
    </>
  );
}

test('tokens and styles follow the mode, the palette also the choice made by hand', async () => {
  render(
    <ThemeProvider>
      <Screen />
    </ThemeProvider>,
  );
  const press = (name: string) => act(async () => screen.getByText(name).click());
  const box = () => getComputedStyle(screen.getByTestId('box')).backgroundColor;

  // Chosen first, since the palette at the start depends on the day of the test run. The accent in
  // the tokens stays mist blue.
  await press('moon');
  screen.getByText('system false bamboo_moon #F6F6F0 #4A6FA5');
  expect(box()).toBe('rgb(255, 255, 255)');

  await press('night');
  screen.getByText('dark true bamboo_moon #121317 #7C9BC9');
  expect(box()).toBe('rgb(27, 28, 33)');

  await press('nothing');
  screen.getByText('dark true mist_blue #121317 #7C9BC9');

  await press('again');
  // Once for each token set, however often the screen was drawn.
  expect(factory).toHaveBeenCalledTimes(2);
  expect(Object.keys(styles)).toEqual(['box']);
  expect('box' in styles).toBe(true);
});
