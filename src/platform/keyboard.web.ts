import { type RefObject, useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { Keyboard, type ScrollViewProps, type View } from 'react-native';

// The option for it takes the focus at every scroll, also at the one that brings the field into view.
export const besideKeyboard: ScrollViewProps = {
  onTouchMove({ target }) {
    const withinField = (target as unknown as Element) === document.activeElement;
    if (!withinField) Keyboard.dismiss();
  },
};

const view = window.visualViewport;

function subscribe(changed: () => void) {
  view?.addEventListener('resize', changed);
  return () => view?.removeEventListener('resize', changed);
}

/** Most browsers make the page smaller for the keyboard; where one covers the page, less of it can be seen. */
function keyboardTop(): number {
  const seen = view ? Math.round(view.height * view.scale) : window.innerHeight;
  return seen < window.innerHeight ? seen : 0;
}

export const useKeyboardTop = () => useSyncExternalStore(subscribe, keyboardTop);

export function useKeyboardHeight(): number {
  const top = useKeyboardTop();
  return top > 0 ? window.innerHeight - top : 0;
}

export function useTypedKeys(view: RefObject<View | null>, onKey: (key: string) => void) {
  const hear = useEffectEvent(({ key, altKey, ctrlKey, metaKey, repeat }: KeyboardEvent) => {
    // In the browser a view is its element.
    const element = view.current as unknown as Element | null;
    const meant = !(altKey || ctrlKey || metaKey || repeat);
    if (meant && element && !element.closest('[inert]')) onKey(key);
  });
  useEffect(() => {
    const listener = (event: KeyboardEvent) => hear(event);
    document.addEventListener('keydown', listener);
    return () => document.removeEventListener('keydown', listener);
  }, []);
}
