/*
 * Shows a note with the time since when the app is offline, and hides it while an answer is open.
 */
import { Text } from 'react-native';
import { dateTimeStr } from '../../core/dates';
import { fill, useT } from '../../i18n/i18n';
import { Growing } from '../../ui/kit/Growing';
import { themedStyles } from '../../ui/theme/tokens';
import { useShellState } from '../shell/ShellContext';

/** Says of what time the data is that shows while the server is out of reach. */
export function OfflineNote() {
  const t = useT();
  // 0 means that there is nothing to say, be it that the app is online or that an answer is open.
  const since = useShellState(({ offlineSince, resultOpen }) => (resultOpen ? 0 : offlineSince));
  // `slice(5)` drops the year and its hyphen from the front. For 0 this is worked out too, but not
  // shown.
  const at = dateTimeStr(new Date(since)).slice(5);
  return (
    <Growing>
      {since > 0 && <Text style={styles.note}>{fill(t('home.frame.offline'), { at })}</Text>}
    </Growing>
  );
}

const styles = themedStyles((t) => ({
  note: {
    marginHorizontal: t.space.lg,
    marginTop: t.space.xs,
    paddingVertical: 6,
    paddingHorizontal: t.space.md,
    borderRadius: 10,
    overflow: 'hidden',
    fontSize: t.font.sm,
    textAlign: 'center',
    color: t.warning,
    backgroundColor: t.warnBg,
  },
}));
