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
