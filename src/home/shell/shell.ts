import type { StoreApi } from 'zustand/vanilla';
import type { HomeState, Loops } from '../loops/loops';
import type { NoticesState } from '../notices/notices';
import type { Result, ResultState } from '../result/result';
import type { Talk, TalkState } from '../talk/talk';
import type { Layers, LayersState } from './layers';
import type { Navigation, NavigationState } from './navigation';

/**
 * The logged-in frame. One shell lives from a login or an unlock to the next logout or lock. Its
 * timers and listeners end with it, and what arrives later changes nothing.
 *
 * The state is one store. Each slice is a module of its own that names its part of the state and what
 * changes it; a slice reaches the others through the shell.
 */
export interface Shell {
  /** Takes no more changes once the shell has ended. */
  store: StoreApi<ShellState>;
  /** Aborted when the shell ends. */
  lifetime: AbortSignal;
  /** The server no longer accepts the login: the root shows the login screen. */
  onUnauthorized: () => void;
  /** Something was written that the home, its pages or whatever else shows may tell of. */
  onChanged: () => void;
  /** Runs something after a while, unless the shell has ended by then. */
  later: (ms: number, run: () => void) => void;
  navigation: Navigation;
  layers: Layers;
  talk: Talk;
  result: Result;
  loops: Loops;
}

export interface ShellState
  extends NavigationState,
    LayersState,
    TalkState,
    ResultState,
    HomeState,
    NoticesState {}
