/*
 * Puts a question above a cancel and a confirm button that share a row. It keeps no state: the
 * owner shows it, sets `busy` while the action runs and takes it away.
 */
import { Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { themedStyles } from '../theme/tokens';
import { BigBtn } from './BigBtn';
import { useNextFocus } from './layerFocus';

interface ConfirmBarProps {
  /** The question. */
  text: string;
  /**
   * The default speaks of deleting, so another kind of action needs words of its own.
   */
  confirmLabel?: string;
  cancelLabel?: string;
  /**
   * Locks both buttons: cancel is disabled and confirm is loading, so the action can't be started
   * twice or left halfway.
   */
  busy?: boolean;
  onCancel: () => void;
  onConfirm: () => void;
}

/** Asks, in the place of the buttons that led here, before something is done that can't be undone. */
export function ConfirmBar({
  text,
  confirmLabel,
  cancelLabel,
  busy = false,
  onCancel,
  onConfirm,
}: ConfirmBarProps) {
  const t = useT();
  // Goes on the block, whose `tabIndex` of -1 lets code focus it without making it a stop for the
  // Tab key.
  const place = useNextFocus();
  return (
    <View ref={place} role="group" aria-label={text} tabIndex={-1} style={styles.block}>
      <Text style={styles.text}>{text}</Text>
      <View style={styles.buttons}>
        <BigBtn
          disabled={busy}
          label={cancelLabel ?? t('pg.form.cancel')}
          onPress={onCancel}
          beside
          variant="secondary"
        />
        <BigBtn
          label={confirmLabel ?? t('pg.form.confirmDelete')}
          loading={busy}
          onPress={onConfirm}
          beside
          variant="danger"
        />
      </View>
    </View>
  );
}

const styles = themedStyles((t) => ({
  block: { gap: t.space.md, outlineWidth: 0 },
  text: { fontSize: t.font.base, lineHeight: 19, color: t.textSub },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
}));
