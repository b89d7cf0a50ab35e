import {
  createContext,
  useContext,
  useEffectEvent,
  useLayoutEffect,
  useMemo,
  useState,
} from 'react';
import { listenForBack, setBackSteps } from '../../platform/back';

interface BackLayer {
  window: number;
  /** Newer layers have higher numbers. */
  order: number;
  /** How many presses it would take, one after the other. */
  steps: number;
  press: () => void;
}

const MAIN_SCREEN = 0;

/** The window in which a component is drawn: the main screen, or a newer one above it. */
export const WindowContext = createContext(MAIN_SCREEN);

const windows = new Set([MAIN_SCREEN]);
const layers = new Set<BackLayer>();
let lastOrder = 0;

/** Numbers are given while drawing, so that a layer is older than what it holds. */
function nextOrder(): number {
  lastOrder += 1;
  return lastOrder;
}

/**
 * Hands one back press to the newest layer of the newest window. False when the main screen has
 * nothing left to go back from; a window above it never lets a press through.
 */
export function takeBackPress(): boolean {
  const window = Math.max(...windows);
  const [newest] = [...layers]
    .filter((layer) => layer.window === window)
    .sort((a, b) => b.order - a.order);
  newest?.press();
  return newest !== undefined || window !== MAIN_SCREEN;
}

listenForBack(takeBackPress);

function useLayer(window: number, order: number, steps: number, onBack: () => void) {
  const press = useEffectEvent(onBack);
  useLayoutEffect(() => {
    if (steps === 0) return;
    const layer = { window, order, steps, press: () => press() };
    layers.add(layer);
    countSteps();
    return () => {
      layers.delete(layer);
      countSteps();
    };
  }, [window, order, steps]);
}

const steps = () => [...layers].reduce((sum, layer) => sum + layer.steps, 0);
const countSteps = () => setBackSteps(steps());

/** Whether the user is at the home page with nothing over it, so that nothing is under way. */
export const nothingOpen = () => steps() === 0;

/** While `onBack` is given, the caller is a layer of its window that takes back presses. */
export function useBackLayer(onBack: (() => void) | null | undefined): void {
  const listens = Boolean(onBack);
  const order = useMemo(() => (listens ? nextOrder() : 0), [listens]);
  useLayer(useContext(WindowContext), order, listens ? 1 : 0, () => onBack?.());
}

/**
 * The main screen's own way back, under all of its layers: `steps` is how many presses it would take
 * one after the other, 0 when the next one leaves the app.
 */
export function useScreenBack(steps: number, onBack: () => void): void {
  useLayer(MAIN_SCREEN, 0, steps, onBack);
}

/**
 * Opens a window above all others for as long as the caller is drawn, and gives its number for
 * `WindowContext`. It takes the presses that none of its layers wants; with `onBack` null it is on
 * its way out and swallows them.
 */
export function useBackWindow(onBack: (() => void) | null): number {
  const [window] = useState(nextOrder);
  useLayoutEffect(() => {
    windows.add(window);
    return () => {
      windows.delete(window);
    };
  }, [window]);
  useLayer(window, window, onBack ? 1 : 0, () => onBack?.());
  return window;
}
