import { StyleSheet } from 'react-native';
import { typeset } from './textSize';

const scale = {
  radius: 8,
  radiusCard: 18,
  radiusSheet: 24,
  space: { xs: 4, sm: 8, md: 12, lg: 16, xl: 24 },
  layout: { maxWidth: 560 },
  control: { sm: 32, md: 40, lg: 48 },
  iconSize: { sm: 16, md: 20, lg: 24, xl: 32 },
  opacity: { press: 0.92, disabled: 0.45, watermark: 0.1 },
  weight: { regular: '400', medium: '500', semibold: '600' },
  font: {
    /** Equal-width digits, for amounts and other numbers. */
    mono: 'tbk_mono',
    num: 'tbk_mono',
    display: 'serif',
    xs: 11,
    sm: 12,
    base: 13,
    md: 15,
    lg: 17,
    xl: 20,
  },
  elevation: {
    flat: { elevation: 0, shadowOpacity: 0 },
    raised: {
      elevation: 8,
      shadowOpacity: 0.12,
      shadowRadius: 16,
      shadowOffset: { width: 0, height: 8 },
    },
    sheet: {
      elevation: 16,
      shadowOpacity: 0.18,
      shadowRadius: 24,
      shadowOffset: { width: 0, height: 12 },
    },
  },
} as const;

export const tokensLight = {
  ...scale,
  text: '#2B2B33',
  textSub: '#7A7A85',
  textMuted: '#A9A9B2',
  bg: '#F8F7F5',
  card: '#FFFFFF',
  line: 'rgba(40,44,63,0.10)',
  stitch: 'rgba(96,51,35,0.20)',
  skeleton: '#EFEDEA',
  ambientPill: 'rgba(255,255,255,0.70)',
  chipBg: 'rgba(255,255,255,0.50)',
  chipText: '#7A7A85',
  pressBg: 'rgba(40,44,63,0.055)',
  primary: '#4A6FA5',
  primaryActive: '#3F608F',
  primarySoft: '#EEF2F8',
  /** Text on an accent fill. */
  onColor: '#FFFFFF',
  orb: '#5A4BFF',
  orbLight: '#8B7BFF',
  orbBlue: '#5EAAFF',
  /** An opacity. */
  orbGlow: 0.24,
  /** Red, green and blue, for composing colours with an alpha. */
  orbPurpleRgb: '90,75,255',
  inkRgb: '30,35,60',
  okBg: '#EAF6F0',
  okBorder: 'rgba(74,140,110,0.30)',
  okText: '#4A8C6E',
  warnBg: '#FFF6E8',
  warnBorder: 'rgba(176,120,62,0.30)',
  dangerBg: '#FDF0EC',
  dangerBorder: 'rgba(198,91,76,0.30)',
  chipWechat: '#07C160',
  expense: '#C65B4C',
  income: '#3D8B6E',
  warning: '#B0783E',
  paper: {
    screenTop: '#F1EBDD',
    screenMid: '#EDE6D7',
    screenBottom: '#E7DFCE',
    cardTop: '#FDF9F0',
    cardMid: '#F8F3E6',
    cardBottom: '#F3EDDE',
    cardBorder: 'rgba(98,72,40,0.13)',
    line: 'rgba(46,42,36,0.034)',
    ink: '#2E2A24',
  },
};

export type ThemeTokens = Readonly<typeof tokensLight>;

export const tokensDark: ThemeTokens = {
  ...scale,
  text: '#ECEBE8',
  textSub: '#A8A6A1',
  textMuted: '#8F8D84',
  bg: '#121317',
  card: '#1B1C21',
  line: 'rgba(255,255,255,0.20)',
  stitch: 'rgba(255,255,255,0.16)',
  skeleton: '#26272C',
  ambientPill: 'rgba(255,255,255,0.07)',
  chipBg: 'rgba(255,255,255,0.06)',
  chipText: '#A8A6A1',
  pressBg: 'rgba(255,255,255,0.07)',
  primary: '#7C9BC9',
  primaryActive: '#8FB0DA',
  primarySoft: 'rgba(124,155,201,0.16)',
  onColor: '#10131A',
  orb: '#5A4BFF',
  orbLight: '#8B7BFF',
  orbBlue: '#5EAAFF',
  orbGlow: 0.15,
  orbPurpleRgb: '90,75,255',
  inkRgb: '0,0,0',
  okBg: 'rgba(95,176,140,0.16)',
  okBorder: 'rgba(95,176,140,0.34)',
  okText: '#6FBF97',
  warnBg: 'rgba(217,160,95,0.16)',
  warnBorder: 'rgba(217,160,95,0.34)',
  dangerBg: 'rgba(224,121,106,0.16)',
  dangerBorder: 'rgba(224,121,106,0.34)',
  chipWechat: '#07C160',
  expense: '#E0796A',
  income: '#5FB08C',
  warning: '#D9A05F',
  paper: {
    screenTop: '#121317',
    screenMid: '#16181C',
    screenBottom: '#1A1D21',
    cardTop: '#1B1C21',
    cardMid: '#191A1F',
    cardBottom: '#17181C',
    cardBorder: 'rgba(255,255,255,0.20)',
    line: 'rgba(255,255,255,0.20)',
    ink: '#ECEBE8',
  },
};

