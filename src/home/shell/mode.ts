import { createSetting } from '../../core/store/setting';

/** "simple" is the talk page around the orb, "trad" the bar of five tabs. */
export type Mode = 'simple' | 'trad';

/** The mode that the user chose; talking shows the simple one for as long as it takes. */
export const chosenMode = createSetting<Mode>({
  key: 'tbk.mode',
  initial: 'simple',
  parse: (stored) => (stored === 'trad' ? 'trad' : 'simple'),
  format: (mode) => mode,
});
