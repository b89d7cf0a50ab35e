import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLayerFocus } from './layerFocus';

interface InnerLayerProps {
  /** False while the layer is on its way out. */
  open: boolean;
  /** The spoken name. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A layer that fills its parent and holds the focus while it is open. */
export function InnerLayer({ open, label, style, children }: InnerLayerProps) {
  const layer = useLayerFocus(open);
  return (
    <View
      ref={layer}
      role="dialog"
      aria-label={label}
      tabIndex={-1}
      style={[styles.layer, !open && styles.leaving, style]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, outlineWidth: 0 },
  // A second tap on the way out is meant for the layer, not for what lies under it.
  leaving: { pointerEvents: 'box-only' },
});
