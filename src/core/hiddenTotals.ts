import { useSyncExternalStore } from 'react';
import { money } from './money';
import { createSetting } from './store/setting';

/** Stands in place of a whole amount, its currency sign included, while totals are hidden. */
export const MASK = '••••';

const hidden = createSetting<boolean>({
  key: 'tbk.privacy',
  initial: false,
  parse: (stored) => (stored ? JSON.parse(stored)?.hideTotals === true : undefined),
  format: (hideTotals) => JSON.stringify({ hideTotals }),
  ignoreSame: true,
});

/** Whether totals are hidden from onlookers right now; screens use `useHiddenTotals`. */
export const hideTotals = hidden.get;

/** Takes over the stored switch; leaves it as it is when there is none or it can't be read. */
export const loadPrivacyPrefs = hidden.load;

export const setHideTotals = hidden.set;

/** The switch for a screen, drawn again at every change. */
export function useHiddenTotals(): boolean {
  return useSyncExternalStore(hidden.subscribe, hidden.get, hidden.get);
}

/** Gives the text of a total: its amount, or the mask while totals are hidden. */
export function useTotalText(): (amount: number) => string {
  const isHidden = useHiddenTotals();
  return (amount) => (isHidden ? MASK : money(amount));
}