let current: ThemeTokens = tokensLight;

export function currentTokensNow(): ThemeTokens {
  return current;
}

/** For the theme provider alone. */
export function setCurrentTokens(set: ThemeTokens): void {
  current = set;
}

/** A read-only object whose every lookup answers from what `source` gives at that moment. */
function liveView<T extends object>(source: () => T): Readonly<T> {
  return new Proxy({} as T, {
    get: (_, key) => Reflect.get(source(), key),
    has: (_, key) => Reflect.has(source(), key),
    ownKeys: () => Reflect.ownKeys(source()),
    getOwnPropertyDescriptor: (_, key) => {
      const found = Reflect.getOwnPropertyDescriptor(source(), key);
      // The view itself is empty, and an object may not claim fixed properties that it lacks.
      return found && { ...found, configurable: true };
    },
  });
}

/**
 * The tokens in force at the moment of reading. Read them while drawing, never when a module loads:
 * a value kept in a constant stays light for ever. When the mode changes, the root draws everything
 * under it again; a component wrapped in `memo` needs `useTheme` to be part of that.
 */
export const tokens = liveView(currentTokensNow);

type StyleTable<T> = T & StyleSheet.NamedStyles<T>;

/** Styles declared once that follow the light and the dark token set; each is built at its first use. */
export function themedStyles<T extends object>(
  factory: (tokens: ThemeTokens) => StyleTable<T>,
): Readonly<T> {
  const tables = new Map<ThemeTokens, T>();
  return liveView(() => {
    const set = currentTokensNow();
    const table = tables.get(set) ?? StyleSheet.create(typeset(factory(set)));
    tables.set(set, table);
    return table;
  });
}

const INK = 'rgba(30,35,60,1)';
const ACCENT = 'rgba(74,111,165,1)';

function shadow(
  x: number,
  y: number,
  blur: number,
  opacity: number,
  color: string,
  elevation: number,
) {
  return {
    shadowColor: color,
    shadowOffset: { width: x, height: y },
    shadowOpacity: opacity,
    shadowRadius: blur / 2,
    elevation,
  };
}

const shadows = {
  card: shadow(0, 2, 8, 0.05, INK, 1),
  bubble: shadow(0, 6, 18, 0.08, INK, 3),
  pill: shadow(0, 6, 22, 0.14, INK, 6),
  tabbar: shadow(0, -4, 20, 0.06, INK, 8),
  plus: shadow(0, 8, 18, 0.4, ACCENT, 8),
  sheetUp: shadow(0, -8, 30, 0.18, INK, 16),
  drawer: shadow(0, -10, 38, 0.24, INK, 20),
  push: shadow(0, 14, 38, 0.24, INK, 18),
  inline: shadow(0, 16, 42, 0.12, INK, 14),
  float: shadow(0, 18, 46, 0.16, INK, 18),
  primary: shadow(0, 6, 16, 0.3, ACCENT, 6),
  paperCard: shadow(0, 12, 30, 0.17, INK, 12),
};

/** The shadow of a preset, the same in light and dark. */
export function shadowOf2(name: keyof typeof shadows) {
  return shadows[name];
}

/** The shadow of something at that height over its ground. */
export function shadowOf(level: keyof ThemeTokens['elevation']) {
  const {
    shadowRadius = 0,
    shadowOffset = { width: 0, height: 0 },
    ...rest
  } = currentTokensNow().elevation[level] as {
    elevation: number;
    shadowOpacity: number;
  } & Partial<{
    shadowRadius: number;
    shadowOffset: { width: number; height: number };
  }>;
  return { ...rest, shadowColor: '#000', shadowRadius, shadowOffset };
}
