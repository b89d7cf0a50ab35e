import { useContext } from 'react';
import { createPortal } from 'react-dom';
import { StyleSheet, View } from 'react-native';
import { useBackWindow, WindowContext } from './backLayers';
import type { LayerWindowProps } from './LayerWindow';
import { useLayerFocus } from './layerFocus';
import { WindowTop } from './windowTop';

export function LayerWindow({ label, onBack, children }: LayerWindowProps) {
  const window = useBackWindow(onBack);
  const top = useContext(WindowTop);
  const layer = useLayerFocus(true);
  return createPortal(
    <View
      ref={layer}
      role="dialog"
      aria-modal
      aria-label={label}
      tabIndex={-1}
      style={[styles.window, CLIPPED, { zIndex: window }]}
    >
      <WindowContext value={window}>
        {children}
        {top}
      </WindowContext>
    </View>,
    document.body,
  );
}

const styles = StyleSheet.create({
  window: { position: 'absolute', inset: 0, outlineWidth: 0 },
});
// What is hidden, the browser scrolls to when the focus goes near it; what is clipped, it doesn't.
// The style's type knows only the phone's words.
const CLIPPED: object = { overflow: 'clip' };
