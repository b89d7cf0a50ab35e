import { createContext, useContext } from 'react';
import { useStore } from 'zustand';
import type { RecordsScreen } from './screen';
import type { ScreenState } from './state';

const ScreenContext = createContext<RecordsScreen | null>(null);

export const ScreenProvider = ScreenContext.Provider;

/** The records screen around the caller. */
export function useScreen(): RecordsScreen {
  const screen = useContext(ScreenContext);
  if (!screen) throw new Error('Not on a records screen');
  return screen;
}

/** A part of the state of the records screen around the caller, drawn again when that part changes. */
export const useScreenState = <T>(select: (state: ScreenState) => T): T =>
  useStore(useScreen().store, select);
