import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useMemo,
  useState,
  useSyncExternalStore,
} from 'react';
import { Appearance, useColorScheme } from 'react-native';
import {
  DEFAULT_PALETTE,
  darkPaletteOf,
  type Palette,
  paletteByKey,
  paletteOfDay,
} from './palettes';
import { initThemeMode, type ThemeMode, themeMode } from './themeMode';
import { setCurrentTokens, type ThemeTokens, tokensDark, tokensLight } from './tokens';

export interface ThemeContextValue {
  /** Follows the weekday, and the choice made by hand; the tokens keep one accent. */
  palette: Palette;
  tokens: ThemeTokens;
  mode: ThemeMode;
  dark: boolean;
  /** Replaces the palette until the app ends. */
  setPaletteKey: (key: string) => void;
  setMode: (mode: ThemeMode) => void;
}

const ThemeContext = createContext<ThemeContextValue>({
  palette: DEFAULT_PALETTE,
  tokens: tokensLight,
  mode: 'system',
  dark: false,
  setPaletteKey: () => {},
  setMode: () => {},
});

export function ThemeProvider({ children }: { children: ReactNode }) {
  const [palette, setPalette] = useState(paletteOfDay);
  const mode = useSyncExternalStore(themeMode.subscribe, themeMode.get);
  const phoneIsDark = useColorScheme() === 'dark';
  const dark = mode === 'dark' || (mode === 'system' && phoneIsDark);

  useEffect(() => {
    void initThemeMode();
  }, []);

  // Keyboard, scroll bars and dialogs of the platform follow the choice too.
  useEffect(() => {
    Appearance.setColorScheme(mode === 'system' ? 'unspecified' : mode);
  }, [mode]);

  // While drawing, not in an effect: the screens below read the tokens in this same pass.
  setCurrentTokens(dark ? tokensDark : tokensLight);

  const value = useMemo(
    () => ({
      palette: dark ? darkPaletteOf(palette) : palette,
      tokens: dark ? tokensDark : tokensLight,
      mode,
      dark,
      setPaletteKey: (key: string) => setPalette(paletteByKey(key)),
      setMode: themeMode.set,
    }),
    [palette, mode, dark],
  );
  return <ThemeContext value={value}>{children}</ThemeContext>;
}

/** The theme in force; the caller is drawn again when it changes. */
export function useTheme(): ThemeContextValue {
  return useContext(ThemeContext);
}
