/** The colours of the credit cards, which lie on paper of their own. */
export interface LedgerPalette {
  bg: string;
  surface: string;
  surfaceSoft: string;
  ink: string;
  muted: string;
  line: string;
  accent: string;
  green: string;
  track: string;
  /** Of the face of a card. */
  cardBg: string;
  cardLine: string;
}

const LIGHT: LedgerPalette = {
  bg: '#EEE8DC',
  surface: '#FAF6EC',
  surfaceSoft: '#F3ECDD',
  ink: '#2E2A24',
  muted: '#7C7264',
  line: 'rgba(46,42,36,0.15)',
  accent: '#B23A2E',
  green: '#3E6B4F',
  track: 'rgba(46,42,36,0.13)',
  cardBg: 'rgba(255,253,247,0.56)',
  cardLine: 'rgba(46,42,36,0.30)',
};

const DARK: LedgerPalette = {
  bg: '#1B1A17',
  surface: '#24221D',
  surfaceSoft: '#2B2822',
  ink: '#EFE7D8',
  muted: '#A79C87',
  line: 'rgba(239,231,216,0.18)',
  accent: '#E0796A',
  green: '#5FB08C',
  track: 'rgba(239,231,216,0.16)',
  cardBg: 'rgba(50,47,40,0.55)',
  cardLine: 'rgba(239,231,216,0.28)',
};

export const ledgerOf = (dark: boolean): LedgerPalette => (dark ? DARK : LIGHT);
