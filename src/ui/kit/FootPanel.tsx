import type { ReactNode } from 'react';
import { Pressable, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { themedStyles } from '../theme/tokens';
import { FadingWindow } from './FadingWindow';

interface FootPanelProps {
  visible: boolean;
  /** The spoken name. */
  label: string;
  /** What a press beside the panel is called. */
  closeLabel: string;
  onClose: () => void;
  children: ReactNode;
}

/** A panel at the foot of the screen, over everything; a press beside it or the way back closes it. */
export function FootPanel({ visible, label, closeLabel, onClose, children }: FootPanelProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <FadingWindow visible={visible} label={label} onBack={onClose}>
      <Pressable
        accessibilityLabel={closeLabel}
        tabIndex={-1}
        onPress={() => onClose()}
        style={styles.backdrop}
      />
      <View style={[styles.panel, { paddingBottom: Math.max(bottom, 10) }]}>{children}</View>
    </FadingWindow>
  );
}

const styles = themedStyles((t) => ({
  backdrop: { flex: 1 },
  panel: {
    flexShrink: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: t.layout.maxWidth,
    overflow: 'hidden',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: t.card,
  },
}));
