/*
 * Shows how sure the answer is, in percent, and below it either a button that asks again or a text
 * in its place when asking isn't possible. It keeps no state: the caller owns the confidence and
 * the busy flag and does the asking in its callback.
 */
import { Text, View } from 'react-native';
import { useT } from '../i18n/i18n';
import { PressableScale } from '../ui/kit/PressableScale';
import { themedStyles } from '../ui/theme/tokens';

interface LowConfidenceNoteProps {
  /** From 0 to 1. */
  confidence: number;
  /** Whether the server may be asked. */
  canRetry: boolean;
  /**
   * Not called while `busy` is set, since the button is disabled then.
   */
  onRetry: () => void;
  /** The server is being asked. */
  busy: boolean;
}

/** Stands above a card that rests on an uncertain answer of the phone's own model. */
export function LowConfidenceNote({ confidence, canRetry, onRetry, busy }: LowConfidenceNoteProps) {
  const t = useT();
  // 0.734 reads as 73; a value outside the range is held at its ends, so 1.2 reads as 100 and -0.1
  // as 0.
  const percent = Math.min(100, Math.max(0, Math.round(confidence * 100)));
  return (
    <View style={styles.note}>
      <Text style={styles.text}>
        {t('ms.lowconf.textPrefix')}
        {percent}
        {t('ms.lowconf.textSuffix')}
      </Text>
      {canRetry ? (
        <PressableScale
          accessibilityState={{ disabled: busy, busy }}
          disabled={busy}
          hitSlop={8}
          onPress={onRetry}
          style={[styles.retry, busy && styles.busy]}
        >
          <Text style={styles.retryLabel}>
            {t(busy ? 'ms.lowconf.checking' : 'ms.lowconf.retryCloud')}
          </Text>
        </PressableScale>
      ) : (
        <Text style={styles.cloudOff}>{t('ms.lowconf.cloudOff')}</Text>
      )}
    </View>
  );
}

/**
 * Built from the token set in force, so the note changes colours with the mode.
 */
const styles = themedStyles((t) => ({
  note: {
    padding: t.space.md,
    gap: t.space.sm,
    borderWidth: 1,
    borderColor: t.warning,
    borderRadius: 12,
    backgroundColor: t.warnBg,
  },
  text: { fontSize: t.font.base, lineHeight: 20, color: t.text },
  retry: { alignSelf: 'flex-start' },
  busy: { opacity: t.opacity.disabled },
  retryLabel: { fontSize: t.font.base, fontWeight: t.weight.medium, color: t.primary },
  cloudOff: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
}));
