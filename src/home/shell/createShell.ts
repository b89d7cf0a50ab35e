/*
 * Builds the one store and the slices that share it, and ties their work to an abort signal. Once
 * the returned end function has aborted it, state changes, delayed runs and `onUnauthorized` calls
 * are dropped. The start state is merged in order, so the stored mode replaces the one from
 * `navigationAtStart`.
 */
import { createStore } from 'zustand/vanilla';
import { createLoops, homeAtStart } from '../loops/loops';
import { noticesAtStart } from '../notices/notices';
import { createResult, resultAtStart } from '../result/result';
import { createTalk, talkAtStart } from '../talk/talk';
import { createLayers, layersAtStart } from './layers';
import { chosenMode } from './mode';
import { createNavigation, navigationAtStart } from './navigation';
import type { Shell, ShellState } from './shell';

/** A new shell and the function that ends it. */
export function createShell(onUnauthorized: () => void): [Shell, end: () => void] {
  const life = new AbortController();
  const store = createStore<ShellState>(() => ({
    ...navigationAtStart,
    mode: chosenMode.get(),
    ...layersAtStart,
    ...talkAtStart,
    ...resultAtStart,
    ...homeAtStart(),
    ...noticesAtStart,
  }));
  const { setState } = store;
  // Slices such as `createNavigation` take `setState` out of the store when they are created, so
  // this must stand before them; otherwise they would keep the unguarded one. It passes on the
  // change alone, so updates always merge.
  store.setState = (change: Parameters<typeof setState>[0]) => {
    if (!life.signal.aborted) setState(change);
  };

  function whileAlive(run: () => void) {
    if (!life.signal.aborted) run();
  }

  const base = {
    store,
    lifetime: life.signal,
    onUnauthorized: () => whileAlive(onUnauthorized),
    onChanged() {
      void shell.loops.refreshHome();
      shell.navigation.refreshPages();
    },
    later(ms: number, run: () => void) {
      setTimeout(() => whileAlive(run), ms);
    },
  };
  // The slices get the shell before it has them all; they reach for each other only when called.
  const shell: Shell = base as Shell;
  Object.assign(shell, {
    navigation: createNavigation(shell),
    layers: createLayers(shell),
    talk: createTalk(shell),
    result: createResult(shell),
    loops: createLoops(shell),
  });
  return [shell, () => life.abort()];
}
