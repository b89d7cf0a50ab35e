/*
 * Draws a message with a row of buttons under it, one for each way on that the caller provides,
 * and a last one that leads to the app's settings. The notice keeps no state and asks for nothing
 * itself: the first two buttons hand the press to the caller. Only the settings button has a
 * handler here, which falls back to a toast.
 */
import { Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { openAppSettings } from '../../platform/permissions';
import { useTheme } from '../theme/ThemeProvider';
import { themedStyles } from '../theme/tokens';
import { PressableScale } from './PressableScale';
import { toast } from './toast';

interface PermissionNoticeProps {
  /** What is missing and what for. */
  text: string;
  /** Asks for the permission once more; left out where the system won't ask again. */
  onRetry?: () => void;
  /** Opens the way that needs no permission: typing. */
  onType?: () => void;
}

/** Says that a permission is missing and offers the ways on from there. */
export function PermissionNotice({ text, onRetry, onType }: PermissionNoticeProps) {
  const t = useT();
  const { palette } = useTheme();

  // Where `openAppSettings` resolves to a falsy value, a toast of 5 seconds appears in its place,
  // so that the press isn't left without an answer.
  async function openSettings() {
    if (!(await openAppSettings())) toast(t('ms.perm.inBrowser'), { duration: 5000 });
  }

  return (
    <View style={[styles.notice, { backgroundColor: palette.primarySoft }]}>
      <Text style={styles.text}>{text}</Text>
      <View style={styles.ways}>
        {onType && <Way label={t('ms.perm.type')} onPress={onType} />}
        {onRetry && <Way label={t('ms.perm.retry')} onPress={onRetry} />}
        <Way label={t('ms.perm.settings')} onPress={openSettings} main />
      </View>
    </View>
  );
}

/**
 * `main` switches fill and label colour together; changing one alone could leave the label
 * unreadable on its button.
 */
function Way(props: { label: string; onPress: () => void; main?: boolean }) {
  const { palette, tokens } = useTheme();
  const { label, onPress, main = false } = props;
  return (
    <PressableScale
      hitSlop={6}
      onPress={onPress}
      pressedStyle={styles.pressed}
      style={[styles.way, { backgroundColor: main ? palette.primary : palette.bg }]}
    >
      <Text style={[styles.label, { color: main ? tokens.onColor : palette.primary }]}>
        {label}
      </Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  notice: { padding: t.space.md, gap: t.space.md, borderRadius: t.radiusCard },
  text: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
  ways: { flexDirection: 'row', justifyContent: 'flex-end', gap: t.space.sm },
  way: { paddingHorizontal: t.space.md, paddingVertical: 7, borderRadius: 999 },
  pressed: { opacity: 0.85 },
  label: { fontSize: t.font.base, fontWeight: t.weight.medium },
}));
