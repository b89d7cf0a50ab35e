/*
 * Puts a row with cancel, title and confirm over the caller's content, inside a `FootPanel`. The
 * sheet holds neither the pick nor whether it is open: the owner passes both in through `children`
 * and `visible`, and hears of presses through the two callbacks.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { themedStyles } from '../theme/tokens';
import { FootPanel } from './FootPanel';
import { PressableScale } from './PressableScale';

interface PickerSheetProps {
  visible: boolean;
  title: string;
  onClose: () => void;
  /**
   * A press on confirm calls this alone and not `onClose`, so the owner also turns `visible` off
   * here if the panel is to go.
   */
  onConfirm: () => void;
  confirmLabel?: string;
  cancelLabel?: string;
  children: ReactNode;
}

/** A panel at the foot of the screen in which something is picked, then confirmed or left as it was. */
export function PickerSheet({
  visible,
  title,
  onClose,
  onConfirm,
  confirmLabel,
  cancelLabel,
  children,
}: PickerSheetProps) {
  const t = useT();
  // One text serves as the visible label, its spoken name and the panel's `closeLabel`, so they
  // can't drift apart.
  const cancel = cancelLabel ?? t('ms.pick.cancel');
  const confirm = confirmLabel ?? t('ms.pick.confirm');
  return (
    <FootPanel visible={visible} label={title} closeLabel={cancel} onClose={onClose}>
      <View style={styles.head}>
        <PressableScale
          accessibilityLabel={cancel}
          hitSlop={10}
          onPress={onClose}
          ripple={false}
          style={styles.side}
        >
          <Text style={styles.cancel}>{cancel}</Text>
        </PressableScale>
        <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <PressableScale
          accessibilityLabel={confirm}
          hitSlop={10}
          onPress={onConfirm}
          ripple={false}
          style={styles.side}
        >
          <Text style={styles.confirm}>{confirm}</Text>
        </PressableScale>
      </View>
      {children}
    </FootPanel>
  );
}

/**
 * The title alone may shrink and has one line, so a long one is cut short while both buttons keep
 * their width of at least 56.
 */
const styles = themedStyles((t) => ({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 52,
    paddingHorizontal: t.space.sm,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: t.line,
  },
  side: { minWidth: 56, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  cancel: { fontSize: t.font.md, color: t.textSub },
  title: {
    flexShrink: 1,
    fontSize: t.font.md,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  confirm: { fontSize: t.font.md, fontWeight: t.weight.semibold, color: t.primary },
}));
