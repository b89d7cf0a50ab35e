/*
 * Shows a switch for fingerprint unlocking with a line that explains its state. The row keeps
 * nothing itself: the caller passes in whether a lock is set, whether a fingerprint can be used
 * and what was chosen, and hears of a change through the callback.
 */
import { Switch, Text, View } from 'react-native';
import { useT } from '../i18n/i18n';
import { themedStyles, tokens } from '../ui/theme/tokens';
import { styles as shared } from './styles';

interface Props {
  locked: boolean;
  available: boolean;
  on: boolean;
  onChange: (on: boolean) => void;
}

/** The switch for opening the lock by fingerprint; it waits for a lock and for a fingerprint to use. */
export function FingerprintRow({ locked, available, on, onChange }: Props) {
  const t = useT();
  // Only shown while a fingerprint can be used; otherwise the unavailable text takes its place,
  // with or without a lock.
  const hint = locked ? t('ms.pin.bioHint') : t('ms.pin.bioAfterEnable');
  // A stored choice alone does not show as on: with on true but locked false, the switch stands at
  // off and can't be moved.
  return (
    <View style={[shared.card, styles.row]}>
      <View style={styles.texts}>
        <Text style={[styles.title, !locked && styles.muted]}>{t('ms.pin.bioRowTitle')}</Text>
        <Text style={styles.hint}>{available ? hint : t('ms.pin.bioUnavailableShort')}</Text>
      </View>
      <Switch
        accessibilityLabel={t('ms.pin.bioRowTitle')}
        disabled={!locked || !available}
        onValueChange={onChange}
        trackColor={{ true: tokens.primary, false: tokens.line }}
        value={locked && available && on}
      />
    </View>
  );
}

const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
  },
  texts: { flex: 1, gap: t.space.xs },
  title: { fontSize: t.font.md, fontWeight: t.weight.medium, color: t.text },
  muted: { color: t.textSub },
  hint: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
}));
