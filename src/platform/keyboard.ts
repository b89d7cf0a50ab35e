import { type RefObject, useEffect, useState } from 'react';
import { Keyboard, type KeyboardMetrics, type ScrollViewProps, type View } from 'react-native';

/** For a scroll area: beside the keyboard a press acts at once, and a drag by finger hides the keyboard. */
export const besideKeyboard: ScrollViewProps = {
  keyboardShouldPersistTaps: 'handled',
  keyboardDismissMode: 'on-drag',
};

function useMeasure(measure: keyof KeyboardMetrics): number {
  const [value, setValue] = useState(0);
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
      setValue(endCoordinates[measure]),
    );
    const hidden = Keyboard.addListener('keyboardDidHide', () => setValue(0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, [measure]);
  return value;
}

/** Where the top edge of the soft keyboard lies on the screen; 0 while it is hidden. */
export const useKeyboardTop = () => useMeasure('screenY');

/** How much of the screen the soft keyboard covers; 0 while it is hidden. */
export const useKeyboardHeight = () => useMeasure('height');

/** Tells of keys that are typed while nothing lies over the view; a phone has none. */
export function useTypedKeys(_view: RefObject<View | null>, _onKey: (key: string) => void) {}
