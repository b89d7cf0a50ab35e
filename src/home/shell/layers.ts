import type { Shell } from './shell';

/** A line of text that the shell shows for a while; pressing it runs the action. */
export interface HomeToast {
  text: string;
  action: (() => void) | null;
}

export interface LayersState {
  drawerOpen: boolean;
  pickerOpen: boolean;
  dockOpen: boolean;
  /** How far a drag on the orb has pulled the dock out, 0 to 1; null while none does. */
  dockPull: number | null;
  dockHeight: number;
  /** Of the whole frame, once it has been laid out. */
  frameHeight: number;
  dockText: string;
  relayExpanded: boolean;
  /** The ids of the notes from home that the user will read another time. */
  notesPutOff: readonly number[];
  homeToast: HomeToast | null;
}

export const layersAtStart: LayersState = {
  drawerOpen: false,
  pickerOpen: false,
  dockOpen: false,
  dockPull: null,
  dockHeight: 220,
  frameHeight: 0,
  dockText: '',
  relayExpanded: false,
  notesPutOff: [],
  homeToast: null,
};

const TOAST_MS = 2400;
/** The travel that pulls the dock out entirely. */
const PULL_PX = 120;

export interface Layers {
  /** Shows one line at the foot of the frame, in place of the one that shows. */
  showHomeToast: (text: string, action?: () => void, durationMs?: number) => void;
  openDock: () => void;
  openPicker: () => void;
  /** The orb is dragged to the left by `-dx`. */
  dragDock: (dx: number) => void;
  /** The drag has ended; `vx` is the speed in points per millisecond. */
  endDockDrag: (dx: number, vx: number) => void;
}

export function createLayers(shell: Shell): Layers {
  const { getState, setState } = shell.store;
  let hiding: ReturnType<typeof setTimeout> | undefined;

  return {
    showHomeToast(text, action, durationMs = TOAST_MS) {
      clearTimeout(hiding);
      setState({ homeToast: { text, action: action ?? null } });
      hiding = setTimeout(() => setState({ homeToast: null }), durationMs);
    },
    openDock: () => setState({ dockOpen: true, pickerOpen: false }),
    openPicker: () => setState({ pickerOpen: true, dockOpen: false }),
    dragDock: (dx) => setState({ dockPull: Math.min(1, Math.max(0, -dx / PULL_PX)) }),
    endDockDrag(dx, vx) {
      const opens = opensDock(dx, vx, getState().dockHeight);
      setState({ dockPull: null, ...(opens && { dockOpen: true }) });
    },
  };
}

/** Whether the dock stays out after a drag of this travel and speed; to the left is negative. */
export function opensDock(dx: number, vx: number, dockHeight: number): boolean {
  return -dx >= Math.max(44, 0.4 * dockHeight) || vx < -0.5;
}
