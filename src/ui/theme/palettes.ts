/*
 * Holds the colour sets of the app and picks one by calendar day or by key. A light palette is the
 * unit that is passed around; its dark counterpart is derived from the key at the end, so a choice
 * survives a change of mode. Lookups that find nothing end at the mist blue one.
 */
import { dayNumberOf } from '../../core/dates';
import type { Entry } from '../../i18n/dictionary';

export interface Palette {
  key: string;
  name: Entry;
  bg: string;
  primary: string;
  primaryActive: string;
  primarySoft: string;
}

/**
 * The part of a palette that differs between the dark ones; their background is shared.
 */
type Accent = Pick<Palette, 'primary' | 'primaryActive' | 'primarySoft'>;

const MIST_BLUE: Palette = {
  key: 'mist_blue',
  name: ['雾蓝', 'Mist blue'],
  bg: '#F8F7F5',
  primary: '#4A6FA5',
  primaryActive: '#3F608F',
  primarySoft: '#EEF2F8',
};

/** One for each weekday, from Thursday on. */
export const PALETTES: readonly Palette[] = [
  MIST_BLUE,
  {
    key: 'forest_mint',
    name: ['森雾青', 'Forest mint'],
    bg: '#F7F6F1',
    primary: '#35605A',
    primaryActive: '#2C514C',
    primarySoft: '#EDF2F1',
  },
  {
    key: 'mist_rose',
    name: ['雾玫粉', 'Mist rose'],
    bg: '#FAF4F2',
    primary: '#8C5A60',
    primaryActive: '#754B50',
    primarySoft: '#F8EEEF',
  },
  {
    key: 'bamboo_moon',
    name: ['竹月青', 'Bamboo moon'],
    bg: '#F6F6F0',
    primary: '#2F5D55',
    primaryActive: '#274D47',
    primarySoft: '#ECF2F0',
  },
  {
    key: 'lavender',
    name: ['薰衣草', 'Lavender'],
    bg: '#F7F5FA',
    primary: '#5A4A8C',
    primaryActive: '#4B3E75',
    primarySoft: '#F1EFF7',
  },
  {
    key: 'apricot',
    name: ['杏桃橘', 'Apricot'],
    bg: '#FAF6F0',
    primary: '#9A5F3C',
    primaryActive: '#814F32',
    primarySoft: '#F8F0E9',
  },
  {
    key: 'clear_blue',
    name: ['晴空蓝', 'Clear blue'],
    bg: '#F6F8FA',
    primary: '#3C6491',
    primaryActive: '#32547A',
    primarySoft: '#EDF2F7',
  },
];

/**
 * Its background and accents equal those of the light tokens, so both must change together.
 */
export const DEFAULT_PALETTE = MIST_BLUE;

/**
 * The other two still come up on their weekdays, Sunday and Wednesday, and can be found by key.
 */
const OFFERED = ['mist_blue', 'forest_mint', 'mist_rose', 'lavender', 'apricot'];

/** The palettes that people can choose by hand. */
export const ACTIVE_PALETTES = PALETTES.filter(({ key }) => OFFERED.includes(key));

const DARK_MIST_BLUE: Accent = {
  primary: '#7C9BC9',
  primaryActive: '#8FB0DA',
  primarySoft: 'rgba(124,155,201,0.16)',
};

/**
 * Here the active shade is lighter than the primary one, not darker as in light mode, and the soft
 * one is the primary at 0.16 alpha. A key missing here gets the mist blue accent.
 */
const DARK_ACCENTS: Record<string, Accent> = {
  mist_blue: DARK_MIST_BLUE,
  forest_mint: {
    primary: '#6FBFAE',
    primaryActive: '#88CFC0',
    primarySoft: 'rgba(111,191,174,0.16)',
  },
  mist_rose: {
    primary: '#C98C93',
    primaryActive: '#D9A2A8',
    primarySoft: 'rgba(201,140,147,0.16)',
  },
  bamboo_moon: {
    primary: '#6FBFA6',
    primaryActive: '#88CFB8',
    primarySoft: 'rgba(111,191,166,0.16)',
  },
  lavender: {
    primary: '#9A8BD0',
    primaryActive: '#AEA1DE',
    primarySoft: 'rgba(154,139,208,0.16)',
  },
  apricot: {
    primary: '#D1976B',
    primaryActive: '#E0AC84',
    primarySoft: 'rgba(209,151,107,0.16)',
  },
  clear_blue: {
    primary: '#7FA9D6',
    primaryActive: '#93BAE2',
    primarySoft: 'rgba(127,169,214,0.16)',
  },
};

/** The palette of the local calendar day: each weekday has its own. */
export function paletteOfDay(date = new Date()): Palette {
  const count = PALETTES.length;
  // The remainder of a negative number is negative in JavaScript: day -1 gives -1, then 6, the
  // last palette, while day 0, a Thursday, gives 0.
  const index = ((dayNumberOf(date) % count) + count) % count;
  return PALETTES[index] ?? DEFAULT_PALETTE;
}

export function paletteByKey(key: string): Palette {
  return PALETTES.find((palette) => palette.key === key) ?? DEFAULT_PALETTE;
}

export function darkPaletteOf({ key, name }: Palette): Palette {
  return { key, name, bg: '#121317', ...(DARK_ACCENTS[key] ?? DARK_MIST_BLUE) };
}
