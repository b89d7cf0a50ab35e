import { type ReactNode, useContext } from 'react';
import { Modal, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { takeBackPress, useBackWindow, WindowContext } from './backLayers';
import { WindowTop } from './windowTop';

export interface LayerWindowProps {
  /** The spoken name. */
  label: string;
  /** A back press that no layer inside has taken; null while the window is on its way out. */
  onBack: (() => void) | null;
  children: ReactNode;
}

/** A window over the whole app, there for as long as it is drawn. What it shows brings its own motion. */
export function LayerWindow({ label, onBack, children }: LayerWindowProps) {
  const window = useBackWindow(onBack);
  const top = useContext(WindowTop);
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      accessibilityLabel={label}
      onRequestClose={takeBackPress}
    >
      <GestureHandlerRootView style={styles.window}>
        <WindowContext value={window}>
          {children}
          {top}
        </WindowContext>
      </GestureHandlerRootView>
    </Modal>
  );
}

const styles = StyleSheet.create({ window: { flex: 1 } });
