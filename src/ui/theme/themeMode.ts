import { createSetting } from '../../core/store/setting';

export type ThemeMode = 'system' | 'light' | 'dark';

/** Light, dark, or as the phone has it; kept over restarts. */
export const themeMode = createSetting<ThemeMode>({
  key: 'tbk.theme.mode',
  initial: 'system',
  parse: (stored) => (stored === 'light' || stored === 'dark' ? stored : 'system'),
  format: (mode) => mode,
  onReadFailure: 'system',
  reads: 'untilRead',
});

/** Adopts the stored mode and gives it; never fails. */
export const initThemeMode = themeMode.load;
