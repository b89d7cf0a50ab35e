import { createContext, useContext } from 'react';
import { useStore } from 'zustand';
import type { Shell, ShellState } from './shell';

export const ShellContext = createContext<Shell | null>(null);

/** The shell around the caller. It stays the same object; read its state with `useShellState`. */
export function useShell(): Shell {
  const shell = useContext(ShellContext);
  if (!shell) throw new Error('Drawn outside the home shell');
  return shell;
}

/**
 * What `select` takes from the shell's state; the caller is drawn again when that changes. A selector
 * that builds a new object each time needs `useShallow` around it.
 */
export function useShellState<T>(select: (state: ShellState) => T): T {
  return useStore(useShell().store, select);
}
