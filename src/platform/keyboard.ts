import { useEffect, useState } from 'react';
import { Keyboard, type ScrollViewProps } from 'react-native';

/** For a scroll area: beside the keyboard a press acts at once, and a drag by finger hides the keyboard. */
export const besideKeyboard: ScrollViewProps = {
  keyboardShouldPersistTaps: 'handled',
  keyboardDismissMode: 'on-drag',
};

/** Where the top edge of the soft keyboard lies on the screen; 0 while it is hidden. */
export function useKeyboardTop(): number {
  const [top, setTop] = useState(0);
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
      setTop(endCoordinates.screenY),
    );
    const hidden = Keyboard.addListener('keyboardDidHide', () => setTop(0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  return top;
}
