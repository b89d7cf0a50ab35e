import { type RefObject, useEffect, useMemo, useRef } from 'react';
import type { View } from 'react-native';

const covers = new WeakMap<Element, number>();

function levelOf(element: Element): number {
  return Number(getComputedStyle(element).zIndex) || 0;
}

function changeCovers(element: HTMLElement, by: 1 | -1) {
  const count = (covers.get(element) ?? 0) + by;
  covers.set(element, count);
  element.inert = count > 0;
}

/** Makes what lies under the layer in its parent out of reach; gives the function that ends that. */
function cover(layer: HTMLElement): () => void {
  const below = [...(layer.parentElement?.children ?? [])].filter(
    (element): element is HTMLElement =>
      element instanceof HTMLElement && element !== layer && levelOf(element) <= levelOf(layer),
  );
  for (const element of below) changeCovers(element, 1);
  return () => {
    for (const element of below) changeCovers(element, -1);
  };
}

/** What had the focus when a layer opened. */
const openers = new WeakMap<Element, Element | null>();

/** The element itself or, when it went with its layer, what opened that. */
function remaining(element: Element | null): Element | null {
  if (!element || element.isConnected) return element;
  let layer = element.parentElement;
  while (layer && !openers.has(layer)) layer = layer.parentElement;
  return layer && remaining(openers.get(layer) ?? null);
}

/**
 * Gives the ref of a layer that holds the focus while it is open: what it covers can't be reached,
 * and afterwards the focus returns to where it was.
 */
export function useLayerFocus(open: boolean): RefObject<View | null> {
  const ref = useRef<View>(null);
  // Read while drawing: a field of the layer may take the focus before any effect runs.
  const opener = useMemo(() => (open ? document.activeElement : null), [open]);

  // Not a layout effect: React puts the focus back that such an effect takes away as it ends.
  useEffect(() => {
    // In the browser a view is its element.
    const layer = ref.current as unknown as HTMLElement | null;
    if (!open || !layer) return;
    openers.set(layer, opener);
    const uncover = cover(layer);
    if (!layer.contains(document.activeElement)) layer.focus({ preventScroll: true });
    return () => {
      uncover();
      const focused = document.activeElement;
      const ours = !focused || focused === document.body || layer.contains(focused);
      const before = remaining(opener);
      if (ours && before instanceof HTMLElement) before.focus({ preventScroll: true });
    };
  }, [open, opener]);
  return ref;
}

export function useNextFocus(): RefObject<View | null> {
  const place = useRef<View>(null);
  useEffect(() => {
    if (document.activeElement === document.body) place.current?.focus();
  }, []);
  return place;
}

export function useKeptFocus(view: unknown): RefObject<View | null> {
  const place = useRef<View>(null);
  const last = useRef(view);
  useEffect(() => {
    if (view === last.current) return;
    last.current = view;
    if (document.activeElement === document.body) place.current?.focus();
  }, [view]);
  return place;
}

export function useVisit(view: string | null): RefObject<View | null> {
  const place = useRef<View>(null);
  useEffect(() => {
    if (view) (place.current as unknown as HTMLElement | null)?.focus({ preventScroll: true });
  }, [view]);
  return place;
}
