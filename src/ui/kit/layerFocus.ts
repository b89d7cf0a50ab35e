import { type RefObject, useEffect, useRef } from 'react';
import { AccessibilityInfo, type View } from 'react-native';

/** Gives the ref of a layer to which a screen reader turns when it opens. */
export function useLayerFocus(open: boolean): RefObject<View | null> {
  const layer = useRef<View>(null);
  useEffect(() => {
    if (open && layer.current) AccessibilityInfo.sendAccessibilityEvent(layer.current, 'focus');
  }, [open]);
  return layer;
}

/** Gives the ref of what comes up in place of the control that was pressed, and takes its focus over. */
export function useNextFocus(): RefObject<View | null> {
  const place = useRef<View>(null);
  useEffect(() => {
    if (place.current) AccessibilityInfo.sendAccessibilityEvent(place.current, 'focus');
  }, []);
  return place;
}

/**
 * Gives the ref of a place in which views take turns. It takes the focus over when that goes with what
 * stood there before, so that the next step with the keyboard leads into the new view.
 */
export function useKeptFocus(view: unknown): RefObject<View | null> {
  const place = useRef<View>(null);
  const last = useRef(view);
  useEffect(() => {
    if (view === last.current) return;
    last.current = view;
    if (place.current) AccessibilityInfo.sendAccessibilityEvent(place.current, 'focus');
  }, [view]);
  return place;
}

/** Gives the ref of a place that somebody goes to: the focus follows to each view that opens there. */
export function useVisit(view: string | null): RefObject<View | null> {
  const place = useRef<View>(null);
  useEffect(() => {
    if (view && place.current) AccessibilityInfo.sendAccessibilityEvent(place.current, 'focus');
  }, [view]);
  return place;
}
